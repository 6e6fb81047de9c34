/*
 * Checks the price editor, the price list and two reports of prices against a backend started anew
 * for each test. The tests compare what a page shows with the company data of that backend, which
 * they also change directly to set up a case. Saving and deleting are judged by that data, not
 * only by the page.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import { deepCopy } from '@/shared/copy'
import type { GoodsRecord } from '@/shared/endpoints/goods-records'
import type { Chooser } from '@/families/chooser/chooser'
import type { PriceQuery } from '@/families/report/price-query'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type Promotions from '../promotion/promotion_list'
import type PriceEditor from './add_standardprice'
import type StandardPrices from './standardprice_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

async function openPrice(query = {}): Promise<PriceEditor> {
  const page = await open('/pages/standardprice/add_standardprice', query) as PriceEditor
  // Waits for the category as well as the record, because the dictionary may arrive after the
  // reading has ended.
  await until(() => expect([page.reading, page.standardprice.cglb]).toEqual([false, '正常进货']))
  return page
}

test('what a price fills in by itself is no change, and a copy is a price of its own', async () => {
  const { prices } = backend.company
  const [first] = prices
  // Empties the stored category, so that the editor has to fill it in when it opens this price.
  Object.assign(first!, { cglb: '' })
  const blank = await openPrice()
  expect(blank.unsaved).toBe('')

  const page = await openPrice({ id: first!.standardPriceId })
  expect(page.unsaved).toBe('')
  page.standardprice.bz = '改了'
  // The changed remark is not saved yet, so the copy is refused and the page still has the id of
  // the first price.
  page.copy()
  expect([feedback.toast, page.id]).toEqual(['请先保存信息！', first!.standardPriceId])
  await page.save()
  page.copy()
  const goods = await openList<Chooser<GoodsRecord>>('/pages/goodsrecord/choose_goods')
  goods.tap(goods.list.rows[4]!)
  const { spbm, spmc } = backend.company.goods[4]!
  // Choosing other goods replaces the code and name, while the amount and the grade still come
  // from the price that was copied.
  expect(page.standardprice).toMatchObject({ spbm, spmc, bzdj: first!.bzdj, spdj: '优等品' })
  // Counted after the first save, so exactly one more price may appear. The copy lands at the
  // front, the first price keeps its own goods, and the earlier save has stored its default
  // category.
  const count = prices.length
  await page.save()
  expect([prices.length, prices[0]!.spbm, first!.spbm, first!.cglb]).toEqual([count + 1, spbm, backend.company.goods[0]!.spbm, '正常进货'])
})

test('prices are listed as their goods are called now, narrowed by all that a filter says, and deleted', async () => {
  const { company } = backend
  const [item] = company.goods
  // Renames the goods and leaves the prices alone, so finding them by the new name shows that the
  // name is read from the goods.
  item!.spmc = '新云境'
  const page = await openList<StandardPrices>('/pages/standardprice/standardprice_list', { search: '新云境' })
  const kinds = deepCopy(page.list.rows).map(({ spmc, spdj, fhdd }) => [spmc, spdj, fhdd].join())
  expect(kinds).toContain('新云境,优等品,厂家直发')
  expect(page.offered.map(({ label }) => label)).toEqual(['删除'])
  page.all()
  // The deletion waits for the dialog, so it is awaited only after the answer; awaiting it at once
  // would never end.
  const deleting = page.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  expect(company.prices.some(({ spbm }) => spbm === item!.spbm)).toBe(false)
})

test('no two prices look alike', async () => {
  const prices = await openList<PriceQuery>('/pages/xhstatement/market_price', { search: '云境' })
  const promotions = await openList<Promotions>('/pages/promotion/promotion_list')
  // Loads the further rows, since the last check compares the number of distinct cards with the
  // total.
  await promotions.reachBottom()
  const cards = [prices.list.rows.map((row) => [row.spbm, row.spdj, row.pc, prices.place(row)].join()), promotions.list.rows.map((row) => JSON.stringify(promotions.card(row)))]
  // A set drops equal texts, so two prices that look the same make its size smaller than the
  // total.
  expect(cards.map((texts) => new Set(texts).size)).toEqual([prices.list.total, promotions.list.total])
})
