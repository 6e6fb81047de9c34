import { newLine, type CommonLine } from '@/shared/goods-line'
import { unchosen } from '@/shared/input'

/** A line of a stock count. `goods_num` is what was found. */
export interface CountLine extends CommonLine {
  /** 账面数量 */
  zmsl: number | string
  /** 盈亏数量: how much more was found than the books say */
  yksl: number | string
  /** 成本单价, and 成本金额 of what was found */
  jhdj: number | string
  jhje: number | string
  /** 盈亏金额 */
  ykje: number | string
  /** 盈亏原因 */
  ykyy: string
}

export const newCountLine = (): CountLine => ({ ...newLine(), ts: '', bzdj: '', zmsl: '', yksl: '', jhdj: '', jhje: '', ykje: '', ykyy: unchosen })

/** 业务类型: what is counted now and then, and what lay there before the company began to keep books */
export const ywlxinfo = ['定期盘点', '期初库存'] as const
