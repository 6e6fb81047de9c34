/*
 * Checks two reports against a fresh test backend: that prices are blanked for a user without the
 * right to them, and that the sales ranking nets and orders its goods properly. Records are
 * changed directly in the backend's company data, then read back through the pages as a logged-in
 * user would get them.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, logInAs, openList, startBackend } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import type SalesPrices from './market_price'
import type SalesRanking from './sales_ranking'

let backend: Backend
beforeEach(() => { backend = startBackend() })

test('prices that a user may not see never leave the server', async () => {
  const [price] = backend.company.prices
  // Three distinct values, so that a mixed-up column would show in the comparison.
  Object.assign(price!, { fxdja: 90, zdxj: 80, ckjj: 50 })
  const ask = async () => {
    const page = await openList<SalesPrices>('/pages/xhstatement/market_price', { search: price!.spbm })
    const [row] = page.list.rows
    return { row: [row!.fxdja, row!.zdxj, row!.ckjj], labels: page.figures(row!).map(({ label }) => label) }
  }
  await logInAs('admin')
  const all = await ask()
  expect([all.row, all.labels.length]).toEqual([[90, 80, 50], 8])
  await logInAs('limin')
  const some = await ask()
  // The fields are still in the row but hold empty strings, and the label of 最低限价 goes as well.
  expect(some.row).toEqual(['', '', ''])
  expect(some.labels).not.toContain('最低限价')
  expect(await post('sales_ranking', {})).toMatchObject({ ok: false })
})

test('goods stand in the order of what was ordered, less what was cancelled in these days', async () => {
  await logInAs('admin')
  const { bills, goods } = backend.company
  // The detail id is the index plus 1, so the cancellations with detailId 1 belong to goods[0].
  const line = (index: number, sl: number) => ({ ...goods[index]!, mxid: index + 1, spdj: '排行', pc: '', sl, pf: sl, jhje: sl * 10 })
  const header = { kdrq: getNowDay(), lczt: '生效', xsbm: '红旗路店' }
  // For goods[0], 10 ordered less the 8 cancelled today leaves 2; the cancellation of 1 on the
  // other day isn't taken off. For goods[1], 5 here and 1 from the costdinhuo bill make 6, which
  // puts it first.
  bills.add('dinhuo', { ...header, zje: 150 }, { detail: [line(0, 10), line(1, 5)], cancel: [[8, getNowDay()], [1, '2026-01-05']].map(([qxsl, qxrq]) => ({ detailId: 1, qxsl, qxje: Number(qxsl) * 10, qxrq })) })
  bills.add('costdinhuo', { ...header, zje: 10 }, { detail: [line(1, 1)] })
  const page = await openList<SalesRanking>('/pages/xhstatement/sales_ranking')
  // The made-up grade 排行 picks out these lines from whatever else is ranked.
  const ranked = (await allRows(page)).filter(({ spdj }) => spdj === '排行')
  expect(ranked.map(({ spbm, sl, je }) => [spbm, sl, je])).toEqual([[goods[1]!.spbm, 6, 60], [goods[0]!.spbm, 2, 20]])
})
