import type { Call } from '../core/backend'
import { billModule } from '../core/bill-module'
import type { Bill, Row } from '../core/bill-store'
import { Refusal } from '../core/reply'

/** The goods are known by their codes alone. */
function goodsOf({ company }: Call, { spbm }: Row) {
  const goods = company.goods.find((item) => item.spbm === spbm)
  if (!goods) throw new Refusal(`商品${spbm}不存在！`)
  return goods
}

function withGoods(call: Call, line: Row): Row {
  const { goodsId, url, bzdj, bzgg, fzgg } = goodsOf(call, line)
  return { goodsId, url, imgurl: '/api/files/', bzdj, ybzdj: bzdj, bzgg, fzgg, ...line }
}

export default billModule('history', {
  record: 'history',
  blocks: { dets: { as: 'details', id: 'detailId' } },
  saving: ({ blocks }, call) => void blocks.details?.forEach((line) => goodsOf(call, line)),
  loaded: ({ blocks }: Bill, call) => ({ details: (blocks.details ?? []).map((line) => withGoods(call, line)) }),
})
