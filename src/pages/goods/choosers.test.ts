/*
 * Drives the pages from which a bill takes goods, batches, places of use and packages, and checks
 * what reaches the bill. Before each test a backend is started, an administrator logs in and a new
 * order is opened, so that order lies lowest on the page stack the tests build. A goods chooser
 * opens on top of it, a line editor on the chooser, and a batch or place page on the editor; each
 * writes to what lies below it. The tests therefore depend on which page is in front, and call
 * back() where the next step needs an earlier one.
 */
import { billKinds } from '@/shared/bill-kinds'
import { beforeEach, expect, test } from 'vitest'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { stockLevels } from '../../../server/goods/stock'
import { jurisdiction, session } from '@/core/session'
import { formatQuantity, sumOf } from '@/shared/numbers'
import { fits } from '@/shared/places'
import { write } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type AddCostOrder from '../costdinhuo/add_costdinhuo'
import type ChoosePackage from '../delivery/choose_group'
import type AddOrder from '../dinhuo/add_order'
import type OrderLine from '../dinhuo/add_shop_mx'
import type ChooseBatch from './add_shop_color'
import type ChooseUsePlaces from './add_shop_offset'
import type ChooseGoods from './choose_shop'

let backend: Backend
let order: AddOrder

/**
 * The type parameter is the caller's claim and is not checked: if another page is in front, a test
 * fails later, at a missing member.
 */
const inFront = <T>() => front()!.page as T

async function openGoods(query: Record<string, unknown> = { ordertype: billKinds.dinhuo.lines.type }) {
  const page = await open('/pages/goods/choose_shop', query) as ChooseGoods
  await loaded(page)
  return page
}

async function openBatches(query: Record<string, unknown>) {
  const page = await open('/pages/goods/add_shop_color', query) as ChooseBatch
  await loaded(page)
  return page
}

// The login comes before the order is opened. The client fields stand in for choosing a customer:
// they are what the goods chooser sends along, and what its prices depend on.
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  order = await open('/pages/dinhuo/add_order') as AddOrder
  Object.assign(order.client, { khbm: 'KH00004', khdj: 'VIP', xsqd: '零售', xsbm: '红旗路店', fhdd: '总仓发货' })
})

test('what is asked for depends on the kind of the bill', async () => {
  const customer = { khbmtype: '1', khbm: 'KH00004', khdj: 'VIP', xsqd: '零售', xsbm: '红旗路店' }
  const cases: [type: number, basis: string, context: object][] = [
    [billKinds.dinhuo.lines.type, '手工录入', { ...customer, fhdd: '总仓发货', lx: '新订', yj: '手工录入' }],
    [billKinds.dinhuo.lines.type, '意向客户', {}],
    [billKinds.yixiang.lines.type, '手工录入', {}],
    [billKinds.returndetail.lines.type, '手工录入', { ...customer, fhdd: '总仓发货' }],
    [billKinds.allotment.lines.type, '手工录入', customer],
  ]
  for (const [type, basis, context] of cases) {
    order.order.dhyj = basis
    const page = await openGoods({ ordertype: type })
    // The round trip through JSON leaves the fields as they would be sent: a key whose value is
    // undefined disappears, so an empty context means that none of these fields is asked with.
    const { khbmtype, khbm, khdj, xsqd, xsbm, fhdd, lx, yj } = JSON.parse(JSON.stringify(page.body()))
    expect(JSON.parse(JSON.stringify({ khbmtype, khbm, khdj, xsqd, xsbm, fhdd, lx, yj })), `${type} ${basis}`).toEqual(context)
    // Closes the chooser, so that the next one opens on the order again and not on its
    // predecessor.
    back()
  }
})

test('the basket collects lines, each tap another one, and reaches the bill at once', async () => {
  const page = await openGoods()
  const [goods] = page.shoplist
  for (const boxes of ['4', '5']) {
    // A tap on the row starts another line instead of changing the last one: 4 boxes of 3 make 12
    // pieces, then 5 boxes make 15.
    await page.editRow(page.shoplist[0]!, 0)
    const editor = inFront<OrderLine>()
    editor.calculate('xs', boxes, 'xs')
    editor.save()
  }
  // The row is still the same object, and it shows the 15 pieces saved last, not the sum of 27.
  expect([page.shopnumber, page.goodshid2, page.shoplist[0] === goods, goods!.goods_num]).toEqual([2, true, true, 15])

  await page.editLine(page.shoplist2[0]!, 0)
  inFront<OrderLine>().calculate('goods_num', '6', 'sl')
  inFront<OrderLine>().save()
  await page.editRow(page.shoplist[0]!, 0)
  // The row offers what was saved last, even if that was an older line: the first line now has 6
  // pieces, and 6 / 3 is 2 boxes.
  expect(inFront<OrderLine>().shopinfo.xs).toBe(2)
  back()

  const amount = page.shopsum
  // Until confirm() the lines live in the chooser alone; the order gets them in one go.
  expect(order.orderdetail.list).toEqual([])
  page.confirm()
  expect(order.orderdetail.list.map(({ goods_num }) => goods_num)).toEqual([6, 15])
  expect(Number(order.orderdetail.totals.shopsum)).toBe(Number(amount))
})

