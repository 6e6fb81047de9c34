/*
 * Plays two sales stories against a started back end and compares the sums that it reports. The
 * first goes through the app's own post, from an advance and an order over deliveries and a return
 * to the receipt; its steps hand ids on to later ones, so their order matters. The second also
 * writes bills straight into the store and looks at how much of an advance an order may claim.
 */
import { expect, test } from 'vitest'
import type { Endpoint } from '../src/shared/endpoints'
import { getNowDay } from '../src/shared/dates'
import { post } from '../src/core/request'
import type { Row } from './company/bill-store'
import { customerOf } from './company/customers'
import { stockLevels } from './goods/stock'
import { logInAs, startBackend } from './testing'

const kdrq = getNowDay()

test('what a new customer ordered, got, gave back and paid adds up everywhere, and then nothing of it can be taken back', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  const { accounts, customers, stock } = company
  const customer = { ...customers[0]!, customerId: 1, khbm: 'KH99001', khmc: '新客户' }
  customers.push(customer)
  // balance reads the last place, so this one must stay at the end of stock. Its 100 are where the
  // 75 checked below start from.
  stock.push({ ...stock[0]!, pc: '新', opening: 100 })
  const { spbm, spdj, pc, ckbm, ckmc, cwmc } = stock.at(-1)!
  const balance = () => stockLevels(company).at(-1)!.balance

  const send = async (endpoint: Endpoint, body: object): Promise<Row> => {
    const reply = await post(endpoint, body)
    if (!reply.ok) throw new Error(reply.error)
    return reply.data as Row
  }
  const party = { ...customerOf(customer), kdrq }
  const line = (sl: number, more: Row = {}) => ({ spbm, spmc: '新砖', spdj, pc, ckbm, ckmc, cwmc, sl, bzdj: 50, jk: 1, jhdj: 50, jhje: sl * 50, jqje: sl * 50, ...more })
  const settled = (jsje: number) => [{ zhbh: accounts[0]!.zhbm, zhmc: accounts[0]!.zhmc, jsje }]
  const deliver = async (sl: number, dhmxid: unknown, endpoint: 'delivery' | 'amountdelivery' = 'delivery') =>
    (await send(`${endpoint}_save`, { master: { ...party, ckyj: '订货出库' }, slaves: { orderDets: { items: [line(sl, { dhmxid: String(dhmxid) })] } } })).deliveryOrder

  const { upmsPaymentForm: advance } = await send('advancereceived_save', { master: { ...party, skyj: '手工录入', ysje: 300 }, slaves: { dets: settled(300) } })
  await send('advancereceived_commit', { paymentId: advance.paymentId })
  const { orderForm: order } = await send('dihou_save', { master: { ...party, dhyj: '手工录入' }, slaves: { orderDets: { items: [line(30)] } } })
  await send('dihou_commit', { orderId: order.orderId })
  const { detail: [{ mxid: ordered }] } = await send('dihou_infobyid', { orderId: order.orderId }) as { detail: [Row] }

  const first = await deliver(20, ordered)
  // The 300 paid in advance are set against the draft before it is committed. Of 20 at 50, which
  // is 1000, 700 stay open, and the order counts 300 as received.
  await send('delivery_saveverifys', { master: first, slaves: { verifys: { items: [{ yskdh: advance.xtdh, bchxje: 300 }] } } })
  await send('delivery_commit', first)
  expect(await send('delivery_infobyid', first)).toMatchObject({ bills: { skzt: '部分收款', hkye: 700 } })
  const receivedFor = async () => (await send('dihou_infobyid', { orderId: order.orderId })).bills.hkje
  expect(await receivedFor()).toBe(300)
  await expect(deliver(11, ordered)).rejects.toThrow('超过未出库数量10')
  await expect(deliver(-1, ordered)).rejects.toThrow('必须大于0')
  // Both drafts of 10 can be saved although just 10 are left, since a draft keeps nothing from
  // others. The first to be committed gets them, and the other is refused at its own commit.
  const [second, late] = [await deliver(10, ordered, 'amountdelivery'), await deliver(10, ordered)]
  await send('amountdelivery_commit', second)
  await expect(send('delivery_commit', late)).rejects.toThrow('没有剩余数量')
  await send('delivery_delete', late)

  const { detail: [{ mxid: delivered }] } = await send('delivery_infobyid', first) as { detail: [Row] }
  const { returnForm: back } = await send('returndetail_save', {
    master: { ...party, thyj: '出库单号' }, slaves: { returnDets: { items: [line(5, { ckmxid: String(delivered) })] } },
  })
  await send('returndetail_commit', back)
  const { detail: returnable } = await send('returndetail_choosedeliverymx', { khbm: customer.khbm }) as { detail: Row[] }
  // 15 of the 20 delivered can still be returned, and 100 - 20 - 10 + 5 leaves 75 in stock.
  expect([returnable.find(({ mxid }) => mxid === delivered)!.thwglsl, balance()]).toEqual([15, 75])
  // 300 paid, 1000 and 500 delivered and 250 given back: 300 - 1000 - 500 + 250 = -950.
  expect((await send('clientrecord_balance', { khbm: customer.khbm })).ye).toBe(-950)

  const charge = await send('charge_save', { master: { kdrq }, slaves: { writeoffDets: [{ ydId: first.deliveryId, cxje: 50 }] } })
  await send('charge_commit', { ids: charge.chargeId })
  // After the 300 in advance and the 50 of the charge, 650 of the first 1000 are open. 650 + 500 -
  // 250 is the 900 received, which brings the balance to 0.
  const paid = [[first.deliveryId, 650], [second.deliveryId, 500], [back.returnId, -250]].map(([ydId, bcskje]) => ({ ydId, bcskje }))
  const receipt = await send('receivables_save', { master: { ...party, skje: 900 }, slaves: { writeoffDets: paid, accountDets: settled(900) } })
  await send('receivables_commit', { ids: receipt.receivablesId })

  const [arrears] = await send('order_arrears', { khbm: customer.khbm }) as Row[]
  expect([(await send('clientrecord_balance', { khbm: customer.khbm })).ye, arrears!.ye, arrears!.ckzt]).toEqual([0, 0, '全部出库'])
  const states = await Promise.all([send('delivery_infobyid', first), send('amountdelivery_infobyid', second), send('returndetail_infobyid', back)])
  // The order's 1500 are 300 + 50 + 650 + 500: the charge counts as received, and the return takes
  // nothing off.
  expect([...states.map(({ bills }) => bills.skzt ?? bills.tkzt), await receivedFor()]).toEqual(['全部收款', '全部收款', '全部退款', 1500])
  // All four are asked before any is awaited, and allSettled takes in each refusal, so none is
  // left unhandled.
  const undone = [send('dihou_rollback', order), send('delivery_rollback', first), send('amountdelivery_rollback', second), send('returndetail_rollback', back)]
  for (const result of await Promise.allSettled(undone)) expect(result).toMatchObject({ status: 'rejected', reason: { message: expect.stringContaining('使用，不能回退') } })
})

