import { chooser, choice, dates, department, dictionary, district, employee, phone, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { unchosen } from '@/core/input'
import { Report, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'

interface Taking {
  /** 账户名称 and 账户编号 */
  zhmc: string
  zhbh: string
  /** 结算金额 */
  jsje: number
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** 交款状态 */
  jkzt: string
  lxr: string
  lxdh: string
  shdz: string
  xsqd: string
  xsbm: string
  ywy: string
  dgy: string
}

const waiting = '未交款'
const otherIncome = '其他收入单'

/** 收银交款提醒: the money that was taken in, and whether the cashier has handed it in */
export default class ReminderPayment extends Report<Taking> {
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
    chooser('账号编号', 'zhbm', '/pages/screen/account', this), choice('单据类型', 'djlx', ['订货单', '预收款单', '收款单', otherIncome]),
    text('系统单号', 'xtdh'), chooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client), text('客户名称', 'khmc'), text('联系人', 'lxr'),
    phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz'), choice('销售渠道', 'xsqd', dictionary('销售渠道')),
    choice('客户等级', 'khdj', dictionary('客户等级')), employee('业务员', 'ywy', { kind: 'sales', within: this.department }), text('摘要', 'zy'),
  ]

  /** A reminder opens it with `rq`, for this month. */
  load({ rq, ...query }: Query) {
    this.state.chosen = { title: waiting }
    if (rq !== undefined) this.days.preset(1)
    return super.load(query)
  }

  card({ zhmc, zhbh, jsje: amount, djlx, xtdh, jkzt: state, lxr, lxdh, shdz: address, xsqd, xsbm, ywy, dgy }: Taking): Card {
    const taking = { title: `${zhmc} ${zhbh}`, amount, subtitle: `${djlx} ${xtdh}`, state }
    if (djlx === otherIncome) return taking
    return { ...taking, contact: [lxr], phone: lxdh, address, details: [['销售渠道', xsqd], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]] }
  }

  protected sumsOf({ zje }: Record<string, unknown>, isFirst: boolean): Figure[] | undefined {
    return isFirst ? [{ label: '结算金额合计:', value: `￥${zje ?? 0}` }] : undefined
  }
}
