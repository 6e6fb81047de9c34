import type { CountLine } from '@/shared/kinds/invent'
import { remindinfo } from '@/shared/config/texts'
import type { BookFigure } from '@/shared/endpoints/stock-bills'
import { newLine } from '@/shared/goods-line'
import { sent, unchosen } from '@/shared/input'
import { countinventory } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { confirm } from '@/shell/feedback'

export const newCountLine = (): CountLine =>
  ({ ...newLine(), goods_num: '', ts: '', bzdj: '', zmsl: '', asked: '', yksl: '', jhdj: '', jhje: '', ykje: '', ykyy: unchosen })

/** 业务类型: what is counted now and then, and what lay there before the company began to keep books */
export const ywlxinfo = ['定期盘点', '期初库存'] as const

/** What a line lacks when the books didn't answer */
export const unbooked = '账面数量还没有读到，请检查网络后重试！'

/** Asks what the books say of the place of a line on a day. Where they know nothing, the line keeps its figure; without an answer there is none. */
export async function askBooks(line: CountLine, kdrq: string): Promise<BookFigure | undefined> {
  const { spbm, ckbm, spdj, pc, cwmc, zmsl, asked } = line
  const reply = await post('adjustment_ycbje', { spbm, ckbm: sent(ckbm), spdj: sent(spdj), pc, cwmc: sent(cwmc), kdrq })
  return reply.ok ? reply.data ?? { zmsl, asked } : undefined
}

/** Sets what was found against what the books say. */
export function book(line: CountLine, { zmsl, ycbdj, asked = '' }: BookFigure) {
  Object.assign(line, { zmsl: zmsl || 0, asked, ...numberOf(ycbdj) && { jhdj: ycbdj } })
  countinventory(line, 'sl')
}

/** Whether a count may take effect: the user is asked where some of it isn't counted. */
export const agreesToLeave = async (uncounted: number) =>
  !uncounted || confirm(remindinfo.title, `还有${uncounted}行未盘点，提交后这些商品的库存不变，是否继续提交？`)
