/*
 * Checks the distributor reports from both sides, once through the endpoints and once through the
 * pages. Every test starts as staff on a new backend, and most of them log in as the distributor
 * later to compare what each may see. The statement is checked for arithmetic, paging and the way
 * into a bill's goods; stock, shipments and packages are checked for what their filters let
 * through. Logging in again changes who asks, so figures for comparison must be fetched before it.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, loaded, logInAs, openList, startBackend } from '../../../server/testing'
import { getNowDay, getYearFirstDay } from '@/shared/dates'
import { keepDistributor } from '@/core/distributor'
import { clean, sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import type { Report } from '@/families/report/report'
import { feedback } from '@/shell/feedback'
import { back, front } from '@/shell/stack'
import type CheckAccount from './check_account'
import type CheckAccountDetail from './check_account_detail'
import type CheckInventory from './check_inventory'

type Row = Record<string, any> // oxlint-disable-line typescript/no-explicit-any -- rows of every report
let backend: Backend

/**
 * The distributor is read from the store when called, so each test gets the one of its own
 * backend.
 */
const distributor = () => backend.company.users.find((user) => user.distributor)!.distributor!

const openReport = <Page = Report<Row>>(name: string, query?: Row) => openList<Page>(`/pages/fxstatement/${name}`, query)

/**
 * A refusal is thrown with the server's text, so that tests can expect it through rejects.toThrow.
 * The limit of 1000 is meant to fetch everything at once and can be replaced through body.
 */
