/*
 * Reports takings and whether the cashier has handed them in. The tabs are also kept as fields,
 * because `load` presets two of them and the salesperson filter depends on the department. A
 * chosen account comes back through `zhbm` on the page itself.
 */
import { chooser, choice, dates, department, dictionary, employee, identityFilters, text } from '@/components/filters/declare'
import { servedBy, type Card } from '@/components/list/card'
import { isOfKind } from '@/shared/bill-kinds'
import type { HandedTaking } from '@/shared/endpoints/fund-reports'
import { unchosen } from '@/shared/input'
import { Report } from '@/families/report/report'
import type { Query } from '@/shell/page'

/**
 * Both the options of the state tab and its preset use this text, so the two can't drift apart.
 */
const waiting = '未交款'

/** 收银交款提醒: the money that was taken in, and whether the cashier has handed it in */
export default class ReminderPayment extends Report<HandedTaking> {
  endpoint = 'reminder_payment' as const
  name = '收银交款提醒'
  hint = '输入单号、客户名称、联系人、联系电话、所属小区'
  /** The account chooser writes here. */
  zhbm = unchosen

  private days = dates('rqc', 'rqd')
  private department = department('部门', 'xsbm')
  private state = choice('状态', 'jkzt', ['全部', waiting, '已交款'])
  tabs = [this.days, this.department, this.state]
  filters = [
    chooser('账号编号', 'zhbm', '/pages/screen/account', this), choice('单据类型', 'djlx', ['订货单', '预收款单', '收款单', '其他收入单']),
    text('系统单号', 'xtdh'), ...identityFilters(this.client),
    choice('销售渠道', 'xsqd', dictionary('销售渠道')),
    choice('客户等级', 'khdj', dictionary('客户等级')), employee('业务员', 'ywy', { kind: 'sales', within: this.department }), text('摘要', 'zy'),
  ]

  /** A reminder opens it with `rq`, for this month. */
  load({ rq, ...query }: Query) {
    // The presets come before `super.load`, so that loading starts with them in place.
    this.state.chosen = { title: waiting }
    // Only the presence of `rq` counts, not its value. It is taken out of the query that is passed
    // on.
    if (rq !== undefined) this.days.preset(1)
    return super.load(query)
  }

  card(row: HandedTaking): Card {
    const { zhmc, zhbh, jsje: amount, djlx, xtdh, jkzt: state, lxr, lxdh: phone, shdz: address, xsqd } = row
    const taking = { title: `${zhmc} ${zhbh}`, amount, subtitle: `${djlx} ${xtdh}`, state }
    // Other income comes without a customer, so its card ends before contact, phone and address.
    if (isOfKind(djlx, 'income')) return taking
    return { ...taking, contact: [lxr], phone, address, details: [['销售渠道', xsqd], ...servedBy(row)] }
  }

  /**
   * A reply without a total shows ￥0.
   */
  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '结算金额合计:', value: `￥${zje ?? 0}` }] }
}
