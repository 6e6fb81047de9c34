/*
 * Runs the pages for transfers, deliveries and counts against a backend inside the test, and
 * compares what they show with what the books of stock hold. Each test starts from 100 tiles of
 * one batch and an order that wants them all. Choosers write into the page behind them, so the
 * helpers open pages through the real stack and depend on which one is in front. Some tests
 * replace `fetch`, to cut off the server or to change its replies.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { valued } from '../../../server/goods/costs'
import { stockLevels } from '../../../server/goods/stock'
import { processingCategoriesOf } from '../../../server/data/processing'
import { loaded, logInAs, loseReply, openList, refusalOf, startBackend, until } from '../../../server/testing'
import { dayAfter, getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import { newCountLine } from '@/families/counts/count-line'
import { newPurchaseLine } from '@/families/goods/purchase-line'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddDelivery from '../delivery/add_delivery'
import type AddCount from '../invent/add_invent'
import type CountLineEditor from '../invent/add_shop_mx'
import type Counts from '../invent/invent_list'
import type ImportStock from '../invent/zmkc_mx'
import type AddReturn from '../purchasereturn/add_return'
import type AddScrap from '../scrap/add_scrap'
import type AddTransfer from './add_allotment'
import type ChooseOrderLines from './choose_dinhuo_mx'

let backend: Backend
/** 100 tiles of one batch in 一号仓, and an effective order for which all of them are set aside */
let order: Bill
/**
 * A box holds `bzgg` = 3 tiles, so 100 tiles are 33 boxes and 1 loose tile.
 */
const tile = { spbm: '100001', spmc: '云境灰', spgg: '800*800', dw: '片', bzgg: 3, fzgg: 1, spdj: '优等品', pc: 'NEU1' }

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, newId, stock, warehouses: [first] } = backend.company
  const { warehouseId, ckbm, ckmc, places } = first!
  const { detailsId, cwmc } = places[0]!
  const known = stock.find(({ spbm }) => spbm === tile.spbm)!
  // The batch of `tile` sets this stock apart from the rest, and `levels` filters by it. The cost
  // of 42 and the date of receipt are looked for again after the goods have moved.
  stock.push({ ...known, ...tile, warehouseId, ckbm, ckmc, cwid: detailsId, cwmc, opening: 100, cbdj: 42, rkrq: '2026-01-05' })
  order = bills.add('dinhuo', { ...bills.effective('dinhuo')[0]!.header, lczt: '生效', zhzt: '已占货' }, { detail: [{ ...tile, mxid: newId(), ckbm, ckmc, cwmc, sl: 100 }] })
  // Pages that an earlier test left open would otherwise still lie in the stack.
  stack.splice(0)
})

async function visit<Page>(address: string, query: object = {}): Promise<Page> {
  // A page with a list is ready when that has loaded; one without is ready when `reading` turns
  // false.
  const page = await open(address, { ...query }) as unknown as Page & { list?: { state: string }, reading?: boolean }
  if (page.list) await loaded(page as { list: { state: string } })
  else await until(() => expect(page.reading).toBe(false))
  return page
}

const levels = () => stockLevels(backend.company).filter(({ pc }) => pc === tile.pc)
/**
 * Places with a balance of 0 are left out, so an emptied warehouse is missing from the result. The
 * key is the warehouse: two places in one would overwrite each other, so a test with several
 * places has to read `levels`.
 */
const balances = () => Object.fromEntries(levels().filter(({ balance }) => balance).map(({ ckmc, balance }) => [ckmc, balance]))
/**
 * Asks the server anew on each call, since saving a transfer changes the figure.
 */
const untransferred = async () => ((await post('allotment_chooseOrderDetail', { orderId: order.id })).data as { detail: Row[] }).detail[0]?.dbwglsl

/** Has a new transfer bring some of what the order waits for. */
async function transfer(quantity: number, query = {}): Promise<AddTransfer> {
  const page = await visit<AddTransfer>('/pages/allotment/add_allotment', query)
  page.changeBasis('订货单号')
  const orders = await page.chooseOrder() as unknown as ChooseOrderLines
  orders.searchinfo = order.header.xtdh
  await loaded(orders)
  await orders.search()
  const lines = await (orders.tap(orders.list.rows[0]!) as unknown as Promise<ChooseOrderLines>)
  await loaded(lines)
  lines.confirm()
  // Two choosers were opened on top of the transfer, the orders and then their lines. The goods
  // are looked at once the transfer is in front again.
  await until(() => expect(front()!.page).toBe(page))
  expect([page.order.gldh, page.orderdetail.list.map(({ goods_num, xs, ps }) => [goods_num, xs, ps])]).toEqual([order.header.xtdh, [[100, 33, 1]]])
  page.orderdetail.list[0]!.goods_num = quantity
  await page.save()
  return page
}

