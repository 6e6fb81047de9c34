/*
 * Tests the list of receipts against a backend started anew for each test, with the list opened as
 * admin. It covers paging, filters and searching, then the actions on ticked rows, and last what a
 * user with fewer rights is offered. The rows come from the server in pages of ten, so the tests
 * compare the loaded rows with the total that the server reports.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { loaded, logInAs, openList as openPage, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import type { OptionsFilter, DatesFilter } from '@/components/filters/filter'
import { formatDate } from '@/shared/dates'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type Chooser from '../screen/xuanze'
import type ReceivablesList from './receivables_list'

let backend: Backend
let page: ReceivablesList

const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))
const rowsIn = (state: string) => page.list.rows.filter(({ lczt }) => lczt === state)

async function openList(user = 'admin') {
  await logInAs(user)
  page = await openPage<ReceivablesList>('/pages/receivables/receivables_list')
}

beforeEach(async () => {
  backend = startBackend()
  await openList()
})

test('rows stand under their days in the order of arrival, ten at a time', async () => {
  expect(page.heading).toBe(`收款单(${backend.company.bills.of('receivables').length})`)
  // Opening has loaded the first ten rows; this brings the second ten.
  await page.reachBottom()
  expect(page.sections.flatMap(({ rows }) => rows)).toHaveLength(20)
  expect(page.sections.every(({ time, rows }) => rows.every(({ kdrq }) => formatDate(kdrq, 3) === time))).toBe(true)
})

test('filters narrow the list together, and a second tap takes one back', async () => {
  const [dates, states] = page.tabs as [DatesFilter, OptionsFilter]
  await states.open()
  states.toggle({ title: '制订' })
  dates.preset(2)
  await page.reload()
  const drafts = page.list.total
  expect([page.list.rows.every(({ lczt }) => lczt === '制订'), drafts > 0]).toEqual([true, true])
  // The same tap again takes the state back while the dates stay, so the total has to grow.
  states.toggle({ title: '制订' })
  await page.reload()
  expect(page.list.total).toBeGreaterThan(drafts)
})

test('a customer chosen for the filter spares one reload, and goes out with the next', async () => {
  const chooser = await open('/pages/screen/xuanze') as Chooser
  await loaded(chooser)
  const reload = vi.spyOn(page, 'reload')
  const [customer] = chooser.list.rows
  chooser.tap(customer!)
  // A second tap on the same row, as in a double tap, must not close the list beneath the chooser
  // as well.
  chooser.tap(customer!)
  expect([front()!.page === page, reload.mock.calls.length, page.isscreen]).toEqual([true, 0, 0])
  await page.reload()
  expect([page.list.rows.length > 0, page.list.rows.every(({ khbm }) => khbm === customer!.khbm)]).toEqual([true, true])
  page.filters.forEach((filter) => filter.clear())
  await page.reload()
  expect(page.list.total).toBe(backend.company.bills.of('receivables').length)
})

test('what is typed but not searched for yet counts neither at the next scroll nor when a failed page is asked for again', async () => {
  const all = backend.company.bills.of('receivables').length
  page.searchinfo = page.list.rows[0]!.khbm
  // Loads rows 11 to 20 while the typed text waits for a search.
  await page.reachBottom()
  const answer = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  // The first scroll fails and the other two ask for nothing: after an error the list waits for
  // `retry`, hence one request.
  for (let scroll = 0; scroll < 3; scroll++) await page.reachBottom()
  expect([page.list.state, answer.mock.calls.length]).toEqual(['error', 1])
  answer.mockRestore()
  await page.list.retry()
  // Three pages of ten make 30, or fewer if there are fewer receipts, and the typed text is still
  // not part of what was asked.
  expect([page.list.rows.length, page.list.total, page.asked.search]).toEqual([Math.min(30, all), all, ''])
})

test('one receipt at a time is committed or rolled back, and its row shows it', async () => {
  const [first, second] = rowsIn('制订')
  await page.commit()
  expect(feedback.toast).toBe('请选择一条记录！')
  for (const row of [first!, second!]) page.selection.toggle(page.idOf(row), row)
  // Emptied because no ticked row and two ticked rows give the same message; the old one would
  // otherwise pass for the new.
  feedback.toast = ''
  await page.commit()
  expect([feedback.toast, first!.lczt]).toEqual(['请选择一条记录！', '制订'])
  page.selection.toggle(page.idOf(second!), second!)
  // The list is brought up to date meanwhile: the tick stays, and the reply finds its row.
  await page.reload(true)
  await page.commit()
  // Looked up by id, because the reload may have put another object in the row's place.
  expect(page.list.rows.find((row) => page.idOf(row) === page.idOf(first!))!.lczt).toBe('生效')

  // The tick is still on the receipt that has just taken effect, so committing again has to be
  // refused.
  const refused = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toBe('只有制订状态的单据才能提交！'))
  await answer(true)
  await refused
  expect([page.busy, page.selection.size]).toEqual([false, 1])
})

test('drafts are deleted together, after a question, but none that a search has taken from the screen', async () => {
  const [hidden, ...drafts] = rowsIn('制订')
  const total = page.list.total
  // This tick is set before the two searches. At the end just two bills are gone and this one
  // still exists, so its tick no longer counted.
  page.selection.toggle(page.idOf(hidden!), hidden!)
  page.searchinfo = hidden!.xtdh
  await page.search()
  page.searchinfo = ''
  await page.search()
  for (const row of drafts.slice(0, 2)) page.selection.toggle(page.idOf(row), row)
  // Not awaited before the answer, because deleting waits for it.
  const asked = page.del()
  await answer(true)
  await asked
  expect([page.list.total, page.selection.size]).toEqual([total - 2, 0])
  expect(backend.company.bills.numbered(hidden!.xtdh)).toBeTruthy()
})

test('an assistant is offered only what their rights allow', async () => {
  // Takes the admin's list off the stack, so that the one opened next belongs to the other user.
  stack.splice(0)
  await openList('limin')
  expect([page.offered, page.mayAdd]).toEqual([[], true])
})
