/*
 * Tests the picker that turns lines of past deliveries into lines of an order. Before each test a
 * draft order is opened and given a customer who has deliveries; the picker is then opened over
 * it, rows are ticked, and confirm writes them into the order beneath. The last test is about
 * rights, and logs in as other users before the list is loaded.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddOrder from './add_order'
import type StockOut from './stock_out'

let backend: Backend
let order: AddOrder

async function openPicker(query: Record<string, unknown> = {}) {
  const page = await open('/pages/dinhuo/stock_out', query) as StockOut
  // The tests tap up to the third row, so at least three must have arrived.
  await until(() => expect(page.list.rows.length).toBeGreaterThan(2))
  return page
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const deliveries = backend.company.bills.of('delivery')
  // A customer with an effective delivery of three or more lines is sure to give the picker enough
  // rows.
  const { khbm } = deliveries.find(({ header, blocks }) => header.lczt === '生效' && blocks.detail!.length > 2)!.header
  const draft = backend.company.bills.of('dinhuo').find(({ header }) => header.lczt === '制订')!
  order = await open('/pages/dinhuo/add_order', { id: draft.id }) as AddOrder
  await until(() => expect(order.reading).toBe(false))
  // The draft's own customer may have no deliveries. The address is set to the text for none
  // chosen.
  Object.assign(order.client, { khbm, shdz: '请选择' })
})

test('ticked deliveries become new lines below those of the order', async () => {
  const before = order.orderdetail.list.map(({ mxid }) => mxid)
  const page = await openPicker()
  const [first, , third] = page.list.rows
  page.tap(first!)
  page.tap(third!)
  page.confirm()
  expect(front()!.page).toBe(order)
  const added = order.orderdetail.list.slice(before.length)
  expect(order.orderdetail.list.map(({ mxid }) => mxid)).toEqual([...before, '', ''])
  // The new lines have neither id nor mxid, so they don't pass for lines that are stored already.
  // Their numbers go on from the last: after two lines they get 3 and 4.
  expect(added.map(({ id, spbm, goods_num, rowno }) => [id, spbm, goods_num, rowno])).toEqual([
    ['', first!.spbm, first!.sl, before.length + 1], ['', third!.spbm, third!.sl, before.length + 2],
  ])
})

test('another tab names what is ticked in the first one, and nothing ticked changes nothing', async () => {
  const before = [...order.orderdetail.list]
  const page = await openPicker()
  const [first] = page.list.rows
  page.tap(first!)
  expect(page.unlisted).toEqual([])
  await page.tabchane(1)
  // The ticked row isn't listed in the second tab, so unlisted names it, and it still counts as
  // chosen.
  expect([page.unlisted, page.chosen]).toEqual([[first], [first]])
  page.selection.clear()
  page.confirm()
  expect([front()!.page === order, order.orderdetail.list]).toEqual([true, before])
})

test('a picker that replaces the lines has the saved ones deleted once', async () => {
  const saved = order.orderdetail.list.map(({ mxid }) => mxid!)
  // The first saved line is marked for deletion beforehand. Replacing the lines must add the
  // others without naming this one twice.
  order.orderdetail.delid = [saved[0]!]
  const page = await openPicker()
  page.replaces = true
  page.tap(page.list.rows[0]!)
  page.confirm()
  // Replacing asks first; the lines change after the answer, hence the second wait.
  await until(() => feedback.dialogs[0]!.answer(true))
  await until(() => expect([order.orderdetail.list.map(({ rowno }) => rowno), order.orderdetail.delid]).toEqual([[1], saved]))
})

test('only who fills bills sees deliveries, and a distributor only their own, without costs', async () => {
  await logInAs('fenxiao')
  const page = await openPicker({ type: 3 })
  const { khbm } = backend.company.users.find(({ username }) => username === 'fenxiao')!.distributor!
  const buyers = page.list.rows.map(({ xtdh, cbdj }) => [backend.company.bills.numbered(xtdh)!.header.khbm, cbdj])
  // Each row must lead to a bill of the distributor's own customer code and have an empty cbdj. An
  // empty list can't pass here, because openPicker has waited for rows.
  expect(buyers).toEqual(buyers.map(() => [khbm, '']))
  await logInAs('kaoqin')
  // The page stays open while the user changes, so the refusal comes from the server on reload.
  await page.reload()
  expect(page.list.error).toBe('您没有此操作的权限！')
})