test('goods that are added untouched bring their price for the customer, area and weight', async () => {
  const page = await openGoods()
  await page.editRow(page.shoplist[0]!, 0)
  inFront<OrderLine>().save()
  // One piece of 0.64 square metres: 138 * 0.78 = 107.64, both as unit price and as amount.
  expect(page.shoplist2[0]).toMatchObject({ goods_num: 1, ybzdj: 138, jk: 0.78, jhdj: 107.64, jhje: 107.64, ps: 1, pf: 0.64, dzxj: 17.6 })
})

test('the parts of a maintenance bill get their own lines', async () => {
  // The order page serves here as a bill with a second list; the assertions show that the parts go
  // there and leave orderdetail empty.
  Object.assign(order, { partdetail: { list: [] as unknown[] } })
  const page = await openGoods({ ordertype: billKinds.maintenance.parts.type })
  page.shoplist2 = [{ spbm: '1', jhje: '2.5' }]
  page.confirm()
  expect((order as unknown as { partdetail: { list: unknown[] } }).partdetail.list).toHaveLength(1)
  expect(order.orderdetail.list).toEqual([])
})

test('distribution orders hide money by a right, but never from the administrator', async () => {
  const page = await openGoods({ ordertype: billKinds.fenxiao.lines.type })
  const record = session()!
  const upmsPermissions = [{ id: 1, pid: 0, name: '', permissionValue: 'upms:distributionOrder:money', describe: '', type: 3 }]
  // This right takes something away: whoever has it does not see money. The administrator is
  // exempt by user name, which is why the second write changes nothing but that name.
  await write('userinfo', { ...record, upmsPermissions })
  expect([page.price, page.showsAmount]).toEqual(['ybzdj', true])
  await write('userinfo', { ...record, upmsPermissions, userinfo: { ...record.userinfo, username: 'limin' } })
  // The page was not opened anew, so both values follow the stored user at the time they are read.
  expect([page.price, page.showsAmount]).toEqual([undefined, false])
})

test('a distributor sees their own prices and not what the goods are bought for', async () => {
  await logInAs('fenxiao')
  const page = await openGoods({ ordertype: billKinds.fenxiao.lines.type })
  const [goods] = page.shoplist
  // The distributor's price also takes the place of the standard price, and both purchase prices
  // arrive empty.
  expect([page.price, goods!.fxdj, goods!.bzdj, goods!.ckjj, goods!.bzjj]).toEqual(['fxdj', 103.5, 103.5, '', ''])
})

test('a batch brings its place and grade; an installation keeps the warehouse id', async () => {
  const { spbm } = backend.company.stock[0]!
  for (const type of [billKinds.dinhuo.lines.type, billKinds.installation.lines.type]) {
    const goods = await openGoods()
    await goods.editRow(goods.shoplist.find((row) => row.spbm === spbm)!, 0)
    const { shopinfo } = inFront<OrderLine>()
    // Ids left from an earlier choice, to show which of them the batch replaces.
    Object.assign(shopinfo, { ckid: 7, cwid: 8 })
    const page = await openBatches({ spbm, dw: '片', ordertype: type })
    expect(page.sections.every(({ time, rows }) => rows.every((row) => row.spbm === spbm && row.pc === time))).toBe(true)
    const row = page.list.rows.at(-1)!
    page.choose({ ...row, ckbm: 'CK09', cwid: undefined })
    // An undefined cwid has to become an empty string, or the old 8 would remain beside a new
    // warehouse. The ckid 7 survives for an installation only; the other kind takes the row's
    // warehouseId.
    expect(shopinfo).toMatchObject({ pc: row.pc, spdj: row.spdj, ckbm: 'CK09', cwmc: row.cwmc, cwid: '', ckid: type === billKinds.installation.lines.type ? 7 : row.warehouseId })
    // Choosing has closed the batch page already, so two steps back close the editor and the goods
    // chooser.
    back(2)
  }
})

/** The line of a tile that lies there in two grades, as it opens from the goods list */
async function editTile(goods: ChooseGoods) {
  // The name alone is ambiguous, since the tile is listed by grade.
  const index = goods.shoplist.findIndex(({ spmc, spdj }) => spmc === '雪山白' && spdj === '优等品')
  await goods.editRow(goods.shoplist[index]!, index)
  return inFront<OrderLine>()
}