const ask = async (endpoint: Parameters<typeof post>[0], body: Row = {}) => {
  const reply = await post(endpoint, { offset: 0, limit: 1000, ...body })
  if (!reply.ok) throw new Error(reply.error)
  return reply.data as Row
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('balance, statement and orders tell the same of a distributor, who never sees those of others', async () => {
  const { khbm } = distributor()
  const balances = await allRows(await openReport('balance'))
  // These balances are read as staff, who get every distributor's row; the distributor may not ask
  // for the list at all.
  const own = balances.find((row) => row.khbm === khbm)!
  const other = balances.find((row) => row.khbm !== khbm)!
  const orderOf = (customer: string) => backend.company.bills.of('dinhuo').find(({ header }) => header.khbm === customer && header.lczt === '生效')!
  const shipments = await ask('shipments_list', { khbm })

  await logInAs('fenxiao')
  // The distributor asks with somebody else's khbm and must still get their own figures, equal to
  // what staff saw for them.
  const statement = await ask('fenxiao_account_list', { khbm: other.khbm, rqd: getNowDay(), type: 0 })
  expect(statement.hjye).toBe(own.ye)
  expect((await ask('shipments_list', { khbm: other.khbm })).rows).toEqual(shipments.rows)
  // An order of another distributor is answered as if it didn't exist.
  await expect(ask('accountorder_mx', { id: orderOf(other.khbm).id })).rejects.toThrow('单据不存在')
  await expect(ask('fenxiao_balance_list')).rejects.toThrow('没有此操作的权限')
  expect((await ask('accountorder_mx', { id: orderOf(khbm).id })).detail.length).toBeGreaterThan(0)
})

test.each(['ordered', 'delivered'])('a statement adds up row by row, and goes on where the one before it ended (%s)', async (basis) => {
  const type = basis === 'delivered' ? 1 : 0
  const middle = `${getYearFirstDay().slice(0, 4)}-09-15`
  // With the x the start sorts after every time on the middle day but before the next day, so the
  // second statement begins where the first ended and no row counts twice.
  const [before, after] = [await ask('fenxiao_account_list', { type, rqd: middle }), await ask('fenxiao_account_list', { type, rqc: `${middle}x` })]
  expect(after.hjqc).toBe(before.hjye)
  const [opening, ...rows] = after.rows as [Row, ...Row[]]
  let balance = opening.ye
  // Payments raise the balance and goods lower it: from 100, a payment of 50 and goods of 30 lead
  // to 120.
  for (const row of rows) expect(row.ye).toBe(balance = clean(balance + row.fkje - row.dhje))
  expect([after.hjye, after.hjdhje, after.hjfkje]).toEqual([balance, sumOf(rows, ({ dhje }) => dhje), sumOf(rows, ({ fkje }) => fkje)])
})

test('the statement of a distributor opens on this year, says when it goes on, and shows the goods of its bills', async () => {
  const { company } = backend
  const order = company.bills.of('dinhuo').find(({ header }) => header.khbm === distributor().khbm && header.lczt === '生效')!
  const [line, ...others] = order.blocks.detail as [Row, ...Row[]]
  // Four units at 10.5 make 42, of which two are cancelled, so 21 must come back with a minus sign
  // below.
  Object.assign(line, { sl: 4, qxsl: 2, jhdj: 10.5, jhje: 42 })
  order.blocks.cancel = [{ detailId: line.mxid, qxsl: 2, qxje: 21, qxrq: getNowDay() }]
  await logInAs('fenxiao')
  // The page takes its customer from what is kept here, so this has to happen before it opens.
  await keepDistributor((await ask('fenxiao')).khxx)
  const bodies: Row[] = []
  // Every request is written down on its way to the backend, to see later which ones said that
  // they go on.
  globalThis.fetch = (address, options) => {
    bodies.push(JSON.parse(String(options!.body)).data)
    return backend.fetch(address, options)
  }
  const page = await openReport<CheckAccount>('check_account', { name: '对账' })
  const rows = await allRows(page)
  // The first request has no paging, the second has it, while customer and start of the period
  // remain the same.
  expect(bodies.slice(0, 2).map(({ paging, khbm, rqc }) => [paging, khbm, rqc])).toEqual(
    [[undefined, distributor().khbm, getYearFirstDay()], [true, distributor().khbm, getYearFirstDay()]])
  expect([page.heading, page.subject, page.sections[0]!.time]).toEqual([`对账(${rows.length})`, distributor().khmc, getYearFirstDay()])

  // The opening balance belongs to no bill, so open() returns nothing.
  expect(page.open(rows.find(({ djlx }) => djlx === '期初余额') as never)).toBeUndefined()
  await page.open(rows.find(({ djlx, orderid }) => djlx === '订货取消单' && orderid === order.id) as never)
  const cancelled = front()!.page as CheckAccountDetail
  await loaded(cancelled as never)
  expect(cancelled.sections.flatMap(({ rows: lines }) => lines)).toMatchObject([{ spbm: line.spbm, sl: -2, jhje: -21, url: expect.any(String) }])
  expect(cancelled.sums.map(({ value }) => value)).toEqual([-2, '￥-21'])
  // Lines without a cancellation are hidden from the sections but still stand in the list.
  expect(others.length + 1).toBe(cancelled.list.rows.length)

  // The period is changed while the detail page lies on top; going back shows the statement again,
  // which must return to this year.
  page.period.set('2026-02-01', '2026-02-02')
  back()
  expect(page.period.days).toBe(`${getYearFirstDay()}至${getNowDay()}`)
})

test('a distributor sees what lies there, staff only what can be sold; goods and a place count at once', async () => {
  const staff = await openReport<CheckInventory>('check_inventory')
  // The staff session lacks the distributorInventory flag, which leaves only the quantity that can
  // be sold.
  expect(staff.figures(staff.list.rows[0]!).map(({ label }) => label)).toEqual(['可售数量'])

  await logInAs('fenxiao')
  const page = await openReport<CheckInventory>('check_inventory', { search: 'YJH' })
  const rows = await allRows(page)
  expect(new Set(rows.map(({ spmc }) => spmc))).toEqual(new Set(['云境灰']))
  expect(page.figures(rows[0] as never).map(({ value }) => value)).toEqual([rows[0]!.sskc, rows[0]!.ylsl, rows[0]!.ksjs])
  expect(rows[0]).not.toHaveProperty('bzjj')

  const [location] = page.filters as unknown as { open: () => unknown }[]
  // A location belongs to a warehouse, so without one the filter refuses and no page opens.
  location!.open()
  expect([feedback.toast, front()!.page]).toEqual(['请先选择仓库！', page])
  writeInto(page, { shoop: { spbm: '100002' }, isscreen: 1 })
  // The search text from the query is cleared, or it would narrow the result together with the
  // chosen goods.
  page.searchinfo = ''
  page.show()
  expect((await allRows(page)).every(({ spbm }) => spbm === '100002')).toBe(true)
})

test('what was ordered is cancelled, delivered or still to come, and can be found by that', async () => {
  const { rows } = await ask('shipments_list')
  // Ordered is the sum of the other three: 10 ordered may be 2 cancelled, 5 delivered and 3 still
  // to come.
  expect(rows.every(({ dhsl, dhqx, cksl, wcksl }: Row) => clean(dhqx + cksl + wcksl) === dhsl)).toBe(true)
  const open = (await ask('shipments_list', { ckzt: '未出库' })).rows
  // Not yet delivered means that nothing has left and something is still to come; a line cancelled
  // in full has 0 for both and doesn't count.
  expect(open).toEqual(rows.filter(({ cksl, wcksl }: Row) => !cksl && wcksl))
  expect(open.length).toBeGreaterThan(0)
})

test('a distributor is offered the packages for distributors, within the days that were asked for', async () => {
  const names = async (body?: Row) => new Set((await ask('check_group', body)).rows.map(({ tcmc }: Row) => tcmc))
  expect(await names()).toContain('VIP 大板背景墙')
  await logInAs('fenxiao')
  const own = await names()
  expect([own.has('门店铺货套餐'), own.has('VIP 大板背景墙')]).toEqual([true, false])
  // delete() returns true only if the package was there. Once it is gone, the rest must equal what
  // today's date alone brings, so that package is the one outside its days.
  expect(own.delete('年中地板套餐')).toBe(true)
  expect(await names({ rqc: getNowDay(), rqd: getNowDay() })).toEqual(own)
})
