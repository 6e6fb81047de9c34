/*
 * Checks that the stock reports agree with each other, with the lists that open from their figures
 * and with the bills behind them. Each test works on a backend started for it, with admin logged
 * in, and changes company data directly or posts to endpoints as the pages would. Expected values
 * are mostly derived from rows already read, so the tests depend on relations between figures and
 * less on fixed amounts.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, logInAs, openList, startBackend, until } from '../../../server/testing'
import type { SwitchFilter, TypedChooserFilter } from '@/components/filters/filter'
import { clean } from '@/shared/numbers'
import { post } from '@/core/request'
import type { Chooser } from '@/families/chooser/chooser'
import type { Report } from '@/families/report/report'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type InventoryAlliance from './inventory_alliance'
import type InventoryLedger from './inventory_ledger'
import type InventorySummary from './inventory_summary'
import type OutStockBills from './out_stock_bills'

type Row = Record<string, any> // oxlint-disable-line typescript/no-explicit-any -- rows of every report
let backend: Backend


const openReport = <Page = Report<Row>>(name: string, query?: Row) => openList<Page>(`/pages/chstatement/${name}`, query)

const sum = (rows: Row[], field: string) => clean(rows.reduce((total, row) => total + row[field], 0))

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test.each([true, false])('every figure is the sum of the lines that open under it (区分仓库 %s)', async (byWarehouse) => {
  const page = await openReport<InventorySummary>('inventory_summary')
  const split = page.filters.find(({ label }) => label === '区分仓库') as SwitchFilter
  split.on = byWarehouse
  await page.reload()
  const rows = await allRows(page as never)
  const seen = new Set<string>()
  for (const row of rows) for (const { label, value, open: look } of page.figures(row as never, false)) {
    // A label is tried at the first row where it can be opened and skipped from then on, so one
    // row stands for each kind of figure.
    if (!look || seen.has(label)) continue
    seen.add(label)
    await look()
    const detail = front()!.page as unknown as Report<Row>
    const lines = await allRows(detail)
    // The label stands on both sides only so that a failure names the figure it belongs to.
    expect([label, sum(lines, 'dhsl' in lines[0]! ? 'dhsl' : 'sl'), detail.sums[0]!.value]).toEqual([label, value, String(value)])
    back()
  }
  // Without this the loop could pass although some figure had never opened anything.
  expect([...seen].toSorted()).toEqual(['预留数量', '占货数量', '在途数量', '暂估预留'].toSorted())
  // What is free is the stock less what is reserved and held: 100 - 30 - 20 = 50.
  expect(rows.every(({ sskc, ylsl, zhsl, kssl }) => kssl === clean(sskc - ylsl - zhsl))).toBe(true)
})

test('what an order asks for shows at once, and counts once on its way out of the warehouse', async () => {
  const place = backend.company.stock[0]!
  const { spbm, spdj, pc, ckbm, cwmc } = place
  // The extra stock makes sure that the 60 pieces ordered below can be held and delivered.
  place.opening += 1000
  const page = await openReport('inventory_summary', { search: spbm })
  const figures = async () => {
    await page.reload()
    const { zgsl, ylsl, zhsl, sskc, kssl } = page.list.rows.find((row) => row.pc === pc && row.ckbm === ckbm)!
    return [zgsl, ylsl, zhsl, sskc, kssl]
  }
  const before = await figures()
  // Changes are counted from the state before the order, not from the previous step, so the 60
  // must appear in one place at a time.
  const changes = async () => (await figures()).map((value, index) => clean(value - before[index]))

  const saved = await post('dihou_save', { master: { khbm: 'KH00001', khmc: '测试', lxdh: '1', shdz: '测试路', xsbm: '红旗路店', xsqd: '零售', dhyj: '手工录入', kdrq: '2026-01-01' }, slaves: { orderDets: { items: [{ spbm, spdj, pc, ckbm, cwmc, sl: 60, jhdj: 1, jhje: 60 }] } } })
  const { orderId } = (saved as unknown as { data: { orderForm: { orderId: number } } }).data.orderForm
  // A saved order shows in zgsl only. Committing moves the 60 to ylsl and takes them from what is
  // free; reserving moves them on to zhsl, and the free quantity stays at -60.
  expect(await changes()).toEqual([60, 0, 0, 0, 0])
  await post('dihou_commit', { orderId })
  expect(await changes()).toEqual([0, 60, 0, 0, -60])
  await post('dihuo_reserve', { orderId })
  expect(await changes()).toEqual([0, 0, 60, 0, -60])
  const made = await post('dihou_generateDelivery', { orderId })
  await post('delivery_commit', { deliveryId: (made as unknown as { data: { deliveryId: number } }).data.deliveryId })
  // The delivery clears the held quantity and lowers the stock, so the free quantity is still down
  // by 60 and not by 120.
  expect(await changes()).toEqual([0, 0, 0, -60, -60])
})

test('a ledger ends with the balance, and its documents lead there', async () => {
  const ledger = await openReport<InventoryLedger>('amount_ledger')
  const rows = await allRows(ledger as never)
  const balance = await openReport('balance')
  expect(sum(rows, 'qmsl')).toBe(sum(await allRows(balance), 'jcsl'))
  expect(balance.sums[0]!.value).toBe(sum(balance.list.rows, 'jcsl'))
  expect(rows.every(({ qcsl, rksl, cksl, qmsl }) => qmsl === clean(qcsl + rksl - cksl))).toBe(true)

  // A row with both entries and exits is needed, so that its documents go up as well as down.
  const busy = rows.find(({ rksl, cksl }) => rksl && cksl)!
  await ledger.toBills(busy as never)
  const documents = await allRows(front()!.page as unknown as Report<Row>)
  // The first document row stands at the opening balance and the last at the closing one. Adding
  // all movements to the first must lead to the last: from 10, with +5 and -3, to 12.
  expect([documents[0]!.jcsl, documents.at(-1)!.jcsl]).toEqual([busy.qcsl, busy.qmsl])
  expect(clean(documents[0]!.jcsl + sum(documents, 'jysl'))).toBe(busy.qmsl)
})

test('the dashboard opens the balance without zero stock; a refusal says why and leaves no totals', async () => {
  const { stock } = backend.company
  // A sold-out batch is added so that the balance has at least one row that type 1 must leave out.
  stock.push({ ...stock[0]!, pc: '卖完', opening: 0 })
  const everything = await openReport('balance')
  const page = await openReport('balance', { type: 1 })
  const rows = await allRows(page)
  expect([rows.length < everything.list.total, rows.every(({ jcsl }) => jcsl)]).toEqual([true, true])
  await logInAs('limin')
  const totals = everything.sums
  // Reloading with true keeps the rows on the screen when the server refuses, while the plain
  // reload further down gives them up and shows dashes for the totals.
  everything.reload(true)
  await until(() => expect(everything.list.state).toBe('error'))
  // What is still shown keeps its totals.
  expect([everything.list.rows.length > 0, everything.sums]).toEqual([true, totals])
  // The dialogs are emptied first, so that the one awaited below comes from the second refusal.
  feedback.dialogs = []
  page.reload()
  await until(() => expect(feedback.dialogs[0]).toMatchObject({ title: '查询失败', content: '您没有此操作的权限！' }))
  expect(page.sums.map(({ value }) => value)).toEqual(['—', '—'])
})

test('the goods of the balance are typed or chosen: a whole code means just that, a part all that have it', async () => {
  const { goods: items, stock } = backend.company
  // The new code contains 100001 as a part, so a search that only looked for parts would find both
  // goods.
  items.push({ ...items[0]!, goodsId: 1, spbm: '100001B' })
  stock.push({ ...stock.find(({ spbm }) => spbm === '100001')!, spbm: '100001B' })
  const page = await openReport('balance')
  const goods = page.filters[1] as TypedChooserFilter
  goods.value = '100002 '
  // The blank typed after the code must not reach the server.
  expect(goods.query()).toEqual({ spbm: '100002' })
  await open('/pages/goods/select_shop')
  const chooser = front()!.page as unknown as Chooser<Row>
  await until(() => expect(chooser.list.rows.length).toBeGreaterThan(0))
  chooser.choose(chooser.list.rows[0]!)
  // Choosing closes the chooser and writes the code into the filter of the page underneath.
  expect([front()!.page, goods.value]).toEqual([page, '100001'])
  const found = async () => {
    await page.reload()
    return [...new Set((await allRows(page)).map(({ spbm }) => spbm))]
  }
  expect(await found()).toEqual(['100001'])
  goods.value = '00001'
  // No goods are called exactly 00001, so it is taken as a part, and both codes contain it.
  expect(await found()).toEqual(['100001', '100001B'])
  goods.clear()
  expect(goods.query()).toEqual({ spbm: '' })
})

test('lines of one bill share what is free, and a bill is not short of what it holds itself', async () => {
  const { company } = backend
  const { spbm, spdj, pc, ckbm, cwmc } = company.stock[0]!
  const summary = await openReport('inventory_summary', { search: spbm })
  const { kssl, sskc, zhsl } = summary.list.rows.find((row) => row.pc === pc && row.ckbm === ckbm)!
  const line = (mxid: number, sl: number) => ({ mxid, spbm, spdj, pc, ckbm, cwmc, sl })
  // The first line takes everything that is free, so the next two are missing in full: 7 and 5,
  // together 12. The covered line isn't listed, which is why the heading counts 2.
  const order = company.bills.add('dinhuo', { lczt: '生效' }, { detail: [line(1, kssl), line(2, 7), line(3, 5)] })
  const page = await openReport<OutStockBills>('out_stock_bills', { type: 1, id: order.id })
  expect([page.list.rows.map(({ qhsl }) => qhsl), page.sums[0]!.value, page.heading]).toEqual([[7, 5], 12, '缺货提醒(2)'])

  // A delivery may take what is promised for later, but nothing that is set aside.
  const delivery = company.bills.add('delivery', { lczt: '制订' }, { detail: [line(4, sskc - zhsl + 3)] })
  const leaving = await openReport<OutStockBills>('out_stock_bills', { type: 2, id: delivery.id })
  expect(leaving.sums[0]!.value).toBe(3)
})

test('a figure that is not kept by batch opens the lines of every batch', async () => {
  const { spbm, spdj, pc } = backend.company.stock[0]!
  const query = { spbm, spdj, pc, ckbm: '', cwmc: '', sl: 1 }
  // Both queries name the same batch; only qfsh tells whether it counts. With 2 the batch also
  // disappears from the subject.
  const [one, all] = [await openReport('inventory_reserve', { ...query, qfsh: 1 }), await openReport('inventory_reserve', { ...query, qfsh: 2 })]
  expect([one.subject, all.subject]).toEqual([`${spbm} | ${spdj} | ${pc}`, `${spbm} | ${spdj}`])
  expect(all.list.total).toBeGreaterThan(one.list.total)
})

test('packages are named with their units, and what is 0 is left out', async () => {
  const page = await openReport<InventoryAlliance>('inventory_alliance')
  // slice(1) drops the leading figure and leaves the package size and the count. With 3 packages
  // of 6 and 2 loose pieces these are 1箱6片 and 3箱/2片; a size of 0 gives an empty text.
  const packages = (js: number, ps: number, bzgg = 6) =>
    page.figures({ js, ps, bzgg, bzdw: '箱', fzdw: '片', sl: 1 } as never).slice(1).map(({ value }) => value)
  expect([packages(3, 2), packages(3, 0), packages(0, 2), packages(0, 0, 0)]).toEqual([['1箱6片', '3箱/2片'], ['1箱6片', '3箱'], ['1箱6片', '2片'], ['', '']])
})
