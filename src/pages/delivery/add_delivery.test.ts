/*
 * Follows goods from an order into deliveries, through the same choosers and line editor that a
 * user would go through. Before each test one order for 30 pieces is prepared beside a stock of
 * 100; `takeOrder`, `takePart` and `deliver` build on each other to bring all or some of it into a
 * delivery. `page` is the delivery opened last, so tests that need several keep their own
 * references. Several tests open one bill twice to see what a page does when its data is out of
 * date.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { deliveryDays } from '@/shared/sales'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddQuantityDelivery from '../amountdelivery/add_amountdelivery'
import type ChooseTripBills from '../dispatch/choose_order'
import type ChooseAdvance from '../dinhuo/choose_advancereceived'
import type AddDelivery from './add_delivery'
import type DeliveryLine from './add_shop_mx'
import type ChooseOrder from './choose_dinhuo'
import type ChooseOrderLines from './choose_dinhuo_mx'

let backend: Backend
let page: AddDelivery
let party: Row
let order: Bill

/**
 * Reading `dialogs[0]` fails as long as no question is shown, and `until` tries again, so this
 * also waits for the question to appear.
 */
const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))
/**
 * Waits until the page neither reads nor works on anything, and hands it back.
 */
const rest = async <Page extends { reading: boolean, busy: boolean }>(editor: Page) => {
  await until(() => expect([editor.reading, editor.busy]).toEqual([false, false]))
  return editor
}
/**
 * Replaces the shared `page`. With an `id` it opens a saved delivery, without one a new delivery.
 */
const openDelivery = async (query: Row = {}) => page = await rest(await open('/pages/delivery/add_delivery', query) as AddDelivery)

/** 100 pieces lie in one place, and a customer waits for 30 of them, sold for 1,000 together. */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, customers, goods, newId, stock } = backend.company
  party = { ...customerOf(customers[0]!), kdrq: getNowDay(), lczt: '生效' }
  // A batch of its own keeps these 100 pieces apart from the sample stock. The place is added
  // last, and a later test finds it by that.
  const place = { ...stock[0]!, pc: '新', opening: 100 }
  stock.push(place)
  const { spbm, spmc, dw } = goods.find((item) => item.spbm === place.spbm)!
  const { spdj, pc, ckbm, ckmc, cwmc } = place
  // The figures don't divide evenly on purpose: 30 × 33.33 is 999.90, not 1000, which shows
  // whether an amount is kept or counted again.
  const line = { mxid: newId(), spbm, spmc, dw, spdj, pc, ckbm, ckmc, cwmc, sl: 30, bzdj: 40, jk: 0.833, jhdj: 33.33, jhje: 1000, jqje: 1200, jg: true }
  // `detailId` ties the processing to its order line, as text although `mxid` may be a number.
  const machining = { mxid: newId(), detailId: String(line.mxid), jczbm: spbm, jgqsl: 30, jghsl: 30, jglb: '倒角', jgje: 60 }
  order = bills.add('dinhuo', { ...party, zbdh: '纸单7', ddlx: '新订', zje: 1000, sl: 30 }, { detail: [line], machining: [machining] })
})

/** Chooses the order, as the user does, and takes all that is open of it. */
async function takeOrder() {
  const orders = await page.chooseOrder() as unknown as ChooseOrder
  await loaded(orders)
  // Tapping an order opens a second chooser with its lines.
  const lines = await orders.tap(orders.list.rows.find(({ orderId }) => orderId === order.id)!) as unknown as ChooseOrderLines
  await loaded(lines)
  lines.confirm()
  // Confirming must close both choosers and return to the delivery.
  expect(front()!.page).toBe(page)
}

/** Takes the order, but for no more than some of its goods. */
async function takePart(quantity: number) {
  await openDelivery()
  await takeOrder()
  const [line] = page.orderdetail.list
  // If just this quantity is open, the line is left alone, so that its amount isn't counted anew.
  if (quantity === line!.goods_num) return
  await page.getIndex(line!, 0)
  const editor = front()!.page as unknown as DeliveryLine
  editor.calculate('goods_num', String(quantity), 'sl')
  editor.save()
}

/**
 * Leaves a saved draft; committing is up to the test.
 */
async function deliver(quantity: number) {
  await takePart(quantity)
  await page.save()
  return page
}

