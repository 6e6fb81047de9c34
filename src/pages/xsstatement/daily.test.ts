/*
 * Checks that the same sales count alike in the sales panel, the daily report and the report by
 * department, and that each figure leads to bills that add up to it. told() takes the amounts
 * before and after sell(), so the first test compares differences and whatever the company already
 * holds doesn't matter. beforeEach starts the backend anew and logs in as admin; the last test
 * then changes to an account that is refused.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { customerOf } from '../../../server/company/customers'
import { allRows, loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import type { OverviewRow } from '@/shared/endpoints/daily-reports'
import { clean, sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { DatedBills } from '@/families/report/dated-bills'
import type { SalesOverview } from '@/families/report/sales-overview'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type Daily from './daily'
import type StaffSales from './sales_second'

let backend: Backend
/**
 * Ordered, delivered, returned and received. The order must match the endpoints in told() and the
 * numbers that the first test adds.
 */
const fields = ['dhje', 'ckje', 'thje', 'skje'] as const

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** A new customer orders for 1,000 and pays 100 at once; 800 go out, 100 come back, 500 are received. */
function sell() {
  const { bills, customers } = backend.company
  // The bills share one customer, shop and staff, so the first test can go down to them by 红旗路店,
  // 胡伟 and KHTEST.
  const party = { ...customerOf(customers[0]!), khbm: 'KHTEST', khmc: '新客户', xsbm: '红旗路店', ywy: '李敏', dgy: '胡伟', kdrq: getNowDay(), lczt: '生效' }
  bills.add('costdinhuo', { ...party, zje: 1000, ysje: 100 })
  bills.add('delivery', { ...party, zje: 800 })
  bills.add('amountreturndetail', { ...party, zje: 100 })
  bills.add('receivables', { ...party, skje: 500 })
}

/** The four amounts of today, and of this month in the last report, as each report tells them */
async function told(): Promise<number[][]> {
  const panel = await Promise.all((['salesKanban_dhje', 'salesKanban_ckje', 'salesKanban_thje', 'salesKanban_skje'] as const).map((endpoint) => post(endpoint, { startdate: getNowDay() })))
  const daily = await openList<Daily>('/pages/xsstatement/daily')
  const departments = await allRows(await openList('/pages/xsstatement/sales'))
  // One list of four numbers for each report; the departments give two, as the prefix 'y' turns
  // dhje into ydhje, the month's amount.
  return [
    panel.map((reply) => Number(reply.ok && (Object.values(reply.data)[0] ?? reply.data))),
    daily.sums.map(({ value }) => Number(String(value).slice(1))),
    ...['', 'y'].map((period) => fields.map((field) => sumOf(departments, (row) => row[period + field]))),
  ]
}

test('what is sold counts alike in every report, and each figure opens the bills that make it up', async () => {
  const before = await told()
  sell()
  // Today's and the month's amounts must grow by the same numbers, since the bills are dated
  // today. The 600 are the receipt of 500 plus the 100 paid with the order.
  expect(await told()).toEqual(before.map((amounts) => amounts.map((amount, index) => clean(amount + [1000, 800, 100, 600][index]!))))

  const levels = await openList<SalesOverview>('/pages/xsstatement/sales')
  // Opens the level below the first row that isMeant accepts and waits until it is loaded, because
  // its rows are read right afterwards.
  const next = async (page: SalesOverview, isMeant: (row: OverviewRow) => boolean) => {
    const below = await page.next!((await allRows(page) as OverviewRow[]).find(isMeant)!) as SalesOverview
    await loaded(below)
    return below
  }
  const people = await next(levels, ({ xsbm }) => xsbm === '红旗路店') as StaffSales
  // The staff page is switched before a row is looked for by its dgy.
  await people.ontype(2)
  const customers = await next(people, ({ dgy }) => dgy === '胡伟')
  const figures = customers.figures((await allRows(customers) as OverviewRow[]).find(({ khbm }) => khbm === 'KHTEST')!)
  // Every amount comes twice, for the day and for the month, and the two are equal here.
  expect(figures.map(({ value }) => value)).toEqual(['￥1000', '￥1000', '￥800', '￥800', '￥100', '￥100', '￥600', '￥600'])
  for (const { value, open: look } of figures) {
    const bills = await look!() as DatedBills
    const rows = await allRows(bills)
    // The amount of a bill may sit in any of the four fields, so the first one that is filled
    // counts.
    expect(`￥${sumOf(rows, (row) => fields.map((field) => row[field]).find(Boolean))}`).toBe(value)
    expect(bills.sums[0]!.value).toBe(value)
  }
})

test('a payment opens the order or the advance that it came with; on the way back the home tab keeps its figures', async () => {
  sell()
  const home = await open('/pages/index/index') as unknown as { notLoadKanban: boolean }
  const page = await openList<DatedBills>('/pages/xsstatement/daily_payment', { rqc: getNowDay(), rqd: getNowDay(), khbm: 'KHTEST' })
  // Two rows: the receipt of 500 and the 100 paid with the order. The list is sorted by amount
  // downwards, so the receipt comes first.
  expect(page.heading).toBe('销售日报_收款日报(2)')
  const [receipt, deposit] = page.list.rows
  await page.open(receipt!)
  // A receipt opens nothing, so the list stays in front.
  expect(front()!.page).toBe(page)
  await page.open(deposit!)
  expect(front()!.address).toBe(`/pages/costdinhuo/add_costdinhuo?id=${deposit!.id}`)
  front()!.page.below.back()
  expect(home.notLoadKanban).toBe(true)
})

test('days without business show the head office with nothing; figures that nobody has told are no 0', async () => {
  const page = await openList<Daily>('/pages/xsstatement/daily')
  page.searchinfo = '没有这个部门'
  await page.search()
  // With no department found, the report puts in its head office row, which has no amounts and so
  // sums to 0.
  expect([page.list.rows, page.sums[0]!.value]).toEqual([[{ szjg: '总公司', xsbm: '总公司' }], '￥0'])
  await logInAs('fenxiao')
  // Not awaited: the refusal is noticed by its dialog instead.
  page.search()
  await until(() => expect(feedback.dialogs[0]!.content).toBe('您没有此操作的权限！'))
  expect([page.list.rows, page.sums[0]!.value]).toEqual([[], '—'])
  for (const endpoint of ['daily_order_list', 'month_daily_list', 'salesKanban_dhje', 'receipt'] as const) expect((await post(endpoint, {})).ok).toBe(false)
})
