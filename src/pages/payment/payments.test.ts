/*
 * Runs the payment, prepayment and write-off pages against a backend that is started anew for each
 * test. The tests act as a user would: they choose a document into a draft row, store the row,
 * type money per account, save, and then commit. After these steps they compare debts and funds
 * with the figures taken before, and read refusals from the shared dialogs and toasts. Saving,
 * committing, rolling back and deleting are separate steps, and several tests depend on what a
 * mere draft already holds.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { fundMovements } from '../../../server/money/funds'
import { owedBy, payableLedger } from '../../../server/money/payables'
import { agreed, loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { back, open } from '@/shell/stack'
import type AddPrepayment from '../prepayment/add_prepayment'
import type ChoosePurchase from '../prepayment/choose_purchase'
import type Prepayments from '../prepayment/prepayment_list'
import type AddWriteoff from '../writeoff/add_writeoff'
import type Writeoffs from '../writeoff/writeoff_list'
import type AddPayment from './add_payment'
import type ChooseBill from './choose_bill'

let backend: Backend
let purchase: Bill
let storage: Bill

/** A wholesaler and a carrier, as far as the tests are concerned without a past */
const [maker, carrier] = [{ gysbm: 'GYS014', gysmc: '南山瓷砖批发' }, { gysbm: 'GYS013', gysmc: '捷运专线' }]

/** Goods for 10,000 were bought, and came with a freight of 300. */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills } = backend.company
  // `zqje` differs from `je` here, which lets a test tell `zqzje` (12,000) from `cgje` (10,000) on
  // a prepayment for this purchase.
  purchase = bills.add('purchase', { ...maker, lczt: '生效', zje: 10_000 }, { detail: [{ detailId: 1, sl: 10, je: 10_000, zqje: 12_000 }] })
  // One stock-in makes two debts: 10,000 to the maker, and 300 to the carrier through `ysbm` and
  // `zyf`.
  storage = bills.add('entrybank', { ...maker, lczt: '生效', zje: 10_000, ysbm: carrier.gysbm, ysgs: carrier.gysmc, zyf: 300 }, { detail: [] })
})

async function edit<Page>(address: string, id?: unknown): Promise<Page> {
  const page = await open(address, { id }) as unknown as { reading: boolean }
  // Typing has to wait for the end of reading, or the loaded record could overwrite it.
  await until(() => expect(page.reading).toBe(false))
  return page as Page
}
const newPayment = async (supplier = maker) => {
  const page = await edit<AddPayment>('/pages/payment/add_payment')
  // The supplier is put straight into `client`, without a chooser. With none, `owner` would only
  // show a toast.
  Object.assign(page.client, supplier)
  return page
}

const owedTo = ({ gysbm }: typeof maker) => owedBy(payableLedger(backend.company).filter((entry) => entry.gysbm === gysbm))
const funds = () => sumOf(fundMovements(backend.company), ({ amount }) => amount)
/**
 * The order counts: `before[0]` is the maker's debt, `before[1]` the carrier's and `before[2]` the
 * funds.
 */
const figures = () => [owedTo(maker), owedTo(carrier), funds()]

/** Settles so much through each account, the first ones in turn. */
async function settle({ account }: AddPayment | AddPrepayment, ...amounts: number[]) {
  await account.bcysbtn()
  // Accounts beyond the given amounts keep what they hold, and an amount without an account
  // throws.
  amounts.forEach((amount, index) => account.list[index]!.jsje = amount)
  account.accountsave()
}

/** Takes the open document with a number into the row that is being edited; false when it isn't offered. */
async function choose(opening: unknown, { header: { xtdh } }: Pick<Bill, 'header'>): Promise<boolean> {
  const chooser = await opening as ChooseBill
  await loaded(chooser)
  chooser.searchinfo = xtdh
  await chooser.search()
  const [document] = chooser.list.rows
  // Without a match nothing is tapped, so `back` has to close the chooser before the test goes on
  // with its page.
  if (document) chooser.tap(document)
  else back()
  return Boolean(document)
}

/** What the user is told when a step is refused */
async function refusal(step: unknown): Promise<string> {
  // The step comes in already started and is awaited only after the answer: a step that waits for
  // its dialog would otherwise never end.
  const told = await until(() => {
    expect(feedback.dialogs[0]).toBeTruthy()
    return feedback.dialogs[0]!
  })
  told.answer(true)
  await step
  return String(told.content)
}

const hexiaoOf = async ({ id }: AddPrepayment) => {
  const list = await openList<Prepayments>('/pages/prepayment/prepayment_list')
  // The second tag of the card tells how far a prepayment is used up, such as 未核销 or 全部核销.
  return list.card(list.list.rows.find((row) => row.prepayment_id === id)!).tags![1]
}

