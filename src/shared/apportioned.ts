import type { Id } from './id'
import type { SettledHeader } from './money'

/** The header of an expense or an income */
export interface ApportionedHeader extends SettledHeader {
  /** 总金额 of its rows */
  zje: number
}

/** 分摊: the day on which an amount counts, and who bears it. Choosers write into it, wherever it lies. */
export interface Share {
  /** 分摊日期, or 摊销日期 of a deferred expense */
  ftrq?: string
  dtrq?: string
  /** 分摊品牌 */
  ftpp: string
  /** 分摊部门 */
  ftbm: string
  ftbmId: Id
  /** 分摊业务员: several are joined by ",", and so are their numbers and ids */
  ftywy: string
  ywygh: string
  ftywyId: Id
  /** 分摊导购员 */
  ftdgy: string
  dgygh: string
  ftdgyId: Id
  /** 分摊客户 */
  khbm: string
  khmc: string
  khmcId: Id
  /** 送货地址 */
  shdz: string
}

/** 明细 of an expense, an income or a deferred expense */
export interface ApportionedRow extends Share {
  rowno: number | string
  /** The saved row */
  mxid: Id
  /** 支出类别, 收入类别 or, of a deferred expense, 支付状态 */
  zclb?: string
  srlb?: string
  zfzt?: string
  /** The amount, or 摊销金额 */
  je?: number | string
  txje?: number | string
  /** 项目 */
  xm: string
  /** 往来编码 and 往来名称: whom the money goes to or comes from */
  wlbm: string
  wlmc: string
  /** 说明 */
  sm: string
  /** 原单据类型 and 原单据单号 */
  ydjlx: string
  ydjdh: string
  /** What was taken over of it, and the id of the bill or the row on which that stands */
  fylb: string
  ydid: Id
}

/** A row of an expense or an income in a ledger: whom the money went to or came from, and who bears it */
export interface ApportionedPosting extends Partial<Pick<Share, 'ftpp' | 'ftbm' | 'ftywy' | 'ftdgy' | 'khbm' | 'khmc' | 'shdz'>> {
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** 往来名称 and 往来编码 */
  wlmc?: string
  wlbm?: string
}
