/*
 * Checks two money reports against the sample company: the account report with its ledger, and the
 * list of takings that the cashier still has to hand in. Each test starts its own backend, opens a
 * report through `openReport` and compares its rows with the bills and accounts behind them.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, loaded, logInAs, openList, startBackend } from '../../../server/testing'
import { getCurrentMonthFirst, getCurrentMonthLast } from '@/shared/dates'
import { clean, sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { SwitchFilter } from '@/components/filters/filter'
import { front } from '@/shell/stack'
import type ChooseAccount from '../screen/account'
import type Capital from './capital'
import type CapitalDetail from './capital_detail'
import type ReminderPayment from './reminder_payment'

let backend: Backend

const openReport = <Page>(name: string, query?: Record<string, unknown>) => openList<Page>(`/pages/cwstatement/${name}`, query)

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('every account adds up, with and without transfers, and its ledger ends with the same balance', async () => {
  const page = await openReport<Capital>('capital')
  // Opening balance plus income less spending must be the closing balance; `clean` keeps binary
  // fractions from spoiling the comparison.
  const isSound = () => page.list.rows.every(({ qcye, bqsr, bqzc, ye }) => clean(qcye + bqsr - bqzc) === ye)
  expect([isSound(), page.list.rows.length]).toEqual([true, backend.company.accounts.filter(({ qy, xnzh }) => qy && !xnzh).length])

  // An account that spent something is needed, or the comparison of spending further down could
  // hold with nothing but zeros.
  const till = page.list.rows.find(({ zhmc, bqzc }) => zhmc === '微信收款码' && bqzc)!
  await page.open(till)
  const ledger = front()!.page as CapitalDetail
  await allRows(ledger)
  // The ledger begins with the opening balance as a row of its own, so its rows add up to the
  // closing balance and not just to the change.
  expect([sumOf(ledger.list.rows, ({ jsje }) => jsje), ledger.sums[0]!.value]).toEqual([till.ye, `￥${till.ye}`])
  expect(ledger.list.rows[0]).toMatchObject({ djlx: '期初余额', jsje: till.qcye })

  const transfers = page.filters.find(({ label }) => label === '过滤调拨') as SwitchFilter
  transfers.on = true
  await page.reload()
  // `ledger` still holds the rows that were loaded with transfers. Leaving those out by hand gives
  // the spending that the filtered report has to show; the minus sign turns the negative amounts
  // into a positive sum.
  const spent = -sumOf(ledger.list.rows.filter(({ djlx, jsje }) => jsje < 0 && !['期初余额', '资金调拨单'].includes(djlx)), ({ jsje }) => jsje)
  expect([isSound(), page.list.rows.find(({ zhbm }) => zhbm === till.zhbm)!.bqzc]).toEqual([true, spent])
  const rest = page.list.rows.find(({ zhbm }) => zhbm === till.zhbm)!
  // The ledger opened now receives the transfer filter and must end with the new balance.
  await page.open(rest)
  expect(sumOf(await allRows(front()!.page as CapitalDetail), ({ jsje }) => jsje)).toBe(rest.ye)
})

test('money waits for the cashier until the transfer with it is effective', async () => {
  const page = await openReport<ReminderPayment>('reminder_payment', { rq: 1 })
  expect(Object.assign({}, ...page.tabs.map((tab) => tab.query()))).toEqual({ rqc: getCurrentMonthFirst(), rqd: getCurrentMonthLast(), xsbm: '', jkzt: '未交款' })
  // Without a period, takings from any day count, whichever days the draft covers.
  page.tabs[0]!.clear()

  const draft = backend.company.bills.of('allocation').find(({ header, blocks }) => header.lczt === '制订' && blocks.detail?.length)!
  // The account chooser is the first of the filters, and this relies on it.
  const [account] = page.filters as unknown as { open: () => Promise<ChooseAccount> }[]
  const chooser = await account!.open()
  await loaded(chooser)
  chooser.tap(chooser.list.rows.find(({ zhbm }) => zhbm === draft.header.dcbh)!)
  await page.reload()
  const waiting = page.list.total
  expect(page.list.rows.every(({ zhbh, jkzt }) => zhbh === draft.header.dcbh && jkzt === '未交款')).toBe(true)

  expect((await post('allocation_commit', { ids: draft.id, allocationId: draft.id })).ok).toBe(true)
  await page.reload()
  // Each detail line of the committed transfer takes one taking off the waiting list.
  expect(page.list.total).toBe(waiting - draft.blocks.detail!.length)
})
