/*
 * Adds to the shared bill module for this kind a check that every line names existing goods, and
 * fills in goods data and prices when a bill is loaded.
 */
import type { Call } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Row } from '../company/bill-store'
import { pricesFor } from '../money/prices'
import { Refusal } from '../calls/reply'
import { domain } from '../company/file-store'

/** The goods are known by their codes alone. */
function goodsOf({ company }: Call, { spbm }: Row) {
  const goods = company.goods.find((item) => item.spbm === spbm)
  if (!goods) throw new Refusal(`商品${spbm}不存在！`)
  return goods
}

function withGoods(call: Call): (line: Row) => Row {
  const { of } = pricesFor(call.company)
  return (line) => {
    const { goodsId, url, bzgg, fzgg } = goodsOf(call, line)
    const { ybzdj } = of(line)
    // The line is spread last, so values saved with it win over those looked up now.
    return { goodsId, url, imgurl: domain, bzdj: ybzdj, ybzdj, bzgg, fzgg, ...line }
  }
}

export default billModule('history', {
  saving: (next, call) => linesOf(next).forEach((line) => goodsOf(call, line)),
  loaded: (bill, call) => ({ details: linesOf(bill).map(withGoods(call)) }),
})