test('an order fills the delivery; a whole line keeps what it was sold for, and its processing comes along once', async () => {
  await deliver(30)
  expect(page.order).toMatchObject({ dhdId: String(order.id), dhdh: order.header.xtdh, dhzbdh: '纸单7', ddlx: '新订' })
  expect(page.client).toMatchObject({ khbm: party.khbm, shdz: party.shdz })
  // The amount is the agreed 1000 rather than 999.90. The 60 for processing isn't added to what is
  // due.
  expect([page.orderdetail.list[0]!.jhje, page.machininginfo.list.map(({ machining }) => machining.jglb), page.due]).toEqual(['1000', ['倒角'], 1000])

  // What the bill holds of a line can't be picked again, but shows.
  const again = await page.addGoods() as unknown as ChooseOrderLines
  await loaded(again)
  again.tap(again.list.rows[0]!)
  // A line with nothing left gives a message and isn't chosen.
  expect([feedback.toast, again.chosen]).toEqual(['此明细已没有可选数量！', []])
})

test('processing belongs to the part of a line that it came with, and to one delivery', async () => {
  await takePart(20)
  const lines = () => page.orderdetail.list.map(({ goods_num }) => Number(goods_num))
  const processed = () => page.machininginfo.list.map(({ goods_num }) => Number(goods_num))
  // Adds whatever the order still has open beside the lines already in the delivery.
  async function takeRest() {
    const rest = await page.addGoods() as unknown as ChooseOrderLines
    await loaded(rest)
    rest.tap(rest.list.rows[0]!)
    rest.confirm()
  }
  await takeRest()
  // The processing of all 30 pieces came with the first line, so the remaining 10 bring none of
  // their own.
  expect([lines(), processed()]).toEqual([[20, 10], [30]])
  page.removeLine(page.orderdetail.list[1]!)
  expect(processed()).toEqual([30])
  await takeRest()
  // This line brought the processing, which therefore goes with it. Taking the remaining 20 then
  // brings processing for those 20.
  page.removeLine(page.orderdetail.list[0]!)
  expect(processed()).toEqual([])
  await takeRest()
  await page.save()
  expect([lines(), processed()]).toEqual([[10, 20], [20]])

  // What the bill has saved is free for it again, and for nobody else.
  page.removeLine(page.orderdetail.list[1]!)
  await takeRest()
  // The saved processing row was removed and a new one came in its place, so exactly one is noted
  // for deletion.
  expect([lines(), processed(), page.machininginfo.delid.length]).toEqual([[10, 20], [20], 1])
  await page.save()
  expect(page.machininginfo.list).toMatchObject([{ goods_num: '20', machining: { jglb: '倒角' } }])
  await takePart(30)
  const { data } = await post('dihou_generateDelivery', { orderId: order.id }) as { data: { deliveryId: number } }
  // Both a delivery made by hand and one generated by the server get the goods without the
  // processing, which the first draft holds. The goods themselves are still open in full, as
  // drafts don't use them up.
  expect([lines(), processed(), backend.company.bills.find('delivery', data.deliveryId)!.blocks.machining]).toEqual([[30], [], []])
})

test('goods leave once: of two drafts for the same rest, the second is refused, and an order stays as long as one names it', async () => {
  await (await deliver(20)).commit()
  // Two thirds of 1000, rounded to 666.67.
  expect([page.order.lczt, page.orderdetail.totals.shopsum]).toEqual(['生效', '666.670'])
  const first = page
  // The last part takes what remains of the price, 1000 - 666.67 = 333.33, where 10 × 33.33 would
  // give only 333.30.
  const second = await deliver(10)
  // Both together cost what was agreed for all of the goods.
  expect(second.orderdetail.totals.shopsum).toBe('333.330')
  const quantities = await rest(await open('/pages/amountdelivery/add_amountdelivery', { id: second.id }) as AddQuantityDelivery)
  // The quantity page opens the same bill, and its body carries no advance payments to change.
  expect([quantities.orderdetail.list.length, quantities.body()]).toMatchObject([1, { ordertype: 2, slaves: { verifys: { items: [] } } }])
  // The second delivery is still a draft, so the same 10 pieces can be taken once more.
  const third = await deliver(10)
  await quantities.commit()
  // Not awaited yet, because the commit waits for the dialog that is answered below.
  const committing = third.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('没有剩余数量'))
  await answer(true)
  await committing
  expect([quantities.order.lczt, third.order.lczt]).toEqual(['生效', '制订'])

  const refused = await post('dihou_rollback', { orderId: order.id })
  expect(refused).toMatchObject({ ok: false, error: expect.stringContaining('使用，不能回退') })
  // Giving back the first 20 pieces leaves enough open for the third delivery's 10.
  await first.rollback()
  await third.commit()
  expect(third.order.lczt).toBe('生效')
})

