import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ChooseOrder from '../delivery/choose_dinhuo'
import type AddAdvance from './add_advancereceived'

let backend: Backend
let page: AddAdvance

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  page = await open('/pages/advancereceived/add_advancereceived') as AddAdvance
})

async function pay(amount: number | string) {
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = amount
  page.account.accountsave()
}

test('an advance for an order takes its customer and what is left to pay; once it is used it stays', async () => {
  const { bills, customers } = backend.company
  const customer = { ...customerOf(customers[0]!), khbm: 'KH99001', khmc: '新客户' }
  bills.add('advancereceived', { ...customer, lczt: '生效', ysje: 300 })
  const { header: order } = bills.add('dinhuo', { ...customer, lczt: '生效', zje: 1200, qxje: 200 }, { detail: [] })
  page.order.skyj = '订货单号'
  const chooser = await page.glddclick() as ChooseOrder
  await loaded(chooser)
  chooser.searchinfo = order.xtdh
  await chooser.search()
  await chooser.tap(chooser.list.rows[0]!)
  expect([front()!.page, page.client.khmc]).toEqual([page, '新客户'])
  expect(page.order).toMatchObject({ gydh: order.xtdh, dhje: 1000, ysye: 300, hkye: 700 })

  await pay(800)
  await page.save()
  expect([feedback.toast, page.account.total, Number(page.due![1])]).toEqual(['保存成功!', 800, 700])
  // Somebody else takes in a part of it meanwhile.
  bills.add('advancereceived', { ...customer, lczt: '生效', ysje: 100 })
  await page.initialize(page.id)
  expect(page.due![1]).toBe(600)
  await page.commit()
  expect([page.order.lczt, bills.find('advancereceived', page.id)!.header.ysje]).toEqual(['生效', 800])

  bills.add('receivables', customer, { prepaid: [{ ysdh: page.order.xtdh, bchxje: 1 }] })
  const refused = page.rollback()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('已被收款单'))
  feedback.dialogs[0]!.answer(true)
  await refused
  expect(page.order.lczt).toBe('生效')
})

test('another basis or customer clears nothing, and nothing is taken in without money', async () => {
  Object.assign(page.order, { skyj: '订货单号', gydh: 'DH1', dhje: 500, hkye: 500 })
  Object.assign(page.client, customerOf(backend.company.customers[1]!))
  page.order.skyj = '手工录入'
  Object.assign(page, { isupdategys: true })
  page.show()
  expect([page.order.gydh, page.due]).toEqual(['DH1', undefined])
  await page.save()
  const refused = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toBe('请先填写预收金额！'))
  feedback.dialogs[0]!.answer(true)
  await refused
  expect([page.order.lczt, page.order.gydh]).toEqual(['制订', 'DH1'])
})
