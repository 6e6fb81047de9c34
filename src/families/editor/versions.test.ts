/*
 * Opens the same bill or record on two pages, `hers` and `his`, saves or commits on one, and then
 * acts on the other, which still shows the older text. The stale page has to ask first; `said`
 * waits for that dialog and `answer` closes it. Agreeing reads the newer text and puts the user's
 * own entries on it, but writes nothing yet, so most tests save a second time. Each test starts
 * with a fresh backend and a draft order of at least two lines.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { forgetChanges, logInAs, startBackend, until } from '../../../server/testing'
import type AddOrder from '@/pages/dinhuo/add_order'
import type AddFinish from '@/pages/finish/add_finish'
import type AddReceivables from '@/pages/receivables/add_receivables'
import type AddSupplier from '@/pages/supplierrecord/add_supplierrecord'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'

let backend: Backend
let order: Bill

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills } = backend.company
  const { header, blocks } = bills.effective('dinhuo').find(({ blocks: { detail } }) => detail!.length > 1)!
  // The lines are copied and get new ids, so changing this draft leaves the bill it was taken from
  // alone. The empty note lets the tests tell whether one was saved.
  order = bills.add('dinhuo', { ...header, lczt: '制订', bz: '' }, { detail: blocks.detail!.map((line) => ({ ...line, mxid: backend.company.newId(), qxsl: '' })) })
})
afterEach(() => void vi.restoreAllMocks())

async function read<Page>(address: string, id: unknown): Promise<Page> {
  const page = await open(address, { id }) as unknown as Page & { reading: boolean }
  await until(() => expect(page.reading).toBe(false))
  return page
}

const said = (text: string) => until(() => expect(feedback.dialogs[0]?.content).toContain(text))
const answer = (confirmed: boolean) => feedback.dialogs[0]!.answer(confirmed)
const quantities = () => order.blocks.detail!.map(({ sl }) => Number(sl))

test.each([true, false])('of two who change one order both find what they were told is saved; the server knows versions: %s', async (knows) => {
  if (!knows) await forgetChanges(backend)
  const [hers, his] = [await read<AddOrder>('/pages/dinhuo/add_order', order.id), await read<AddOrder>('/pages/dinhuo/add_order', order.id)]
  // Where only reading again can tell, the app does so for a page that is no longer fresh.
  const now = Date.now() + 90_000
  // Set after both pages have read the order: the clock then stands 90 seconds ahead, which makes
  // what they read look old.
  if (!knows) vi.spyOn(Date, 'now').mockReturnValue(now)
  his.orderdetail.list[0]!.goods_num = 45
  await his.save()
  hers.order.bz = '先放门口'
  hers.orderdetail.list[1]!.goods_num = 7
  // Not awaited yet: the save waits for the dialog, which is answered only below, so awaiting it
  // here would hang.
  const first = hers.save()
  await said('修改过')
  answer(false)
  await first
  // Declining keeps her note on the page and still unsaved, while the server's note stays empty.
  expect([hers.order.bz, hers.verify_alter(), order.header.bz ?? '']).toEqual(['先放门口', true, ''])

  const second = hers.save()
  await said('修改过')
  answer(true)
  await second
  // Both changes survive since they touch different lines: his 45 on the first, her 7 on the
  // second. They are only on her page until the next save.
  expect([hers.order.bz, hers.orderdetail.list.slice(0, 2).map(({ goods_num }) => Number(goods_num))]).toEqual(['先放门口', [45, 7]])
  await hers.save()
  expect([order.header.bz, quantities().slice(0, 2)]).toEqual(['先放门口', [45, 7]])
})

test('an order that a colleague has committed shows what was committed, not what somebody else still wanted', async () => {
  const [hers, his] = [await read<AddOrder>('/pages/dinhuo/add_order', order.id), await read<AddOrder>('/pages/dinhuo/add_order', order.id)]
  hers.order.bz = '先放门口'
  await his.commit()
  const saving = hers.save()
  await said('修改过')
  answer(true)
  await saving
  // Once the order is 生效 her note is dropped instead of being put on the newer text, and the toast
  // tells her it wasn't saved.
  expect([hers.order.lczt, hers.order.bz, feedback.toast]).toEqual(['生效', '', expect.stringContaining('没有保存')])
})

test('money that was entered stays so when the bill is read again', async () => {
  const { bills } = backend.company
  const receipt = bills.add('receivables', { ...bills.effective('receivables')[0]!.header, lczt: '制订', skje: 0 }, { settlement: [], writeoff: [] })
  const [hers, his] = [await read<AddReceivables>('/pages/receivables/add_receivables', receipt.id), await read<AddReceivables>('/pages/receivables/add_receivables', receipt.id)]
  his.order.zy = '尾款'
  await his.save()
  await hers.account.bcysbtn()
  hers.account.list[0]!.jsje = '120'
  hers.account.shown = false
  const saving = hers.save()
  await said('修改过')
  answer(true)
  await saving
  await hers.save()
  // The total in the header follows the settlement row: it began at 0 and ends at 120, next to the
  // note that he saved.
  expect([receipt.header.zy, Number(receipt.header.skje), receipt.blocks.settlement!.map(({ jsje }) => Number(jsje))]).toEqual(['尾款', 120, [120]])
})

test('documents that were chosen and left out stay so when the bill is read again', async () => {
  const { bills } = backend.company
  const completion = bills.of('finish').find(({ header, blocks }) => header.lczt === '制订' && blocks.detail!.length > 1)!
  const [gone, ...kept] = completion.blocks.detail!.map(({ ydid }) => ydid)
  const [hers, his] = [await read<AddFinish>('/pages/finish/add_finish', completion.id), await read<AddFinish>('/pages/finish/add_finish', completion.id)]
  his.order.bz = '钥匙在门卫'
  await his.save()
  const removing = hers.verifys.remove(0)
  await said('删除')
  answer(true)
  await removing
  const { khbm, shdz } = completion.header
  const delivery = bills.add('delivery', { khbm, shdz, lczt: '生效', zje: 10 })
  // Copied from a row that is already there so that the other fields are filled; the empty `mxid`
  // makes it a new row.
  hers.verifys.list.push({ ...hers.verifys.list[0]!, mxid: '', ydid: delivery.id, ywdh: delivery.header.xtdh })
  const saving = hers.save()
  await said('修改过')
  answer(true)
  await saving
  await hers.save()
  expect([completion.header.bz, completion.blocks.detail!.map(({ ydid }) => ydid)]).toEqual(['钥匙在门卫', [...kept, delivery.id]])
  // Were the removed document listed on a second line too, the comparison above couldn't show that
  // its removal lasted.
  expect(kept).not.toContain(gone)
})

test('nobody makes effective, takes back or deletes another text than the one on their screen', async () => {
  const old = await read<AddOrder>('/pages/dinhuo/add_order', order.id)
  const page = await read<AddOrder>('/pages/dinhuo/add_order', order.id)
  page.orderdetail.list[0]!.goods_num = 450
  await page.save()
  const committing = old.commit()
  await said('修改过')
  answer(true)
  await committing
  // Agreeing only reads again: the old page now shows 450 and the order is still 制订. It takes a
  // second commit, made with that quantity on screen, to put it into effect.
  expect([order.header.lczt, Number(old.orderdetail.list[0]!.goods_num)]).toEqual(['制订', 450])
  await old.commit()
  expect(order.header.lczt).toBe('生效')
})

test('a record keeps what a colleague has changed meanwhile, and a copy is saved beside its original', async () => {
  const { providerId } = backend.company.suppliers[0]!
  const [hers, his] = [await read<AddSupplier>('/pages/supplierrecord/add_supplierrecord', providerId), await read<AddSupplier>('/pages/supplierrecord/add_supplierrecord', providerId)]
  his.header.lxdh = '13800000001'
  await his.save()
  hers.header.lxdz = '物流园 3 号'
  const saving = hers.save()
  await said('修改过')
  answer(true)
  await saving
  await hers.save()
  // His phone number and her address are different fields, so the record ends with both.
  expect(backend.company.suppliers.find((one) => one.providerId === providerId)).toMatchObject({ lxdh: '13800000001', lxdz: '物流园 3 号' })
})

test('two who share out the performance of a receipt end with the shares that the first has saved', async () => {
  const { id } = backend.company.bills.effective('receivables').find(({ header: { skje, ywy, dgy } }) => skje > 100 && ywy && dgy)!
  const [hers, his] = [await read<AddReceivables>('/pages/receivables/add_receivables', id), await read<AddReceivables>('/pages/receivables/add_receivables', id)]
  // Both open the shares before either saves, so hers are out of date once his are stored.
  for (const { performance } of [hers, his]) await performance.yjfpbtn()
  his.performance.list[0]!.yjje = 30
  await his.performance.performanceSave()
  await hers.performance.performanceSave()
  // Here nothing is merged: her save is refused with a toast and the shares are closed. Opening
  // them again reads his 30.
  expect([feedback.toast, hers.performance.shown]).toEqual([expect.stringContaining('修改过'), false])
  await hers.performance.yjfpbtn()
  expect(hers.performance.list[0]!.yjje).toBe(30)
})
