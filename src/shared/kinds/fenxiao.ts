import type { SalesLine } from '../goods-line'
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { DistributorBlock } from '../parties'
import type { BillKind } from './kind'

/** 分销订单 */
const fenxiao = {
  name: '分销订单', prefix: 'FX', editor: '/pages/fenxiao/add_fenxiao', header: 'order', id: 'distributionId',
  blocks: { orderDets: { id: 'mxid' } },
  endpoint: 'fenxiao', del: 'delete', rights: 'distributionOrder', billType: 160,
  required: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址?',
  lines: { type: 3, price: 'ybzdj', amount: true, place: true, hiddenBy: 'upms:distributionOrder:money', stock: 'none' },
} as const satisfies BillKind

export default fenxiao

export interface DistributionOrder extends BillHeader, Handler, DistributorBlock {
  distributionId: Id
  /** 订单类型 */
  ddlx: string
  /** 套餐 whose goods were taken over */
  tcsp: string
  /** 受理状态: 1 once the dealer has accepted it */
  slzt: number | string
  /** The sales order that it has become */
  dhdId?: Id
  /** 出库状态 of that, and 总金额 */
  ckzt: string
  zje: number
}

declare module './index' {
  interface BillKinds { fenxiao: typeof fenxiao }
  interface Headers { fenxiao: DistributionOrder }
  interface Rows { fenxiao: { orderDets: SalesLine } }
}
