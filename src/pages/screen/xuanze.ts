/*
 * Lets the user pick one address of a customer, found by search text, tabs or filters, and writes
 * it to the fields that the opener's `type` selects. The type also decides which list is asked and
 * how much a card shows. A customer who is not found can be added, with what the opener already
 * knows. ChooseCustomers builds on this class and replaces the endpoint, the role, the row id and
 * the way of writing.
 */
import { choice, department, dictionary, district, employee, phone, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { CustomerRow } from '@/shared/endpoints/partners'
import type { Endpoint } from '@/shared/endpoints'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { chooseCustomer } from '@/families/choosers/customers'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** 选择客户 */
export default class ChooseCustomer extends Chooser<CustomerRow> {
  name = '选择客户'
  counted = false
  hint = '搜索客户编码、客户名称、联系人、联系电话、所属小区'
  adds = { page: '/pages/clientrecord/add_clientrecord', right: 'upms:customer:index:create' }

  /**
   * Has to stand before `tabs` and `filters`, as fields are initialised in order. All three places
   * share this one object, which ties the two employee filters to the department of the tab.
   */
  private department = department('部门', 'xsbm')
  tabs = [this.department, choice('渠道', 'xsqd', dictionary('销售渠道')), choice('等级', 'khdj', dictionary('客户等级'))]
  filters = [
    text('客户编码', 'khbm'), text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz'),
    employee('业务员', 'ywy', { kind: 'sales', within: this.department }), employee('导购员', 'dgy', { kind: 'sales', within: this.department }),
    text('介绍人', 'jsr'), text('设计师', 'sjs'), text('项目经理', 'xmjl'), text('说明', 'sm'),
  ]

  load(query: Query) {
    super.load(query)
    // A search text from the address goes into the search field; without one the field is ''.
    this.searchinfo = query.search ?? ''
  }

  /**
   * Passes on the text that was not found, and the phone and delivery address given by the opener.
   */
  add() {
    const { lxdh, shdz } = this.given
    return open(this.adds.page, { enterindex: 3, named: this.unfound, lxdh, shdz })
  }

  get role() { return chooseCustomer.roleOf(this.given.type) }

  /** Follow-up visits choose among the customers that wait for one. */
  get endpoint(): Endpoint { return this.type === '7' ? 'choice_interview_list' : 'choiceclient_list' }

  body() { return { ...super.body(), qy: this.given.qy ?? false } }

  /**
   * A customer with several addresses has several rows, so the customer's id would not tell them
   * apart.
   */
  idOf(row: CustomerRow) { return row.addressId }

  card(row: CustomerRow): Card {
    const details: [string, unknown][] = [
      ['所属小区', row.ssxq], ['销售渠道', row.xsqd], ['客户等级', row.khdj], ['销售部门', row.xsbm], ['业务员', row.ywy], ['导购员', row.dgy],
      ...this.type === '7' ? [['介绍人', row.jsr], ['设计师', row.sjs], ['项目经理', row.xmjl]] as [string, unknown][] : [],
    ]
    // The contact's name is left blank when it equals the customer's name in the title.
    return { title: row.khmc, subtitle: row.khbm, contact: [row.lxr === row.khmc ? '' : row.lxr, row.lxdh], address: row.shdz, details, folded: true }
  }

  /**
   * The flag is set even when the type has no fields to write, as with type=3.
   */
  write(row: CustomerRow): Written { return { isupdategys: true, ...super.write(row) } }
}