test('goods are settled by money, a prepayment and an offset; undone step by step, every figure is what it was', async () => {
  const before = figures()
  const advance = await edit<AddPrepayment>('/pages/prepayment/add_prepayment')
  advance.yjchange('采购单号')
  advance.glddclick()
  expect(feedback.toast).toBe('请先选择供应商编码！')
  Object.assign(advance.client, maker)
  const purchases = await advance.glddclick() as ChoosePurchase
  await loaded(purchases)
  await purchases.tap(purchases.list.rows.find(({ xtdh }) => xtdh === purchase.header.xtdh)!)
  expect([advance.order, advance.due]).toMatchObject([{ cgdh: purchase.header.xtdh, cgje: 10_000, zqzje: 12_000 }, ['采购余额', 10_000]])
  await advance.save()
  // The balance of 10,000 is only a suggestion: until money is typed for an account, the draft can
  // be saved but not committed.
  expect(await refusal(advance.commit())).toBe('请先填写预付金额！')
  expect(await hexiaoOf(advance)).toBe('未核销')
  await settle(advance, 2000)
  await advance.save()
  await advance.commit()
  // The prepayment lowers the maker's debt as soon as it takes effect, before any payment uses it.
  expect([advance.order.lczt, ...figures()]).toEqual(['生效', before[0]! - 2000, before[1], before[2]! - 2000])

  const page = await newPayment()
  expect(await choose(page.addRow(1), storage)).toBe(true)
  // Of the 10,000 open, 500 is offset and 9,500 is left to pay. The prepayment of 2,000 then
  // brings `bcyf` down to 7,500.
  Object.assign(page.verifyys, { cxje: 500 })
  page.verifys.offsetChange()
  page.verifys.store()
  expect(await choose(page.addRow(2), advance)).toBe(true)
  page.prepaids.store()
  expect(page.bcyf).toBe(7500)
  await page.save()
  expect(await refusal(page.commit())).toBe('请先填写付款金额！')
  await settle(page, 5000, 2500)
  await page.save()
  await page.commit()
  // The debt falls by 2,000 + 7,500 + 500 = 10,000, but the funds only by 9,500, since an offset
  // moves no money.
  expect([page.order.lczt, await hexiaoOf(advance), ...figures()]).toEqual(['生效', '全部核销', before[0]! - 10_000, before[1], before[2]! - 9500])

  expect(await refusal(advance.rollback())).toContain('已被付款单')
  await page.rollback()
  // Rolling the payment back isn't enough: as a draft it still holds the prepayment, which is free
  // only once the payment is deleted.
  expect(await refusal(advance.rollback())).toContain('已被付款单')
  expect((await post('payment_del', { ids: page.id })).ok).toBe(true)
  await advance.rollback()
  expect(figures()).toEqual(before)
})

test('each prepayment for a purchase asks for what those before it have left open', async () => {
  const editAdvance = (id?: unknown) => edit<AddPrepayment>('/pages/prepayment/add_prepayment', id)
  const begin = async () => {
    const page = await editAdvance()
    page.yjchange('采购单号')
    Object.assign(page.client, maker)
    const purchases = await page.glddclick() as ChoosePurchase
    await loaded(purchases)
    await purchases.tap(purchases.list.rows.find(({ xtdh }) => xtdh === purchase.header.xtdh)!)
    return page
  }
  // This draft is saved before anything is paid, so it later shows whether reopening brings the
  // balance up to date.
  const draft = await begin()
  await draft.save()
  const first = await begin()
  await settle(first, 3000)
  await first.save()
  await first.commit()

  const { data } = await post('purchase_generatePrepayment', { purchaseId: purchase.id })
  // An older draft, one that the server generated and a new page must agree: 10,000 less the 3,000
  // committed above leaves 7,000.
  const others = [await editAdvance(draft.id), await editAdvance((data as Row).prepaymentId), await begin()]
  expect(others.map(({ due }) => due![1])).toEqual([7000, 7000, 7000])
  const last = others.at(-1)!
  await settle(last, last.account.openOf(last.due![1]))
  await last.save()
  await last.commit()
  expect(last.order.lczt).toBe('生效')
})

