/*
 * Tests the report editor and its list against a running backend, logged in as a user who isn't
 * the admin. The editor is checked by its messages and by the header that reaches the company's
 * data. The list is checked by comparing its rows with a count made from the same data.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { allRows, logInAs, openList, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ChooseCustomer from '../screen/xuanze'
import type AddReport from './add_report'
import type ReportList from './report_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('wangqiang')
})

/**
 * Opens a new report, or a saved one if an id is given, and waits until it has been read.
 */
const openReport = async (id?: unknown) => {
  const page = await open('/pages/report/add_report', { id }) as AddReport
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('a report names a customer and partners; only before the sale it has days to keep', async () => {
  const page = await openReport()
  await page.save()
  // The checks report one fault at a time: the customer's code first, and the partner's code once
  // a customer is there.
  expect(feedback.toast).toBe('客户编码不能为空！')
  const chooser = await openList<ChooseCustomer>('/pages/screen/xuanze', { qy: true })
  const [customer] = chooser.list.rows
  chooser.tap(customer!)
  await until(() => expect(front()!.page).toBe(page))
  await page.save()
  expect(feedback.toast).toBe('伙伴编码不能为空！')
  // The days are filled in while the report is still 事前报备; the change of kind on the next line has
  // to empty them before saving.
  Object.assign(page.order, { hbbm: 'WL001,WL002', hbmc: '甲,乙', yjgm: '2026-03-01', yxjz: '2026-04-01', bz: 'union 一致' })
  page.bblx = '事中报备'
  page.order.bbr = ''
  await page.save()
  const { header } = backend.company.bills.find('report', page.id)!
  expect(header).toMatchObject({ khbm: customer!.khbm, khId: String(customer!.customerId), yjgm: '', yxjz: '', bbr: '', bz: 'union 一致' })
  // An emptied reporter must survive the save, though a new report starts with the current user.
  // `unsaved` being empty shows that the form matches what was stored.
  expect([page.order.bbr, page.unsaved]).toEqual(['', ''])
})

test('a report for which partners get something stays as it is', async () => {
  const { bills } = backend.company
  // An expense bill names its report in `bbdh`, which leads to a report that is in use.
  const [{ header: { bbdh, xtdh } }] = bills.of('expense') as [Bill<'expense'>]
  const page = await openReport(bills.numbered(bbdh)!.id)
  // `rollback` doesn't finish until its dialog is answered, so both run side by side. Awaiting it
  // first would hang. `until` tries again as long as there is no dialog.
  await Promise.all([page.rollback(), until(() => {
    expect(feedback.dialogs[0]!.content).toBe(`业务报备单已被业务费用单${xtdh}使用，不能回退！`)
    feedback.dialogs[0]!.answer(true)
  })])
  expect(page.order.lczt).toBe('生效')
})

test('reports are found by their kind and by who has made them', async () => {
  const page = await openList<ReportList>('/pages/report/report_list')
  const all = backend.company.bills.of('report').map(({ header }) => header)
  const { bblx, bbr } = all[0]!
  // The third tab is the choice of kind, so the order of `tabs` in the list matters here.
  Object.assign(page.tabs[2]!, { chosen: { title: bblx } })
  Object.assign(page.filters.find(({ label }) => label === '报备人')!, { chosen: { id: 1, title: bbr } })
  await page.reload()
  // `allRows` gathers the whole result, and the expected count needs both conditions to hold for a
  // report.
  expect((await allRows(page)).length).toBe(all.filter((one) => one.bblx === bblx && one.bbr === bbr).length)
})
