import type { Component } from 'vue'
import { isOfKind } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { getNowDay } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import maps from '@/shared/field-maps/dinhuo'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { Order } from '@/shared/kinds/dinhuo'
import { countshoopinfo, wholeputaway } from '@/shared/lines'
import type { SettlementRow } from '@/shared/money'
import { clean, numberOf, rounded, withoutCommas } from '@/shared/numbers'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { noOperations, type Values } from '../editor/editor'
import type { MenuAction } from './bill-editor'
import type { Cancelling } from './cancellable-bill'
import type { FollowUp } from './generate'
import { PerformanceSplit } from './performance'
import { SalesBill } from './sales-bill'
import SalesOrderView from './SalesOrderView.vue'
import { SettlementAccounts } from './settlement'

/** The six bills that an order can lead to */
export const followUps = {
  purchase: { name: '采购单', endpoint: 'dihou_generatePurchase', id: 'purchaseId', page: '/pages/purchase/add_purchase', body: { ordertype: 1 }, rereads: true },
  delivery: { name: '出库单', endpoint: 'dihou_generateDelivery', id: 'deliveryId', page: '/pages/delivery/add_delivery', body: { ordertype: 1 }, rereads: true },
  requisition: { name: '请购单', endpoint: 'dihou_generateRequisition', id: 'requisitionId', page: '/pages/requisition/add_requisition', body: { ordertype: 1 }, rereads: true },
  payment: { name: '预收款单', endpoint: 'dihou_generatePaymentForm', id: 'paymentId', page: '/pages/advancereceived/add_advancereceived', body: { ordertype: 1 } },
  allotment: { name: '调拨单', endpoint: 'dihou_generateAllot', id: 'allotId', page: '/pages/allotment/add_allotment', query: { type: 0 } },
  distribution: { name: '分销订单', endpoint: 'dihou_generateDistribution', id: 'distributionId', page: '/pages/fenxiao/add_fenxiao', query: { menuid: 13231 } },
} satisfies Record<string, FollowUp>

/** An order that is linked to no advance receipt */
const noAdvance = { gldh: unchosen, ysrq: '', yysje: 0 }

/** 订货单 and 成本订货单: one editor; the second knows its costs as well. */
export abstract class SalesOrder extends SalesBill {
  static view: Component = SalesOrderView

  maps = maps
  repricedAs = 1 as const
  protected reserving: [Endpoint, Endpoint] = ['dihuo_reserve', 'dihuo_cancelreserve']
  protected shortage: [string, 1 | 2] = ['保存成功！但有订货商品缺货，请确认。', 1]
  protected noGoods = remindinfo.orderdetail
  /** How the check for cancelling lines names the kind */
  abstract cancelType: 1 | 2
  protected get cancelling(): Cancelling | undefined {
    return this.isDone ? undefined : { label: '取消订货明细', check: 'dihou_cancelverify', body: { orderId: this.id, ordertype: this.cancelType }, page: '/pages/dinhuo/cancel_dinhuo_mx' }
  }

  order = blockOf<Order>()({
    orderId: '', lczt: '制订', ckzt: '未出库', sdyl: 0, xtdh: '', zbdh: '', kdrq: getNowDay(), ddlx: '新订', dhyj: '手工录入',
    gldh: unchosen, ysrq: '', yysje: 0, ysje: 0, jszh: '', bz: '', dnbz: '', shfs: unchosen, sjfs: '', zdss: '', tcsp: '',
  })
  /** 统一打折: a discount for all lines; only the lines travel */
  tydz = ''
  account = new SettlementAccounts()
  /** 回款金额: what has been received for the order since it took effect, as far as the server says it */
  hkje = 0
  performance = new PerformanceSplit(this, '订货单', () => this.account.total)

  /** How the whole-order amount is spread: 0 by the amounts before discount */
  private ssyj: number | string = 0
  private isCopy = false

  /** A flag of the server can lock an order that is still a draft. */
  get isLocked() { return this.isDraft && Number(this.order.sdyl) === 1 }
  protected get isChangeable() { return super.isChangeable && !this.isLocked }
  get heading() { return this.isCopy ? `新增${this.kind.name}` : super.heading }

  /** 应收: what the lines cost, less what was cancelled of them and the advance that was taken over */
  get yszje() { return clean(numberOf(this.orderdetail.totals.shopsum) - this.cancelInfo.cancelgsum - numberOf(this.order.yysje)) }
  private get owed() { return clean(this.yszje - this.account.total - this.hkje) }
  /** 本单欠款, or what was paid too much */
  get qkje() { return Math.abs(this.owed) }
  get isOverpaid() { return this.owed < 0 }
  get isFromAdvance() { return isOfKind(this.order.dhyj, 'advancereceived') }
  /** By how much the lines have come to differ from 整单实收 since it was spread over them */
  get unspread() { return this.order.zdss === '' ? 0 : rounded(numberOf(this.orderdetail.totals.shopsum) - numberOf(this.order.zdss), 2) }

