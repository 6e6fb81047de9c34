import type { GoodsLine } from './lines'
import { numberOf } from './numbers'

/**
 * 盈亏原因 of a saved line that nobody has counted yet. Beside it stands what the books say, as if just that had been found:
 * to whoever reads the numbers alone, nothing is missing.
 */
export const notCounted = '未盘点'

/** Whether somebody has counted what a saved line is about */
export const isCounted = ({ ykyy, spsl, zmsl }: GoodsLine) => ykyy !== notCounted || numberOf(spsl) !== numberOf(zmsl)
