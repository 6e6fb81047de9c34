import type { GoodsBatch, GoodsFacts } from '../goods-line'
import type { Id } from '../id'
import type { Order } from '../kinds/dinhuo'
import type { Lead } from '../kinds/yixiang'
import type { CustomerFacts } from '../parties'

/** What a report tells of a customer's bill */
interface ReportedBill extends Pick<Order, 'kdrq' | 'xtdh' | 'ddlx'> {
  /** 单据类型 */
  djlx: string
}

/** A line of a customer's bill */
export interface ReportedLine extends ReportedBill, Omit<GoodsFacts, 'ppmc'>, GoodsBatch, Pick<CustomerFacts, 'lxr' | 'lxdh' | 'shdz'> {
  /** 数量 */
  sl: number
}

interface CustomersLine extends ReportedLine, Pick<CustomerFacts, 'khmc' | 'khbm'> {
  /** The bill */
  id: number
  /** 送货日期 */
  shrq: string | number
}

export interface SoldLine extends CustomersLine {
  /** 折后单价 and 折后金额 */
  zhdj: number
  zhje: number
}

/** How much of a line was cancelled and delivered: 取消数量, 出库数量 and 未出库数量 */
type Delivered = Record<'qxsl' | 'cksl' | 'wcksl', number>

export interface DueLine extends CustomersLine, Delivered {
  /** 超期天数 */
  cqts: number
}

/** 请购数量, 采购数量, 入库数量 and 安装数量; 折后金额, 取消金额 and 未出库金额 for those who may see them */
export interface TrackedLine extends CustomersLine, Delivered, Record<'qgsl' | 'cgsl' | 'rksl' | 'azsl' | 'jhje' | 'qxje' | 'wckje', number> {}

export interface LongHeldLine extends CustomersLine {
  /** 超期天数 */
  cqts: number
}

export interface ReportedOrder extends ReportedBill, CustomerFacts, Pick<Order, 'ckzt'> {}

export interface DueOrder extends ReportedOrder, Pick<Order, 'zhzje'> {}

export interface OwedOrder extends ReportedOrder {
  /** 欠款 */
  ye: number
  /** 订货金额, and what of it was cancelled */
  zje: number
  qxje: number
  /** Paid in advance, with the order and apart from it */
  dhys: number
  ysje: number
}

/** What a reminder tells of a lead */
export type RemindedLead = Pick<Lead, 'customerId' | 'lczt' | 'gzzt' | 'bbbm' | 'bbywy' | 'bbdgy' | 'khbm' | 'khmc' | 'lxr' | 'lxdh' | 'ssxq' | 'shdz'
  | 'xsqd' | 'khdj' | 'bz' | 'khly' | 'bbrq' | 'xcgzrq'>

/** A lead whose next talk is due */
export interface WaitingLead extends RemindedLead {
  id: Id
  /** 超期天数 */
  cqts: number
}

/** What customers ordered and got, and the leads that want attention */
declare module './index' {
  interface Endpoints {
    /** 意向客户到期提醒; `validday` is for how many days a report holds. */
    customer_due: { rows: RemindedLead[], validday: number }
    /** 意向客户跟踪提醒 */
    customer_track: { rows: WaitingLead[] }
    /** 重新报备: how many leads were reported anew */
    yixiang_batchUpdate: number
    /** 销售汇总统计 */
    sale_summary: { rows: SoldLine[] }
    /** 订单送货提醒: orders, or their lines */
    order_reminder: { rows: DueOrder[] | DueLine[] }
    /** 订单数量跟踪 and 订单金额跟踪 */
    order_track: TrackedLine[]
    /** 库存占货超期提醒 */
    occupy_reminder: LongHeldLine[]
    /** 订单欠款查询 */
    order_arrears: OwedOrder[]
  }
}
