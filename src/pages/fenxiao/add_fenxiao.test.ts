/*
 * Runs the distribution order pages against a test backend, as a distributor and as staff, and
 * checks prices, acceptance, places of delivery, rights and the way back. Each test logs in as the
 * distributor on a new backend; the order under test sits in the shared variable page, which
 * openOrder replaces. Choosers and line editors open above it and are reached through inFront.
 * Where a test needs a state that the pages don't produce, it changes the stored bills, prices or
 * rights directly.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { keepDistributor } from '@/core/distributor'
import type { Id } from '@/shared/id'
import { done, post, type Reply } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { back, front, open, pressBack, stack } from '@/shell/stack'
import type ChoosePackage from '../delivery/choose_group'
import type StockOut from '../dinhuo/stock_out'
import type ChooseGoods from '../goods/choose_shop'
import type AddDistributionOrder from './add_fenxiao'
import type DistributionLine from './add_shop_mx'
import type ShowDistributionLine from './show_shop_mx'

const editor = '/pages/fenxiao/add_fenxiao'
let backend: Backend
let page: AddDistributionOrder

/**
 * The type is the caller's claim and isn't checked, so a wrong page shows up only when it is used.
 */
const inFront = <T>() => front()!.page as T
const stored = (id: Id = page.id) => backend.company.bills.find('fenxiao', id)!
const own = () => backend.company.users.find(({ username }) => username === 'fenxiao')!.distributor!.khbm
/**
 * Finds an order not yet accepted: the distributor's own by default, another customer's with
 * false.
 */
const waiting = (isOwn = true) => backend.company.bills.of('fenxiao').find(({ header }) => !header.slzt && (header.khbm === own()) === isOwn)!

async function openOrder(query: Record<string, unknown> = {}) {
  // Waits for the record and also for the three places of delivery, which a change of place relies
  // on.
  page = await open(editor, query) as AddDistributionOrder
  await until(() => expect([page.reading, page.fhdd_info.length]).toEqual([false, 3]))
}

async function answer(confirmed = true) {
  // Exactly one dialog must be open, so an unexpected second question fails here.
  await until(() => expect(feedback.dialogs).toHaveLength(1))
  feedback.dialogs[0]!.answer(confirmed)
}

/** Opens the line of the first goods that are offered. */
async function chooseGoods(): Promise<DistributionLine> {
  await page.addGoods()
  const goods = inFront<ChooseGoods>()
  await loaded(goods)
  await goods.editRow(goods.shoplist[0]!, 0)
  return inFront<DistributionLine>()
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('fenxiao')
  const reply = await post('fenxiao', { startdate: '', enddate: '' })
  // The place kept here differs from the 总仓发货 that the first test expects on a new order, so that
  // test would notice if it were taken over.
  if (reply.ok) await keepDistributor({ ...reply.data.khxx, fhdd: '门店发货' })
})

test('a distributor orders goods and a package at their own prices; staff make a sales order of it', async () => {
  await openOrder()
  expect(page.client).toMatchObject({ khbm: own(), khdj: '分销商', fhdd: '总仓发货' })
  const line = await chooseGoods()
  const { ybzdj } = line.shopinfo
  // The price is the standard price times 0.75: 100 would become 75. It is read-only for the
  // distributor.
  expect(line.shopinfo).toMatchObject({ goods_num: 1, jhdj: Number(ybzdj) * 0.75, jk: 0.75 })
  expect(line.rows.find(({ field }) => field === 'jhdj')!.readonly).toBe(true)
  line.calculate('goods_num', '4', 'sl')
  await line.save()
  inFront<ChooseGoods>().confirm()
  await page.groupPrice()
  const packages = inFront<ChoosePackage>()
  await loaded(packages)
  await packages.choose(packages.list.rows.find(({ tcmc }) => tcmc === '门店铺货套餐')!)
  // The one line chosen before stays, and the package adds four.
  expect([page.order.tcsp, page.orderdetail.list.length]).toEqual(['门店铺货套餐', 5])
  // A new order is sent without an id and without a state of acceptance.
  const { master } = page.body()
  expect(['distributionId', 'slzt'].filter((key) => key in master)).toEqual([])
  await page.save()
  expect([feedback.toast, page.heading, page.actions.map(({ label }) => label)]).toEqual(['保存成功！', '编辑分销订单', ['保存']])
  const { id } = page

  await logInAs('wangqiang')
  // The stack still holds the distributor's pages after the change of login, so it is emptied
  // first.
  stack.splice(0)
  await openOrder({ id })
  // Not awaited yet, because it first asks a question that has to be answered.
  const generating = page.onGenerateOrder()
  await answer()
  await generating
  expect(front()!.path).toBe('/pages/dinhuo/add_order')
  const sale = backend.company.bills.find('dinhuo', front()!.query.id)!
  expect(sale.header).toMatchObject({ khbm: own(), dhyj: '分销订单', gldh: page.order.xtdh, lczt: '制订', zje: Number(page.orderdetail.totals.shopsum) })
  // The distribution order lies below the new sales order, and must learn there that it is
  // accepted and offers no more actions.
  await until(() => expect([page.isAccepted, page.editable, page.actions]).toEqual([true, false, []]))
  // A second sales order from the same distribution order is refused.
  expect(done(await post('fenxiao_generateOrder', { id }))).toBe(false)

  // One of the 4 ordered is cancelled in the sales order and none has left the store, so 4 − 1 − 0
  // = 3 are still to come.
  Object.assign(sale.blocks.detail![0]!, { qxsl: 1 })
  await page.initialize(id)
  back()
  await page.getIndex(page.orderdetail.list[0]!, 0)
  expect(inFront<ShowDistributionLine>().shopinfo).toMatchObject({ dhsl: 4, dhqx: 1, cksl: 0, wcksl: 3 })
})

