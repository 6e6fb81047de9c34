import { choice, contactFilters, dates, department, dictionary, employee, text, typedChooser } from '@/components/filters/declare'
import { reachedAt, type Card, type Detail } from '@/components/list/card'
import type { CustomerFacts } from '@/core/blocks'
import { yxtail } from '@/core/config/options'
import { formatDate, getNowDay } from '@/core/dates'
import { TickList } from '@/families/list/tick-list'
import { open } from '@/shell/stack'

export interface Lead extends Omit<CustomerFacts, 'lxr' | 'ssxq' | 'xsbm' | 'ywy' | 'dgy'> {
  /** 客户来源 */
  khly: string
  /** 跟踪状态 */
  gzzt: string
  lczt: string
  lxr: string | null
  /** 报备部门, 报备业务员 and 报备导购员 */
  bbbm: string
  bbywy: string
  bbdgy: string
  /** 报备日期 */
  bbrq: string | number
  bz: string
}

/** At first everything until today; a tap on a preset takes over. */
const untilToday = () => Object.assign(dates('rqc', 'rqd'), {
  range: { startdate: '', enddate: getNowDay(), optionid: -1, optionname: '' },
})

/** 意向客户 that want attention, under the days on which they were reported */
export abstract class LeadReminder<Row extends Lead> extends TickList<Row> {
  hint = '搜索单号、客户'

  /** What the reminder says of a lead, in the colour of a warning */
  abstract due(row: Row): [label: string, value: unknown][]
  abstract states: readonly string[]

  private department = department('报备部门', 'bbbm')
  tabs = [untilToday(), choice('流程', 'lczt', async () => this.states), choice('跟踪', 'gzzt', yxtail)]
  filters = [
    this.department,
    employee('报备业务员', 'bbywy', { kind: 'sales', within: this.department, role: '业务员' }),
    employee('报备导购员', 'bbdgy', { kind: 'sales', within: this.department, role: '导购员' }),
    // Leads have codes of their own, which no chooser of customers offers.
    typedChooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client),
    ...contactFilters(), choice('销售渠道', 'xsqd', dictionary('销售渠道')), choice('客户等级', 'khdj', dictionary('客户等级')), text('备注', 'bz'),
  ]

  day({ bbrq }: Row) { return formatDate(bbrq, 3) as string }

  card(row: Row): Card {
    const { khmc, khdj, khbm, khly, gzzt, lczt, xsqd, bbbm, bbywy, bbdgy, bz } = row
    return {
      title: khmc, figure: khdj, subtitle: khbm, tags: [khly, gzzt], state: lczt, ...reachedAt(row), note: bz,
      details: [
        ['销售渠道', xsqd], ['报备部门', bbbm], ['报备业务员', bbywy], ['报备导购员', bbdgy],
        ...this.due(row).map(([label, value]): Detail => [label, value, 'warn']),
      ],
    }
  }

  edit(row: Row) {
    const id = this.idOf(row)
    if (id) return open('/pages/yixiang/add_customer', { id })
  }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    await this.tellRefusal()
  }
}
