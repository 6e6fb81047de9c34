/*
 * Drives the receipt page as a user would, against a test backend that is started anew before each
 * test. The helpers open the editor, choose a customer, add rows and enter money through the same
 * pages and dialogs, and they share `page` and `backend`. The tests follow a receipt through
 * saving, committing, rollback and approval, and check what counts as unsaved, how amounts are
 * limited and what is left after a failed request.
 */
import { beforeEach, expect, test } from 'vitest'
import { agreed, loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddReceivables from './add_receivables'
import type ChooseBill from './choose_bill'
import type ChooseCustomer from '../screen/xuanze'

let backend: Backend
let page: AddReceivables

/**
 * The dialog may not be there yet: reading it then throws, and `until` tries again.
 */
const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))
/**
 * Replaces the shared `page`, so whatever a test needs from the old one has to be kept beforehand.
 * Without an id it opens an empty receipt.
 */
const openEditor = async (id?: unknown) => {
  page = await open('/pages/receivables/add_receivables', { id }) as AddReceivables
  await until(() => expect(page.reading).toBe(false))
}

/** Chooses a customer with open deliveries, as the user does. */
async function chooseCustomer(search = '') {
  const chooser = await open('/pages/screen/xuanze', { qy: true }) as ChooseCustomer
  chooser.searchinfo = search
  await chooser.reload()
  chooser.tap(chooser.list.rows[0]!)
}

/** Adds a row for the first open document that the chooser offers. */
async function addRow(type: 1 | 2, wanted: (row: { ybid: number }) => boolean) {
  // Type 1 offers receivables, whose rows go to `verifys`; type 2 offers advances, whose rows go
  // to `prepaids`. The tap fills the row's form, and `store` then takes it into the list.
  const chooser = await page.addRow(type) as ChooseBill
  await loaded(chooser)
  const document = chooser.list.rows.find(wanted)!
  chooser.tap(document)
  expect((type === 1 ? page.verifys : page.prepaids).store()).toBe(true)
  return document
}

const draft = () => backend.company.bills.of('receivables').find(({ header }) => header.lczt === '制订')!

/** A customer who owes something for a delivery */
const debtor = () => {
  // Receipts in whatever state count here, drafts too, so the delivery that is found has no
  // write-off row at all and its whole amount is open.
  const paid = new Set(backend.company.bills.of('receivables').flatMap(({ blocks }) => blocks.writeoff!.map((row) => row.ydId)))
  return backend.company.bills.effective('delivery').find(({ id }) => !paid.has(id))!
}

/**
 * Sets the amount of the first account instead of adding to it: `pay(100)` after `pay(500)` leaves
 * 100 there.
 */
async function pay(amount: number | string) {
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = amount
  page.account.accountsave()
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  await openEditor()
})

test('a payment is entered, saved, made effective and taken back', async () => {
  const delivery = debtor()
  await chooseCustomer(delivery.header.khbm)
  // With `qfdz` off, `tied` names just the customer, so the delivery's address need not match the
  // receipt's.
  page.client.qfdz = false
  const document = await addRow(1, (row) => row.ybid === delivery.id)
  // A new row proposes the whole open amount, and the receipt's total follows it.
  expect([page.verifys.list[0]!.bcskje, page.bcys]).toEqual([document.wglje, document.wglje])
  await page.commit()
  expect(feedback.toast).toBe('请先保存信息！')

  await pay(document.wglje!)
  // Not awaited yet, so that the page can be looked at while the request is under way.
  const saving = page.save()
  // The form stays as it is in the meantime: rows that come and go would move it under the finger.
  expect([page.busy, page.editable]).toEqual([true, true])
  await saving
  expect([feedback.toast, page.heading, page.order.xtdh]).toEqual(['保存成功!', '编辑收款单', expect.stringMatching(/^SK/)])
  expect(page.account.jszh).toMatch(/^现金:/)
  await page.commit()
  expect([page.order.lczt, page.actions.map(({ label }) => label)]).toEqual(['生效', ['回退']])
  // Asks the server for the delivery's payment state, since what a commit or rollback does to the
  // delivery doesn't show on this page.
  const state = () => post('delivery_list').then(({ data }) => data.find((row: { deliveryId: number }) => row.deliveryId === delivery.id).skzt)
  expect(await state()).toBe('全部收款')
  await page.rollback()
  expect([page.order.lczt, await state()]).toEqual(['制订', '未收款'])

  // A part of it leaves the rest open, and more money settles more again.
  await pay(100)
  // The 100 paid replace the full amount in the row, so the receipt's total drops to 100 as well.
  expect([page.bcys, page.isOff]).toEqual([100, false])
  await page.save()
  await page.commit()
  expect(await state()).toBe('部分收款')
  await page.rollback()
  await pay(document.wglje!)
  expect(page.bcys).toBe(document.wglje)

  // Without any money nothing is paid.
  await pay('')
  await page.save()
  const committing = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toBe('请先填写收款金额！'))
  await answer(true)
  await committing
  expect(page.order.lczt).toBe('制订')
})