test('a batch that is left over costs less; another one that takes its place in a saved order costs what it does', async () => {
  const { goods, newId, prices } = backend.company
  // The usual price is the entry with neither batch nor place.
  const usual = prices.find(({ spbm, shhkj, fhdd }) => spbm === goods[0]!.spbm && !shhkj && !fhdd)!
  // Adds a second price of 30 for the same goods that holds for the batch 尾货 alone.
  prices.push({ ...usual, standardPriceId: newId(), saved: newId(), shhkj: '尾货', fxdja: 30 })
  await openOrder()
  // The first round adds a new line at 30. The second opens that saved line, changes its batch and
  // expects the usual price.
  for (const [batch, price] of [['尾货', 30], ['2508C', Number(usual.fxdja)]] as const) {
    const [known] = page.orderdetail.list
    if (known) await page.getIndex(known, 0)
    const line = known ? inFront<DistributionLine>() : await chooseGoods()
    line.shopinfo.pc = batch
    await line.changed('pc')
    await line.save()
    if (!known) inFront<ChooseGoods>().confirm()
    expect(page.orderdetail.list).toMatchObject([{ pc: batch, jhdj: price }])
    await page.save()
    // Looked at again after saving, so that a price changed by the server would show.
    expect(page.orderdetail.list.map(({ jhdj }) => Number(jhdj))).toEqual([price])
  }
})

test('what a distributor orders again costs what the order says, at its place of delivery, not what it did back then', async () => {
  await openOrder()
  // For this type of order, addGoods opens the earlier deliveries instead of the goods.
  page.order.ddlx = '补货'
  await page.fhddchange('厂家直发')
  const delivered = await page.addGoods() as StockOut
  await loaded(delivered)
  delivered.all()
  delivered.confirm()
  const prices = () => page.orderdetail.list.map(({ spbm, jhdj, jhje }) => [spbm, Number(jhdj), Number(jhje)])
  // Noted before saving: the prices on the page must be the ones that the saved order has too.
  const told = prices()
  await page.save()
  expect([told.length > 3, page.order.lczt, prices()]).toEqual([true, '制订', told])
})

test('once the dealer has accepted an order, nothing is added to it, saved or changed', async () => {
  await openOrder({ id: waiting().id })
  const count = page.orderdetail.list.length
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const line = inFront<DistributionLine>()
  line.step(1)
  // The order is accepted in the store while the line editor is open, so the page can't know of it
  // yet.
  Object.assign(stored().header, { slzt: 1, lczt: '生效' })
  await line.save()
  // The line editor stays in front with what was entered, but the order below it can no longer be
  // edited.
  expect([feedback.toast, inFront(), page.editable]).toEqual(['保存失败！当前分销订单已受理，不允许添加。', line, false])
  back()
  page.order.ddlx = '新订'
  for (const [action, message] of [[page.save, '保存失败'], [page.addGoods, '添加失败']] as const) {
    // Makes the page believe again that the order is open, so each refusal must come from the
    // server and mark it as accepted anew.
    page.order.slzt = 0
    await action()
    expect([feedback.toast, page.isAccepted, inFront()]).toEqual([`${message}！当前分销订单已受理，不允许添加。`, true, page])
  }
  expect(page.orderdetail.list).toHaveLength(count)
})

test('another place of delivery reprices a saved order with lines, and is only noted on one without', async () => {
  await openOrder()
  // Without lines there is nothing to reprice, so no question is asked.
  await page.fhddchange('厂家直发')
  expect(page.client.fhdd).toBe('厂家直发')

  await openOrder({ id: waiting().id })
  const { jhdj } = page.orderdetail.list[0]!
  page.order.bz = '改'
  // The changed note is not saved yet, so the change of place is refused until it is.
  await page.fhddchange('厂家直发')
  expect(feedback.toast).toBe('请先保存信息！')
  await page.save()
  // Declining keeps the place and the price. Agreeing multiplies the price by 0.98, compared to
  // within 0.05 to allow for rounding.
  for (const [confirmed, place, rate] of [[false, '总仓发货', 1], [true, '厂家直发', 0.98]] as const) {
    const changing = page.fhddchange('厂家直发')
    await answer(confirmed)
    await changing
    expect(page.client.fhdd).toBe(place)
    expect(Number(page.orderdetail.list[0]!.jhdj)).toBeCloseTo(Number(jhdj) * rate, 1)
  }
})

