/*
 * Maintains standard prices as records, and group offers and promotions as bills. The two kinds of
 * bill share `options`: dates and prices are checked at each save, while the demand for at least
 * one line waits for `ready`. Standard prices keep the code of their goods, and the goods' own
 * facts are joined in again whenever a price is shown.
 */
import { recordKinds } from '../../src/shared/record-kinds'
import type { Call, Module } from '../calls/call'
import { billModule, type BillOptions } from '../kinds/bill-module'
import { linesOf, type Content } from '../company/bill-store'
import { mustBeComplete, takeFigures } from '../kinds/checks'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { matches, page, pick } from '../calls/select'
import { goodsOf } from '../goods/asked'

/** Prices reach every bill that uses them: they must be complete. */
function check({ header, blocks }: Content, required: string) {
  mustBeComplete({ required: `cxrqc 促销日期从, cxrqd 促销日期到, ${required}` }, header)
  // The same day for both is allowed and makes an offer of one day.
  if (header.cxrqd < header.cxrqc) throw new Refusal('促销日期到不能早于促销日期从！')
  for (const { spmc, cxdj } of linesOf({ blocks })) {
    // An empty text needs its own test, as `Number('')` is 0 and would pass. The negated
    // comparison also refuses what isn't a number, because NaN >= 0 is false.
    if (cxdj === '' || !(Number(cxdj) >= 0)) throw new Refusal(`请输入${spmc}的促销单价！`)
  }
}

const options = (search: string[], required: string): BillOptions<'group' | 'promotion'> => ({
  search,
  owned: ['kdrq'],
  saving: (next) => check(next, required),
  ready(bill) { if (!linesOf(bill).length) throw new Refusal('请先添加商品！') },
})

/** What a price says of its goods: it is theirs to change. */
const facts = ['goodsId', 'url', 'spmc', 'ppmc', 'splb', 'spgg', 'dw', 'zjm'] as const

const priceRecords = recordModule('standardprice', {
  rows: ({ prices }) => prices, name: 'spbm', search: [],
  shown: (price, { company }) => ({ ...price, ...pick(company.goods.find(({ spbm }) => spbm === price.spbm)!, facts) }),
  saving(next, { company }) {
    if (!company.goods.some(({ spbm }) => spbm === next.spbm)) throw new Refusal(`商品${next.spbm}不存在！`)
    takeFigures(next, recordKinds.standardprice)
    // Facts of the goods come back with the record that was shown; storing them would leave copies
    // that age when the goods change.
    for (const field of facts) delete next[field]
    next.saved = company.newId()
  },
  saveReply: ({ standardPriceId }) => standardPriceId,
})

function listPrices({ body, company }: Call) {
  const goods = goodsOf({ company, body })
  const { zxjg, khbm, spdj, pc: shhkj, bz } = body
  // A price whose goods the search didn't find is dropped. The request's `pc` is matched against
  // `shhkj`, the name it has in a price.
  return page(company.prices.flatMap((price) => {
    const item = goods.get(price.spbm)
    return item ? [{ ...price, ...pick(item, facts) }] : []
  }).filter((row) => matches(row, { zxjg, khbm, spdj, shhkj, bz })), body)
}

export default {
  ...priceRecords,
  standardprice_list: { right: priceRecords.standardprice_list.right, run: listPrices },
  ...billModule('group', options(['tcmc', 'cxbm', 'xsqd', 'bz'], 'tcmc 套餐名称, cxbm 促销部门')),
  ...billModule('promotion', {
    ...options(['cxbm', 'cxqd', 'bz'], 'cxyj 促销依据'),
    facts: () => ({ blocks: { customerDetail = [] } }) => ({ khmc: customerDetail.map(({ khmc }) => khmc).join('、') }),
  }),
} satisfies Module
