import type { ProcessingEntry } from '../endpoints/processing'
import type { CancelledLine, SalesLine } from '../goods-line'
import type { Cancelled } from '../header'
import type { Id } from '../id'
import type { SettlementRow } from '../money'
import type { SalesHeader } from '../sales'
import type { BillKind } from './kind'

/** 订货单 */
const dinhuo = {
  name: '订货单', twin: 'costdinhuo', prefix: 'DH', editor: '/pages/dinhuo/add_order', header: 'order', id: 'orderId',
  saved: 'orderForm',
  blocks: { orderDets: { id: 'mxid' }, machines: { id: 'mxid', as: 'machining' }, dets: { id: 'settDetid', as: 'settlement' }, cancels: { id: 'detailId', as: 'cancel' } },
  endpoint: 'dihou', list: 'dihuo_list', del: 'delete', rights: 'orderForm', bType: 1, billType: 30, ywdj: 2, restores: true, sendsOwnId: true,
  required: 'kdrq 开单日期, dhyj 订货依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsbm 销售部门',
  lines: { type: 1, price: 'ybzdj', amount: true, header: { lx: 'ddlx', yj: 'dhyj' }, place: true, stock: 'none' },
} as const satisfies BillKind

export default dinhuo

export interface Order extends SalesHeader, Cancelled {
  orderId: Id
  /** The id of 驻店设计师 */
  zdsjsId: Id
  /** 订单类型: 新订, 补货, … */
  ddlx: string
  /** 订货依据 */
  dhyj: string
  /** 关联单号: the advance receipt or the bill that it was made from */
  gldh: string
  /** 预收日期 and 预收金额 of that advance receipt */
  ysrq: string
  yysje: number | string
  /** 已收金额 and 结算账户 of what was paid with the order */
  ysje: number
  jszh: string
  /** 整单实收: what was agreed for the whole order; empty without such an agreement */
  zdss: number | string | null
  /** 套餐 whose goods were taken over */
  tcsp: string
  /** 送货方式 */
  shfs: string
  /** 出库状态, and 占货状态 */
  ckzt: string
  zhzt: string
  /** 1 for a draft that can't be changed */
  sdyl: number
  /** 折后总金额, in lists */
  zhzje: number
  /** 回款金额: what has been received since it took effect; not every server tells it */
  hkje?: number
}

/** 订货明细 */
export interface OrderedLine extends SalesLine {
  /** 取消数量 and 取消日期 */
  qxsl?: number | string
  qxrq?: string
  /** 成本单价, 成本金额 and 其他费用 */
  cbdj?: number | string
  cbje?: number | string
  qtfy?: number | string
}

declare module './index' {
  interface BillKinds { dinhuo: typeof dinhuo }
  interface Headers { dinhuo: Order }
  interface Rows { dinhuo: { orderDets: OrderedLine, machines: ProcessingEntry, dets: SettlementRow, cancels: CancelledLine } }
}