/**
 * Calls the backend directly, past the page. It signs as admin with the token of the first
 * session, so it belongs in tests where nobody else logs in before. The high limit keeps the
 * wanted row from falling onto a later page. Tests run once the module is evaluated, so this
 * constant may stand below the one that uses it.
 */
const post = (endpoint: string) => backend.fetch(`/api/${endpoint}/10001`, {
  method: 'POST', headers: { 'content-type': 'application/json' },
  body: JSON.stringify({ userName: 'admin', token: backend.sessions.all()[0]!.token, data: { limit: 9999 } }),
}).then((response) => response.json())

test('typed text, changed rows and a payment count as unsaved; looking at accounts does not', async () => {
  const saved = draft()
  await openEditor(saved.id)
  await page.account.bcysbtn()
  expect(page.verify_alter()).toBe(false)
  page.order.zbdh = '1'
  expect(page.verify_alter()).toBe(true)
  // Putting the old text back makes the page unchanged again: contents are compared, and having
  // been touched doesn't count.
  page.order.zbdh = ''
  expect(page.verify_alter()).toBe(false)
  await page.account.moreaccount()
  page.account.list.at(-1)!.jsje = 5
  page.account.accountsave()
  expect(page.verify_alter()).toBe(true)
})

test('clearing the amount of a saved account removes it, 0 keeps it', async () => {
  const saved = draft()
  await openEditor(saved.id)
  // Kept now, because the list of saved accounts is empty after the last save.
  const [row] = page.account.existlist
  await pay(0)
  expect([page.account.saveinfo.length, page.account.delinfo]).toEqual([1, []])
  // The thousands separator goes and the text is otherwise kept: '1,200.50' is saved as '1200.50'
  // and counts as 1200.5.
  await pay('1,200.50')
  expect([page.account.total, page.account.saveinfo[0]!.jsje]).toEqual([1200.5, '1200.50'])
  await pay('')
  // An empty amount puts the id of the saved account on the list of deletions.
  expect(page.account.delinfo).toEqual([row!.settDetid])
  await page.save()
  expect([page.account.existlist, page.account.total]).toEqual([[], 0])
})

test('another customer, address or 区分地址 drops the rows of the old one', async () => {
  const saved = draft()
  await openEditor(saved.id)
  // Collected first, because the rows leave the list and their ids have to turn up in `delid`.
  const ids = page.verifys.list.map(({ writeoffId }) => writeoffId)
  await chooseCustomer()
  await agreed()
  expect([page.verifys.list, page.verifys.delid, page.bcys]).toEqual([[], ids, 0])
  // Opened afresh, so that switching `qfdz` starts from the saved rows too.
  await openEditor(saved.id)
  await agreed(page.qfdzClick())
  expect([page.client.qfdz, page.verifys.delid]).toEqual([false, ids])
})

// The amount may not go beyond what is open less the offset: with 1000 open and 300 offset, 800
// becomes 700. For a negative document the limit lies below zero, so -600 becomes -500 while -400
// stays. With 0 open there is no limit, just rounding to cents, and text that is no number becomes
// 0. Typing an offset cuts it to the open amount and leaves the rest as payment: 200 gives 800,
// and 1200 is cut to 1000 and gives 0.
test.each([
  [1000, 0, { bcskje: 1200 }, 'amountChange', { bcskje: 1000 }], [1000, 300, { bcskje: 800 }, 'amountChange', { bcskje: 700 }],
  [-500, 0, { bcskje: -600 }, 'amountChange', { bcskje: -500 }], [-500, 0, { bcskje: '-400' }, 'amountChange', { bcskje: -400 }],
  [0, 0, { bcskje: 12.346 }, 'amountChange', { bcskje: 12.35 }], [1000, 0, { bcskje: '一千' }, 'amountChange', { bcskje: 0 }],
  [1000, 0, { cxje: 200 }, 'offsetChange', { cxje: 200, bcskje: 800 }], [1000, 0, { cxje: 1200 }, 'offsetChange', { cxje: 1000, bcskje: 0 }],
] as const)('open %s, offset %s: typing %o', (wskje, cxje, typed, handler, expected) => {
  // `typed` comes last, so that in the offset cases it replaces the starting `cxje`.
  Object.assign(page.verifyys, { wskje, cxje }, typed)
  page.verifys[handler]()
  expect(page.verifyys).toMatchObject(expected)
})

