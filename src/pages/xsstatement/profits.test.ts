/*
 * Checks the profit reports against a backend that runs within the test. trade books one set of
 * bills with round numbers, and the tests compare what the pages and endpoints make of it, from
 * the totals down to the goods of a bill. Because the company has figures of its own, totals are
 * read before and after the trade and only the gain is compared. Other tests cover the search, the
 * cost noted on an order and the refusal of users without the right.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { pick } from '../../../server/calls/select'
import type { Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { allRows, loaded, logInAs, openList, startBackend } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { clean, numberOf, sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { OperatingReport } from '@/families/report/profits'
import type Performance from './performance'
import type SalesProfits from './profit'
import type ProfitLedger from './profit_detail'

let backend: Backend
type Listing = Parameters<typeof allRows>[0]

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** Of 10 ordered at 100 that cost 60, 8 went out and 1 came back; 20 were written off, and the designer got 30. */
function trade() {
  const { bills, customers, goods, newId, stock } = backend.company
  const customer = { ...customers[0]!, customerId: newId(), khbm: 'KHTEST', khmc: '新客户', xsqd: '零售' }
  customers.push(customer)
  // Two sellers share the bills, so the report by 业务员 also shows whether a shared bill is counted
  // once in the total.
  const party = { ...customerOf(customer), xsqd: '零售', xsbm: '红旗路店', ywy: '李敏,王强', dgy: '', kdrq: getNowDay(), lczt: '生效' }
  const { spbm, ppmc } = goods[0]!
  // A batch of its own fixes the cost at 60, whatever the other stock of these goods did cost.
  const place = { ...stock.find((one) => one.spbm === spbm)!, pc: '新批次', opening: 20, cbdj: 60 }
  stock.push(place)
  const line = (sl: number) => ({ ...pick(place, ['spbm', 'spdj', 'pc', 'ckbm', 'cwmc']), mxid: newId(), ppmc, sl, jhdj: 100, jhje: sl * 100, cbdj: 60, jyj: true })
  bills.add('dinhuo', { ...party, zje: 1000 }, { detail: [line(10)] })
  bills.add('delivery', { ...party, zje: 800 }, { detail: [line(8)] })
  bills.add('returndetail', { ...party, zje: 100 }, { detail: [line(1)] })
  bills.add('receivables', { ...party, skje: 500 }, { writeoff: [{ cxje: 20 }] })
  // The rebate is a posting on an expense bill, tied to the department, one seller and the
  // customer by its own fields rather than by a sales bill.
  bills.add('expend', { kdrq: getNowDay(), lczt: '生效' }, { detail: [{ zclb: '销售返点', je: 30, ftbm: '红旗路店', ftywy: '李敏', khbm: 'KHTEST', khmc: '新客户', ftrq: getNowDay() }] })
  return { ppmc, spbm }
}

/** 销售利润, asked for in one of its dimensions */
async function profits(type: string, filters: Row = {}) {
  const page = await openList<SalesProfits>('/pages/xsstatement/profit')
  const [dimension] = page.filters
  // The dimension is the first filter of the page. It is set directly, without its picker, and
  // takes effect with the reload below.
  Object.assign(dimension!, { chosen: { title: type, id: { 按机构: 1, 按部门: 2, 按业务员: 3, 按渠道: 5, 按客户: 6, 按单汇总: 7, 按品牌: 8, 按商品: 9, '按品牌+部门': 10, 按单明细: 11 }[type] } })
  // Further filters are matched by label, and those not on offer in this dimension are passed
  // over.
  for (const filter of page.filters) if (filter.offered() && filters[filter.label]) Object.assign(filter, filters[filter.label])
  await page.reload()
  return page
}

/**
 * Sums are shown as text, so ￥1,234.5 has to lose its sign and comma before it can be compared.
 */
const totalOf = (page: { sums: { value: unknown }[] }, at = 0) => numberOf(String(page.sums[at]!.value).replaceAll(/[￥,]/g, ''))

test('every report and every split of it shows what was earned', async () => {
  const types = ['按机构', '按部门', '按业务员', '按渠道', '按客户', '按品牌', '按品牌+部门']
  async function told() {
    const operating = await openList<OperatingReport & Listing>('/pages/xsstatement/operate')
    const totals = [totalOf(await openList<Performance>('/pages/xsstatement/performance')), totalOf(operating, 0), totalOf(operating, 1)]
    // One report after another, so that the totals stand in the order of types, behind the three
    // pushed first.
    for (const type of types) totals.push(totalOf(await profits(type)))
    return totals
  }
  const before = await told()
  trade()
  // Rounding to a tenth keeps the remainders of floating-point subtraction out of the comparison.
  const gained = (await told()).map((amount, index) => Math.round((amount - before[index]!) * 10) / 10)
  // 650 is 800 - 100 - 20 - 30, with no cost taken off. 280 is 320 - 40, the profit before
  // write-off and rebate, and 230 is what remains after both.
  expect(gained).toEqual([650, 280, 230, ...types.map(() => 230)])
})

test('goods are found by the short name that only their record has', async () => {
  const { spbm } = trade()
  // Set after the trade, so the lines of its bills can't have copied it. The search below is in
  // small letters and must find it all the same.
  backend.company.goods.find((item) => item.spbm === spbm)!.zjm = 'XPZJM'
  const page = await profits('按商品')
  page.searchinfo = 'xpzjm'
  await page.reload()
  expect([...new Set(page.list.rows.map((row) => row.spbm))]).toEqual([spbm])
})