async function chooseWarehouses() {
  const { warehouses } = backend.company
  // Type 2 fills the side that the goods leave and type 3 the side that they come to. The chooser
  // writes into the page behind it, so the transfer has to be in front when this is called.
  for (const [warehouse, type] of [[warehouses[0]!, 2], [warehouses[3]!, 3]] as const) {
    const chooser = await visit<{ list: { rows: Row[] }, choose: (row: Row) => void }>('/pages/entrepot/add_cangku', { qy: true, type })
    chooser.choose(chooser.list.rows.find(({ ckbm }) => ckbm === warehouse.ckbm)!)
  }
}

test('goods that go to a shop from an order leave one warehouse and arrive in the other in the same batch, and can be taken back', async () => {
  const page = await transfer(30)
  expect(await refusalOf(page.commit())).toBe('调出仓库不能为空！')

  // The place is entered before there is a warehouse. Choosing one changes `drbm`, and the
  // transfer clears the places of that side when it is shown again.
  Object.assign(page.orderdetail.list[0]!, { drcw: 'Z区', drcwId: 1 })
  await chooseWarehouses()
  expect(page.orderdetail.list[0]!.drcw).toBe('')
  await page.save()
  // Saving moves no goods yet: the stock is still 100, but 100 − 30 = 70 of the order are left for
  // other transfers.
  expect([page.order.dcck, page.order.drck, balances(), await untransferred()]).toEqual(['一号仓', '红旗路店', { 一号仓: 100 }, 70])
  // The reply to the commit gets lost. The page must still end up as 生效, and the goods must have
  // moved once: 70 and 30, not 40 and 60.
  loseReply(backend, 'allotment_commit')
  await page.commit()
  expect([page.order.lczt, balances()]).toEqual(['生效', { 一号仓: 70, 红旗路店: 30 }])
  expect(levels().at(-1)).toMatchObject({ ckmc: '红旗路店', spdj: tile.spdj, cbdj: 42, rkrq: '2026-01-05' })
  // The order can't be taken back while an effective transfer has brought goods for it.
  expect((await post('dihou_rollback', { orderId: order.id })).ok).toBe(false)
  await page.rollback()
  expect([page.order.lczt, balances()]).toEqual(['制订', { 一号仓: 100 }])
  await page.commit()
  expect(balances()).toEqual({ 一号仓: 70, 红旗路店: 30 })
})

test('what a transfer has brought for an order is delivered from there, and missing nowhere', async () => {
  const [line] = order.blocks.detail as [Row]
  // The amount is 333.40 and not 100 × 3.333 = 333.30, so a split has to share out the amount
  // itself: 30 tiles get 100.02 and 70 get 233.38, which add up to 333.40 again.
  Object.assign(line, { jhdj: 3.333, jhje: 333.4 })
  const page = await transfer(30)
  await chooseWarehouses()
  await page.save()
  await page.commit()
  expect((await post('inventory_outStock', { spbm: tile.spbm, pc: tile.pc, limit: 10 })).data).toMatchObject({ rows: [] })

  const delivery = await visit<AddDelivery>('/pages/delivery/add_delivery')
  Object.assign(delivery.client, { khbm: order.header.khbm, shdz: order.header.shdz })
  // Picks the order's line for the delivery and returns what the delivery then has: one line for
  // each warehouse that holds part of the goods.
  async function take() {
    const lines = await delivery.addGoods() as unknown as ChooseOrderLines
    await loaded(lines)
    lines.tap(lines.list.rows.find(({ mxid }) => mxid === line.mxid)!)
    lines.confirm()
    return delivery.orderdetail.list.map(({ goods_num, ckmc, jhje }) => [goods_num, ckmc, jhje])
  }
  const parts = [[30, '红旗路店', 100.02], [70, '一号仓', 233.38]]
  expect(await take()).toEqual(parts)
  // Just the part from 一号仓 is gone, so picking the order's line again must bring that back without
  // doubling the other.
  delivery.removeLine(delivery.orderdetail.list[1]!)
  expect((await take()).map(([, ckmc]) => ckmc)).toEqual(['红旗路店', '一号仓'])

  // Here the server makes the delivery by itself, and must come to the same split as the page.
  const { data } = await post('dihou_generateDelivery', { orderId: order.id }) as { data: { deliveryId: number } }
  expect(backend.company.bills.find('delivery', data.deliveryId)!.blocks.detail!.map(({ sl, ckmc, jhje }) => [sl, ckmc, jhje])).toEqual(parts)
  expect([await post('delivery_commit', data), balances()]).toMatchObject([{ ok: true }, {}])
})