  load(query: Query) {
    this.isCopy = query.copyval === '1'
    if (query.id && !this.isCopy) this.selectinfo()
    else this.choosePlace()
    return super.load(query)
  }

  /** An advance receipt is money of one customer. */
  protected counterpartChanged() {
    if (!this.isFromAdvance || !sent(this.order.gldh) || this.client.khbm === this.before.khbm) return
    Object.assign(this.order, noAdvance)
    toast('客户已变更，请重新选择预收款单！')
  }

  protected async loadSettings() {
    const reply = await post('shdz_order_edit')
    if (!reply.ok) return
    this.ssyj = reply.data.ssyj ?? 0
    this.letTypeAddress(reply.data.shdzEdit)
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    // Some servers keep a whole-order amount that was never typed as 0.
    if (!numberOf(this.order.zdss)) this.order.zdss = ''
    this.account.fill(data.settlement as SettlementRow[])
    this.hkje = numberOf(record.hkje)
    if (this.isCopy) this.makeCopy()
  }

  /** The loaded order becomes a new one, without what belongs to the old one alone: nobody has paid for it, and it was made from no other bill. */
  private makeCopy() {
    Object.assign(this.order, {
      orderId: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), dhyj: '手工录入', ...noAdvance, sdyl: 0, ckzt: '未出库', jszh: '', ysje: 0,
    })
    for (const line of this.orderdetail.list) Object.assign(line, { mxid: null, id: '', qxsl: '', qxrq: '' })
    this.machininginfo.fill([])
    this.account.fill([])
    this.hkje = 0
    this.cancelInfo = { list: [], cancelnumber: 0, cancelgsum: 0 }
    this.czrecord = noOperations()
  }

  protected master(): Values {
    const { jszh, total } = this.account
    return { ...super.master(), zdss: this.order.zdss === '' ? null : this.order.zdss, jszh, ysje: total }
  }

  protected slaves(): Values { return { ...super.slaves(), dets: this.account.saveinfo, removeIds: this.account.delinfo } }

  protected saved(data: Values) {
    this.isCopy = false
    super.saved(data)
  }

  get actions() { return this.isLocked ? [] : super.actions }

  /** Another basis has no advance receipt yet; the same one changes nothing. */
  changeBasis(name: string) {
    if (name === this.order.dhyj) return
    Object.assign(this.order, { dhyj: name, ...noAdvance })
  }

  chooseAdvance() {
    if (this.isFromAdvance) return open('/pages/dinhuo/choose_advancereceived')
  }

  protected openGoods() { return this.order.ddlx === '补货' ? open('/pages/dinhuo/stock_out') : super.openGoods() }

  /** 套餐商品 */
  groupPrice() {
    const { kdrq, ysrq, dhyj } = this.order
    const isBound = isOfKind(dhyj, 'fenxiao', 'purchase', 'maintenance')
    return this.openPackages(1, { kdrq, ysrq }, !kdrq && !ysrq ? '开单日期和预收日期不能同时为空！' : isBound ? '订货依据为分销订单或者采购单时，不能选择套餐商品！' : '')
  }

  /** 整单实收 is spread over the lines. */
  spreadTotal(typed: string) {
    const total = withoutCommas(typed)
    if (Number.isNaN(numberOf(total))) return toast('请输入数字！')
    this.order.zdss = total
    if (total) wholeputaway(this.ssyj, total, this.orderdetail.list)
  }

  /** 统一打折 goes to every line. */
  discountAll(typed: string) {
    const rate = typed.trim()
    if (Number.isNaN(numberOf(rate))) return toast('请输入数字！')
    if (rate && this.order.zdss !== '') return toast('需先清除整单实收！')
    this.tydz = rate
    if (rate) for (const line of this.orderdetail.list) countshoopinfo(Object.assign(line, { jk: Number(rate) }), 'jk')
  }

  copyOrder() {
    if (!this.mustSave('请先保存信息！')) return open(this.kind.editor, { id: this.id, copyval: 1 })
  }

  get more(): MenuAction[] {
    if (!this.id) return []
    const reserving: MenuAction[] = [
      { label: '占用库存', group: '库存', run: () => this.onkczh(1) }, { label: '释放库存', group: '库存', run: () => this.onkczh(2) },
    ]
    return [...super.more, ...this.isDone ? [] : reserving, { label: '复制订单', group: '其他', run: this.copyOrder }]
  }

  /** Nothing is left to deliver. */
  private get isDone() { return ['全部出库', '全部取消'].includes(this.order.ckzt) }
  protected get offeredTargets() { return super.offeredTargets.filter(({ name }) => !this.isDone || name !== followUps.delivery.name) }
  protected get nextStep() { return this.offeredTargets.find(({ name }) => name === followUps.delivery.name) }
}