test('a freight is paid once, by an expense or by a payment to the carrier, and holds its stock-in', async () => {
  const before = figures()
  const freight = async () => {
    const { data } = await post('storage_fee', { search: storage.header.xtdh })
    const [{ yfyf, wglfy }] = data as Row[] as [Row]
    // The first figure is the freight already paid, the second what no document has taken yet.
    return [yfyf, wglfy]
  }
  const { zhbm: zhbh, zhmc } = backend.company.accounts[0]!
  const expense = (je: number) => post('expend_save', {
    master: { lczt: '制订' }, slaves: { dets: [{ zclb: '长途运费', fylb: '长途运费', ydid: storage.id, je }] }, jsslaves: { dets: [{ zhbh, zhmc, jsje: je }] },
  })
  const { data } = await expense(300)
  const ids = (data as Row).expendId
  await post('expend_commit', { ids })
  // The expense settles the carrier's 300 in full, and the debt to the maker stays as it was.
  expect([await freight(), ...figures()]).toEqual([[300, 0], before[0], before[1]! - 300, before[2]! - 300])
  const page = await newPayment(carrier)
  expect(await choose(page.addRow(1), storage)).toBe(false)
  // The stock-in can't be undone while an expense holds its freight.
  expect((await post('entrepot_cwht', { ids: storage.id }) as { error: string }).error).toContain('已被其他支出单')

  // A draft holds the freight without having paid it.
  await post('expend_rollback', { ids })
  expect(await choose(page.chooseBill(1), storage)).toBe(true)
  // All 300 is unpaid again, but the draft expense has claimed it, so the proposed amount is 0.
  expect(page.verifyys).toMatchObject({ wfkje: 300, bcfkje: 0 })
  Object.assign(page.verifyys, { bcfkje: '0.5' })
  page.verifys.store()
  await page.save()
  // The message names the document in the way, and the empty id shows that the refused save
  // created no payment.
  expect([feedback.toast, page.id]).toEqual([`${storage.header.xtdh}的核销金额超过未付金额，其他支出单${backend.company.bills.find('expend', ids)!.header.xtdh}已关联！`, ''])
  await post('expend_del', { ids })
  await settle(page, 0.5)
  await page.save()
  await page.commit()
  // The elements are evaluated in order, so the freight is read before the new expenses are tried.
  // With 0.5 paid, 300 is too much and 299.5 just fits.
  expect([page.order.lczt, await freight(), (await expense(300)).ok, (await expense(299.5)).ok]).toEqual(['生效', [0.5, 299.5], false, true])
})

test('a lost reply and a second tap pay nothing twice, and of two who pay for the same goods the second is told so', async () => {
  const { bills } = backend.company
  const advance = await edit<AddPrepayment>('/pages/prepayment/add_prepayment')
  Object.assign(advance.client, maker)
  await settle(advance, 100)
  const count = bills.of('prepayment').length
  // The server creates the bill, but the page never learns its id and still counts as unsaved.
  loseReply(backend, 'prepayment_create')
  await Promise.all([advance.save(), advance.save()])
  expect(advance.id).toBe('')
  await settle(advance, 150)
  await advance.save()
  // One bill was added, not two or three, and it carries the amount typed last: the later save
  // changed the bill that the lost reply had left behind.
  expect([bills.of('prepayment').length, bills.find('prepayment', advance.id)!.header.yfje]).toEqual([count + 1, 150])
  loseReply(backend, 'prepayment_commit')
  await advance.commit()
  // Although the reply to the commit is lost as well, the page ends up showing the state that the
  // bill has reached.
  expect(advance.order.lczt).toBe('生效')

  const pay = async () => {
    const page = await newPayment()
    await choose(page.addRow(1), storage)
    page.verifys.store()
    await choose(page.addRow(2), advance)
    page.prepaids.store()
    return page
  }
  // Both pages choose before either is saved, so both are offered the same goods and the same
  // prepayment. The clash can only come out on saving.
  const [first, second] = [await pay(), await pay()]
  await first.save()
  await second.save()
  expect([feedback.toast, second.id]).toEqual([`${storage.header.xtdh}的核销金额超过未付金额，付款单${first.order.xtdh}已关联！`, ''])
  // With the goods gone, the next save gets as far as the prepayment, which the first payment
  // holds too.
  second.verifys.drop()
  await second.save()
  // A refused save keeps the prepayment row on the page, so the user can correct it.
  expect([feedback.toast, second.id, second.prepaids.list.length]).toEqual([`${advance.order.xtdh}的核销金额超过未核销金额，付款单${first.order.xtdh}已关联！`, '', 1])
})

