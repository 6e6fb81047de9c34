/*
 * Tests sales returns from picking delivered goods to refunding them. A delivery with one known
 * line is put into the company's data before each test, and the helpers build on one another:
 * `begin` opens a return and its picker, `returned` carries it on to a saved draft. The tests then
 * follow quantities, money and stock, partly in a second kind of return that has money on it.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { receivables } from '../../../server/money/receivables'
import { stockLevels } from '../../../server/goods/stock'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddReceivables from '../receivables/add_receivables'
import type AddReturn from './add_returndetail'
import type ReturnLine from './add_shop_mx'
import type ChooseDeliveredLines from './choose_delivery_mx'

/**
 * Set anew before each test. `sold` is the delivered line, against which the returns are measured.
 */
let backend: Backend
let delivery: Bill
let sold: Row

/** A customer who has got 20 m² at 50, sold by a designer */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, customers, newId } = backend.company
  const { blocks } = bills.effective('delivery')[0]!
  // Copies a real line and fixes what the sums depend on: tiles of one square metre, four to a
  // box, 20 sold. The amount is 999.90 and not 1000, so that a share of it can be told from
  // quantity times price.
  sold = { ...blocks.detail![0]!, mxid: newId(), spgg: '1000*1000', bzgg: 4, fzgg: 1, sl: 20, bzdj: 50, jk: 1, jhdj: 50, jqje: 1000, jhje: 999.9, dhmxid: '' }
  delivery = bills.add('delivery', { ...customerOf(customers[0]!), lczt: '生效', zje: 999.9, sjsgh: 'S01', zdsjs: '何雪', sjfs: '付费设计' }, { detail: [sold] })
})

/**
 * Both kinds of return follow the same naming of directory and page, so the directory is enough to
 * open either.
 */