test('an advance pays a delivery once, whatever becomes of the replies, and no more than it costs', async () => {
  const { bills } = backend.company
  const advance = bills.add('advancereceived', { ...party, ysje: 5000 })
  await deliver(20)
  page.order.bz = '先放门口'
  // The changed remark is unsaved, and an advance can't be added before the delivery is saved.
  page.verifys.add()
  expect([feedback.toast, page.verifys.shown]).toEqual(['请先保存信息！', false])
  await page.save()
  page.verifys.add()
  const chooser = await page.xzyskdEvent() as unknown as ChooseAdvance
  await loaded(chooser)
  chooser.tap(chooser.list.rows.find(({ xtdh }) => xtdh === advance.header.xtdh)!)
  // The proposal is what the delivery costs, not the 5000 of the advance.
  expect(page.verifyys.bchxje).toBe(666.67)

  // The reply to this store gets lost, so the page can't tell whether the server has kept the
  // entry. Trying again with 300, even twice at once, must leave a single entry: 666.67 - 300 =
  // 366.67 due.
  loseReply(backend, 'saveverifys')
  await page.verifys.store()
  page.verifyys.bchxje = 300
  await Promise.all([page.verifys.store(), page.verifys.store()])
  expect([page.verifys.list.map(({ bchxje }) => bchxje), page.due, page.verifys.shown]).toEqual([[300], 366.67, false])

  // Somebody else sets the goods aside: once the user has seen that, the advance can be changed all the same.
  await post('delivery_occupy', { deliveryId: page.id })
  // This page is opened after the goods were set aside and knows the bill as it is now; `page`
  // doesn't yet.
  const other = await rest(await open('/pages/delivery/add_delivery', { id: page.id }) as AddDelivery)
  page.verifys.edit(0)
  page.verifyys.bchxje = 5000
  // The first attempt only reports that the bill was changed meanwhile. The second gets past that
  // and fails on the amount, as 5000 is more than the 666.67 of the delivery. The panel stays open
  // both times, so the input isn't lost.
  await page.verifys.store()
  expect([feedback.toast, page.verifys.shown]).toEqual([expect.stringContaining('修改过'), true])
  await page.verifys.store()
  expect([feedback.toast, page.verifys.shown]).toEqual(['预收核销金额不能大于出库金额，请确认！', true])
  page.verifyys.bchxje = 366.67
  await page.verifys.store()
  // Now `other` is the page that is behind. Its commit must not go through, but it ends up showing
  // the new remainder, 666.67 - 366.67 = 300.
  const committing = other.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('修改过'))
  await answer(true)
  await committing
  expect([other.order.lczt, other.due]).toEqual(['制订', 300])
  await page.commit()
  expect([page.order.lczt, page.order.skzt, page.due]).toEqual(['生效', '部分收款', 300])
  // Of the advance, 5000 - 366.67 = 4633.33 is left.
  expect(page.verifys.list).toMatchObject([{ ysje: 5000, yhxje: 366.67, whxje: 4633.33 }])
  // An advance that a delivery uses can't be rolled back.
  expect(await post('advancereceived_rollback', { paymentId: advance.id })).toMatchObject({ ok: false })
})

test('goods that are set aside stay as they are until they are given free', async () => {
  const other = await deliver(20)
  // Opens the same bill a second time; `other` remains the page that doesn't know of the change.
  await openDelivery({ id: other.id })
  // 1 sets the goods aside, and 2 further down gives them free.
  await page.onkczh(1)
  expect([page.editable, page.actions.map(({ label }) => label)]).toEqual([false, ['申请', '提交', '取消占货']])
  await page.getIndex(page.orderdetail.list[0]!, 0)
  expect(front()!.path).toBe('/pages/delivery/show_shop_mx')
  other.order.bz = '改'
  const saving = other.save()
  await until(() => feedback.dialogs[0]!.answer(true))
  await saving
  // Even after a confirmed question the outdated page can't overwrite the bill; it takes over the
  // closed state.
  expect([other.editable, other.order.zhzt]).toEqual([false, '已占货'])
  await page.onkczh(2)
  expect(page.editable).toBe(true)
})