test('work on the goods comes along from the order, goes with them, and is settled once', async () => {
  const { bills, newId, suppliers } = backend.company
  const { typeId, jgmc, skdj, jgdj } = processingCategoriesOf(backend.company)[0]!
  // The order carries the work at the price `skdj`. The transfer replaces that with `jgdj` of the
  // same category, and the settlement later shows both: 20 × `skdj` and 20 × `jgdj`.
  order.blocks.machining = [{ mxid: newId(), detailId: order.blocks.detail![0]!.mxid, jczbm: tile.spbm, jjsl: 20, jglb: jgmc, jglbId: typeId, jgdj: skdj, jgje: 20 * skdj }]
  const page = await transfer(40, { type: 1 })
  expect(page.machininginfo.list.map(({ mxid, machining }) => [mxid, Number(machining.jgdj), Number(machining.jgje)])).toEqual([[page.orderdetail.list[0]!.mxid, jgdj, 20 * jgdj]])
  // The rest of the goods brings no more work.
  expect((await post('allotment_chooseOrderDetail', { orderId: order.id })).data).toMatchObject({ detail: [{ dbwglsl: 60 }], machining: [] })
  // Work hangs on its line and goes with it. Both had been saved, so each leaves its id in a
  // `delid`.
  page.removeLine(page.orderdetail.list[0]!)
  expect([page.machininginfo.list, page.machininginfo.delid, page.orderdetail.delid]).toEqual([[], [expect.any(Number)], [expect.any(Number)]])

  // The removal wasn't saved, so reading the bill again brings back the line and its work.
  await page.initialize(page.id)
  await chooseWarehouses()
  const { gysbm: dwbm, gysmc: jgdw } = suppliers[0]!
  Object.assign(page.order, { dwbm, jgdw })
  page.orderdetail.list[0]!.cbdj = 50
  await page.save()
  await page.commit()
  expect(page.order.jszt).toBe('未结算')
  const { data } = await post('allot_generateProcess', { id: page.id }) as { data: { statementId: number } }
  expect(bills.find('processing', data.statementId)!.blocks.detail).toEqual([expect.objectContaining({ skje: 20 * skdj, yfje: 20 * jgdj, khbm: order.header.khbm })])
  // Once the work is settled, neither a second settlement nor taking back the transfer may
  // succeed.
  const again = await Promise.all([post('allot_generateProcess', { id: page.id }), post('allotment_rollback', { ids: page.id })])
  expect(again.map((reply) => reply.ok ? '' : reply.error)).toEqual(['调拨单没有未结算的加工明细！', expect.stringContaining('已被加工结算单')])

  // `run` waits for the answer to its dialog, so it is awaited after `answer(true)`; awaiting it
  // at once would never end.
  const updating = page.more.find(({ label }) => label === '更新成本')!.run()
  await until(() => feedback.dialogs[0]!.answer(true))
  await updating
  // The tiles left in the first warehouse keep their cost of 42, and those that came to the shop
  // take the 50 from the transfer's line.
  expect([page.order.jszt, ...valued(backend.company, levels()).map(({ cbdj }) => cbdj)]).toEqual(['全部结算', 42, 50])
})

/** Imports the tiles into a new count and enters how many were found, place by place. */
async function count(...found: string[]): Promise<AddCount> {
  const page = await visit<AddCount>('/pages/invent/add_invent')
  const stocked = await visit<ImportStock>('/pages/invent/zmkc_mx')
  stocked.confirm()
  expect([feedback.toast, page.orderdetail.list]).toEqual(['请选择至少一条记录', []])
  Object.assign(stocked.filters.find(({ label }) => label === '批次色号')!, { value: tile.pc })
  await stocked.reload()
  await stocked.importAll()
  // A line that nobody has counted adds nothing to the difference, although the books hold goods
  // there.
  expect([page.uncounted, page.yksl, page.ykje]).toEqual([levels().length, 0, 0])
  // One after the other, since `enter` expects the count in front again when an editor has closed.
  for (const [index, quantity] of found.entries()) await enter(page, quantity, index)
  await page.save()
  return page
}

async function enter(page: AddCount, found: string, index = 0) {
  const line = await page.getIndex(page.orderdetail.list[index]!, index) as CountLineEditor
  expect(line.shopinfo.goods_num).toBe(page.orderdetail.list[index]!.goods_num)
  line.calculate('goods_num', found, 'sl')
  await line.save()
  expect(front()!.page).toBe(page)
}

