import { isEmpty } from '@/shared/field-maps'
import type { Id } from '@/shared/id'
import { formatNum } from '@/shared/numbers'

/** 提成明细: who gets how much of which sales */
export interface CommissionRule {
  rowno: number | string
  /** The id of a saved rule */
  mxid: Id
  /** 计提方式 */
  jtfs: string
  /** 销售渠道 */
  xsqd: string
  /** 品牌名称 */
  ppmc: string
  /** 销售类别 */
  xslb: string
  /** 当月业绩从 */
  dyyjc: number | string
  /** 当月业绩到 */
  dyyjd: number | string
  /** 折扣从 */
  zkc: number | string
  /** 折扣到 */
  zkd: number | string
  /** 提成率 */
  tcl: number | string
  /** 说明 */
  sm: string
}

export const newRule = (): CommissionRule => ({
  rowno: '', mxid: '', jtfs: '', xsqd: '', ppmc: '', xslb: '', dyyjc: '', dyyjd: '', zkc: '', zkd: '', tcl: '', sm: '',
})

/** 当月业绩 as it is read; where no amount is given, the range has no end. */
export const performanceOf = (amount: number | string) => isEmpty(amount) ? '' : formatNum(amount)
