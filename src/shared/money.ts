import { getNowDay } from './dates'
import { blockOf, type BillHeader, type Handler } from './header'
import type { Id } from './id'
import type { CustomerFacts } from './parties'

/** A document of a customer, as choosers and reports tell of it */
export interface CustomerDocument extends CustomerFacts {
  /** 单据类型 */
  djlx: string
  xtdh: string
  kdrq: string
}

/** 收款: what was paid into an account, with the customer who paid */
export interface Taking extends CustomerDocument {
  zbdh: string
  /** 账户编号 and 账户名称 */
  zhbh: string
  zhmc: string
  /** 结算金额 */
  jsje: number
  /** 支票到账 */
  zpdz: string
  /** 摘要 */
  zy: string
}

/** One account through which money of a bill goes */
export interface SettlementRow {
  rowno?: number
  /** The ids of a saved row */
  settDetid?: number
  settId?: number
  /** 账户编码 */
  zhbh: string
  /** 账户名称 */
  zhmc: string
  /** 结算金额 */
  jsje: number | string
  /** 手续费 */
  sxf: number | string
}

/** The header of a bill about money, which has 摘要 in place of 备注 */
export interface MoneyHeader extends Omit<BillHeader, 'bz'>, Handler {
  /** 摘要 */
  zy: string
}

export const newMoneyHeader = () => blockOf<MoneyHeader>()({ xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), zy: '' })

/** The header of a bill whose money goes through the company's accounts */
export interface SettledHeader extends MoneyHeader {
  /** 结算账户, each with its amount */
  jszh: string
}

/** The header of a bill that writes off what is open: no money moves. */
export interface OffsetHeader extends MoneyHeader {
  /** 冲销总金额, in lists */
  cxzje: number
}

interface DocumentPart extends Record<string, unknown> {
  rowno: number | string
  /** 单据类型 and 开单日期 of the document */
  djlx: string
  kdrq: string
  /** 说明 */
  sm: string
}

/** 核销 and 冲销: how much of a document is settled */
export interface WriteOff extends DocumentPart {
  /** The id of the document */
  ydId: Id
  /** 单据金额 */
  djje: number | string
  /** 冲销金额: what is settled without money */
  cxje: number | string
}

/** 预收核销 and 预付核销: how much is used of what was paid in advance */
export interface AdvanceUse extends DocumentPart {
  /** The id of a saved row */
  prepaidId?: number
  /** 已核销金额 */
  yhxje: number | string
  /** 未核销金额 */
  whxje: number | string
  /** 本次核销 */
  bchxje: number | string
}