function deliver(sl: number) {
  // Puts an effective delivery of today straight into the books, without the pages or a commit. It
  // stands for goods that leave while a count is open.
  const { blocks: { detail = [] }, header } = order
  backend.company.bills.add('delivery', { ...header, kdrq: getNowDay(), lczt: '生效' }, { detail: [{ ...detail[0], sl }] })
}

test.each([
  ['in its editor', true], ['in the list, on a server that knows no time of counting', false],
])('a count that is committed %s changes the books by what was found at its time, and nothing where nobody has counted', async (_, knowsTime) => {
  // Blanks the number in every `asked` of a reply, so the pages get no time from this server.
  if (!knowsTime) globalThis.fetch = async (input, options) => Response.json(JSON.parse((await (await backend.fetch(input, options)).text()).replace(/"asked":\d+/g, '"asked":null')))
  const [first] = levels()
  // Two more places with 100 tiles each make three lines, of which the next step counts two.
  for (const cwmc of ['Y区', 'Z区']) backend.company.stock.push({ ...backend.company.stock.at(-1)!, cwmc })
  const { id } = await count('98', '0')
  deliver(5)

  stack.splice(0)
  const page = await visit<AddCount>('/pages/invent/add_invent', { id })
  expect(page.orderdetail.list.map(({ goods_num, yksl }) => [goods_num, yksl])).toEqual([[98, -2], [0, -100], ['', '']])
  for (const index of [0, 1, 2]) {
    const line = await page.getIndex(page.orderdetail.list[index]!, index) as CountLineEditor
    line.shopinfo.sm = '靠墙'
    // One step up and one down end at 98 again. Neither that nor the remark may pass for a new
    // count, which would be set against the books after the delivery.
    if (line.shopinfo.goods_num === 98) for (const by of [1, -1] as const) line.step(by)
    await line.save()
  }
  await page.save()
  const list = await openList<Counts>('/pages/invent/invent_list')
  list.selection.toggle(Number(id), list.list.rows.find((row) => list.idOf(row) === id)!)
  // The uncounted line brings up a message, yet the commit goes through, as the balances below
  // show.
  expect(await refusalOf(knowsTime ? page.commit() : list.commit())).toContain('还有1行未盘点')
  // In the first place 100 − 2 − 5 = 93: 2 were missing when it was counted, and 5 left
  // afterwards. Set against the later 95, the 98 would have added 3. The place that nobody counted
  // keeps its 100.
  expect(levels().map(({ cwmc, balance }) => [cwmc, balance])).toEqual([[first!.cwmc, 93], ['Y区', 0], ['Z区', 100]])
})

test('a count of another day is set against the books of that day, or keeps its own', async () => {
  deliver(5)
  const page = await count('98')
  const [today, yesterday] = [getNowDay(), dayAfter(getNowDay(), -1)]
  const seen = () => [page.inventory.kdrq, page.orderdetail.list[0]!.zmsl, page.yksl]
  expect(seen()).toEqual([today, 95, 3])
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  page.inventory.kdrq = yesterday
  await page.save()
  // The books of the other day can't be read, so the date goes back too; otherwise 95 and 3 would
  // stand under a day that they don't belong to.
  expect(seen()).toEqual([today, 95, 3])
  globalThis.fetch = backend.fetch
  page.inventory.kdrq = yesterday
  await page.save()
  // Yesterday the 5 tiles were still there, so the same 98 now means 98 − 100 = −2.
  expect(seen()).toEqual([yesterday, 100, -2])
  // The import follows the date of the count behind it, and so shows 100 instead of today's 95.
  const stocked = await visit<ImportStock>('/pages/invent/zmkc_mx')
  stocked.searchinfo = tile.spbm
  await stocked.search()
  expect(stocked.list.rows.find(({ pc }) => pc === tile.pc)!.kcjy).toBe(100)
})

