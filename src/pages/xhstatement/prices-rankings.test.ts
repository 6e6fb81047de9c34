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
  Object.assign(price!, { fxdja: 90, zdxj: 80, ckjj: 50 })
  const ask = async () => {
    const page = await openList<SalesPrices>('/pages/xhstatement/market_price', { search: price!.spbm })
    const [row] = page.list.rows
    return { row: [row!.fxdja, row!.zdxj, row!.ckjj], labels: page.figures(row!).map(({ label }) => label) }
  }
  await logInAs('admin')
  const all = await ask()
  expect([all.row, all.labels.length]).toEqual([[90, 80, 50], 12])
  await logInAs('limin')
  const some = await ask()
  expect(some.row).toEqual(['', '', ''])
  expect(some.labels).not.toContain('最低限价')
  expect(await post('sales_ranking', {})).toMatchObject({ ok: false })
})

test('goods stand in the order of what was ordered and not cancelled', async () => {
  await logInAs('admin')
  const { bills, goods } = backend.company
  const line = (index: number, sl: number, qxsl: number) => ({ ...goods[index]!, spdj: '排行', pc: '', sl, qxsl, pf: sl, jhje: sl * 10 })
  bills.add('dinhuo', { kdrq: getNowDay(), lczt: '生效', xsbm: '红旗路店' }, { detail: [line(0, 10, 8), line(1, 5, 0)] })
  const page = await openList<SalesRanking>('/pages/xhstatement/sales_ranking')
  const ranked = (await allRows(page)).filter(({ spdj }) => spdj === '排行')
  expect(ranked.map(({ spbm, sl, je }) => [spbm, sl, je])).toEqual([[goods[1]!.spbm, 5, 50], [goods[0]!.spbm, 2, 20]])
})