// With 100 open and 30 offset, typing a payment of 100 is cut to 70. Typing an offset of 30
// against a payment of 100 instead lowers the payment to 70. A negative open amount bounds on its
// own side of 0: -60 becomes -50, while -40 stays. With no open amount nothing is bounded, and
// 2.345 is only rounded to 2.35; text that isn't a number counts as 0.
test.each([
  // What is open, what was paid and written off before, what is typed, and what becomes of the two
  [100, 70, 30, { bcfkje: 100 }, [70, 30]], [100, 100, 0, { bcfkje: 100.5 }, [100, 0]], [100, 100, 0, { cxje: 30 }, [70, 30]], [100, 70, 30, { cxje: 101 }, [70, 30]],
  [-50, -50, 0, { bcfkje: -60 }, [-50, 0]], [-50, -50, 0, { bcfkje: -40 }, [-40, 0]], ['', 5, '', { cxje: '2.345' }, [5, 2.35]], [100, 100, 0, { cxje: '三' }, [100, 0]],
])('of %s open, %s paid and %s written off: typing %o', async (wfkje, bcfkje, cxje, typed, expected) => {
  const { verifys, verifyys } = await newPayment()
  // `typed` is assigned last, so it replaces the earlier payment or offset in the very row that
  // `verifys` edits.
  Object.assign(verifyys, { wfkje, bcfkje, cxje }, typed)
  if ('cxje' in typed) verifys.offsetChange()
  else verifys.amountChange()
  expect([verifyys.bcfkje, verifyys.cxje]).toEqual(expected)
})

test('another supplier takes the rows of a payment away, and the purchase of a prepayment', async () => {
  const page = await newPayment()
  await choose(page.addRow(1), storage)
  page.verifys.store()
  await page.save()
  const { writeoffId } = page.verifys.list[0]!
  // Stands in for the supplier chooser: it writes the new supplier and raises the flag, and `show`
  // then acts on both.
  writeInto(page, { client: { gysbm: 'GYS001', gysmc: '别家' }, isupdategys: true })
  page.show()
  await agreed()
  // The row had been saved, so its id moves to `delid` when the row leaves the list.
  expect([page.verifys.list, page.verifys.delid, page.bcyf]).toEqual([[], [writeoffId], 0])

  const { data } = await post('purchase_generatePrepayment', { purchaseId: purchase.id })
  const advance = await edit<AddPrepayment>('/pages/prepayment/add_prepayment', (data as Row).prepaymentId)
  // The flag alone, with the same supplier, must not cost the prepayment its purchase; only a
  // different supplier does.
  Object.assign(advance, { isupdategys: true })
  advance.show()
  expect(advance.order).toMatchObject({ cgdh: purchase.header.xtdh, zqzje: 12_000 })
  writeInto(advance, { client: { gysbm: 'GYS001', gysmc: '别家' }, isupdategys: true })
  advance.show()
  expect(advance.order).toMatchObject({ cgdh: '', zqzje: '' })
  advance.yjchange('手工录入')
  await advance.save()
  expect(backend.company.bills.find('prepayment', advance.id)!.header).toMatchObject({ yfyj: '手工录入', cgdh: '', cgje: '' })
})

test('what is open with several firms is written off together, each on its own side of 0', async () => {
  const returned = backend.company.bills.add('purchasereturn', { ...maker, lczt: '生效', zje: 50 }, { detail: [] })
  // Taken after the return was added, so its 50 is already part of the maker's figure.
  const before = figures()
  const page = await edit<AddWriteoff>('/pages/writeoff/add_writeoff')
  const type = async (document: Bill, ...amounts: number[]) => {
    await choose(page.addRow(), document)
    const kept = amounts.map((cxje) => {
      Object.assign(page.verifyys, { cxje })
      page.verifys.amountChange()
      return page.verifyys.cxje
    })
    page.verifys.store()
    return kept
  }
  // The return is open at -50: -60 goes beyond that and becomes -50, and -40 is kept.
  expect(await type(returned, -60, -40)).toEqual([-50, -40])
  const isMaker = page.verifys.list[0]!.gysbm === maker.gysbm
  // The goods of a stock-in and its freight are owed to two firms; then nothing of it is left.
  await type(storage, 200)
  await type(storage, 100)
  expect(await choose(page.addRow(), storage)).toBe(false)
  await page.save()
  await page.commit()
  // The total is -40 + 200 + 100 = 260.
  expect([isMaker, page.order.lczt, page.verifys.summoney]).toEqual([true, '生效', 260])
  // What stays open is -50 + 40 = -10, 10,000 - 200 = 9,800 and 300 - 100 = 200.
  expect(page.verifys.list.map(({ gysbm, wfje }) => [gysbm, wfje])).toEqual([[maker.gysbm, -10], [maker.gysbm, 9800], [carrier.gysbm, 200]])
  // The maker's debt falls by 200 - 40 = 160 and the carrier's by 100. The funds don't move.
  expect(figures()).toEqual([before[0]! - 160, before[1]! - 100, before[2]])

  const list = await openList<Writeoffs>('/pages/writeoff/writeoff_list')
  list.client.gysbm = maker.gysbm
  await list.reload()
  // Filtering by one firm finds the write-off, but its total still covers both firms.
  expect(list.list.rows.map(({ xtdh, cxzje }) => [xtdh, cxzje])).toEqual([[page.order.xtdh, 260]])
  await page.rollback()
  expect(figures()).toEqual(before)
})
