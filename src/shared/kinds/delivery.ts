import type { ProcessingEntry } from '../endpoints/processing'
import type { SalesLine } from '../goods-line'
import type { Id } from '../id'
import type { AdvanceUse } from '../money'
import type { SalesHeader } from '../sales'
import type { BillKind } from './kind'

/** 出库单 */
const delivery = {
  name: '出库单', twin: 'amountdelivery', prefix: 'CK', editor: '/pages/delivery/add_delivery', header: 'order', id: 'deliveryId',
  saved: 'deliveryOrder',
  blocks: { orderDets: { id: 'mxid' }, machines: { id: 'mxid', as: 'machining' } },
  endpoint: 'delivery', del: 'delete', rights: 'deliveryOrder', bType: 2, billType: 10, ywdj: 4, sendsOwnId: true,
  required: 'kdrq 开单日期, ckyj 出库依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址, xsbm 销售部门',
  lines: { type: 5, price: 'ybzdj', amount: true, header: { yj: 'ckyj' }, place: true, stock: 'out' },
} as const satisfies BillKind

export default delivery

export interface DeliveryNote extends SalesHeader {
  deliveryId: Id
  /** 出库依据 */
  ckyj: string
  /** The order that it delivers: its id, 订货单号, 订货自编单号, 订货日期 and 订单类型 */
  dhdId: Id
  dhdh: string
  dhzbdh: string
  dhrq: string | number
  ddlx: string
  /** 套餐 whose goods were taken over */
  tcsp: string
  /** 送货方式 */
  shfs: string
  /** 收款状态, 占货状态 and 派车状态 */
  skzt: string
  zhzt: string
  pczt: string
  /** 完工状态: 2 once the job is done for which the goods were */
  wgzt: number
  /** 货款余额: what is left to pay */
  hkye: number | string
}

/** 出库明细 */
export interface DeliveredLine extends SalesLine {
  /** The order that it was taken from, and the line of that; 订货单号 and 订货日期 */
  dhdid?: Id
  dhmxid?: Id
  dhdh: string
  dhrq: string
  /** 退货金额: by effective returns, by all that are saved, and what none of these holds */
  thje?: number
  thglje?: number
  thwglje?: number
}

/** 预收核销: part of an advance receipt that pays a delivery */
export interface DeliveryAdvance extends Record<string, unknown>, Pick<AdvanceUse, 'rowno' | 'yhxje' | 'whxje' | 'bchxje' | 'sm'> {
  /** The id of a saved row */
  mxid: Id
  deliveryId: Id
  /** 预收款单, 预收日期 and 预收金额 */
  yskdhId: Id
  yskdh: string
  ysrq: string | number
  ysje: number | string
  /** 销售部门 */
  xsbm: string
  xsbmId: Id
}

declare module './index' {
  interface BillKinds { delivery: typeof delivery }
  interface Headers { delivery: DeliveryNote }
  interface Rows { delivery: { orderDets: DeliveredLine, machines: ProcessingEntry } }
  interface Extras { delivery: { verifyys: DeliveryAdvance[] } }
}
