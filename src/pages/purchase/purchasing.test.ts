/*
 * Follows goods from a customer's order through requisition, purchase, cancelling, receipt and
 * return, using the real pages against a test backend. Before each test one effective order for
 * 100 pieces is added, in a batch of its own so that its stock can be told apart. The helpers open
 * pages, save and commit bills and buy from a source bill, and standing() condenses quantities and
 * debts into one object to compare before and after. Tests read the company's data directly where
 * no page shows the result.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { payableLedger, owedBy } from '../../../server/money/payables'
import { purchasing } from '../../../server/goods/purchasing'
import { stockLevels } from '../../../server/goods/stock'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddEntrybank from '../entrybank/add_entrybank'
import type AddPurchaseReturn from '../purchasereturn/add_return'
import type AddRequisition from '../requisition/add_requisition'
import type AddPurchase from './add_purchase'
import type CancelPurchaseLines from './cancel_purchase_mx'
import type ChooseOrderLines from './choose_dinhuo_mx'

let backend: Backend
/** An effective order of 100 tiles that are out, and their maker */
let order: Bill
/**
 * The single line of that order; its mxid is what purchases and requisitions are counted against.
 */
let line: Row
let maker: { gysbm: string, gysmc: string }

/**
 * Agreed price per piece. The expected amounts are written as multiples of it.
 */
const price = 80

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, newId, suppliers } = backend.company
  // An existing order serves as a pattern, so the new one has all the fields the backend expects.
  const { header, blocks } = bills.effective('dinhuo')[0]!
  const [known] = blocks.detail as [Row]
  // The batch NEU1 marks these goods, and standing() filters by it. The line gets a new mxid so
  // that nothing made from the pattern counts against it.
  line = { ...known, mxid: newId(), spbm: '100001', spmc: '云境灰', spgg: '800*800', dw: '片', bzgg: 3, fzgg: 1, pc: 'NEU1', spdj: '优等品', sl: 100, qxsl: '', shrq: '' }
  order = bills.add('dinhuo', { ...header, lczt: '生效', zhzt: '', khmc: '等砖的客户' }, { detail: [line] })
  maker = suppliers.find(({ gysmc }) => gysmc.startsWith('东麓'))!
  // The stack is shared by the whole module, so pages of the previous test would still lie on it.
  stack.splice(0)
})

const inFront = <Page>() => front()!.page as unknown as Page
/**
 * Until a dialog has appeared dialogs[0] is undefined and the call throws, so until() tries again.
 */
const answer = () => until(() => feedback.dialogs[0]!.answer(true))

/** Opens a page that reads a bill or lists lines, and waits for them. */
async function visit<Page>(address: string, query: object = {}): Promise<Page> {
  const page = await open(address, { ...query }) as unknown as Page & { list?: { state: string }, reading?: boolean }
  // Pages with a list are ready when the list has loaded, the others when they have stopped
  // reading.
  if (page.list) await loaded(page as { list: { state: string } })
  else await until(() => expect(page.reading).toBe(false))
  return page
}

async function finish(page: { save: () => unknown, commit: () => unknown, header: Row }) {
  await page.save()
  // Saving alone leaves the bill a draft; only the commit below makes it effective.
  expect([feedback.toast, page.header.lczt]).toEqual(['保存成功！', '制订'])
  await page.commit()
  expect(page.header.lczt).toBe('生效')
}

