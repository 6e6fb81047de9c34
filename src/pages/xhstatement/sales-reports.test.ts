/*
 * Runs the sales reports against a fresh backend as admin and compares them with figures worked
 * out from the same records. Some tests only read the data that the backend starts with; others
 * change bills directly and ask again, so that the reports must follow the change. Page helpers
 * open a report by its short name, and a last case logs in as another user to see the refusal.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, logInAs, openList, startBackend, until } from '../../../server/testing'
import { getCurrentMonthFirst, getCurrentMonthLast, getNowDay } from '@/shared/dates'
import { clean, rounded, sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { Report } from '@/families/report/report'
import { feedback } from '@/shell/feedback'
import { front } from '@/shell/stack'
import type OrderArrears from './order_arrears'
import type OrderReminder from './order_reminder'
import type OrderTrack from './order_track'

type Row = Record<string, any> // oxlint-disable-line typescript/no-explicit-any -- rows of every report
type AnyReport = Report<any> // oxlint-disable-line typescript/no-explicit-any -- reports of every kind
let backend: Backend

/**
 * The type parameter lets a test reach the members of one report; without it any report will do.
 */
const openReport = <Page = AnyReport>(name: string, query?: Row) => openList<Page>(`/pages/xhstatement/${name}`, query)
/**
 * Finds a filter by its label on the page, which is undefined if that label isn't there.
 */
const filterOf = (page: AnyReport, name: string) => page.filters.find(({ label }) => label === name) as unknown as Row

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('the sales of a month are what the home tab counts as delivered, less what came back', async () => {
  const rows = await allRows(await openReport('sale_summary'))
  const month = { startdate: getCurrentMonthFirst(), enddate: getCurrentMonthLast() }
  const [delivered, returned] = [await post('salesKanban_ckje', month), await post('salesKanban_thje', month)]
  // If either request fails, the right side is false and the test fails, instead of comparing with
  // a number made from nothing. Both sides are rounded because sums of fractions can differ in
  // their last digits.
  expect(rounded(sumOf(rows, ({ zhje }) => zhje), 2)).toBe(delivered.ok && returned.ok && rounded(Number(delivered.data) - Number(returned.data), 2))
  // Without a return among the rows, the subtraction would go untested.
  expect(rows.some(({ djlx }) => djlx === '销售退货单')).toBe(true)
})

test('an order that is due shows its lines, and a line opens the order', async () => {
  const page = await openReport<OrderReminder>('order_reminder')
  const order = (page.list.rows as Row[]).find(({ djlx }) => djlx === '订货单')!
  expect(page.list.rows.filter((row) => (row as Row).ckzt === '全部出库')).toEqual([])
  // Typed in before the order is opened, to prove further down that it doesn't reach the next
  // request.
  filterOf(page, '备注').value = '加急'
  // Opening an order keeps the same page and loads its lines into it; only opening a line leads to
  // another page.
  await page.open(order as never)
  expect(page.heading).toBe(`订单送货提醒_按商品(${page.list.rows.length})`)
  expect(page.list.rows.map(({ xtdh }) => xtdh)).toEqual(page.list.rows.map(() => order.xtdh))
  // The row of 备注 is gone: what was typed there narrows nothing.
  expect(page.body()).toMatchObject({ type: 2, rqc: '', rqd: getNowDay(), xtdh: order.xtdh, bz: '' })
  await page.open(page.list.rows[0]!)
  expect(front()?.address).toBe(`/pages/dinhuo/add_order?id=${(page.list.rows[0] as Row).id}`)
})

