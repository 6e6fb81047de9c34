/*
 * Runs receipts and payments through the same cases, with `kinds` holding what differs between the
 * two sides. Documents and advances are put into the backend's data; `add` and `pay` then fill the
 * editor by way of its own chooser and accounts, and `settle` saves and commits. Afterwards
 * `settledOf` and `usedOf` ask the server's reckoning how far a document or an advance was used.
 * The first two tests judge the outcome of a commit, the last one the amounts in the editor before
 * any commit.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { customerOf } from '../../../server/company/customers'
import { payables } from '../../../server/money/payables'
import { prepayments } from '../../../server/money/prepayments'
import { advances, receivables } from '../../../server/money/receivables'
import { agreed, loaded, logInAs, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddPayment from '@/pages/payment/add_payment'
import type ChooseBill from '@/pages/payment/choose_bill'
import type AddReceivables from '@/pages/receivables/add_receivables'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

type Side = 'receivables' | 'payment'
type Editor = AddReceivables | AddPayment

/** What a customer or a supplier was sent, gave back and paid in advance */
const kinds = {
  receivables: { goods: 'delivery', returned: 'returndetail', advance: ['advancereceived', 'ysje'], row: 'bcskje', verb: '收款' },
  payment: { goods: 'entrybank', returned: 'purchasereturn', advance: ['prepayment', 'yfje'], row: 'bcfkje', verb: '付款' },
} as const

const partyOf = (side: Side) => side === 'payment' ? { gysbm: 'GYS014', gysmc: '南山瓷砖批发' } : customerOf(backend.company.customers[0]!)

/** A document of somebody, below 0 for goods that went back, and what they have paid in advance */
const bill = (side: Side, amount: number) =>
  backend.company.bills.add(amount > 0 ? kinds[side].goods : kinds[side].returned, { ...partyOf(side), lczt: '生效', zje: Math.abs(amount) }, { detail: [] }).header.xtdh as string
function advance(side: Side, amount: number): string {
  const [kind, field] = kinds[side].advance
  return backend.company.bills.add(kind, { ...partyOf(side), lczt: '生效', [field]: amount }).header.xtdh
}

async function begin(side: Side): Promise<Editor> {
  const page = await open(`/pages/${side}/add_${side}`) as Editor
  Object.assign(page.client, partyOf(side))
  return page
}

/** Adds a row for a document (1) or an advance (2), with what is typed into it or what the form proposes. */
async function add(page: Editor, type: 1 | 2, number: string, typed?: number) {
  const chooser = await page.addRow(type) as ChooseBill
  await loaded(chooser)
  chooser.searchinfo = number
  await chooser.search()
  chooser.tap(chooser.list.rows[0]!)
  const rows = type === 1 ? page.verifys : page.prepaids
  if (typed !== undefined) {
    Object.assign(rows.form, { [rows.rules.amount]: typed })
    // Marks the amount as typed, so that `store` remembers it and money entered later leaves it
    // alone. A row without this call follows the money.
    rows.amountChange()
  }
  rows.store()
}

async function pay(page: Editor, amount: number | string) {
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = amount
  page.account.accountsave()
}

/** Saves and commits; gives why that was refused, or nothing. */
async function settle(page: Editor): Promise<string> {
  await page.save()
  // Not awaited yet: a refusal opens a dialog that has to be answered below before the commit can
  // end.
  const committing = page.commit()
  await until(() => expect(feedback.dialogs.length || page.order.lczt === '生效').toBeTruthy())
  const [refusal] = feedback.dialogs
  refusal?.answer(true)
  await committing
  return String(refusal?.content ?? '')
}

const settledOf = (side: Side, number: string) => side === 'payment'
  ? payables(backend.company).find(({ xtdh }) => xtdh === number)!.jsyfje : receivables(backend.company).find(({ xtdh }) => xtdh === number)!.jsysje
const usedOf = (side: Side, number: string) => (side === 'payment' ? prepayments : advances)(backend.company).find(({ xtdh }) => xtdh === number)!.hxje

