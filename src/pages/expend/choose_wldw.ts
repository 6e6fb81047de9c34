import type { Card } from '@/components/list/card'
import type { CustomerBlock } from '@/core/blocks'
import type { Endpoint } from '@/core/endpoints'
import type { EmployeeRow } from '@/core/endpoints/organisation'
import type { OtherTrader, Supplier } from '@/core/endpoints/suppliers'
import { jurisdiction } from '@/core/session'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { asCounterpart, supplierCard, traderCard } from '@/families/record/counterparts'

/** A row has the fields of the tab that it was listed in. */
type Counterpart = Supplier & OtherTrader & EmployeeRow & CustomerBlock & { customerId: number }

interface Tab {
  type: string
  caption: string
  right: string
  endpoint: Endpoint
  name: string
  hint: string
  /** The fields of its rows that hold their id, code and name */
  fields: [id: 'providerId' | 'traderId' | 'employId' | 'customerId', code: 'gysbm' | 'wlbm' | 'gh' | 'khbm', name: 'gysmc' | 'wldw' | 'xm' | 'khmc']
  card: (row: Counterpart) => Card
}

const tabs: Tab[] = [
  {
    type: '1', caption: '供应商', right: 'upms:provider:read', endpoint: 'supplier_list', name: '选择供应商', hint: '搜索供应商编码、供应商名称',
    fields: ['providerId', 'gysbm', 'gysmc'], card: supplierCard,
  },
  {
    type: '2', caption: '往来单位', right: 'upms:otherTrader:read', endpoint: 'othertrade_list', name: '选择其他往来单位', hint: '搜索往来编码、往来名称',
    fields: ['traderId', 'wlbm', 'wldw'], card: traderCard,
  },
  {
    type: '3', caption: '员工', right: 'upms:employ:read', endpoint: 'employee_list', name: '选择员工', hint: '搜索员工编码、员工名称、部门',
    fields: ['employId', 'gh', 'xm'],
    card: ({ xm, gh, rzjg, rzbm, drzw }) => ({ title: xm, figure: gh, subtitle: [rzjg, rzbm, drzw].join('/'), tags: ['在职'] }),
  },
  {
    type: '4', caption: '客户', right: 'upms:customer:read', endpoint: 'clientrecord_list', name: '选择客户',
    hint: '搜索客户编码、客户名称、联系人、联系电话、所属小区', fields: ['customerId', 'khbm', 'khmc'],
    card: ({ khmc, khbm, lxr, lxdh, shdz, ssxq, xsqd, khdj, xsbm, ywy, dgy }) => ({
      title: khmc, subtitle: khbm, contact: [lxr], phone: lxdh, address: shdz,
      details: [['所属小区', ssxq], ['销售渠道', xsqd], ['客户等级', khdj], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]], folded: true,
    }),
  },
]

/** 选择往来单位: a supplier, another firm, an employee or a customer */
export default class ChooseCounterpart extends Chooser<Counterpart> {
  /** What the user may see */
  offered = tabs.filter(({ right }) => jurisdiction(right))
  tab: Tab | undefined = this.offered[0]
  hint = this.tab?.hint ?? ''
  loadsOnce = true

  get endpoint() { return this.tab!.endpoint }
  get name() { return this.tab?.name ?? '' }
  get heading() { return this.tab ? super.heading : '' }
  /** Which field of the opener is meant */
  get zdtype() { return this.given.type ?? '0' }

  async reload(keepPlace = false) {
    if (this.tab) await super.reload(keepPlace)
  }

  clicktab(type: string) {
    this.tab = this.offered.find((tab) => tab.type === type)
    this.hint = this.tab?.hint ?? ''
    return this.reload()
  }

  body() { return { ...super.body(), qy: true, type: -1 } }

  idOf(row: Counterpart) { return row[this.tab!.fields[0]] }

  card(row: Counterpart) { return this.tab!.card(row) }

  write(row: Counterpart): Written {
    const [, codeField, nameField] = this.tab!.fields
    const { [codeField]: code, [nameField]: name } = row
    switch (this.zdtype) {
      case '0': return { share: { wlbm: code, wlmc: name } }
      case '2': case '3': case '4': return asCounterpart(this.zdtype, code, name)
      case '5': return { order: { dwbm: code, jgdw: name } }
      default: return {}
    }
  }
}