test('a figure opens the bills behind it, and those open their goods', async () => {
  const { ppmc } = trade()
  const page = await profits('按客户')
  page.searchinfo = 'KHTEST'
  await page.search()
  const [row] = page.list.rows
  expect(row).toMatchObject({ ckje: 800, ckcb: 480, thje: 100, thcb: 60, fdje: 30, cxje: 20, xslr: 230 })
  // Figures without an open have no ledger behind them and are skipped.
  for (const figure of page.figures(row!).filter(({ open }) => open)) {
    const ledger = await figure.open!() as ProfitLedger & Listing
    const rows = await allRows(ledger)
    // A ledger row carries its amount under the name of the figure or, as with postings, under je;
    // the first one present counts.
    const amounts = rows.map((one) => ['ckje', 'ckcb', 'thje', 'thcb', 'je'].map((field) => one[field]).find((amount) => amount !== undefined))
    // The label is part of both texts so that a failure tells which figure is off.
    expect(`${figure.label} ￥${sumOf(amounts, (amount) => amount)}`).toBe(`${figure.label} ${figure.value}`)
  }

  // Type 8 makes the ledger send mc as ppmc, and money 1 picks the first figure, ckje.
  const brand = await openList<ProfitLedger & Listing>('/pages/xsstatement/profit_detail', { rqc: getNowDay(), rqd: getNowDay(), type: 8, money: 1, mc: ppmc, je: 800 })
  const goods = await brand.open!((await allRows(brand)).find(({ khbm }) => khbm === 'KHTEST') as never) as unknown as Listing
  // One line of goods: 8 at 100 sold, 8 at 60 in cost, 320 between them.
  expect((await allRows(goods)).map(({ zhje, cbje, xslr }) => [zhje, cbje, xslr])).toEqual([[800, 480, 320]])
})

test('a rebate lessens the performance of who sold, and opens the posting that it came from', async () => {
  trade()
  // The sales bills name two sellers, but the posting names 李敏 alone, and it is found by that
  // name.
  const ledger = await openList<Listing>('/pages/xsstatement/performance_rebate', { rqc: getNowDay(), rqd: getNowDay(), ywy: '李敏', fdje: 30 })
  expect((await allRows(ledger)).map(({ djlx, je, ftywy, khbm }) => [djlx, je, ftywy, khbm])).toEqual([['其他支出单', 30, '李敏', 'KHTEST']])
})

test('a branch is split into parts that add up to it, expected profits by what was ordered', async () => {
  trade()
  const top = await openList<OperatingReport & Listing>('/pages/xsstatement/operate')
  const branch = top.list.rows.find(({ szjg }) => szjg === '红旗路店')!
  const second = await top.open!(branch as never) as unknown as OperatingReport & Listing
  const channels = await allRows(second)
  // The channels of the branch must sum to the figure that the level above showed, or the split
  // has lost or doubled something.
  expect(clean(sumOf(channels, ({ jlr }) => jlr))).toBe(branch.jlr)
  const retail = channels.find(({ xsqd }) => xsqd === '零售')!
  // The third level splits one channel further, by department, and is held against the row it was
  // opened from.
  const third = await second.open!(retail as never) as unknown as OperatingReport & Listing
  expect(clean(sumOf(await allRows(third), ({ mlr }) => mlr))).toBe(retail.mlr)
  expect(third.heading).toMatch(/^实际利润_按部门（\d+\)$/)

  const { rows } = (await post('operate_second_list', { type: 2, xj: 3, szjgId: branch.szjgId, rqc: getNowDay(), rqd: getNowDay() }) as { data: { rows: Row[] } }).data
  // Asked of the endpoint directly, since dhje and dhcb are what the expected profit is worked out
  // from.
  expect(rows.every(({ dhje, dhcb, mlr }) => clean(dhje - dhcb) === mlr)).toBe(true)
})

test('an order notes what its goods cost when it took effect', async () => {
  const { bills, customers, stock } = backend.company
  const place = { ...stock[0]!, pc: '新批次', opening: 10, cbdj: 61 }
  stock.push(place)
  const line = { ...pick(place, ['spbm', 'spdj', 'pc', 'ckbm', 'cwmc']), sl: 2, jhdj: 100, jhje: 200 }
  const order = bills.add('dinhuo', { ...customerOf(customers[0]!), dhyj: '手工录入', zje: 200 }, { detail: [line] })
  expect(await post('dihou_commit', { orderId: order.id })).toMatchObject({ ok: true })
  // Later 10 more of the same batch come in for 900, at 90 each. The order must keep the 61 of the
  // moment it took effect, and 2 x 61 = 122.
  bills.add('entrybank', { lczt: '生效', zje: 900 }, { detail: [{ ...line, mxid: 1, sl: 10, cgje: 900 }] })
  expect(order.blocks.detail![0]).toMatchObject({ cbdj: 61, cbje: 122 })
})

test('who may not see profits is refused', async () => {
  for (const user of ['limin', 'fenxiao', 'kaoqin']) {
    await logInAs(user)
    for (const endpoint of ['operate_list', 'profit_list', 'profit_detail', 'profit_order'] as const) expect(await post(endpoint, {})).toMatchObject({ ok: false })
  }
  // Still logged in as the last of the refused users: the page has to finish loading although its
  // list is denied.
  await loaded(await openList('/pages/xsstatement/profit'))
})