async function takeBatchOf(grade: string) {
  const { spbm, dw } = inFront<OrderLine>().shopinfo
  const page = await openBatches({ spbm, dw })
  page.choose(page.list.rows.find(({ spdj }) => spdj === grade)!)
  // The line is busy for a while after the choice; figures read earlier could still be those of
  // the former grade.
  await until(() => expect(inFront<OrderLine>().busy).toBe(false))
}

test('a batch of another grade costs what that grade does, unless a price was typed', async () => {
  for (const { header } of backend.company.bills.of('promotion')) header.lczt = '制订'
  const goods = await openGoods()
  const line = await editTile(goods)
  const figures = () => { const { ybzdj, jk, jhdj, jhje } = line.shopinfo; return [ybzdj, jk, jhdj, jhje] }
  // 128 * 0.92 = 117.76.
  expect(figures()).toEqual([128, 0.92, 117.76, 117.76])
  await takeBatchOf('一等品')
  // The discount stays and the grade's price changes: 108.8 * 0.92 = 100.096, rounded to 100.1.
  expect(figures()).toEqual([108.8, 0.92, 100.1, 100.1])
  line.calculate('jk', '0.5', 'jk')
  await takeBatchOf('优等品')
  // A typed discount outlives the change of grade: 128 * 0.5 = 64.
  expect(figures()).toEqual([128, 0.5, 64, 64])
  line.calculate('jhdj', '90', 'jhdj')
  await takeBatchOf('一等品')
  // A typed unit price stays as well, and the discount is derived from it: 90 / 108.8 = 0.827.
  expect(figures()).toEqual([108.8, 0.827, 90, 90])
  line.save()

  // The line has forgotten who has set its price.
  await goods.editLine(goods.shoplist2[0]!, 0)
  // The 90 still holds after reopening, although 128 * 0.92 would give 117.76.
  await takeBatchOf('优等品')
  expect(inFront<OrderLine>().shopinfo).toMatchObject({ ybzdj: 128, jhdj: 90 })
})

test('a line says what its quantity covers, and how much there is to sell of its batch', async () => {
  const line = await editTile(await openGoods())
  // Reads the line's batch and place at the moment of the call, so the same function gives another
  // figure once a batch is chosen.
  const free = () => `可售 ${formatQuantity(sumOf(stockLevels(backend.company).filter((level) => fits(level, line.shopinfo)), (level) => level.free))} 片`
  await until(() => expect(line.beside).toBe(`= 0.64 平方 · ${free()}`))
  const before = free()
  await takeBatchOf('一等品')
  expect(free()).not.toBe(before)
  // Nothing is asked anew for what is being typed.
  globalThis.fetch = () => Promise.reject(new Error('offline'))
  // With requests failing, the stock figure must come from what was loaded before; only the area
  // is counted anew: 32 * 0.64 = 20.48.
  line.preview('goods_num', '32', 'sl')
  expect(line.beside).toBe(`= 20.48 平方 · ${free()}`)
})

test('a line of goods that come back, or whose stock a user may not know, says nothing of it', async () => {
  expect(jurisdiction('upms:distributionOrder:info')).toBe(true)
  for (const { lines: { type: ordertype } } of [billKinds.returndetail, billKinds.fenxiao]) {
    const line = await editTile(await openGoods({ ordertype }))
    // Waits until the grades have arrived. Checked at once, the missing stock figure would prove
    // nothing, as it might merely be late.
    await until(() => expect(line.options.商品等级).toBeDefined())
    expect(line.beside).toBe('= 0.64 平方')
  }
})

test('a grade without a price asks for one, and only for that', async () => {
  const goods = await openGoods()
  const line = await editTile(goods)
  line.shopinfo.spdj = '合格品'
  await line.changed('spdj')
  line.save()
  // The price of the former grade is cleared rather than kept, and the refused save leaves the
  // editor open.
  expect([feedback.toast, line.shopinfo.jhdj]).toEqual(['折后单价不能为空！', ''])
  line.calculate('jhdj', '20', 'jhdj')
  line.save()
  // Without a list price there is nothing to divide 20 by, so the discount is 0.
  expect(goods.shoplist2).toMatchObject([{ spdj: '合格品', jhdj: 20, jhje: 20, jk: 0 }])
})

