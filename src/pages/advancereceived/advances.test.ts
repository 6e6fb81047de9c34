/*
 * Follows an advance receipt from choosing its order through paying, saving and committing to a
 * refused rollback. Each test starts with a fresh backend and an empty editor, kept in the shared
 * page variable. The helpers take the same steps as a user, and other bills are put straight into
 * backend.company to change what is left to pay.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ChooseOrder from '../delivery/choose_dinhuo'
import type ChooseCustomer from '../screen/xuanze'
import type AddAdvance from './add_advancereceived'

let backend: Backend
let page: AddAdvance

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  page = await open('/pages/advancereceived/add_advancereceived') as AddAdvance
})

async function pay(amount: number | string) {
  // The settlement has to be opened first, as its first row takes the amount; accountsave then
  // makes it count in the total.
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = amount
  page.account.accountsave()
}

async function chooseOrder(number: string) {
  // The basis is set first, because due names a balance only for an advance that is for an order.
  page.order.skyj = '订货单号'
  const chooser = await page.glddclick() as ChooseOrder
  await loaded(chooser)
  chooser.searchinfo = number
  await chooser.search()
  await chooser.tap(chooser.list.rows[0]!)
}

test('an advance for an order takes its customer and what is left to pay; once it is used it stays', async () => {
  const { bills, customers } = backend.company
  // A customer code of its own keeps other bills out of the sums expected below.
  const customer = { ...customerOf(customers[0]!), khbm: 'KH99001', khmc: '新客户' }
  bills.add('advancereceived', { ...customer, lczt: '生效', ysje: 300 })
  const { header: order } = bills.add('dinhuo', { ...customer, lczt: '生效', zje: 1200, qxje: 200 }, { detail: [] })
  await chooseOrder(order.xtdh)
  expect([front()!.page, page.client.khmc]).toEqual([page, '新客户'])
  // The order comes to 1200 - 200 = 1000, and the 300 paid in advance before leaves 700.
  expect(page.order).toMatchObject({ gydh: order.xtdh, dhje: 1000, ysye: 300, hkye: 700 })

  await pay(800)
  await page.save()
  // The bill's own 800 isn't taken off what is left, so due still says 700 after saving.
  expect([feedback.toast, page.account.total, Number(page.due![1])]).toEqual(['保存成功!', 800, 700])
  // Somebody else takes in a part of it meanwhile.
  bills.add('advancereceived', { ...customer, lczt: '生效', ysje: 100 })
  // Reading the bill again brings the new balance: 1000 - 300 - 100 = 600.
  await page.initialize(page.id)
  expect(page.due![1]).toBe(600)
  await page.commit()
  expect([page.order.lczt, bills.find('advancereceived', page.id)!.header.ysje]).toEqual(['生效', 800])

  // Using 1 of the 800 is enough to make the rollback impossible.
  bills.add('receivables', customer, { prepaid: [{ ysdh: page.order.xtdh, bchxje: 1 }] })
  // Not awaited yet: the rollback waits for its dialog, so awaiting it here would never end.
  const refused = page.rollback()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('已被收款单'))
  feedback.dialogs[0]!.answer(true)
  await refused
  expect(page.order.lczt).toBe('生效')
})

test('an advance keeps its order with another basis, but nobody pays for the order of another customer, nor without money', async () => {
  const { xtdh, khbm } = backend.company.bills.effective('dinhuo')[0]!.header
  await chooseOrder(xtdh)
  page.order.skyj = '手工录入'
  // The order number stays, but due is undefined, since this basis makes isForOrder false.
  expect([page.order.gydh, page.client.khbm, page.due]).toEqual([xtdh, khbm, undefined])
  const chooser = await openList<ChooseCustomer>('/pages/screen/xuanze', { qy: true })
  chooser.tap(chooser.list.rows.find((row) => row.khbm !== khbm)!)
  // Another customer empties the fields that came from the order.
  expect([page.order.gydh, page.order.hkye]).toEqual(['', ''])
  await page.save()
  const refused = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toBe('请先填写预收金额！'))
  feedback.dialogs[0]!.answer(true)
  await refused
  expect(page.order.lczt).toBe('制订')
})
