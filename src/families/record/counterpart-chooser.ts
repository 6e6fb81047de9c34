/*
 * Offers several kinds of business party in one tabbed chooser, although their rows name the same
 * things differently. A table holds the endpoint, texts, field names and card of each tab, and the
 * class looks everything up in the entry of the current tab. A chosen row is first reduced to a
 * code, a name and a phone number, which the role's fills then turn into what is written back.
 */
import type { Card } from '@/components/list/card'
import type { CustomerBlock } from '@/shared/parties'
import type { Endpoint } from '@/shared/endpoints'
import type { StaffRow } from '@/shared/endpoints/staff'
import type { OtherTrader, Supplier } from '@/shared/endpoints/suppliers'
import type { Written } from '@/core/write-back'
import { fill, type Role } from '../chooser/roles'
import { TabbedChooser, type Tab } from '../chooser/tabbed-chooser'
import { supplierCard, traderCard } from './counterparts'

/** A row has the fields of the tab that it was listed in. */
export type Counterpart = Supplier & OtherTrader & StaffRow & CustomerBlock & { customerId: number }

interface CounterpartTab extends Tab {
  endpoint: Endpoint
  name: string
  /**
   * A tuple, read by position: the id has to stay first, because `idOf` takes index 0 and
   * `partyOf` the other three in order.
   */
  hint: string
  /** The fields of its rows that hold their id, code, name and phone number */
  fields: [
    id: 'providerId' | 'traderId' | 'employId' | 'customerId', code: 'gysbm' | 'wlbm' | 'gh' | 'khbm', name: 'gysmc' | 'wldw' | 'xm' | 'khmc', phone: 'lxdh' | 'gzdh',
  ]
  card: (row: Counterpart) => Card
}

const kinds: CounterpartTab[] = [
  {
    type: '1', caption: '供应商', right: 'upms:provider:read', endpoint: 'supplier_list', name: '选择供应商', hint: '搜索供应商编码、供应商名称',
    fields: ['providerId', 'gysbm', 'gysmc', 'lxdh'], card: supplierCard,
  },
  {
    type: '2', caption: '往来单位', right: 'upms:otherTrader:read', endpoint: 'othertrade_list', name: '选择其他往来单位', hint: '搜索往来编码、往来名称',
    fields: ['traderId', 'wlbm', 'wldw', 'lxdh'], card: traderCard,
  },
  {
    type: '3', caption: '员工', right: 'upms:employ:read', endpoint: 'employee_list', name: '选择员工', hint: '搜索员工编码、员工名称、部门',
    fields: ['employId', 'gh', 'xm', 'gzdh'],
    card: ({ xm, gh, rzjg, rzbm, drzw }) => ({ title: xm, figure: gh, subtitle: [rzjg, rzbm, drzw].join('/'), tags: ['在职'] }),
  },
  {
    type: '4', caption: '客户', right: 'upms:customer:read', endpoint: 'clientrecord_list', name: '选择客户',
    hint: '搜索客户编码、客户名称、联系人、联系电话、所属小区', fields: ['customerId', 'khbm', 'khmc', 'lxdh'],
    card: ({ khmc, khbm, lxr, lxdh, shdz, ssxq, xsqd, khdj, xsbm, ywy, dgy }) => ({
      title: khmc, subtitle: khbm, contact: [lxr], phone: lxdh, address: shdz,
      details: [['所属小区', ssxq], ['销售渠道', xsqd], ['客户等级', khdj], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]], folded: true,
    }),
  },
]

/**
 * Goes by the caption, so a new caption for the customer tab has to be changed here too.
 */
export const withoutCustomers = kinds.filter(({ caption }) => caption !== '客户')

/** 选择往来单位: a supplier, another firm, an employee or a customer */
export abstract class CounterpartChooser extends TabbedChooser<Counterpart, CounterpartTab> {
  kinds = kinds
  refusal = '您没有查看往来单位的权限'
  loadsOnce = true

  /**
   * Undefined until a subclass names a role; `write` then hands `fill` no fills.
   */
  get role(): Role<'code' | 'name' | 'phone'> | undefined { return undefined }

  /**
   * Needs a chosen tab, whereas `name` and `heading` fall back to an empty text without one.
   */
  get endpoint() { return this.tab!.endpoint }
  get name() { return this.tab?.name ?? '' }
  get heading() { return this.tab ? super.heading : '' }

  reload(keepPlace = false) {
    // The hint belongs to the tab, so it is renewed with each reload.
    this.hint = this.tab?.hint ?? ''
    return super.reload(keepPlace)
  }

  /**
   * Spread last, so that `qy` and `type` win over fields of the same name from the base class.
   */
  body(): Record<string, unknown> { return { ...super.body(), qy: true, type: -1 } }

  idOf(row: Counterpart): string | number { return row[this.tab!.fields[0]] }

  card(row: Counterpart) { return this.tab!.card(row) }

  write(row: Counterpart): Written {
    const party = this.partyOf(row)
    // For an employee, `code` is read from `gh`, `name` from `xm` and `phone` from `gzdh`.
    return fill(this.role?.fills, (field) => party[field])
  }

  /** How bills name a row, whatever it is */
  protected partyOf(row: Counterpart) {
    const [, code, name, phone] = this.tab!.fields
    return { code: row[code], name: row[name], phone: row[phone] }
  }
}