test.each([['receivables', 1], ['receivables', -1], ['payment', 1], ['payment', -1]] as const)('%s, %i: documents are settled by money, and no further', async (side, sign) => {
  const { verb } = kinds[side]
  // Typed amount, money and outcome, all turned round by `sign` for returned goods. An untyped row
  // follows the money: 0.01 settles 0.01, and 350 settles 300 with 50 left over. A typed 300
  // stays, so 0.01 falls short and is refused, while a typed 50 settles 50 of the 300 paid.
  for (const [typed, money, expected] of [
    [undefined, '', `请先填写${verb}金额！`], [300, 0.01, '核销单据需'], [undefined, 0.01, 0.01], [undefined, 300, 300], [undefined, 350, 300], [50, 300, 50], [300, -300, '核销单据需'],
  ] as const) {
    const document = bill(side, 300 * sign)
    const page = await begin(side)
    // The `&&` lets undefined through, so the form's own proposal stands.
    await add(page, 1, document, typed && typed * sign)
    await pay(page, money && money * sign)
    const refusal = await settle(page)
    if (typeof expected === 'string') expect([refusal, settledOf(side, document)]).toEqual([expect.stringContaining(expected), 0])
    else expect([refusal, settledOf(side, document)]).toEqual(['', expected * sign])
  }
})

test.each(['receivables', 'payment'] as const)('%s: an advance is used for what the documents ask for, and what is more goes back', async (side) => {
  const { verb } = kinds[side]
  // What is asked for, what is typed for the advance of 2000, the money, and the outcome. Untyped,
  // 300 of the advance is proposed for a document of 300. With 2000 typed, 300 - 2000 = -1700, so
  // the bill takes effect once 1700 is paid back. A return of 300 adds to that: -300 - 2000 =
  // -2300, and paying back just 2000 is refused.
  for (const [asked, typed, money, expected] of [
    [300, undefined, '', 300], [300, 2000, '', `预${verb}比核销单据多用了1700元`], [300, 2000, -1700, 2000], [300, 100, 200, 100], [0, undefined, '', `预${verb}比核销单据多用了2000元`],
    [0, undefined, -2000, 2000], [-300, 2000, -2000, '核销单据需'], [-300, 2000, -2300, 2000],
  ] as const) {
    // An asked amount of 0 means no document: `document` is then 0 too, which skips its row and
    // still equals `asked` in the comparison at the end.
    const [document, paid] = [asked && bill(side, asked), advance(side, 2000)]
    const page = await begin(side)
    if (document) await add(page, 1, document)
    await add(page, 2, paid, typed)
    if (money) await pay(page, money)
    const refusal = await settle(page)
    if (typeof expected === 'string') expect([refusal, usedOf(side, paid)]).toEqual([expect.stringContaining(expected), 0])
    else expect([refusal, usedOf(side, paid), document && settledOf(side, document)]).toEqual(['', expected, asked])
  }
  expect(await settle(await begin(side))).toBe(`请先填写${verb}金额！`)
})

test.each(['receivables', 'payment'] as const)('%s: typed amounts stay, whatever money comes; the bar says what is left over', async (side) => {
  const amounts = () => page.verifys.list.map((row) => (row as Record<string, unknown>)[kinds[side].row])
  let page = await begin(side)
  await add(page, 1, bill(side, 1000), 300)
  await add(page, 1, bill(side, 1000), 50)
  await pay(page, 340)
  expect([amounts(), page.compared]).toEqual([[300, 50], ['还差', 10]])
  await page.save()
  // Whoever opens it later finds the same.
  const { id } = page
  page = await open(`/pages/${side}/add_${side}`, { id }) as Editor
  await until(() => expect(page.reading).toBe(false))
  await pay(page, 360)
  // The reopened draft has to work out what was typed: by itself 340 would have settled 340 and 0,
  // so 300 and 50 count as typed and stay. 360 - 350 leaves 10 over.
  expect([amounts(), page.compared]).toEqual([[300, 50], ['未核销', 10]])
  await add(page, 1, bill(side, 1000))
  // The new row takes those 10. Nothing is left over then, so `compared` gives what is due, 360.
  expect([amounts(), page.compared[1]]).toEqual([[300, 50, 10], 360])
  await pay(page, 500)
  // The third amount was proposed and not typed, so it grows with the money: 500 - 350 = 150.
  expect(amounts()).toEqual([300, 50, 150])
  await add(page, 2, advance(side, 2000))
  // The rows could settle 300 + 50 + 1000 = 1350. Less the money of 500, the advance is used for
  // 850, and the third row grows to 1000; 1350 - 850 = 500 is due.
  expect([amounts(), page.prepaids.summoney, page.compared[1]]).toEqual([[300, 50, 1000], 850, 500])
  // Without the document the advance is too much: nobody should pay even more.
  await agreed(page.verifys.remove(2))
  // 350 - 850 = -500, while the money is 500: with opposite signs `compared` shows what is due
  // instead of a difference.
  expect(page.compared).toEqual([page.due[0], -500])
})
