/*
 * Runs the sales order page through whole user journeys against a backend that is started anew
 * before each test. A test picks a stored bill by its state, opens it, acts through the page's
 * methods and those of the pages opened on top of it, and then checks the page, the last toast,
 * the dialogs or the stored bill. The variables backend and page are shared: beforeEach fills the
 * first, openOrder the second, so openOrder has to run before chooseCustomer or a check that
 * touches page. Stored bills are live objects, so a test can prepare a case by changing one before
 * it is opened.
 */
import { beforeEach, expect, test } from 'vitest'
import { loaded, logInAs, openList, refusalOf, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { receivables } from '../../../server/money/receivables'
import { clean } from '@/shared/numbers'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddOrder from './add_order'
import type OrderLine from './add_shop_mx'
import type ChoosePackage from '../delivery/choose_group'
import type ChooseGoods from '../goods/choose_shop'
import type ChooseCustomer from '../screen/xuanze'

let backend: Backend
let page: AddOrder

/**
 * While no dialog is open, dialogs[0] is undefined and the call throws; until tries again, so this
 * can be called before the question has appeared.
 */
const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))
/**
 * Finds the first stored order in the given state that also fits. The exclamation mark merely
 * silences the type checker: without a match the result is undefined, which one test below relies
 * on.
 */
const orders = (state: string, fits: (order: Bill) => boolean = () => true) =>
  backend.company.bills.of('dinhuo').find((order) => order.header.lczt === state && fits(order))!

/**
 * Sets the shared page and waits until reading is false, since the checks look at what the page
 * has read from the server.
 */
