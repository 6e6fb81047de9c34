import type { Call, Module } from '../core/backend'
import { billModule, type BillOptions } from '../core/bill-module'
import type { Bill } from '../core/bill-store'
import { picturesOf } from '../core/goods-pictures'
import { Refusal } from '../core/reply'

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
  committed({ blocks }) { if (!blocks[`${record}Detail`]?.length) throw new Refusal('请先添加商品！') },
})

const promotions = options('upmsPromotion', ['cxbm', 'cxqd', 'bz'], { cxyj: '促销依据' })

export default {
  ...billModule('group', options('upmsGroup', ['tcmc', 'cxbm', 'xsqd', 'bz'], { tcmc: '套餐名称', cxbm: '促销部门' })),
  ...billModule('promotion', { ...promotions, blocks: { ...promotions.blocks, customerDets: { as: 'customerDetail', id: 'mxid' } } }),
} satisfies Module
