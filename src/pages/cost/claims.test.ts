/*
 * Drives the expense request, reimbursement and business expense pages against a backend that is
 * started anew before each test, with `admin` logged in. Pages are opened by their address and
 * used through their own methods, while `backend.company` lets a test look up or prepare the bills
 * behind them. What the user would be told is read from `feedback.toast`.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, logInAs, openList, startBackend, until } from '../../../server/testing'
import type { BillEditor } from '@/families/bill/bill-editor'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type Deals from '../expense/achieve'
import type ShowExpense from '../expense/add_expense'
import type AddReimbursement from '../reimburse/add_reimburse'
import type Reimbursements from '../reimburse/reimburse_list'
import type AddRequest from './add_cost'
import type Requests from './cost_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/**
 * Without an `id` the page opens a new bill. The wait matters: until `reading` is false the fields
 * may not hold yet what the tests compare or change.
 */
async function edit<Page extends BillEditor>(address: string, id?: unknown): Promise<Page> {
  const page = await open(address, { id }) as Page
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('fees add up to the amount of their row, and a row needs one', async () => {
  const { verifys, verifyys } = await edit<AddRequest>('/pages/cost/add_cost')
  // Puts text into one fee field, has the row count again and returns the row's amount `fyxj`.
  const type = (fee: 'jtf' | 'cf', typed: string) => {
    verifyys[fee] = typed
    verifys.jeChange(fee)
    return verifyys.fyxj
  }
  verifys.add()
  verifys.store()
  expect([feedback.toast, verifys.list.length]).toEqual(['请输入金额！', 0])
  // The entries run in order, so the toast is read right after the bad input. 0.1 and 0.2 give
  // exactly 0.3; '一百' is no number and drops out, which leaves 0.1; '1,005.5' loses its comma, and
  // '1.005' counts as 1.
  expect([type('jtf', '0.1'), type('cf', '0.2'), type('cf', '一百'), feedback.toast, type('jtf', '1,005.5'), type('jtf', '1.005')]).toEqual([0.1, 0.3, 0.1, '请输入数字！', 1005.5, 1])
  verifys.store()
  verifys.add()
  // The next row starts empty, while `summoney` keeps the 1 of the row that was stored.
  expect([verifyys.jtf, verifyys.fyxj, verifys.summoney]).toEqual(['', '', 1])
})

test('only a new claim begins with who enters it; what is cleared stays so', async () => {
  const page = await edit<AddReimbursement>('/pages/reimburse/add_reimburse')
  expect([page.order.xm, page.order.gh, page.order.jsr, page.order.bxbm, page.unsaved]).toEqual(['周建国', 'YG001', '周建国', '总经办', ''])
  page.clearReporter()
  page.order.jsr = ''
  await page.save()
  const again = await edit<AddReimbursement>('/pages/reimburse/add_reimburse', page.id)
  // Both the page that saved and one that read the claim again are checked, so neither saving nor
  // opening may fill in the names a second time. The department was not cleared and stays.
  for (const { order } of [page, again]) expect([order.xm, order.gh, order.jsr, order.bxbm]).toEqual(['', '', '', '总经办'])
})

test('a claim that could not take effect is not sent to those who decide', async () => {
  const page = await edit<AddReimbursement>('/pages/reimburse/add_reimburse')
  await page.save()
  await page.apply.onapply()
  expect([feedback.toast, page.apply.shown]).toEqual(['报销类别不能为空！', false])
})

test('the suggested approver joins those who were chosen before, once', async () => {
  const request = backend.company.bills.of('cost').find(({ header }) => header.lczt === '制订')!
  const { apply } = await edit<AddRequest>('/pages/cost/add_cost', request.id)
  // 赵勤 stands for an earlier choice. Applying twice must add 王强 behind him only once.
  apply.shenp = [{ realname: '赵勤', userId: 1 }]
  await apply.onapply()
  await apply.onapply()
  expect(apply.shenp.map(({ realname }) => realname)).toEqual(['赵勤', '王强'])
})

test('lists are narrowed by what their rows say: the day of a reimbursement, the purpose of a request', async () => {
  const claims = await openList<Reimbursements>('/pages/reimburse/reimburse_list')
  const [claim] = claims.list.rows
  expect(claims.sections[0]!.time).toBe(claim!.bxrq)
  const requests = await openList<Requests>('/pages/cost/cost_list')
  // The remark filter is found by being the last one of the list page, so a filter added after it
  // there would break this test.
  Object.assign(requests.filters.at(-1)!, { value: '打印机' })
  await requests.reload()
  expect(requests.list.rows.map(({ ytsm }) => ytsm)).toEqual(['换打印机'])
})

test('a business expense can be looked through to its last deal, but nobody changes it', async () => {
  const { bills } = backend.company
  const bill = bills.of('expense').find(({ header, blocks }) => header.lczt === '制订' && blocks.achieve!.length < 10)!
  // Even indexes fall on the first day and odd ones on the second: 12 and 11 of the 23 rows.
  // Together they bring 23 × 1.5 = 34.5.
  const rows = Array.from({ length: 23 }, (_, index) => ({ kdrq: `2026-01-0${1 + index % 2}`, djlx: '出库单', xtdh: `CK${index}`, tcje: 1.5 }))
  bill.blocks.achieve = rows
  const page = await edit<ShowExpense>('/pages/expense/add_expense', bill.id)
  // The bill is still a draft, yet it can't be edited; applying and committing remain.
  expect([page.editable, page.actions.map(({ label }) => label), page.achieveTotal]).toEqual([false, ['申请', '提交'], 23])
  const deals = await page.toAchieve() as unknown as Deals
  await allRows(deals)
  expect([deals.sums, deals.sections.map(({ rows: { length } }) => length)]).toEqual([[{ label: '合计提成金额:', value: 34.5 }], [12, 11]])
  await page.commit()
  expect(page.order.lczt).toBe('生效')
})