async function openOrder(query: Record<string, unknown>) {
  page = await open('/pages/dinhuo/add_order', query) as AddOrder
  await until(() => expect(page.reading).toBe(false))
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('an order that was only looked at can be committed, and its line is edited in place', async () => {
  await openOrder({ id: orders('制订').id })
  expect(page.verify_alter()).toBe(false)
  // The line as it was before the edits; its price and mxid are compared further down.
  const [before] = page.orderdetail.list
  await page.getIndex(before!, 0)
  const editor = front()!.page as OrderLine
  // An emptied discount is refused by the line editor itself. The price stays as it was instead of
  // being worked out from an empty text.
  editor.calculate('jk', '', 'jk')
  editor.save()
  expect([feedback.toast, editor.shopinfo.jk, editor.shopinfo.jhdj]).toEqual(['折扣不能为空！', '', before!.jhdj])
  editor.calculate('jk', '0.9', 'jk')
  // The line editor lets a negative quantity through and returns to the order; the order's own
  // save is what refuses it. That is why the line is opened a second time below.
  editor.calculate('goods_num', '-12', 'sl')
  editor.save()
  await page.save()
  expect(feedback.toast).toContain('数量必须大于0')
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const again = front()!.page as OrderLine
  again.calculate('goods_num', '12', 'sl')
  again.save()
  // The same mxid with the new quantity shows that the line was changed in place and not replaced
  // by a new one.
  expect([front()!.page === page, page.orderdetail.list[0]!.goods_num, page.orderdetail.list[0]!.mxid]).toEqual([true, 12, before!.mxid])
  // With an edit that isn't saved yet the commit is refused and the state stays 制订. After the save
  // the same call succeeds.
  await page.commit()
  expect([feedback.toast, page.order.lczt]).toEqual(['请先保存信息！', '制订'])
  await page.save()
  // The save may raise a question, depending on the data. It is declined so that no other page
  // covers the order before the commit.
  if (feedback.dialogs.length) await answer(false)
  await page.commit()
  expect(page.order.lczt).toBe('生效')
})

test('a removed line goes with its processing, and the totals follow at once', async () => {
  // Two lines are needed: one to remove, and one whose processing has to survive.
  await openOrder({ id: orders('制订', ({ blocks }) => blocks.detail!.length > 1).id })
  const [line, other] = page.orderdetail.list
  const entry = { jgqsl: 1, jgxq: '', jghsl: 1, jglb: '倒角', jjdw: '米', jjsl: 2, jgdj: 5, jgje: 10 }
  // Two entries belong to the first line, one saved (mxid 71) and one not saved yet; the third
  // belongs to the other line. Each is worth 2 × 5 = 10.
  page.machininginfo.fill([
    { ...line!, machining: { ...entry, mxid: 71 } }, { ...line!, machining: entry }, { ...other!, machining: { ...entry, mxid: 72 } },
  ])
  const amount = page.yszje
  page.removeLine(line!)
  expect(page.orderdetail.delid).toEqual([line!.mxid])
  // Just 71 is listed for deletion, because the unsaved entry has no mxid that the server could
  // know. Of the 30 in processing 10 remain.
  expect([page.machininginfo.list.length, page.machininginfo.delid, page.machininginfo.machiningsum]).toEqual([1, [71], 10])
  // The amount falls by the jhje of the line alone, although processing worth 20 went with it.
  expect(page.yszje).toBeCloseTo(amount - Number(line!.jhje))
})

test('closing the processing panel changes nothing, saving it does', async () => {
  await openOrder({ id: orders('制订').id })
  page.machininginfo.fill([{ ...page.orderdetail.list[0]!, machining: { jgqsl: 1, jgxq: '', jghsl: 1, jglb: '倒角', jjdw: '米', jjsl: 2, jgdj: 5, jgje: 10 } }])
  // The panel edits info, which is apart from the entry in the list. The recalculated figures
  // reach the sum through jiagongsave: it stays 2 × 5 = 10 until then and is 4 × 5 = 20
  // afterwards.
  page.machininginfo.getIndex1(0, false)
  Object.assign(page.machininginfo.info, { jjsl: 4 })
  page.machininginfo.calculate('jjsl')
  expect(page.machininginfo.machiningsum).toBe(10)
  page.machininginfo.jiagongsave()
  expect(page.machininginfo.machiningsum).toBe(20)
})

test('a copy is a new order that keeps only what is the customer’s and the goods’', async () => {
  // The source must have a payment, or the account total of 0 below would prove nothing.
  const source = orders('生效', ({ header }) => header.ysje > 0)
  await openOrder({ id: source.id, copyval: 1 })
  expect([page.heading, page.order.orderId, page.order.lczt, page.order.ckzt, page.account.total]).toEqual(['新增订货单', '', '制订', '未出库', 0])
  const count = backend.company.bills.of('dinhuo').length
  await page.save()
  expect(backend.company.bills.of('dinhuo')).toHaveLength(count + 1)
  const copy = backend.company.bills.find('dinhuo', page.id)!
  // The copy must have as many lines as its source but share no mxid with them, or two orders
  // would claim the same line.
  const ids = new Set(source.blocks.detail!.map(({ mxid }) => mxid))
  expect([copy.blocks.detail!.length, copy.blocks.detail!.some(({ mxid }) => ids.has(mxid))]).toEqual([source.blocks.detail!.length, false])
})

test('money: a whole-order amount is shared, a discount refused meanwhile, and the debt counts an advance once', async () => {
  await openOrder({ id: orders('制订').id })
  // The amount may be typed with a thousands separator. It is shared among the lines so that their
  // sum is exactly 1000.
  page.spreadTotal('1,000')
  expect(Number(page.orderdetail.totals.shopsum)).toBe(1000)
  page.discountAll('0.9')
  expect(feedback.toast).toBe('需先清除整单实收！')
  const [line] = page.orderdetail.list
  // Changing a line after the sharing leaves zdss at 1000 and shows the difference of 60 as
  // unspread; sharing again brings that back to 0.
  line!.jhje = Number(line!.jhje) + 60
  expect([page.order.zdss, page.unspread]).toEqual(['1000', 60])
  page.spreadTotal('1000')
  expect(page.unspread).toBe(0)
  page.order.yysje = 200
  await page.account.bcysbtn()
  // Other payments are emptied first, so that the 700 below is all that is paid.
  for (const row of page.account.list) row.jsje = ''
  page.account.list[0]!.jsje = 700
  page.account.accountsave()
  // 1000 less the advance of 200 gives 800 to pay, and less the 700 paid leaves 100. Were the
  // advance counted again as a payment, the debt would come out negative.
  expect([page.yszje, page.qkje, page.isOverpaid]).toEqual([800, 100, false])
  // Cancelling 300 lowers the amount to 1000 − 200 − 300 = 500. The 700 paid is now 200 too much:
  // qkje holds the size of the difference and isOverpaid its direction.
  page.cancelInfo.cancelgsum = 300
  expect([page.yszje, page.qkje, page.isOverpaid]).toEqual([500, 200, true])
})

test('for an order that was delivered as a whole as much is owed as for its delivery', async () => {
  const deliveries = receivables(backend.company)
  // One delivery that is settled in full and one that is not, so that a debt of 0 and one above 0
  // are both covered.
  for (const isPaid of [true, false]) {
    // Where no order fits, orders returns undefined and find goes on to the next delivery. An
    // order fits if its total equals that of the delivery and it has no payment of its own, which
    // would blur the comparison.
    const { dhdId, jsje, jsysje } = deliveries.find((one) => (one.jsje === one.jsysje) === isPaid
      && orders('生效', ({ id, header }) => id === one.dhdId && header.zje === one.jsje && !header.ysje))!
    await openOrder({ id: dhdId })
    expect([page.qkje, page.isOverpaid]).toEqual([clean(jsje - jsysje), false])
  }
})

/**
 * Opens the chooser over the order, searches by customer code and taps the first row, which writes
 * the customer into the order. It then waits for busy to end, but a question about prices may
 * still be open on return, so the caller answers it afterwards.
 */
async function chooseCustomer(khbm: string) {
  const chooser = await openList<ChooseCustomer>('/pages/screen/xuanze', { qy: true })
  chooser.searchinfo = khbm
  await chooser.search()
  chooser.tap(chooser.list.rows[0]!)
  await until(() => expect(page.busy).toBe(false))
}

test('an order can be begun without goods, but takes no effect until it has some', async () => {
  await openOrder({})
  await chooseCustomer(backend.company.customers[0]!.khbm)
  await page.save()
  expect([await refusalOf(page.commit()), page.order.lczt]).toEqual(['请先添加订货商品！', '制订'])
})

test('the lines take the prices of another customer where they differ, if the user says so', async () => {
  // Promotions are taken out of effect, so that the prices depend on the customer's grade alone.
  for (const { header } of backend.company.bills.of('promotion')) header.lczt = '制订'
  const fitting = (grade: string) => backend.company.customers.filter(({ xsqd, khdj }) => xsqd === '零售' && khdj === grade).map(({ khbm }) => khbm)
  // Two customers of the same grade and one of another: the change between the first two must
  // raise no question.
  const [usual, alike] = fitting('普通')
  const [vip] = fitting('VIP')
  await openOrder({})
  await chooseCustomer(usual!)
  const goods = await page.addGoods() as ChooseGoods
  await loaded(goods)
  // The same goods are taken twice, first at the offered price and then at a typed one of 120. The
  // mark checkindex is removed after each round so that the row can be taken again.
  for (const price of ['', '120']) {
    await goods.editRow(goods.shoplist[0]!, 0)
    const line = front()!.page as OrderLine
    if (price) line.calculate('jhdj', price, 'jhdj')
    line.save()
    delete goods.shoplist[0]!.checkindex
  }
  goods.confirm()
  const prices = () => page.orderdetail.list.map(({ jhdj, jhje, jk }) => [jhdj, jhje, jk])

  await chooseCustomer(alike!)
  // For an equal customer nothing is asked and the typed price stays. Its discount is 120 / 138,
  // rounded to 0.87.
  expect([feedback.dialogs, prices()]).toEqual([[], [[138, 138, 1], [120, 120, 0.87]]])
  await chooseCustomer(vip!)
  await answer(true)
  // 138 × 0.92 = 126.96. Once the user agrees, the typed price of 120 gives way as well.
  const reduced = [[126.96, 126.96, 0.92], [126.96, 126.96, 0.92]]
  await until(() => expect(prices()).toEqual(reduced))
  await chooseCustomer(usual!)
  // Declining keeps the lines as they are, although the customer has changed.
  await answer(false)
  expect(prices()).toEqual(reduced)
})

test('what came with a package that another customer can’t buy costs them what all others pay, once the user has read that', async () => {
  const [vip, usual] = ['VIP', '普通'].map((grade) => backend.company.customers.find(({ xsqd, khdj }) => xsqd === '零售' && khdj === grade)!.khbm)
  await openOrder({})
  await chooseCustomer(vip!)
  for (const name of ['单卫焕新套餐', 'VIP 大板背景墙']) {
    const packages = await page.groupPrice() as ChoosePackage
    await loaded(packages)
    await packages.choose(packages.list.rows.find(({ tcmc }) => tcmc === name)!)
  }
  const lines = () => page.orderdetail.list.map(({ tcmxid, jk, sm }) => [Boolean(tcmxid), Number(jk), sm])
  // Four lines come from the first package and two from the second. Both customers can buy the
  // first, so its lines must come through the change untouched.
  const kept = Array.from({ length: 4 }, () => [true, 0.85, '单卫焕新套餐'])
  expect(lines()).toEqual([...kept, [true, 0.88, 'VIP 大板背景墙'], [true, 0.88, 'VIP 大板背景墙']])

  await chooseCustomer(usual!)
  await until(() => expect(feedback.dialogs[0]?.content).toContain('“VIP 大板背景墙”'))
  await answer(true)
  // The lines of the second package stay in the order but lose their link to it, its discount and
  // its note.
  await until(() => expect([page.order.tcsp, ...lines()]).toEqual(['', ...kept, [false, 1, ''], [false, 1, '']]))
})

test('an advance receipt stays with its customer', async () => {
  const advance = { dhyj: '预收款单', gldh: 'YS1', ysrq: '2026-01-01', yysje: 200 }
  await openOrder({ id: orders('制订').id })
  Object.assign(page.order, advance)
  const choose = (khbm: string) => {
    // Writes what a customer chooser would hand over and shows the page again, which is when the
    // order reacts to the change.
    writeInto(page, { client: { khbm }, isupdategys: true })
    page.show()
  }
  choose(page.client.khbm)
  expect(page.order).toMatchObject(advance)
  // With another customer the link to the advance, its date and its amount are all reset; left in
  // place, they would credit one customer with the money of another.
  choose('KH99999')
  expect(page.order).toMatchObject({ gldh: '请选择', ysrq: '', yysje: 0 })
})

test('an order whose server keeps 0 for no whole-order amount can be discounted; text that is no number is refused', async () => {
  const source = orders('制订')
  // A stored 0 must be read as no amount at all. Taken for an entered amount, it would have
  // discountAll refused, as in the money test above.
  source.header.zdss = 0
  await openOrder({ id: source.id })
  const before = page.orderdetail.totals.zqzje
  page.spreadTotal('一千')
  expect([feedback.toast, page.order.zdss]).toEqual(['请输入数字！', ''])
  page.discountAll('0.5')
  expect(Number(page.orderdetail.totals.shopsum)).toBeCloseTo(before / 2)
})

test('an order that the server has locked offers no way to change it', async () => {
  const source = orders('制订')
  source.header.sdyl = 1
  await openOrder({ id: source.id })
  expect([page.editable, page.actions]).toEqual([false, []])
})

test('a payment that is taken back reaches the server as 0', async () => {
  await openOrder({ id: orders('制订', ({ header }) => header.ysje > 0).id })
  // Emptied fields have to be sent as an explicit 0. If they were left out of the request, the
  // server could keep the old payment.
  for (const row of page.account.list) row.jsje = ''
  page.account.accountsave()
  await page.save()
  expect(backend.company.bills.find('dinhuo', page.id)!.header).toMatchObject({ ysje: 0, jszh: '' })
})

test('missing goods are said after the save, and their list opens only while the order is in front', async () => {
  await openOrder({ id: orders('制订').id })
  Object.assign(page.orderdetail.list[0]!, { goods_num: 999_999 })
  // Not awaited yet: the dialog has to appear, and the save to finish while that dialog is still
  // unanswered.
  const saving = page.save()
  await until(() => expect(feedback.dialogs[0]?.title).toBe('缺货提醒'))
  await saving
  // Another page now covers the order, so agreeing must not open the list of missing goods on top
  // of it.
  await open('/pages/dinhuo/other')
  await answer(true)
  expect(front()!.path).toBe('/pages/dinhuo/other')
})

test('an effective order leads to a distribution order of what is still open', async () => {
  // Nothing of this order has left the stock, so each of its lines is still open and the new bill
  // must have as many.
  const source = orders('生效', ({ header }) => header.ckzt === '未出库')
  await openOrder({ id: source.id })
  // Awaiting run here would hang, because it waits for the dialog that the next line answers.
  const made = page.more.find(({ label }) => label === '生成分销订单')!.run()
  await answer(true)
  await made
  expect(front()!.path).toBe('/pages/fenxiao/add_fenxiao')
  const delivery = backend.company.bills.find('fenxiao', front()!.query.id)!
  expect([delivery.header.khbm, delivery.blocks.detail!.length]).toEqual([source.header.khbm, source.blocks.detail!.length])
})

test('an order of which nothing is left offers neither a delivery nor to give lines up', async () => {
  const order = orders('生效')
  const offered = () => page.more.map(({ label }) => label).filter((label) => ['生成出库单', '占用库存', '取消订货明细'].includes(label))
  // First everything is made open: no quantity is cancelled, and the order's deliveries go back to
  // 制订 so that they don't count as delivered.
  for (const line of order.blocks.detail!) line.qxsl = 0
  backend.company.bills.of('delivery').filter(({ header }) => header.dhdId === order.id).forEach(({ header }) => header.lczt = '制订')
  await openOrder({ id: order.id })
  expect([offered().length, page.actions.at(-1)!.label]).toEqual([3, '生成出库单'])
  // Now the whole quantity of each line is cancelled. The page has to read the order again before
  // its actions follow.
  for (const line of order.blocks.detail!) line.qxsl = line.sl
  await page.initialize(order.id)
  expect([offered(), page.actions.map(({ label }) => label)]).toEqual([[], ['回退']])
})