test('rooms have parts of equal names: unticking one leaves the other', async () => {
  const goods = await openGoods()
  await goods.editRow(goods.shoplist[0]!, 0)
  const editor = inFront<OrderLine>()
  const page = await open('/pages/goods/add_shop_offset') as ChooseUsePlaces
  await until(() => expect(page.list1.length).toBeGreaterThan(1))
  const [living, dining] = page.list1
  page.toggle(dining!)
  // The first room's part is ticked and unticked again, while the part of the same name in the
  // second stays. Keyed by name alone, the two would cancel each other.
  for (const room of [living, dining, living]) page.toggle(room!.children![0]!, room)
  page.confirm()
  expect(editor.shopinfo.sywz).toBe('餐厅,地面')

  const again = await open('/pages/goods/add_shop_offset') as ChooseUsePlaces
  await until(() => expect(again.list1.length).toBeGreaterThan(1))
  // The line holds names without paths. 地面 follows 餐厅 there, so it is sought in that room first
  // and not in the one listed before it.
  expect([living, dining].map((room) => again.has(room!.children![0]!, room))).toEqual([false, true])
})

test('a package is added as often as typed, with its name, or not at all', async () => {
  const page = await open('/pages/delivery/choose_group', { kdrq: order.order.kdrq, xsbm: '红旗路店', khdj: 'VIP', xsqd: '零售', type: 1 }) as ChoosePackage
  await loaded(page)
  expect(page.list.rows.some(({ khdj }) => khdj === '会员')).toBe(false)
  const row = page.list.rows.find(({ tcmc }) => tcmc === '单卫焕新套餐')!
  page.setSets(row, '0')
  // Zero is refused and the former number stays.
  expect(row.ts).toBe(1)

  const answer = globalThis.fetch
  globalThis.fetch = () => Promise.reject(new Error('offline'))
  await page.choose(row)
  // A failed request must leave no trace: neither the package's name nor a line is written, and
  // the page stays in front.
  expect([order.order.tcsp, order.orderdetail.list.length, inFront()]).toEqual(['', 0, page])
  globalThis.fetch = answer
  row.ts = '3'
  // The typed number is text, so it is converted before adding: '3' becomes 4, not '31'.
  page.setSets(row, Number(row.ts) + 1)
  await page.choose(row)
  expect([order.order.tcsp, inFront()]).toEqual(['单卫焕新套餐', order])
  // 1299 * 0.85 = 1104.15, and four of them cost 4416.6.
  expect(order.orderdetail.list[0]).toMatchObject({ spmc: '虹吸连体马桶', goods_num: 4, ybzdj: 1299, jhdj: 1104.15, jhje: 4416.6, jk: '0.85', sm: '单卫焕新套餐', rowno: 1 })
  // The ids are empty because these are new lines of the order, not yet saved.
  expect(order.orderdetail.list.map(({ mxid }) => mxid)).toEqual(['', '', '', ''])
})

test('a package leaves out what is no longer sold, with its price', async () => {
  const packages = async () => {
    const page = await open('/pages/delivery/choose_group', { kdrq: order.order.kdrq, xsbm: '红旗路店', type: 1 }) as ChoosePackage
    await loaded(page)
    return { page, row: page.list.rows.find(({ tcmc }) => tcmc === '单卫焕新套餐') }
  }
  const { row: whole } = await packages()
  const contents = ['虹吸连体马桶', '恒温花洒', '岩板一体盆柜', '面盆龙头'].map((name) => backend.company.goods.find(({ spmc }) => spmc === name)!)
  contents[0]!.qy = false
  // The chooser is closed and opened again, so that its list is read after the change.
  back()
  const { page, row } = await packages()
  // The total falls by what the missing piece costs within the package, 1299 * 0.85 = 1104.15.
  expect(row!.cxzje).toBeCloseTo(whole!.cxzje - 1104.15)
  await page.choose(row!)
  expect(order.orderdetail.list.map(({ spmc }) => spmc)).toEqual(['恒温花洒', '岩板一体盆柜', '面盆龙头'])
  for (const item of contents) item.qy = false
  // With none of its contents on sale, the package itself is no longer listed.
  expect((await packages()).row).toBeUndefined()
})

test('a package brings its costs to an order that counts its profit', async () => {
  const costed = await open('/pages/costdinhuo/add_costdinhuo') as AddCostOrder
  const page = await open('/pages/delivery/choose_group', { kdrq: costed.order.kdrq, type: 1 }) as ChoosePackage
  await loaded(page)
  const row = page.list.rows.find(({ tcmc }) => tcmc === '单卫焕新套餐')!
  page.setSets(row, 2)
  await page.choose(row)
  // Two sets: 844.35 * 2 = 1688.7.
  expect(costed.orderdetail.list[0]).toMatchObject({ cbdj: 844.35, cbje: 1688.7 })
  expect(costed.yqlr).toBeCloseTo(Number(costed.orderdetail.totals.shopsum) - costed.cbzje)
})
