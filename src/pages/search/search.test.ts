/*
 * Checks the goods search: which places are asked for which user, what is remembered, and how
 * overlapping or failing searches end. Search picks its sections and reads its history when it is
 * created, so a test that changes the user or wants the stored history opens the page again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { rightsTo } from '../../../server/data/rights'
import { logInAs, startBackend } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { read, remove } from '@/phone/store'
import { front, open } from '@/shell/stack'
import type Search from './search'

// Every page counts as built here, so that all places are searched.
vi.mock('@/core/menu-tree', () => ({ isBuilt: () => true }))

let backend: Backend
let page: Search

const openSearch = async () => page = await open('/pages/search/search') as Search
const titles = () => page.results.map(({ title }) => title)

beforeEach(async () => {
  // Must come before the page opens, which reads the stored history into its field.
  await remove('searchhistory')
  backend = startBackend()
  await logInAs('admin')
  await openSearch()
})

test('finds goods in three places, and opens each with a code or the keyword', async () => {
  const { spbm, ppmc } = backend.company.goods[0]!
  await page.searchevent(` ${ppmc} `)
  expect(titles()).toEqual(['商品档案', '销售价格查询', '库存汇总查询'])
  // The goods list is asked for three rows at most, while `total` counts all matches.
  expect(page.results[0]!.found!.rows).toHaveLength(3)
  expect(page.results[0]!.found!.total).toBe(backend.company.goods.filter((item) => item.ppmc === ppmc).length)
  await page.onskip(page.results[2]!, spbm)
  expect(front()).toMatchObject({ path: '/pages/chstatement/inventory_summary', query: { search: spbm } })
})

test('a distributor looks in the places made for distributors, without a right in none', async () => {
  await logInAs('fenxiao')
  await openSearch()
  await page.searchevent('砖')
  expect(titles()).toEqual(['查价格', '查库存'])
  // This right opens none of the places, so no section is left to ask.
  backend.company.users.find(({ username }) => username === 'limin')!.rights = rightsTo(['打卡'])
  await logInAs('limin')
  await openSearch()
  // Wraps the backend's fetch to count requests from here on; the login and the opening are not
  // included.
  const sent = globalThis.fetch = vi.fn(backend.fetch)
  await page.searchevent('砖')
  expect([titles(), sent.mock.calls.length, page.searching]).toEqual([[], 0, false])
})

test('remembers each keyword once, the oldest first, until the list is cleared', async () => {
  for (const keyword of ['瓷砖', '地板', '', '瓷砖']) await page.searchevent(keyword)
  await openSearch()
  // '' returns early and the second 瓷砖 is already in the list, so two of the four keywords are
  // stored.
  expect(page.searchhistory).toEqual(['瓷砖', '地板'])
  await page.ondel()
  expect(read('searchhistory')).toBeUndefined()
})

test('a new search shows nothing of the one before, however late that arrives', async () => {
  // Not awaited, so the next search raises the counter from 1 to 2 while this one is under way.
  // Its results then fail the comparison with the counter and are dropped.
  const late = page.searchevent(backend.company.goods[0]!.ppmc)
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await page.searchevent('没有的商品')
  await late
  expect([titles(), page.searching]).toEqual([[], false])
  // A failed request leaves `found` undefined, which is different from a place that answered with
  // no rows.
  expect(page.isIncomplete).toBe(true)
  globalThis.fetch = backend.fetch
  // Without an argument the last keyword in `val` is searched again. An empty answer counts as an
  // answer, so nothing is incomplete.
  await page.searchevent()
  expect(page.isIncomplete).toBe(false)
})