async function request(quantity: number): Promise<AddRequisition> {
  const page = await visit<AddRequisition>('/pages/requisition/add_requisition')
  page.changeBasis('订货单号')
  // Opened above the requisition, so confirm() hands the chosen line to the page beneath.
  const lines = await visit<ChooseOrderLines>('/pages/requisition/choose_dinhuo_mx', { enterindex: 2 })
  // Nothing is preselected here, so the line has to be tapped. In buy() the lines come already
  // chosen.
  expect(lines.chosen).toEqual([])
  lines.searchinfo = order.header.xtdh
  await lines.search()
  lines.tap(lines.list.rows[0]!)
  lines.confirm()
  // 100 pieces at 3 to a box are 33 boxes and 1 loose piece. A tile of 0.8 by 0.8 covers 0.64, so
  // 100 cover 64.
  expect(page.orderdetail.list).toMatchObject([{ goods_num: 100, xs: 33, ps: 1, pf: 64 }])
  // The whole order was taken over; lowering the quantity leaves the rest of it to be bought
  // directly.
  page.orderdetail.list[0]!.goods_num = quantity
  await finish(page)
  return page
}

/** Buys all that is open of the lines behind a list of source bills. */
async function buy(basis: string, number: string, quantity: number): Promise<AddPurchase> {
  const page = await visit<AddPurchase>('/pages/purchase/add_purchase')
  page.changeBasis(basis)
  // Has to come before chooseSource(), which only shows a toast while no supplier is chosen.
  Object.assign(page.client, { gysbm: maker.gysbm, gysmc: maker.gysmc })
  // The page is really the list of orders or requisitions that belongs to the basis; the cast is
  // used just for its list and search.
  const bills = await page.chooseSource() as unknown as ChooseOrderLines
  bills.searchinfo = number
  await loaded(bills)
  await bills.search()
  // Tapping a bill opens its lines, and the promise yields that page.
  const lines = await (bills.tap(bills.list.rows[0]!) as unknown as Promise<ChooseOrderLines>)
  await loaded(lines)
  expect(lines.chosen).toHaveLength(1)
  lines.confirm()
  await until(() => expect(inFront()).toBe(page))
  // The bill number lands in gldh, and the quantity is what was still open, not what was ordered
  // at first.
  expect([page.purchase.gldh, page.orderdetail.list.map(({ goods_num }) => goods_num)]).toEqual([number, [quantity]])
  // Written straight into the line, so nothing calculates the amount; price and amount have to be
  // set together.
  Object.assign(page.orderdetail.list[0]!, { jhdj: price, jhje: price * quantity })
  await finish(page)
  return page
}

/** Where the goods and the money stand */
function standing() {
  const { company } = backend
  const lying = stockLevels(company).filter(({ pc }) => pc === 'NEU1')
  const owed = (code: string) => owedBy(payableLedger(company).filter(({ gysbm }) => gysbm === code))
  const sum = (figure: 'balance' | 'coming') => lying.reduce((total, level) => total + level[figure], 0)
  // `open` is the part of the order line no purchase or requisition has claimed. Stock is summed
  // over all places where the batch lies, and debts are kept apart for the maker and the carrier.
  return { open: purchasing(company).order(line).cgwglsl, stock: sum('balance'), coming: sum('coming'), maker: owed(maker.gysbm), carrier: owed('GYS-CARRIER') }
}

test('what comes in costs what was agreed for all of it, however its price was rounded', async () => {
  const page = await visit<AddPurchase>('/pages/purchase/add_purchase')
  Object.assign(page.client, { gysbm: maker.gysbm, gysmc: maker.gysmc })
  // 10,000 / 3,000 is rounded to 3.333, and multiplying back gives only 9,999. The amount of the
  // line has to win over price times quantity.
  page.orderdetail.list = [{ ...line, mxid: '', goods_num: 3000, jhdj: 3.333, jhje: 10_000 } as never]
  await finish(page)
  const { data } = await post('purchase_generateStorage', { purchaseId: page.id }) as { data: { storageId: number } }
  const storage = await visit<AddEntrybank>('/pages/entrybank/add_entrybank', { id: data.storageId })
  expect(storage.landed).toBe(10_000)
  // The statement of a branch finds what its people handle.
  expect(storage.client).toMatchObject({ jsr: page.client.cgy, jsrId: expect.any(Number) })
})