test('rows are replaced where they stand, and a new one carries no old id', async () => {
  const saved = draft()
  // A second id on the saved row, to show that a new row takes over neither of them.
  saved.blocks.writeoff![0]!.mxid = 7
  await openEditor(saved.id)
  const [row] = page.verifys.list
  page.verifys.edit(0)
  page.verifys.store()
  // Storing a row that was opened but not changed doesn't make the receipt unsaved.
  expect(page.verify_alter()).toBe(false)
  page.verifys.edit(0)
  page.verifyys.sm = '改'
  page.verifys.store()
  page.verifys.add()
  expect(page.verifys.list[0]).toMatchObject({ sm: '改', writeoffId: row!.writeoffId })
  expect([page.verifyys.writeoffId, page.verifyys.mxid, page.verifyys.ywdh]).toEqual([undefined, undefined, '请选择'])
  // `remove` waits for the answer to its question, so awaiting it here would hang.
  const removing = page.verifys.remove(0)
  await answer(true)
  await removing
  expect(page.verifys.delid).toEqual([row!.writeoffId])
})

test('what is open is checked by the server, and a refusal keeps everything typed', async () => {
  const delivery = debtor()
  await chooseCustomer(delivery.header.khbm)
  page.client.qfdz = false
  await addRow(1, (row) => row.ybid === delivery.id)
  // Written straight into the list, past the handler that would cut it to the open amount, so that
  // the excess reaches the server.
  page.verifys.list[0]!.bcskje = delivery.header.zje + 1
  const bills = backend.company.bills.of('receivables').length
  await page.save()
  expect([feedback.toast, page.id, page.verifys.list.length]).toEqual([`${delivery.header.xtdh}的核销金额超过未收金额！`, '', 1])
  expect(backend.company.bills.of('receivables')).toHaveLength(bills)
})

test('where an address may be typed, a receipt that has none is unchanged when it is opened', async () => {
  const saved = draft()
  // An empty saved address must stay empty, or merely opening the receipt would make it look
  // changed.
  saved.header.shdz = ''
  const { fetch } = backend
  // Answers just the question whether addresses may be typed, and passes other requests on to the
  // backend.
  globalThis.fetch = (input, options) => String(input).includes('shdz_eidt') ? Promise.resolve(Response.json({ code: 1, data: { shdzEdit: true } })) : fetch(input, options)
  await openEditor(saved.id)
  await until(() => expect(page.shdzEdit).toBe(true))
  expect([page.client.shdz, page.verify_alter()]).toEqual(['', false])
  // Reads the receipt once more, now with the permission already known when the record arrives.
  await page.initialize(saved.id)
  expect([page.client.shdz, page.verify_alter()]).toEqual(['', false])
})

test('when reading fails after a save, the page has its bill and makes no second one', async () => {
  await chooseCustomer()
  const { fetch } = backend
  // Saving goes through, but reading the saved receipt back fails.
  globalThis.fetch = (input, options) => String(input).includes('infobyid') ? Promise.reject(new TypeError('offline')) : fetch(input, options)
  const bills = backend.company.bills.of('receivables').length
  await page.save()
  // The first save has already given the page its id, so this one must update that bill; the count
  // below grows by 1, not 2.
  await page.save()
  expect([page.failure, Boolean(page.id), page.busy]).toEqual(['请求失败！', true, false])
  expect(backend.company.bills.of('receivables')).toHaveLength(bills + 1)
  globalThis.fetch = fetch
  await page.retry()
  expect([page.failure, page.editable]).toEqual(['', true])
})

test('a receipt is sent for approval, decided by another, and given back when refused', async () => {
  await chooseCustomer()
  await pay(100)
  await page.save()
  // Kept because the approver opens the receipt in a new page, which replaces `page`.
  const { id } = page
  await page.apply.onapply()
  expect(page.apply.shenp.map(({ realname }) => realname)).toEqual(['王强'])
  await page.apply.save_apply()
  expect([page.order.lczt, page.actions.map(({ label }) => label)]).toEqual(['待审批', ['撤销申请']])

  await logInAs('wangqiang')
  await openEditor(id)
  expect(page.actions.map(({ label }) => label)).toEqual(['审批处理'])
  await page.approve.onapprover()
  await page.approve.save_approve('不同意')
  expect(page.order.lczt).toBe('制订')
})
