/*
 * Tests the page that cancels lines of an effective order, and the server call behind it. Before
 * each test an order with twelve equal lines is stored, its order page is opened, and the
 * cancelling page is opened on top, so that a save has a page to return to. Some tests work
 * through ticks and quantities on the page; others post to dihou_cancel directly, to show that the
 * server keeps the same limits by itself.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import type { Bill, Row } from '../../../server/company/bill-store'
import { stockLevels } from '../../../server/goods/stock'
import type { Backend } from '../../../server/backend'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type OrderPicker from '../delivery/choose_dinhuo'
import type AddOrder from './add_order'
import type CancelOrderLines from './cancel_dinhuo_mx'

let backend: Backend
let order: Bill
let page: CancelOrderLines

/**
 * Sums over the whole stock, so it is of use just as a difference between two moments.
 */
const reserved = () => stockLevels(backend.company).reduce((sum, level) => sum + level.reserved, 0)

/** An effective order with twelve lines of five pieces each, and the page that cancels them */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, newId } = backend.company
  const { header, blocks } = bills.of('dinhuo').find((one) => one.header.lczt === '生效')!
  // Twelve lines are more than the ten that arrive at first, so the last two need more(). Each
  // gets its own mxid, without which the lines couldn't be told apart.
  const detail = Array.from({ length: 12 }, () => ({ ...blocks.detail![0]!, mxid: newId(), sl: 5, jhdj: 10, jhje: 50, sm: '先送' }))
  order = bills.add('dinhuo', { ...header, zhzt: '' }, { detail })
  await open('/pages/dinhuo/add_order', { id: order.id })
  page = await open('/pages/dinhuo/cancel_dinhuo_mx', { id: order.id }) as CancelOrderLines
  await until(() => expect(page.list.rows).toHaveLength(10))
})

test('lines arrive ticked, and one that was unticked stays so when more arrive or a search lists it again', async () => {
  page.tap(page.list.rows[3]!)
  await page.list.more()
  // Ten lines came ticked and one was unticked; the two that follow come ticked too, which makes
  // 11 of 12. The search lists the first ten again, with 9 of them ticked.
  expect([page.list.rows.length, page.chosen.length]).toEqual([12, 11])
  await page.search()
  expect([page.list.rows.length, page.chosen.length]).toEqual([10, 9])
  // The first call ticks the one that was missing, the second unticks them all. The two lines that
  // more() brings must then stay unticked as well.
  page.all()
  page.all()
  await page.list.more()
  expect(page.chosen).toEqual([])
})

test('a quantity to cancel is a number above 0 and within what is open', () => {
  const line = page.list.rows[0]!
  const [none, tooMuch] = ['本次取消数量不能为0，不允许取消，请确认！', '取消失败！本次取消数量不允许大于未出库数量，请确认！']
  // Each case starts from a set quantity, with 5 open. Stepping down ends silently at 1, while a
  // refused entry keeps the former value and says why. Empty and negative text count as nothing to
  // cancel; text that is no number has its own message.
  const cases: [change: () => void, from: number, to: number, told: string][] = [
    [() => page.bindPlus(line), 5, 5, tooMuch],
    [() => page.bindMinus(line), 5, 4, ''],
    [() => page.bindMinus(line), 1, 1, ''],
    [() => page.bindPlus(line), 0, 0, none],
    [() => page.calculate(line, '2.5'), 5, 2.5, ''],
    [() => page.calculate(line, '6'), 4, 4, tooMuch],
    [() => page.calculate(line, ''), 4, 4, none],
    [() => page.calculate(line, '-1'), 4, 4, none],
    [() => page.calculate(line, '3片'), 4, 4, '请输入数字！'],
  ]
  for (const [change, from, to, told] of cases) {
    // Cleared for each case, or the message of the one before would show up where none is
    // expected.
    feedback.toast = ''
    line.bcqxsl = from
    change()
    expect([line.bcqxsl, feedback.toast], change.toString()).toEqual([to, told])
  }
})