test('what a customer waits for is requested, bought, partly cancelled, received and partly sent back, and all of it can be undone', async () => {
  // Taken before anything is made, for the exact comparison at the end.
  const before = standing()
  expect(before).toMatchObject({ open: 100, stock: 0, coming: 0, carrier: 0 })
  const requisition = await request(40)
  // 40 of the 100 are already requested, so the order offers 60; the requisition then supplies the
  // other 40.
  const purchase = await buy('订货单号', order.header.xtdh, 60)
  const requested = await buy('请购单号', requisition.order.xtdh, 40)
  expect(standing()).toMatchObject({ open: 0, coming: 100 })

  await open('/pages/purchase/add_purchase', { id: purchase.id })
  const cancelling = await visit<CancelPurchaseLines>('/pages/purchase/cancel_purchase_mx', { id: purchase.id, type: 3 })
  // 10 of the 60 are cancelled. They become open for buying again, and 90 are still to come.
  cancelling.calculate(cancelling.list.rows[0]!, '10')
  await cancelling.saveDetail()
  expect(feedback.toast).toBe('取消成功！')
  expect(standing()).toMatchObject({ open: 10, coming: 90 })

  const { data: { storageId } } = await post('purchase_generateStorage', { purchaseId: purchase.id }) as { data: { storageId: number } }
  const storage = backend.company.bills.find('entrybank', storageId)!
  // 60 bought less 10 cancelled leaves 50 to receive, for 50 * 80 = 4,000.
  expect(storage.blocks.detail!.map(({ sl, cgje }) => [sl, cgje])).toEqual([[50, 50 * price]])
  // Whoever receives the goods looks at them and saves.
  const entry = await visit<AddEntrybank>('/pages/entrybank/add_entrybank', { id: storageId })
  await entry.save()
  // A carrier with a charge of 100 is set on the stored bill, so that the receipt creates a debt
  // to two suppliers.
  Object.assign(storage.header, { ysbm: 'GYS-CARRIER', ysgs: '承运', zyf: 100 })
  // The first entry already takes the 50 that are left, so there is nothing for a second one.
  expect((await post('purchase_generateStorage', { purchaseId: purchase.id })).ok).toBe(false)
  // The two approvals are sent one after the other, not at once; the undoing below takes them back
  // in reverse.
  for (const step of ['entrepot_wlsh', 'entrepot_cwsh'] as const) expect(await post(step, { ids: storageId })).toMatchObject({ ok: true })

  const back = await visit<AddPurchaseReturn>('/pages/purchasereturn/add_return')
  Object.assign(back.client, { gysbm: maker.gysbm, gysmc: maker.gysmc })
  // The return has to draw on the place where the goods were put, so warehouse and location come
  // from the receipt.
  const { ckbm, ckmc, cwmc } = storage.blocks.detail![0]!
  back.orderdetail.list = [{ ...line, mxid: '', ckbm, ckmc, cwmc, goods_num: 5, jhdj: price, jhje: 5 * price } as never]
  await finish(back)
  // 50 received less 5 returned leaves 45 in stock, owed at 45 * 80 = 3,600. Of the 90 to come 40
  // remain, those of the second purchase. The return doesn't touch the carrier's 100.
  expect(standing()).toEqual({ open: 10, stock: 45, coming: 40, maker: before.maker + 45 * price, carrier: 100 })
  await purchase.initialize(purchase.id)
  // 50 received and 10 cancelled settle all 60, so the purchase counts as fully received.
  expect([purchase.purchase.rkzt, purchase.cancelInfo.cancelnumber]).toEqual(['全部入库', 10])

  // Nothing is taken back under what was made of it.
  const refused = await Promise.all([
    post('dihou_rollback', { orderId: order.id }), post('requisition_rollback', { ids: requisition.id }), post('purchase_rollback', { ids: purchase.id }),
  ])
  // Each refusal names the kind of bill that stands in the way: the requisition for the order, a
  // purchase for the requisition, the receipt for the purchase.
  expect(refused.map((reply) => !reply.ok && reply.error)).toEqual([
    expect.stringMatching(/已被请购单.+使用/), expect.stringMatching(/已被采购单.+使用/), expect.stringMatching(/已被入库单.+使用/),
  ])
  // From here everything is undone from the last bill back to the first, since a bill can't be
  // rolled back while another is built on it.
  await back.rollback()
  for (const step of ['entrepot_cwht', 'entrepot_wlht', 'entrepot_delete'] as const) expect(await post(step, { ids: storageId, storageId })).toMatchObject({ ok: true })
  // This rollback asks in a dialog. Awaiting it at once would never end, so the promise is kept,
  // the dialog answered and only then awaited.
  const rolling = purchase.rollback()
  await answer()
  await rolling
  await requested.rollback()
  // Several ids travel as one text joined by hyphens.
  await post('purchase_del', { ids: [purchase.id, requested.id].join('-') })
  await requisition.rollback()
  await post('requisition_del', { ids: requisition.id })
  expect(standing()).toEqual(before)
}, 60_000)