test('the state of an order follows from what was delivered and cancelled of its lines', async () => {
  // More than one line is needed: the first is cancelled and the others are delivered.
  const order = backend.company.bills.of('dinhuo').find(({ header, blocks }) => header.lczt === '生效' && header.ckzt === '未出库' && blocks.detail!.length > 1)!
  const [first, ...others] = order.blocks.detail as [Row, ...Row[]]
  // Asks the server afresh each time, since the records are changed between the calls.
  const stateNow = async () => {
    const reply = await post('order_arrears', { xtdh: order.header.xtdh })
    return reply.ok && (reply.data[0] as Row).ckzt
  }
  expect(await stateNow()).toBe('未出库')
  // The whole first line is cancelled and nothing is delivered yet.
  first.qxsl = first.sl
  expect(await stateNow()).toBe('部分取消')
  // Each delivered line points to its order line through dhmxid. With the first line cancelled and
  // the others delivered in full, nothing is left to deliver.
  backend.company.bills.add('delivery', { lczt: '生效' }, { detail: others.map(({ mxid, sl }) => ({ dhmxid: mxid, sl })) })
  expect(await stateNow()).toBe('全部出库')
  // Taking the cancellation back opens the first line again, so the same delivery now covers only
  // a part.
  first.qxsl = 0
  expect(await stateNow()).toBe('部分出库')
})

test.each([['订货金额跟踪查询', '订单金额跟踪提醒', true], ['订货数量跟踪查询', '订单数量跟踪提醒', false]])('opened from %s, orders are followed with their amounts or without', async (name, title, hasAmounts) => {
  const page = await openReport<OrderTrack>('order_track', { name })
  const row = page.list.rows[0]!
  expect(page.heading).toBe(`${title}(${page.list.total})`)
  expect([page.note(row).includes('￥'), page.figures(row).some(({ label }) => label === '未出库金额')]).toEqual([hasAmounts, hasAmounts])
  // Delivered, cancelled and undelivered must add up to what was ordered. Adding fractions can
  // leave a tail, as 0.1 + 0.2 does, which an exact comparison would not forgive.
  expect(clean(row.cksl + row.qxsl + row.wcksl)).toBe(row.sl)
  // A day of 0 stands for no day and is written as a dash.
  expect(page.figures({ ...row, shrq: 0 })).toContainEqual({ label: '送货日期', value: '-' })
})

test('an order is owed less what was cancelled, paid in advance and paid for its deliveries', async () => {
  const page = await openReport<OrderArrears>('order_arrears')
  // An order without an advance, so that the 200 added below is all there is.
  const order = backend.company.bills.of('dinhuo').find(({ header }) => header.lczt === '生效' && header.ckzt === '未出库' && !header.ysje)!
  const { xtdh, zje } = order.header
  Object.assign(order.header, { kdrq: getNowDay(), qxje: 100 })
  backend.company.bills.add('advancereceived', { lczt: '生效', gydh: xtdh, ysje: 200 })
  const delivery = backend.company.bills.add('delivery', { lczt: '生效', zje }, { detail: [{ dhdid: order.id, jhje: zje }] })
  // The payment is tied to the delivery, and the delivery's line to the order, so the 50 reaches
  // the order by way of both.
  backend.company.bills.add('receivables', { lczt: '生效' }, { writeoff: [{ ydId: delivery.id, bcskje: 50 }] })
  await page.open({ xtdh } as never)
  // 100 cancelled, 200 paid in advance and 50 paid for the delivery make the 350 that is taken
  // off.
  expect(page.list.rows).toMatchObject([{ xtdh, ye: rounded(zje - 350, 2), qxje: 100, dhys: 0, ysje: 200 }])
  // The first figure is lowered by the cancellation alone, not by payments.
  expect(page.figures(page.list.rows[0]!).map(({ value }) => value)).toEqual([rounded(zje - 100, 2), 200])
})

test('goods are held for too long after a week, and the report is for those who may read it', async () => {
  const rows = await allRows(await openReport('occupy_reminder'))
  // The length is checked too, because every is true for an empty list.
  expect(rows.length && rows.every(({ cqts, sl }) => cqts > 0 && sl > 0)).toBe(true)
  await logInAs('limin')
  await openReport('occupy_reminder')
  // The dialog may come after the page has opened, so the check is repeated until it holds.
  await until(() => expect(feedback.dialogs[0]).toMatchObject({ title: '查询失败', content: '您没有此操作的权限！' }))
})