test('a count corrects the books by what was found, once, and leaves alone what has gone out since', async () => {
  // Both are counted while the books say 100, so they differ by −2 and −6. Committing one takes
  // away the ground under the other.
  const [page, late] = [await count('98'), await count('94')]
  deliver(5)
  await page.commit()
  expect([page.inventory.lczt, balances()]).toEqual(['生效', { 一号仓: 93 }])
  const { rows } = (await post('ledger_detail', { spbm: tile.spbm, pc: tile.pc, limit: 100 })).data as { rows: Row[] }
  expect([rows.find(({ djlx }) => djlx === '盘点单')!.jysl, rows.at(-1)!.jcsl]).toEqual([-2, 93])

  stack.splice(0)
  const second = await visit<AddCount>('/pages/invent/add_invent', { id: late.id })
  expect(await refusalOf(second.commit())).toContain('已由其他盘点单调整')
  // Counting again reads the books afresh: 94 − 93 = 1, where the old difference would have been
  // taken off a second time.
  await enter(second, '94')
  expect(second.orderdetail.list[0]).toMatchObject({ zmsl: 93, yksl: 1 })
  await second.save()
  await second.commit()
  expect(balances()).toEqual({ 一号仓: 94 })
  await second.rollback()
  expect(balances()).toEqual({ 一号仓: 93 })
  // The copy has no `mxid`, so it is saved as a line of its own for the same place. Two findings
  // for one place can't both be right, and the commit is refused.
  second.orderdetail.list.push({ ...second.orderdetail.list[0]!, mxid: '' })
  await second.save()
  expect(await refusalOf(second.commit())).toContain('同一仓位有多行明细')
})

test('a count line waits for what the books say of its place', async () => {
  const page = await visit<AddCount>('/pages/invent/add_invent')
  page.orderdetail.list = [{ ...newCountLine(), ...tile, jhdj: 42, goods_num: 90 }]
  // Without the books' figure there is no difference to work out, so the editor stays open instead
  // of saving.
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  const line = await page.getIndex(page.orderdetail.list[0]!, 0) as CountLineEditor
  await line.save()
  expect([front()!.page, feedback.toast]).toEqual([line, expect.stringContaining('账面数量还没有读到')])
  globalThis.fetch = backend.fetch
  const { ckbm, ckmc, cwmc } = levels()[0]!
  Object.assign(line.shopinfo, { ckbm, ckmc, cwmc })
  await line.save()
  // 90 − 100 = −10 tiles, at 42 each −420.
  expect(page.orderdetail.list).toEqual([expect.objectContaining({ zmsl: 100, yksl: -10, ykje: -420 })])
})

test('boxes that are counted first leave nothing of the quantity that a new line begins with', async () => {
  const page = await visit<AddCount>('/pages/invent/add_invent')
  Object.assign(page, { checkshopinfo: tile, checkindex: -1, shoplist2: [] })
  const line = await open('/pages/invent/add_shop_mx') as unknown as CountLineEditor
  // The preview already turns 55 boxes into 55 × 3 = 165 tiles.
  line.preview('xs', '55', 'xs')
  expect(line.shown('goods_num')).toBe(165)
  line.calculate('xs', '55', 'xs')
  line.calculate('ps', '2', 'ps')
  line.calculate('xs', '56', 'xs')
  // 56 × 3 + 2 = 170: the boxes entered last replace the 55, and the 2 loose tiles stay.
  expect(line.shopinfo.goods_num).toBe(170)
})

test('what is set aside for a delivery leaves by no other bill, and who prepares it learns that a count misses some', async () => {
  const { data } = await post('dihou_generateDelivery', { orderId: order.id })
  const delivery = await visit<AddDelivery>('/pages/delivery/add_delivery', { id: (data as Row).deliveryId })
  // Sets the goods aside for this delivery, which the refusals below then name as the holder.
  await delivery.onkczh(1)
  const holder = `出库单${delivery.order.xtdh}（${order.header.khmc}）`
  const { ckbm, ckmc, cwmc } = levels()[0]!
  for (const address of ['scrap/add_scrap', 'purchasereturn/add_return', 'allotment/add_allotment']) {
    const page = await visit<AddScrap & AddReturn>(`/pages/${address}`)
    // A single tile is enough to be refused, since all 100 are held.
    page.orderdetail.list = [{ ...newPurchaseLine(), ...tile, mxid: '', ckbm, ckmc, cwmc, goods_num: 1, jhdj: 42 }]
    if (address.startsWith('purchase')) Object.assign(page.client, { gysbm: 'GYS014', gysmc: '南山瓷砖批发' })
    if (address.startsWith('allotment')) await chooseWarehouses()
    await page.save()
    expect(await refusalOf(page.commit())).toBe(`云境灰的库存不足，还差1片，${holder}已占货！`)
  }

  // A count tells what is really there, so goods that are set aside don't stop it. The delivery
  // still wants 100, and the message reports the 2 that it now lacks.
  const counted = await count('98')
  await counted.commit()
  expect([counted.inventory.lczt, balances()]).toEqual(['生效', { 一号仓: 98 }])
  const { list: { rows: [message] } } = await openList('/pages/todoList/message')
  expect(message).toMatchObject({ messageTitle: '占货商品不足', messageBody: `${holder}已占货的云境灰盘点后少了2片，请重新安排！` })
})
