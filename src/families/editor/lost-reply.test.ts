/*
 * Saves, commits and rolls back one order while the reply to a named request is lost, then tries
 * again from the same page. The setup fills in a new order with a customer and one line of 10,
 * without saving it. The tests compare what the backend holds with what the page shows, so a
 * repeated line, deposit or order would be noticed.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { forgetChanges, logInAs, loseReply, startBackend, until } from '../../../server/testing'
import type AddOrder from '@/pages/dinhuo/add_order'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'

let backend: Backend
let page: AddOrder

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  page = await open('/pages/dinhuo/add_order') as AddOrder
  await until(() => expect(page.client.fhdd).not.toBe(''))
  const [customer] = backend.company.customers
  Object.assign(page.client, { khbm: customer!.khbm, khmc: customer!.khmc, lxdh: '139', shdz: '红旗路 1 号', xsbm: customer!.xsbm, xsqd: customer!.xsqd })
  page.orderdetail.list.push(line(10))
})

function line(quantity: number) {
  const { goodsId, spbm, spmc, spgg, ppmc, dw } = backend.company.goods[0]!
  // The empty `mxid` marks a line that isn't stored yet. The amount follows the quantity: 10
  // pieces at 100 make 1000.
  return { goodsId, spId: goodsId, spbm, spmc, spgg, ppmc, dw, spdj: '优等品', pc: '', goods_num: quantity, bzdj: 100, ybzdj: 100, jk: 1, jhdj: 100, jhje: quantity * 100, mxid: '' } as unknown as AddOrder['orderdetail']['list'][number]
}
/**
 * The address typed in the setup tells this test's orders from those the backend starts with.
 */
const orders = () => backend.company.bills.of('dinhuo').filter(({ header }) => header.shdz === '红旗路 1 号')
const quantities = () => orders()[0]!.blocks.detail!.map(({ sl }) => Number(sl))

test('an order whose reply was lost is there once, with what was typed before the second try', async () => {
  loseReply(backend, 'dihou_save')
  await page.save()
  expect(feedback.toast).toContain('没有收到')
  page.orderdetail.list[0]!.goods_num = 12
  await page.save()
  expect([orders().length, quantities(), page.id]).toEqual([1, [12], orders()[0]!.id])
})

test.each([true, false])('lines and a deposit added to a saved order are there once; the server knows repeated changes: %s', async (changeKeys) => {
  await page.save()
  if (!changeKeys) await forgetChanges(backend)
  page.orderdetail.list.push(line(3), line(4))
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = 50
  page.account.shown = false
  loseReply(backend, 'dihou_save')
  await page.save()
  // The save with the lost reply had already sent this line of 4, so the next one must take it
  // away again: 10, 3, 4 becomes 10, 3, and the deposit of 50 stays single.
  page.removeLine(page.orderdetail.list.at(-1)!)
  await page.save()
  expect([quantities(), orders()[0]!.blocks.settlement!.map(({ jsje }) => Number(jsje))]).toEqual([[10, 3], [50]])
})

test('an order that took effect unseen is shown as it is', async () => {
  await page.save()
  loseReply(backend, 'dihou_commit')
  await page.commit()
  expect([page.order.lczt, page.busy]).toEqual(['生效', false])
  loseReply(backend, 'dihou_rollback')
  await page.rollback()
  await page.commit()
  expect(page.order.lczt).toBe('生效')
})
