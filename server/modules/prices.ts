import { recordKinds } from '../../src/shared/record-kinds'
import type { Call, Module } from '../calls/call'
import { billModule, type BillOptions } from '../kinds/bill-module'
import type { Bill } from '../company/bill-store'
import { takeFigures } from '../kinds/figures'
import { picturesOf } from '../goods/goods-pictures'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { matches, page, pick } from '../calls/select'
import { goodsOf } from './stock'

/** Prices reach every bill that uses them: they must be complete. */
function check({ header, blocks }: Pick<Bill, 'header' | 'blocks'>, lines: string, required: Record<string, string>, { company }: Call) {
  const missing = Object.entries({ cxrqc: '促销日期从', cxrqd: '促销日期到', ...required }).find(([field]) => !header[field])
  if (missing) throw new Refusal(`${missing[1]}不能为空！`)
  if (header.cxrqd < header.cxrqc) throw new Refusal('促销日期到不能早于促销日期从！')
  for (const { spbm, spmc, cxdj } of blocks[lines] ?? []) {
    if (!company.goods.some((item) => item.spbm === spbm)) throw new Refusal(`商品${spbm}不存在！`)
    if (cxdj === '' || !(Number(cxdj) >= 0)) throw new Refusal(`请输入${spmc}的促销单价！`)
  }
}

/** The header lies under `record` in a reply, the lines beside it under the same word with "Detail" behind. */
const options = (record: string, search: string[], required: Record<string, string>): BillOptions => ({
  record,
  search,
  owned: ['kdrq'],
  blocks: { dets: { as: `${record}Detail`, id: 'detailId' } },
  saving: (next, call) => check(next, `${record}Detail`, required, call),
  loaded: ({ blocks }, { company }) => picturesOf(company, blocks[`${record}Detail`] ?? []),
  ready({ blocks }) { if (!blocks[`${record}Detail`]?.length) throw new Refusal('请先添加商品！') },
})

const promotions = options('upmsPromotion', ['cxbm', 'cxqd', 'bz'], { cxyj: '促销依据' })

/** What a price says of its goods: it is theirs to change. */
const facts = ['goodsId', 'url', 'spmc', 'ppmc', 'splb', 'spgg', 'dw', 'zjm'] as const

const priceRecords = recordModule('standardprice', {
  rows: ({ prices }) => prices, name: 'spbm', search: [],
  shown: (price, { company }) => ({ ...price, ...pick(company.goods.find(({ spbm }) => spbm === price.spbm)!, facts) }),
  saving(next, { company }) {
    if (!company.goods.some(({ spbm }) => spbm === next.spbm)) throw new Refusal(`商品${next.spbm}不存在！`)
    takeFigures(next, recordKinds.standardprice)
    for (const field of facts) delete next[field]
    next.saved = company.newId()
  },
  saveReply: ({ standardPriceId }) => standardPriceId,
})

function listPrices({ body, company }: Call) {
  const goods = goodsOf({ company, body })
  const { zxjg, khbm, spdj, pc: shhkj, bz } = body
  return page(company.prices.flatMap((price) => {
    const item = goods.get(price.spbm)
    return item ? [{ ...price, ...pick(item, facts) }] : []
  }).filter((row) => matches(row, { zxjg, khbm, spdj, shhkj, bz })), body)
}

export default {
  ...priceRecords,
  standardprice_list: { right: priceRecords.standardprice_list!.right, run: listPrices },
  ...billModule('group', options('upmsGroup', ['tcmc', 'cxbm', 'xsqd', 'bz'], { tcmc: '套餐名称', cxbm: '促销部门' })),
  ...billModule('promotion', {
    ...promotions, blocks: { ...promotions.blocks, customerDets: { as: 'customerDetail', id: 'mxid' } },
    rows: () => ({ blocks: { customerDetail = [] } }) => ({ khmc: customerDetail.map(({ khmc }) => khmc).join('、') }),
  }),
} satisfies Module
