import type { GoodsBatch, GoodsFacts } from '../goods-line'
import type { BillHeader } from '../header'
import type { StockIn } from '../kinds/entrybank'
import type { Purchase } from '../kinds/purchase'
import type { Requisition } from '../kinds/requisition'
import type { SupplierFacts } from '../parties'
import type { StockFigures } from './stock'

/** Who is paid for bringing goods, and of each fee all of it, what is paid and what is still open */
export interface OwedFees extends Pick<StockIn, 'ysgs' | 'bygs' | 'qtdw'> {
  /** 总运费, 已付运费 and 未付运费 */
  zyf: number
  yfyf: number
  wglfy: number
  /** The same for 装卸费 */
  zzxf: number
  yfzxf: number
  wglzxf: number
  /** The same for 其他费用 */
  qtzfy: number
  yfqtfy: number
  wglqtfy: number
}

export interface StorageFees extends Pick<StockIn, 'kdrq' | 'xtdh' | 'gysbm' | 'gysmc' | 'rkyj'>, OwedFees {
  /** 单据类型 */
  djlx: string
  /** 总数量 and 总重量 */
  zsl: number
  zzl: number
}

/** 智能采购: goods that are running out, how much of them to buy, and why */
export interface Suggestion extends GoodsFacts, GoodsBatch, Pick<StockFigures, 'ylsl' | 'zhsl' | 'sskc'> {
  /** 建议采购 */
  jycg: number
  /** 月均销量 */
  pjxl: number
  /** 最小库存 */
  zxkc: number
  /** 采购在途 */
  cgzt: number
}

/** A line of a bill of the buying side */
export interface SuppliedLine extends Pick<BillHeader, 'kdrq' | 'xtdh'>, SupplierFacts, GoodsFacts, GoodsBatch {
  /** 采购类别 */
  cglb: string
  /** 到货日期 */
  dhrq: string
  /** 数量, and 取消数量 of it */
  sl: number
  qxsl: number
}

/** What came in, and below 0 what went back */
export interface ReceivedLine extends SuppliedLine {
  /** 单据类型 */
  djlx: string
  /** 采购单价 and 采购金额 */
  cgdj: number
  cgje: number
  /** 入库单价 and 入库金额: with freight and fees */
  rkdj: number
  rkje: number
}

/** A line of a purchase, with what has become of it */
export interface BoughtLine extends SuppliedLine, Pick<Purchase, 'cgyj'> {
  purchaseId: number
  /** 入库数量 and 未入库数量 */
  rksl: number
  wrksl: number
  /** 采购金额 */
  je: number
}

export interface LineToReceive extends BoughtLine {
  /** 超期天数 */
  cqts: number
}

/** A line of a requisition, with what has become of it */
export interface RequisitionProgress extends SuppliedLine, Pick<Requisition, 'qgbm' | 'qgr' | 'qgyj'> {
  requisitionId: number
  /** 采购数量, 未采购数量 and 入库数量 */
  cgsl: number
  wcgsl: number
  rksl: number
}

/** A firm to which the company owes something */
export interface Creditor extends SupplierFacts {
  /** 欠款余额 */
  qkye: number
}

/** The account of a firm in some days */
export interface SupplierAccount extends SupplierFacts {
  /** 期初余额, 本期预付, 本期应付 and 期末余额 */
  qcye: number
  bqyuf: number
  bqyf: number
  ye: number
}

/** A bill that has moved the account of a firm */
export interface PayableRow {
  kdrq: string
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** 交易金额 */
  jyje: number
}

/** What was bought, what it cost to bring it in, and what is still owed for it */
declare module './index' {
  interface Endpoints {
    /** 入库费用统计 */
    storage_fee: StorageFees[]
    /** 智能采购提醒 */
    smart_purchase: { data: Suggestion[], total: number }
    /** 采购汇总统计 */
    purchase_summary: ReceivedLine[]
    /** 采购未入库统计: lines that haven't come in altogether, and what that is of their quantity and their amount */
    purchase_not_received: { rows: BoughtLine[] } & Record<'zsl' | 'zje', number>
    /** 采购到货提醒: lines that should have come in, and how much of them hasn't */
    purchase_remind: { rows: LineToReceive[], zsl: number }
    /** 采购跟踪查询 and 请购跟踪查询 */
    purchase_tracking: BoughtLine[]
    requisition_tracking: RequisitionProgress[]
    /** 应付欠款提醒: firms with what is owed to them, and the sum of it; their count stands beside the data. */
    arrears_due: { rows: Creditor[], ye: number }
    arrears_detail: { rows: PayableRow[] }
    /** 应付对账: firms with the movements of a period, and four sums */
    payable_list: { rows: SupplierAccount[] } & Record<'qcyehj' | 'bqyufhj' | 'bqyfhj' | 'yehj', number>
    payable_detail: { rows: PayableRow[], jyjehj: number }
  }
}