async function openReturn(id?: unknown, directory = 'returndetail') {
  const page = await open(`/pages/${directory}/add_${directory}`, { id }) as AddReturn
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** A new return of the customer, by deliveries, and the goods that they can give back */
async function begin(directory?: string) {
  const page = await openReturn(undefined, directory)
  Object.assign(page.client, customerOf(backend.company.customers[0]!))
  // The basis is set after the customer, and before `pick`, because it decides which page
  // `addGoods` opens.
  page.changeBasis('出库单号')
  return { page, picker: await pick(page) }
}

async function pick(page: AddReturn) {
  const picker = await page.addGoods() as ChooseDeliveredLines
  await loaded(picker)
  // Only the goods of this test, whatever else the customer got.
  picker.searchinfo = delivery.header.xtdh
  // Searching by the delivery's number narrows the rows, but other rows may still be ticked; the
  // loop below unticks them by tapping.
  await picker.search()
  for (const row of picker.chosen) if (row.mxid !== sold.mxid) picker.tap(row)
  return picker
}

async function changeQuantity(page: AddReturn, quantity: string) {
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const editor = front()!.page as ReturnLine
  // Enters the quantity through the editor's own calculation, so that boxes, pieces and amount
  // follow from it.
  editor.calculate('goods_num', quantity, 'sl')
  editor.save()
}

async function returned(quantity: string, directory?: string) {
  const { page, picker } = await begin(directory)
  picker.confirm()
  await changeQuantity(page, quantity)
  await page.save()
  // The return is saved but still a draft; nothing has come back to the warehouse until `commit`.
  expect([feedback.toast, page.order.lczt]).toEqual(['保存成功！', '制订'])
  return page
}

/**
 * The stock of the sold goods, summed over all places where they lie. The tests compare it before
 * and after, as the starting stock isn't known.
 */
const lying = () => stockLevels(backend.company).filter(({ spbm }) => spbm === sold.spbm).reduce((sum, { balance }) => sum + balance, 0)

test('goods come back with what they were sold for, and a line is never offered twice', async () => {
  const { page, picker } = await begin()
  picker.confirm()
  // The line takes over the discounted amount and points back to its delivery. Its `mxid` is empty
  // because it hasn't been saved.
  expect(page.orderdetail.list).toMatchObject([{ goods_num: 20, jhje: 999.9, ckdh: delivery.header.xtdh, ckdid: delivery.id, mxid: '' }])
  expect([page.client.zdsjs, page.order.sjfs]).toEqual(['何雪', '付费设计'])
  await changeQuantity(page, '5')
  // Five pieces are one box of four and one piece. The amount is a share of what was paid: 999.90
  // × 5 / 20 = 249.975, rounded to 249.98.
  expect(page.orderdetail.list).toMatchObject([{ goods_num: 5, xs: 1, ps: 1, jhje: 249.98, pf: 5, ckmxid: sold.mxid }])

  const again = await pick(page)
  // Of the 20, 5 are in the return already, though it hasn't been saved, so 15 are still open.
  expect([again.chosen.length, again.openOf(again.list.rows[0]!)]).toEqual([1, 15])
  again.confirm()
  // The two parts add up to exactly what was paid: 249.98 and the remaining 749.92. If 749.925
  // were rounded up on its own, the sum would be a cent too high.
  expect(page.orderdetail.totals.shopsum).toBe('999.900')
  const third = await pick(page)
  expect(third.chosen).toEqual([])
  third.confirm()
  // With nothing left to tick, confirming gives a message and the picker stays in front.
  expect([feedback.toast, front()!.page]).toEqual(['请选择出库商品！', third])
})

test('however many goods a customer got, those that the return has already are neither ticked nor counted again', async () => {
  // A customer number of its own keeps goods from other deliveries out, so the picker's ticks can
  // be counted without a search.
  delivery.header.khbm = 'KH90001'
  delivery.blocks.detail = Array.from({ length: 14 }, () => ({ ...sold, mxid: backend.company.newId() }))
  const page = await openReturn()
  Object.assign(page.client, customerOf(backend.company.customers[0]!), { khbm: 'KH90001' })
  page.changeBasis('出库单号')
  // The first round takes all 14 lines and removes the last two; the second must offer just those
  // two and bring the return back to 14.
  for (const count of [14, 2]) {
    const picker = await page.addGoods() as ChooseDeliveredLines
    await loaded(picker)
    expect(picker.chosen).toHaveLength(count)
    picker.confirm()
    expect(page.orderdetail.list).toHaveLength(14)
    for (const line of page.orderdetail.list.slice(-2)) page.removeLine(line)
  }
})

test('of two who return the same goods, with money or without, the second is refused; what came back lies in the warehouse', async () => {
  const before = lying()
  const first = await returned('15')
  // Both drafts can be saved, though 15 and 10 are more than the 20 that were sold. The limit
  // takes effect when they are committed.
  const second = await returned('10', 'amountreturndetail')
  await first.commit()
  expect([first.order.lczt, lying() - before]).toEqual(['生效', 15])
  const refused = second.commit()
  // After the first return 20 − 15 = 5 are left, which is less than the 10 of the second.
  await until(() => expect(feedback.dialogs[0]?.content).toContain('未退货数量5'))
  feedback.dialogs[0]!.answer(true)
  await refused
  // A refused commit leaves the bill a draft and the stock untouched.
  expect([second.order.lczt, lying() - before]).toEqual(['制订', 15])

  // Another customer hasn't got these goods, and a delivery that was taken back has none.
  const { header } = backend.company.bills.find('amountreturndetail', second.id)!
  header.khbm = 'KH99999'
  // The header was changed behind the page's back, so the page must read the bill again before it
  // saves.
  await second.initialize(second.id)
  await second.save()
  expect(feedback.toast).toContain('不属于此客户')
})

test('a return is refunded by a receipt of what is open, and can’t be taken back under it', async () => {
  const page = await returned('5')
  await page.commit()
  expect(page.actions.map(({ label }) => label)).toEqual(['回退', '生成收款单'])
  // Not awaited here: `run` waits for the confirmation that is answered two lines below.
  const made = page.actions[1]!.run()
  await until(() => expect(feedback.dialogs[0]?.content).toBe('请确认要生成收款单？'))
  feedback.dialogs[0]!.answer(true)
  await made
  expect(feedback.toast).toBe('成功生成收款单！')
  const receipt = front()!.page as AddReceivables
  await until(() => expect(receipt.reading).toBe(false))
  // Money that goes back to the customer is negative on a receipt, so the amount of the return
  // appears as −249.98.
  expect([receipt.verifys.list, receipt.bcys]).toMatchObject([[{ djlx: '销售退货单', wskje: -249.98, bcskje: -249.98 }], -249.98])

  const refused = page.rollback()
  // Even as a draft, the receipt blocks the rollback of the return.
  await until(() => expect(feedback.dialogs[0]?.content).toContain(`已被收款单${receipt.order.xtdh}使用`))
  feedback.dialogs[0]!.answer(true)
  await refused
  await receipt.account.bcysbtn()
  // The payment row gets the same negative sum as the returned goods, so that the receipt covers
  // the refund in full.
  receipt.account.list[0]!.jsje = -249.98
  receipt.account.accountsave()
  await receipt.save()
  await receipt.commit()
  // The receipt changed the return's refund state on the server, so the page must read it again.
  // The receipt is no longer offered, and the trip is left under `more`.
  await page.initialize(page.id)
  expect([page.order.tkzt, page.order.lczt, page.actions.map(({ label }) => label), page.more.map(({ label }) => label)]).toEqual(['全部退款', '生效', ['回退'], ['生成派车送货单']])
  expect(receivables(backend.company).find(({ ybid }) => ybid === page.id)!.wglje).toBe(0)
})

test('another customer or basis drops the goods, the same one leaves them', async () => {
  const { page, picker } = await begin()
  picker.confirm()
  // Acts out the return from the customer chooser: the flag says that a customer was chosen, and
  // `show` makes the page compare the new data with what it had.
  const choose = (shdz: string) => {
    Object.assign(page, { isupdategys: true })
    page.client.shdz = shdz
    page.show()
  }
  page.changeBasis('出库单号')
  // The same basis and the same address are no change, so the goods must still be there.
  choose(page.client.shdz)
  expect(page.orderdetail.list).toHaveLength(1)
  choose('别处')
  // Until the dialog is up, reading `dialogs[0]` fails and `until` tries again.
  await until(() => feedback.dialogs[0]!.answer(true))
  await until(() => expect(page.orderdetail.list).toEqual([]))
  expect(stack.at(-1)!.page).toBe(page)
})

test('goods that are entered by hand cost what their place of delivery says', async () => {
  const page = await returned('10')
  const { header } = backend.company.bills.find('returndetail', page.id)!
  // The basis is changed in the stored bill, so the line made from a delivery now counts as
  // entered by hand once the page reads it again.
  header.thyj = '手工录入'
  await page.initialize(page.id)
  // The change asks for confirmation, so the promise is kept and awaited after the answer.
  const asked = page.fhddchange('厂家直发')
  await until(() => feedback.dialogs[0]!.answer(true))
  await asked
  const [line] = page.orderdetail.list
  expect([page.client.fhdd, line!.jhdj === 50]).toEqual(['厂家直发', false])
  // The price no longer comes from the sale but equals `ybzdj` of the new place, and the amount is
  // ten times that, to the cent.
  expect(line).toMatchObject({ jhdj: line!.ybzdj, jhje: expect.closeTo(10 * Number(line!.ybzdj), 2) })
})