test('what is cancelled is free again, and the order shows it with its reason', async () => {
  const before = reserved()
  // All lines arrive ticked, so one call unticks them, and confirming without a line is refused.
  page.all()
  page.confirm()
  expect([feedback.toast, page.hideSave]).toEqual(['请选择取消订货明细！', false])
  const line = page.list.rows[1]!
  page.tap(line)
  page.calculate(line, '2')
  page.confirm()
  page.bz = '客户改色号'
  await page.saveDetail()
  const editor = front()!.page as AddOrder
  // Two pieces at 10 make 20. The reason goes with the cancellation, while the line keeps its own
  // note, as the next check shows.
  await until(() => expect(editor.cancelInfo).toMatchObject({ cancelnumber: 2, cancelgsum: 20, list: [{ qxsl: 2, sm: '客户改色号' }] }))
  expect(editor.orderdetail.list[1]).toMatchObject({ qxsl: 2, sm: '先送' })
  expect(before - reserved()).toBeCloseTo(2)
  // Twelve lines of 50, less the 20 cancelled and the advance that the order carries.
  expect(editor.yszje).toBe(12 * 50 - 20 - Number(editor.order.yysje))
  for (const address of ['/pages/dinhuo/dinhuo', '/pages/delivery/choose_dinhuo']) {
    const orders = await openList<OrderPicker>(address)
    const row = orders.list.rows.find(({ orderId }) => orderId === order.id)!
    // The lists still show the full amount of the order and name the cancelled amount apart.
    expect(orders.card(row), address).toMatchObject({ amount: order.header.zje, details: [['取消金额', '￥20']] })
  }
})

test('the server cancels all that was asked for or nothing', async () => {
  const [first, second] = page.list.rows
  // A valid line together with one that asks for 6 of 5, a quantity that is no number, and the
  // same line twice, which would come to 10 of 5. The last check of this test shows that the valid
  // line was not cancelled either.
  const refused = [[{ ...first!, bcqxsl: 1 }, { ...second!, bcqxsl: 6 }], [{ ...first!, bcqxsl: '多' }], [first!, first!]]
  for (const items of refused) expect((await post('dihou_cancel', { slaves: { orderDets: { items } } })).ok).toBe(false)
  // Back in 制订 the order takes no cancellation, not even of a line that was fine before.
  order.header.lczt = '制订'
  expect((await post('dihou_cancel', { slaves: { orderDets: { items: [first!] } } })).ok).toBe(false)
  expect(order.blocks.detail!.some(({ qxsl }) => qxsl)).toBe(false)
})

test('nothing is owed of what was cancelled bit by bit, whatever its price was rounded to', async () => {
  const [{ mxid }] = order.blocks.detail as [Row]
  // Five pieces at 3.33 are 16.65, but the line costs 16.67. Adding up 3.33 + 6.66 + 6.66 would
  // leave 0.02 owed, so the cancelled amounts have to end at the amount of the line.
  Object.assign(order.blocks.detail![0]!, { jhdj: 3.33, jhje: 16.67 })
  for (const bcqxsl of [1, 2, 2]) await post('dihou_cancel', { slaves: { orderDets: { items: [{ orderId: order.id, mxid, bcqxsl }] } } })
  expect(order.header).toMatchObject({ qxsl: 5, qxje: 16.67 })
})

test('whoever may change cost orders cancels their lines, without any right to sales orders', async () => {
  const { bills, newId, users } = backend.company
  const cost = bills.add('costdinhuo', order.header, { detail: [{ ...order.blocks.detail![0]!, mxid: newId() }] })
  const user = users.find(({ username }) => username === 'admin')!
  // Takes away the rights to sales orders and leaves the others, so the cost order still answers
  // while the sales order is refused.
  user.rights = user.rights.filter(({ permissionValue }) => !permissionValue.startsWith('upms:orderForm:'))
  const offered = await post('delivery_chooseordermx', { orderId: cost.id })
  const [line] = offered.ok ? offered.data.detail! : []
  expect((await post('dihou_cancel', { slaves: { orderDets: { items: [line] } } })).ok).toBe(true)
  expect(cost.blocks.detail![0]!.qxsl).toBe(5)
  expect((await post('delivery_chooseordermx', { orderId: order.id })).ok).toBe(false)
})

test('lines can be cancelled as well where the page was opened by its address alone', async () => {
  // Without pages beneath there is no order to return to, so the page goes to the guide after the
  // save.
  stack.splice(0)
  page = await openList<CancelOrderLines>('/pages/dinhuo/cancel_dinhuo_mx', { id: order.id })
  await page.saveDetail()
  // 50 and not 60: the ten listed lines of 5 are cancelled, the two that were not loaded stay
  // open.
  expect([feedback.toast, order.header.qxsl]).toEqual(['取消成功！', 50])
  await until(() => expect(front()!.path).toBe('/pages/guide/guide'))
})