test('an order claims no money that nobody has paid, and counts what was paid for it once, wherever it lies', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  const { accounts, bills, customers } = company
  const party = { ...customerOf(customers[0]!), kdrq }
  const advance = bills.add('advancereceived', { ...party, ysje: 2000 })
  const save = async (more: Row, jsje?: number) => {
    const dets = jsje ? [{ zhbh: accounts[0]!.zhbm, zhmc: accounts[0]!.zhmc, jsje }] : []
    const reply = await post('dihou_save', { master: { ...party, dhyj: '预收款单', ...more }, slaves: { orderDets: { items: [{ spbm: '100001', sl: 10, jhje: 5000 }] }, dets } })
    return reply.ok ? (reply.data as Row).orderForm : reply.error
  }
  // A bill put straight into the store isn't effective by itself, and its money can't be claimed
  // until lczt is set.
  expect(await save({ gldh: advance.header.xtdh, yysje: 2000 })).toContain('预收款单已回退')
  advance.header.lczt = '生效'
  // The page claims 9000 twice, but the server keeps to the 2000 of the advance and the 500 listed
  // in dets.
  const order = await save({ gldh: advance.header.xtdh, yysje: 9000, ysje: 9000 }, 500)
  expect([order.yysje, order.ysje]).toEqual([2000, 500])
  // A copy names the same advance, which pays once.
  const copy = await save({ gldh: advance.header.xtdh, yysje: 2000 })
  // The order holds all 2000, which leaves 0 for the copy. Saved again, it isn't counted against
  // itself and keeps them.
  expect([copy.yysje, (await save({ ...order })).yysje]).toEqual([0, 2000])

  await post('dihou_commit', { orderId: order.orderId })
  // Nor does its own deposit pay for another order, unless it was cancelled.
  const deposit = { gldh: order.xtdh, yysje: 500 }
  expect((await save(deposit)).yysje).toBe(0)
  const { header } = bills.find('dinhuo', order.orderId)!
  // find gives the stored header, so writing here changes the order at once: with qxje equal to
  // zje it counts as cancelled and its 500 are free.
  header.qxje = header.zje
  expect((await save(deposit)).yysje).toBe(500)
  header.qxje = 0
  const later = bills.add('advancereceived', { ...party, lczt: '生效', gydh: order.xtdh, ysje: 100 })
  expect((await save({ gldh: later.header.xtdh })).yysje).toBe(0)
  // It names the order in gydh, like the 700 added below, and would add its 100 to what is
  // received.
  bills.remove(later)
  const received = async () => ((await post('dihou_infobyid', { orderId: order.orderId })).data as Row).bills.hkje
  expect(await received()).toBe(0)
  bills.add('advancereceived', { ...party, lczt: '生效', gydh: order.xtdh, ysje: 700 })
  expect(await received()).toBe(700)
  // Both advances pay for the goods; one of them also for those of another order.
  const deliver = (dhdid: number, zje: number, ...verifys: Row[]) => bills.add('delivery', { ...party, lczt: '生效', zje }, { detail: [{ dhdid, jhje: zje }], verifys })
  deliver(order.orderId, 1000, { yskdh: order.xtdh, bchxje: 500 }, { yskdh: advance.header.xtdh, bchxje: 500 })
  expect(await received()).toBe(700)
  // These goods aren't the order's, so the 300 of the advance that they use no longer count for
  // it: 700 - 300 = 400.
  deliver(0, 300, { yskdh: advance.header.xtdh, bchxje: 300 })
  expect(await received()).toBe(400)
})
