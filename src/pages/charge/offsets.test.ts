/*
 * Checks the receivable offset bill from choosing documents to the customers' accounts, with a
 * real page against a started backend. `choose` and `type` work on the shared `page`, which
 * `openOffset` replaces, so a test with two bills has to keep the first page itself. `bills` holds
 * the two documents to be written off, in the order delivery, return.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { ledgerOf } from '../../../server/money/customer-ledger'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type ChooseBill from '../receivables/choose_bill'
import type AddCharge from './add_charge'
import type Charges from './charge_list'

let backend: Backend
let page: AddCharge
let bills: Bill[]

const openOffset = async (id?: unknown) => {
  page = await open('/pages/charge/add_charge', { id }) as AddCharge
  await until(() => expect(page.reading).toBe(false))
}

/** Two customers: one owes 100 for a delivery, the other gets 40 back */
beforeEach(async () => {
  // The order matters: the page is opened last, when the user is logged in and both documents are
  // stored.
  backend = startBackend()
  await logInAs('admin')
  const { bills: store, customers } = backend.company
  bills = ([['delivery', 100], ['returndetail', 40]] as const).map(([kind, zje], index) =>
    store.add(kind, { ...customerOf(customers[index]!), lczt: '生效', zje }, { detail: [] }))
  await openOffset()
})

async function choose({ header }: Bill) {
  const chooser = await page.addRow() as ChooseBill
  await loaded(chooser)
  // Searches by the document's number, so the first row is the document itself, or there is none
  // and the result is undefined.
  chooser.searchinfo = header.xtdh
  await chooser.search()
  const [document] = chooser.list.rows
  if (document) chooser.tap(document)
  return document
}

function type(amount: unknown) {
  page.verifyys.cxje = amount as string
  // `amountChange` corrects the amount in the line itself, so what is returned may differ from
  // what was typed.
  page.verifys.amountChange()
  return page.verifyys.cxje
}

test('what customers owe and get back is written off together, no more than is open of each, and their accounts follow', async () => {
  const [delivery, back] = bills as [Bill, Bill]
  await choose(delivery)
  expect(page.verifyys).toMatchObject({ cxydh: delivery.header.xtdh, khmc: delivery.header.khmc, wsje: 100, cxje: 100 })
  // The whole open amount of 100 is proposed on choosing, and 120 is cut back to it.
  expect([type(120), feedback.toast]).toEqual([100, '最大冲销金额不能大于冲销金额，请确认！'])
  type('')
  page.verifys.store()
  // A line without an amount is refused and the list stays empty.
  expect([feedback.toast, page.verifys.list.length]).toEqual(['请输入冲销金额！', 0])
  type(60)
  page.verifys.store()
  await choose(back)
  // A return is open with a negative amount, so the limit works towards zero: -50 becomes -40, and
  // -10 may stay.
  expect([type(-50), type(-10)]).toEqual([-40, -10])
  page.verifys.store()
  // A document that the bill holds isn't offered again.
  expect([await choose(delivery), page.verifys.summoney]).toEqual([undefined, 50])

  await page.save()
  await page.commit()
  expect([page.order.lczt, page.verify_alter()]).toEqual(['生效', false])
  const writtenOff = bills.map(({ header }) => ledgerOf(backend.company, header.khbm).find(({ number }) => number === page.order.xtdh)!.writtenOff)
  // Each customer's account shows their own part, 60 and -10, under the number of the one bill.
  expect(writtenOff).toEqual([60, -10])

  const list = await openList<Charges>('/pages/charge/charge_list')
  list.searchinfo = back.header.khmc
  await list.search()
  expect(list.list.rows.map(({ xtdh }) => xtdh)).toContain(page.order.xtdh)
})

test('of two who write off the same amount, the second is told so and keeps what they entered', async () => {
  const [delivery] = bills as [Bill]
  await choose(delivery)
  page.verifys.store()
  // Kept because `openOffset` puts another page into `page`. Both bills choose the delivery before
  // either is saved, so each still sees all 100 as open.
  const first = page
  await openOffset()
  await choose(delivery)
  page.verifys.store()
  await first.save()
  await page.save()
  expect([feedback.toast, page.id, page.verifys.list.length]).toEqual([`${delivery.header.xtdh}的核销金额超过未收金额，应收冲销单${first.header.xtdh}已关联！`, '', 1])
  // Whoever opens the draft later sees what is open by then.
  backend.company.bills.add('receivables', { ...delivery.header, lczt: '生效' }, { writeoff: [{ ydId: delivery.id, bcskje: 30 }] })
  // The receipt of 30 leaves 70 open, but the 100 entered in the draft isn't cut on opening.
  await openOffset(first.id)
  expect(page.verifys.list).toMatchObject([{ ysje: 30, wsje: 70, cxje: 100 }])
})