test('another basis, customer or address drops what came from the order; the same one changes nothing', async () => {
  await deliver(20)
  const { mxid } = page.orderdetail.list[0]!
  // Does what the customer chooser does: it writes the choice into the page and shows the page
  // again.
  const choose = (client: Row) => {
    writeInto(page, { client, isupdategys: true })
    page.show()
  }
  // Customer, address and basis are the ones already set, so no question comes up and nothing
  // counts as changed.
  choose({ khbm: party.khbm, shdz: party.shdz })
  page.changeBasis('订货出库')
  expect([page.orderdetail.list.length, page.verify_alter()]).toEqual([1, false])
  choose({ shdz: '别处' })
  await answer(true)
  await until(() => expect(page.order.dhdh).toBe(''))
  page.changeBasis('手工录入')
  page.changeBasis('订货出库')
  // The line had been saved, so its `mxid` is kept for deletion, and so is one processing row.
  // Switching the basis away and back doesn't restore them.
  expect([page.orderdetail.list, page.orderdetail.delid, page.machininginfo.list, page.machininginfo.delid.length]).toEqual([[], [mxid], [], 1])
  expect(page.order).toMatchObject({ dhdId: '', dhdh: '', dhzbdh: '', dhrq: '', ddlx: '' })
})

test('what lies nowhere can’t leave, unless it is a service: the refusal leads to the list of what is missing', async () => {
  const { bills, goods } = backend.company
  // Goods marked `xnsp` have no stock to leave from, and the commit succeeds all the same.
  const service = bills.add('delivery', { ...party, ckyj: '手工录入', lczt: '制订' }, { detail: [{ spbm: goods.find(({ xnsp }) => xnsp)!.spbm, sl: 1 }] })
  expect(await post('delivery_commit', { deliveryId: service.id })).toMatchObject({ ok: true })

  await deliver(20)
  // This is the place added in `beforeEach`: 19 pieces are one too few for the 20 to be delivered.
  backend.company.stock.at(-1)!.opening = 19
  const committing = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('以下出库商品缺货'))
  await answer(true)
  await committing
  // Confirming the refusal opens the list for this delivery, whose id travels as text; the
  // delivery stays a draft.
  await until(() => expect([front()!.path, front()!.query.id]).toEqual(['/pages/chstatement/out_stock_bills', String(page.id)]))
  expect(page.order.lczt).toBe('制订')
})

test('what was agreed in an order can’t be changed; goods without a price need one, unless nobody sees it', async () => {
  await openDelivery()
  await takeOrder()
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const ordered = front()!.page as unknown as DeliveryLine
  const closed = (editor: DeliveryLine) => editor.rows.filter((row) => editor.isClosed(row)).map(({ field }) => field)
  expect(closed(ordered)).toEqual(['jk', 'jhdj', 'jhje', 'xslb', 'dhrq'])
  // Saving the line unchanged must keep both its link to the order line and the agreed 1000.
  ordered.save()
  expect(page.orderdetail.list[0]).toMatchObject({ dhmxid: order.blocks.detail![0]!.mxid, jhje: 1000 })

  // Hands over goods without a price, opens the editor at the given address and saves. The result
  // is true if the editor closed, which means that the line was accepted.
  const fresh = async (address: string) => {
    Object.assign(page, { checkshopinfo: { spbm: 'X', spdj: '优等品', ckbm: 'CK01', bzdj: 0, ybzdj: 0 }, checkindex: -1, shoplist2: [] })
    const editor = await open(address) as unknown as DeliveryLine
    editor.save()
    return front()!.page === page
  }
  // The quantity page stores the missing price as 0, while the ordinary editor stays open and asks
  // for it.
  expect([await fresh('/pages/amountdelivery/add_shop_mx'), page.shoplist2]).toMatchObject([true, [{ jhdj: 0, jhje: 0 }]])
  expect([await fresh('/pages/delivery/add_shop_mx'), feedback.toast]).toEqual([false, '折后单价不能为空！'])
})

test('the day that a customer expects the goods goes along to the delivery, and to whoever plans its trip', async () => {
  // The date is written into the order line before the delivery takes it over, and kept for
  // comparison.
  const shrq = order.blocks.detail![0]!.shrq = '2026-03-04'
  await openDelivery()
  await takeOrder()
  expect(deliveryDays(page.orderdetail.list)).toBe(shrq)
  await page.save()
  // Checked again after saving, because the lines may then hold what the server returned.
  expect([Boolean(page.id), deliveryDays(page.orderdetail.list)]).toEqual([true, shrq])
  // The state is set directly in the store, so this test doesn't depend on the rules for
  // committing.
  backend.company.bills.find('delivery', page.id)!.header.lczt = '生效'
  const bills = await openList<ChooseTripBills>('/pages/dispatch/choose_order', { type: 1 })
  expect(bills.card(bills.list.rows.find(({ xtdh }) => xtdh === page.order.xtdh)!).details).toContainEqual(['送货日期', shrq])
})
