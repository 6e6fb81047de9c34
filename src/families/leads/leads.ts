import { choice, contactFilters, department, dictionary, employee, text, typedChooser } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { reachedAt, type Card } from '@/components/list/card'
import type { RemindedLead } from '@/shared/endpoints/sales-reports'

/** What every list of leads can be narrowed by. `client` is the page's block that the customer chooser fills. */
export function leadFilters(client: object): Filter[] {
  const reported = department('报备部门', 'bbbm')
  return [
    reported,
    employee('报备业务员', 'bbywy', { kind: 'sales', within: reported, role: '业务员' }),
    employee('报备导购员', 'bbdgy', { kind: 'sales', within: reported, role: '导购员' }),
    // Leads have codes of their own, which no chooser of customers offers.
    typedChooser('客户编码', 'khbm', '/pages/screen/xuanze', client),
    ...contactFilters(), choice('销售渠道', 'xsqd', dictionary('销售渠道')), choice('客户等级', 'khdj', dictionary('客户等级')), text('备注', 'bz'),
  ]
}

export function leadCard(row: RemindedLead): Card & { tags: NonNullable<Card['tags']>, details: NonNullable<Card['details']> } {
  const { khmc, khdj, khbm, gzzt, lczt, xsqd, bbbm, bbywy, bbdgy, bz } = row
  return {
    title: khmc, figure: khdj, subtitle: khbm, tags: [gzzt], state: lczt, ...reachedAt(row), copiesPhone: true, note: bz,
    details: [['销售渠道', xsqd], ['报备部门', bbbm], ['报备业务员', bbywy], ['报备导购员', bbdgy]],
  }
}
