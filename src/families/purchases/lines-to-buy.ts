import type { SourceLine } from '@/shared/endpoints/source-lines'
import { pairs } from '@/shared/field-maps'
import { countjhshoopinfo, type GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import { takings, type Taking } from '@/shared/takes'
import { SourceLinePicker } from '../source-lines/source-lines'

/** Lines from which others are bought or requested: what is left of each. Whoever wants whole boxes types more. */
export abstract class LinesToBuy extends SourceLinePicker {
  required = '请选择至少一条记录'
  map = pairs('spbm spmc ppmc spgg spdj pc ts dw ckid ckbm ckmc cwid cwmc sm fzdw fzgg bzdw bzgg dz dhid dhdh')
}

/** Lines of the orders of customers. What has been delivered needn't be bought. */
export abstract class OrderLinesToBuy extends LinesToBuy {
  name = '选择订货明细'
  taking: Taking = takings.buying

  openOf(row: SourceLine) {
    const undelivered = clean(numberOf(row.sl) - numberOf(row.qxsl) - numberOf(row.cksl))
    return Math.max(0, Math.min(super.openOf(row), undelivered))
  }

  /** It should arrive by the day on which the customer expects it. */
  protected lineOf(row: SourceLine): GoodsLine { return { ...super.lineOf(row), dhdh: row.xtdh, dhrq: row.shrq ?? '' } }
}

/** A line of a purchase, at the price that the goods usually cost */
export const purchased = (line: GoodsLine, { ckjj, czdj, bzjj }: SourceLine): GoodsLine =>
  countjhshoopinfo({ ...line, ckjj, czdj, bzjj, jhdj: ckjj, cglb: '正常进货' }, 'sl')