test('lines that were cancelled without an answer show what is left of them', async () => {
  const { id } = await buy('订货单号', order.header.xtdh, 100)
  const page = await visit<CancelPurchaseLines>('/pages/purchase/cancel_purchase_mx', { id, type: 3 })
  page.calculate(page.list.rows[0]!, '30')
  page.confirm()
  const { fetch } = backend
  // The request is passed on first and the error thrown afterwards: the backend has cancelled, but
  // the page never hears of it. The slash in the pattern keeps purchase_cancelverify from
  // matching.
  globalThis.fetch = async (...request) => {
    const reply = await fetch(...request)
    if (String(request[0]).includes('purchase_cancel/')) throw new TypeError('The connection broke')
    return reply
  }
  await page.saveDetail()
  // The row must show what the backend really holds: 30 cancelled and 70 that still can be, with
  // saving possible again.
  expect([page.hideSave, page.list.rows[0]]).toMatchObject([false, { qxsl: 30, bcqxsl: 70 }])

  // Nobody is asked to pay for them in advance.
  const { data } = await post('purchase_generatePrepayment', { purchaseId: id })
  // The advance is asked for the 70 that remain, 70 * 80 = 5,600, not for the 100 first ordered.
  expect(backend.company.bills.find('prepayment', (data as Row).prepaymentId)!.header).toMatchObject({ cgje: 70 * price })
})

test('a purchase that was cancelled as a whole says so, and nothing is made of it', async () => {
  const purchase = await buy('订货单号', order.header.xtdh, 100)
  const page = await visit<CancelPurchaseLines>('/pages/purchase/cancel_purchase_mx', { id: purchase.id, type: 3 })
  // No quantity is typed, and saving the page as it opened cancels all 100.
  await page.saveDetail()
  // The purchase page beneath learns of it a little later, hence the wait. Sending a message is
  // all that its menu still offers.
  await until(() => expect([purchase.purchase.rkzt, purchase.more.map(({ label }) => label)]).toEqual(['全部取消', ['发送短信']]))
  for (const endpoint of ['purchase_generateStorage', 'purchase_generatePrepayment'] as const)
    expect(await post(endpoint, { purchaseId: purchase.id })).toMatchObject({ error: '采购单的商品已全部取消！' })
})