test('a removed line and a discount of nothing are told to the server', async () => {
  await openOrder({ id: backend.company.bills.of('fenxiao').find(({ header, blocks }) => !header.slzt && header.khbm === own() && blocks.detail!.length > 1)!.id })
  const [first, second] = page.orderdetail.list
  page.removeLine(first!)
  second!.jk = 0
  // A line without mxid was never stored, so removing it must not add an id to those to be
  // deleted.
  page.orderdetail.list.push({ ...second!, mxid: '' })
  page.removeLine(page.orderdetail.list.at(-1)!)
  const { items, deleteIds } = page.body().slaves.orderDets as { items: object[], deleteIds: Id[] }
  // The first line is gone, so items begins with the second, whose discount of 0 leaves jk out.
  expect([deleteIds, 'jk' in items[0]!]).toEqual([[first!.mxid], false])
  await page.save()
  expect(stored().blocks.detail!.some(({ mxid }) => mxid === first!.mxid)).toBe(false)
})

test('the way back leads to the list of orders, after a question when something would be lost', async () => {
  await open('/pages/fenxiao/fenxiao')
  await openOrder()
  const line = await chooseGoods()
  await line.save()
  inFront<ChooseGoods>().confirm()
  pressBack()
  // Declining keeps the order open. Agreeing puts the list in its place, directly above the page
  // the test started from.
  await answer(false)
  expect(inFront()).toBe(page)
  pressBack()
  await answer()
  await until(() => expect(stack.map(({ path }) => path)).toEqual(['/pages/fenxiao/fenxiao', '/pages/fenxiao/fenxiao_list']))
  await openOrder({ id: waiting().id })
  // Nothing was changed in this order, so no question comes, and the stack returns to two pages
  // without a second list.
  pressBack()
  await until(() => expect(stack).toHaveLength(2))
})

test('a distributor finds, reads, saves and deletes their own orders only, and accepts none', async () => {
  const [mine, foreign] = [waiting(), waiting(false)]
  // Asks for another customer's orders, but the rows that come back must all be the distributor's
  // own.
  const listed = await post('fenxiao_list', { khbm: foreign.header.khbm, slzt: '未受理', limit: 100 })
  const rows = listed.ok ? listed.data : []
  expect(rows.length).toBeGreaterThan(0)
  expect(rows.every(({ khbm, slzt, zje }) => khbm === own() && slzt === 0 && Number(zje) > 0)).toBe(true)

  const { lczt: _, ...master } = foreign.header
  // One save puts another customer's header under the distributor's own id, and the deletion joins
  // an own id with a foreign one; both must fail as a whole. The last two show that accepting is
  // refused even for an own order.
  const refused = [
    post('fenxiao_infobyid', { distributionId: foreign.id }),
    post('fenxiao_save', { master, slaves: {} }),
    post('fenxiao_save', { master: { ...master, distributionId: mine.id }, slaves: {} }),
    post('fenxiao_delete', { distributionId: `${mine.id}-${foreign.id}` }),
    post('dihuo_update_dj', { orderId: foreign.id, fhdd: '厂家直发', type: 3 }),
    post('attachment_lilst', { billId: foreign.id, billType: 160 }),
    post('fenxiao_commit', { distributionId: mine.id }),
    post('fenxiao_generateOrder', { id: mine.id }),
  ]
  expect((await Promise.all<Reply<unknown>>(refused)).map(done)).toEqual(refused.map(() => false))
  // Both orders must still be found and still be unaccepted, so no request was carried out in
  // part.
  expect([mine, foreign].map(({ id }) => stored(id).header.slzt)).toEqual([0, 0])
})

test('who holds the right to see no money sees none; the administrator misses the total alone', async () => {
  const { id } = waiting()
  // With the same right added, admin loses only the total, while wangqiang loses the prices as
  // well.
  for (const [user, seesPrices, figures] of [['admin', true, true], ['wangqiang', false, false]] as const) {
    const { rights } = backend.company.users.find(({ username }) => username === user)!
    // Added before the login, so that the session starts with it.
    rights.push({ ...rights[0]!, permissionValue: 'upms:distributionOrder:money' })
    await logInAs(user)
    await openOrder({ id })
    expect([page.seesPrices, page.seesTotal]).toEqual([seesPrices, false])
    await page.getIndex(page.orderdetail.list[0]!, 0)
    expect(inFront<DistributionLine>().rows.some(({ field }) => field === 'jhdj')).toBe(figures)
    back()
    await open('/pages/fenxiao/show_shop_mx')
    expect(inFront<ShowDistributionLine>().showsStandard).toBe(false)
  }
})

test('a distribution order that was made from a sales order opens with its lines', async () => {
  await logInAs('admin')
  const sale = backend.company.bills.of('dinhuo').find(({ header }) => header.lczt === '生效' && header.ckzt === '未出库')!
  const made = await post('dihou_generateDistribution', { orderId: sale.id })
  // If the order could not be made, the id would be false and the checks below would fail.
  await openOrder({ id: made.ok && made.data.distributionId, menuid: 13231 })
  expect([page.client.khbm, page.editable, page.orderdetail.list.length]).toEqual([sale.header.khbm, true, sale.blocks.detail!.length])
})
