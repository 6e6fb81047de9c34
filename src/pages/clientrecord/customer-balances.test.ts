/*
 * Checks customer balances, the ledgers behind them and the two reminders against a backend
 * started afresh for each test. Some tests compare the backend's own calculations, others post to
 * endpoints, and the rest drive pages as a user would. The pages depend on who is logged in, so a
 * test that needs fewer rights logs in again before it opens one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Backend } from '../../../server/backend'
import { advances, receivables } from '../../../server/money/receivables'
import { balanceOf, customerLedger } from '../../../server/money/customer-ledger'
import { loaded, logInAs, openList, startBackend } from '../../../server/testing'
import { dayAfter, getNowDay, getYearFirstDay } from '@/shared/dates'
import { sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { SwitchFilter } from '@/components/filters/filter'
import type { Report } from '@/families/report/report'
import { feedback } from '@/shell/feedback'
import { front } from '@/shell/stack'
import type Balance from './balance'
import type BalanceDetail from './balance_detail'

let backend: Backend

const openPage = <Page>(name: string, query?: Record<string, unknown>) => openList<Page>(`/pages/clientrecord/${name}`, query)

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('what a customer owes is what receipts offer as open, less their advances', () => {
  const { company } = backend
  const open = receivables(company).find(({ djlx }) => djlx === '出库单')!
  // A write-off in effect leaves one delivery partly settled, so the comparison also covers a bill
  // that is neither fully open nor closed.
  company.bills.add('charge', { lczt: '生效' }, { writeoff: [{ ydId: open.ybid, khbm: open.khbm, shdz: open.shdz, cxje: 12.5 }] })
  const [ledger, owed, paid] = [customerLedger(company), receivables(company), advances(company)]
  for (const { khbm } of company.customers) {
    const own = <T extends { khbm: string }>(rows: T[]) => rows.filter((row) => row.khbm === khbm)
    // Unused advances less unpaid receivables, so a debt is negative: 100 advanced with 30 used,
    // against 250 owed with 50 paid, gives 70 - 200 = -130.
    const left = sumOf(own(paid), ({ ysje, hxje }) => Number(ysje) - Number(hxje)) - sumOf(own(owed), ({ jsje, jsysje }) => Number(jsje) - Number(jsysje))
    expect(balanceOf(own(ledger), 'delivered')).toBeCloseTo(left, 2)
  }
})

test.each([[false, {}], [true, {}], [true, { rqc: dayAfter(getNowDay(), -60) }]])('the ledgers behind a balance add up to it (区分地址 %s, %o)', async (byAddress, days) => {
  const khbm = 'KH00005'
  backend.company.openings.push({ id: 1, khbm, djlx: '期初应收', kdrq: getYearFirstDay(), amount: 700 })
  const ask = { khbm, ...days, offset: 0, limit: 1000 }
  const reply = await post('clientrecord_balance', { ...ask, qfdz: byAddress ? 'qfdz' : '' })
  if (!reply.ok) throw new Error(reply.error)
  const { rows } = reply.data
  // Without the split by address there is exactly one row, with it more than one; either way the
  // rows add up to the total in the reply.
  expect([rows.length > 1, sumOf(rows, ({ ye }) => ye)]).toEqual([byAddress, reply.data.ye])
  for (const { ye, shdz, ...row } of rows) {
    const amounts = [row.skje, row.dhje, row.thje, row.cxje] as const
    // Receipts, returns and write-offs raise the balance, orders lower it: 100 - 250 + 30 + 20 =
    // -100.
    expect(amounts[0] - amounts[1] + amounts[2] + amounts[3]).toBeCloseTo(ye, 2)
    for (const [index, amount] of amounts.entries()) {
      // `type` counts from 1 in the order of `amounts`, so index 1, the orders, asks for type 2.
      // Reordering the array would compare the wrong ledgers.
      const ledger = await post('clientrecord_balance_detail', { ...ask, shdz: byAddress ? shdz : '', type: index + 1 })
      // Each ledger keeps its amount in a field of its own, so the first one that is neither null
      // nor undefined counts. A failed reply yields `false` and fails the comparison.
      expect(ledger.ok && sumOf(ledger.data, ({ je, ysje, dhje, cxje }) => je ?? ysje ?? dhje ?? cxje)).toBe(amount)
    }
  }
})

test('from the record of a customer to the bills behind an amount; one that may not be opened stays shut', async () => {
  await logInAs('limin')
  const page = await openPage<Balance>('balance', { khbm: 'KH00001' })
  expect([page.heading, page.list.rows[0]!.khbm]).toEqual(['客户余额查询(1)', 'KH00001'])
  // A switch that isn't confirmed yet says nothing about the rows.
  const byAddress = page.filters.find(({ label }) => label === '区分地址') as SwitchFilter
  byAddress.on = true
  // The second figure is the ordered amount, hence type '2' below; `shdz` stays empty although the
  // switch is on.
  await page.figures(page.list.rows[0]!)[1]!.open!()
  const ledger = front()!.page as BalanceDetail
  await loaded(ledger)
  expect(ledger.given).toMatchObject({ khbm: 'KH00001', shdz: '', type: '2', je: String(page.list.rows[0]!.dhje) })
  await ledger.list.more()
  // Numbers run on from 1 across the sections and the further page, without starting again under a
  // new heading.
  expect(ledger.sections.flatMap(({ rows }) => rows.map((row) => (row as { number?: number }).number))).toEqual(ledger.list.rows.map((_, index) => index + 1))

  // Opening the write-off leaves the ledger in front and shows no message.
  await ledger.open!({ ...ledger.list.rows[0]!, djlx: '应收冲销单' })
  expect([feedback.toast, front()!.page]).toEqual(['', ledger])
  await ledger.open!(ledger.list.rows.find(({ djlx }) => djlx === '订货单')!)
  expect(front()!.path).toBe('/pages/dinhuo/add_order')

  // The same user who may see one customer's balance gets no rows, and a refusal, when no customer
  // is given.
  const everyone = await openPage<Balance>('balance')
  expect([everyone.list.rows, feedback.dialogs[0]?.content]).toEqual([[], '您没有此操作的权限！'])
})

test('customers are called before their birthday, over the turn of the year and in years without a leap day', async () => {
  // Only `Date` is faked, so real timers go on running while requests are awaited. Month 11 is
  // December.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 11, 30, 9) })
  const { customers } = backend.company
  // With all other birthdays blank, the replies can only contain the one that `dueOn` sets.
  for (const address of customers.flatMap(({ addresses }) => addresses)) address.khsr = ''
  const dueOn = async (khsr: string) => {
    customers[0]!.addresses[0]!.khsr = khsr
    const reply = await post('clientrecord_birthday')
    return reply.ok && (reply.data as { jlsr: number }[]).map(({ jlsr }) => jlsr)
  }
  // From 30 December, the same day is 0 days off and 2 January is 3; the 29th has just passed and
  // is nearly a year away, so it isn't listed.
  expect([await dueOn('1980-12-30'), await dueOn('1980-12-29'), await dueOn('1980-01-02')]).toEqual([[0], [], [3]])
  // 2027 has no 29 February, so the birthday falls on 1 March, two days after the 27th.
  vi.setSystemTime(new Date(2027, 1, 27, 9))
  expect(await dueOn('1980-02-29')).toEqual([2])
  vi.useRealTimers()
})

test('an order takes a customer off the list of those who have waited too long', async () => {
  const page = await openPage<Report<{ khbm: string, xdts: number }>>('clientrecord_order')
  const [first] = page.list.rows
  // Whoever has waited longest comes first when no order is chosen.
  expect(first!.xdts).toBe(Math.max(...page.list.rows.map(({ xdts }) => xdts)))
  const { total } = page.list
  const order = backend.company.bills.add('dinhuo', { khbm: first!.khbm })
  await page.reload()
  expect(page.list.total).toBe(total)
  // The order alone changed nothing; only once it is 生效 does the customer leave the list.
  order.header.lczt = '生效'
  await page.reload()
  expect([page.list.total, page.list.rows.some(({ khbm }) => khbm === first!.khbm)]).toEqual([total - 1, false])
})