test('of two who buy the same for a customer, the second is told so', async () => {
  const page = await buy('订货单号', order.header.xtdh, 100)
  await page.rollback()
  const { header, blocks } = backend.company.bills.find('purchase', page.id)!
  // The copy gets detail ids of its own but keeps the link to the same order line, so two drafts
  // now claim the same 100.
  const twin = backend.company.bills.add('purchase', { ...header, lczt: '制订' }, { detail: blocks.detail!.map((one) => ({ ...one, detailId: backend.company.newId() })) })
  // Each has all of it, so neither leaves anything to a third.
  expect(purchasing(backend.company).order(line)).toMatchObject({ cgglsl: 200, cgwglsl: 0, left: 100 })
  expect((await post('dihou_generatePurchase', { orderId: order.id })).ok).toBe(false)
  // Whoever commits first gets the goods; the twin then fails on its own commit.
  await page.commit()
  expect(await post('purchase_commit', { ids: twin.id })).toMatchObject({ ok: false, error: expect.stringMatching(/^云境灰没有剩余数量，采购单.+已有此明细/) })
})

test('what an order lacks beside what lies there becomes a purchase at the usual price, once', async () => {
  // 30 pieces of the same batch are received, so the order lacks only 70.
  backend.company.bills.add('entrybank', { lczt: '生效' }, { detail: [{ ...line, detailId: backend.company.newId(), sl: 30 }] })
  const { data } = await post('dihou_generatePurchase', { orderId: order.id }) as { data: { purchaseId: number } }
  const { header, blocks } = backend.company.bills.find('purchase', data.purchaseId)!

  // 100 ordered less 30 in stock gives 70. With zk at 1 the price equals the line's ckjj.
  expect([header.cgyj, header.gldh, blocks.detail]).toMatchObject(['订货单号', order.header.xtdh, [{ dhid: line.mxid, sl: 70, zk: 1, dj: blocks.detail![0]!.ckjj }]])
  // A purchase made from an order has no supplier yet, and it can't be committed until someone
  // names one.
  expect(await post('purchase_commit', { ids: data.purchaseId })).toMatchObject({ ok: false, error: '供应商编码不能为空！' })
  // The draft purchase already claims the missing 70, so nothing is left to request.
  expect(await post('dihou_generateRequisition', { orderId: order.id })).toMatchObject({ ok: false })
})

test('an effective purchase leads to a prepayment and to an order at the price of customers', async () => {
  const { id, purchase } = await buy('订货单号', order.header.xtdh, 100)
  const [paid, ordered] = await Promise.all([post('purchase_generatePrepayment', { purchaseId: id }), post('purchase_generateOrder', { purchaseId: id })])
  const { bills } = backend.company
  expect(bills.find('prepayment', (paid.data as Row).prepaymentId)!.header).toMatchObject({ cgdh: purchase.xtdh, cgje: 100 * price, gysbm: maker.gysbm })
  // Nobody is paid twice because two have asked, at once or one after the other.
  const pay = async (jsje: number) => {
    const { data } = await post('purchase_generatePrepayment', { purchaseId: id })
    const { header } = bills.find('prepayment', (data as Row).prepaymentId)!
    await post('prepayment_update', { master: header, slaves: { dets: [{ zhbh: backend.company.accounts[0]!.zhbm, jsje }] } })
    return [data, await post('prepayment_commit', { ids: header.prepaymentId })]
  }
  // The first payment of 4,800 gets the same prepayment that was made above: asking again returns
  // the open draft instead of a second one.
  expect(await pay(60 * price)).toMatchObject([paid.data, { ok: true }])
  // Another 4,800 would make 9,600 against a purchase of 8,000, so the commit is refused.
  expect((await pay(60 * price))[1]).toMatchObject({ error: expect.stringContaining('已预付') })
  // The customer price is taken out because it comes from the test company's data. It only has to
  // exceed 80 and agree with the amount.
  const { jhdj, ...made } = bills.find('dinhuo', (ordered.data as Row).orderId)!.blocks.detail![0]!
  expect([made, jhdj > price]).toMatchObject([{ sl: 100, xs: 33, ps: 1, jhje: jhdj * 100 }, true])
  // Like the supplier of a generated purchase, the customer must be filled in before the commit.
  expect(await post('dihou_commit', ordered.data as Row)).toMatchObject({ error: '客户编码不能为空！' })
})
