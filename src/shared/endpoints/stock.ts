import type { GoodsBatch, GoodsFacts, GoodsPackages, GoodsPlace } from '../goods-line'
import type { CustomerFacts, SupplierFacts } from '../parties'

/** Goods in a report on the stock, apart by warehouse and place as far as it keeps these apart */
export interface StockedGoods extends GoodsFacts, GoodsBatch, GoodsPackages, Partial<GoodsPlace> {}

/** What there is of goods and what is promised, as all reports call it */
export interface StockFigures {
  /** 采购数量: all that is to come from suppliers */
  cgsl: number
  /** 在途数量: the part of it that suppliers have been told to send */
  ztsl: number
  /** 实时库存 */
  sskc: number
  /** 预留数量 */
  ylsl: number
  /** 占货数量 */
  zhsl: number
  /** 可售数量 */
  kssl: number
  /** 暂估预留 */
  zgsl: number
}

/** Such figures as whole packages and the pieces beside them: 采购件数 `cgjs`, 实时件数 `ssjs`, … */
export type InPieces<Figure> = Record<Figure extends `${infer Word}${'sl' | 'kc'}` ? `${Word}js` : never, number | string>

export interface StockSummary extends StockedGoods, StockFigures, InPieces<keyof StockFigures> {}

/** 期初, 入库, 出库 and 期末: how the figures of a ledger begin */
type LedgerPart = 'qc' | 'rk' | 'ck' | 'qm'
type LedgerQuantity = `${LedgerPart}sl`
type LedgerAmount = `${LedgerPart}je`

/** 期初数量 `qcsl`, 期初件数 `qcjs`, 期初金额 `qcje`, … Money is empty for those who mustn't see it. */
export interface StockLedger extends StockedGoods, Record<LedgerQuantity, number>, InPieces<LedgerQuantity>, Record<LedgerAmount, number | ''> {
  /** 期末单价 */
  qmdj: number | ''
}

export interface StockBalance extends StockedGoods {
  /** 结存数量, 结存单价 and 结存金额 */
  jcsl: number
  jcdj: number
  jcje: number
}

/** 同盟仓: what a befriended dealer has for sale */
export interface AllianceStock extends StockedGoods {
  province: string
  city: string
  district: string
  /** 可售数量; the same as whole packages and the pieces beside them */
  sl: number
  js: number
  ps: number
}

/** What is missing for a line of an order or a delivery */
export interface LineShortage extends StockedGoods, Pick<StockFigures, 'sskc' | 'ylsl' | 'zhsl'> {
  /** 待报废数量 */
  bfsl: number
  /** 本次出库 */
  sl: number
  /** 缺货数量 */
  qhsl: number
}

/** The bill behind a figure of the stock, and whom it is for or from */
export interface StockDocument extends Omit<CustomerFacts, 'ssxq' | 'xsqd' | 'khdj'>, SupplierFacts {
  kdrq: string
  xtdh: string
  zbdh: string
}

/** A line of an order with what is still to be delivered of it */
export interface ReservedLine extends StockDocument {
  /** 送货日期 */
  shrq: string
  /** 送货数量 */
  dhsl: number
}

/** 占货数量 or 在途数量 of a line; `kdrq` of what is on its way says when it should arrive. */
export interface HeldLine extends StockDocument {
  sl: number
}

/** 台账明细: what has moved goods */
export interface LedgerDocument extends StockDocument {
  /** 单据类型 */
  djlx: string
  /** 交易数量, and 结存数量 after it */
  jysl: number
  jcsl: number
  dw: string
  /** 结存单价 */
  cbdj: number
}

/** 库存: what is there, what is promised, what is missing */
declare module './index' {
  interface Endpoints {
    inventory_summary_list: Counted<StockSummary>
    inventory_alliance_list: Counted<AllianceStock>
    /** Its count stands beside the data; the sums are those of all rows. */
    balance_list: { rows: StockBalance[], jcsl: number, jcje: number }
    /** Both ledgers */
    inventory_amount: Counted<StockLedger>
    /** The documents behind a row of a ledger */
    ledger_detail: Counted<LedgerDocument>
    /** What is missing for one order or delivery */
    inventory_outStockBills: Counted<LineShortage>
    /** The lines of bills behind a figure of the summary */
    inventory_reserve: ReservedLine[]
    inventory_occupy: HeldLine[]
    inventory_transit: HeldLine[]
    inventory_estimated: ReservedLine[]
  }
}
