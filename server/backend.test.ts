/*
 * Tries cases in which several parts of the backend must agree: the endpoints of its modules, the
 * records of other people, stock, balances and the state of an order. Most of the work goes
 * through `post` as a sample user, and the replies are compared with each other or with
 * `backend.company`. That is the live data, which a test may also change to set up its case, so
 * each test gets a new backend.
 */
import { beforeEach, expect, test } from 'vitest'
import { post } from '@/core/request'
import type { Backend } from './backend'
import { logInAs, startBackend } from './testing'

let backend: Backend

beforeEach(() => { backend = startBackend() })

test('no module answers in the place of another', () => {
  const modules = import.meta.glob<{ raw?: object } | undefined>('./modules/*.ts', { eager: true, import: 'default' })
  // A raw module keeps its endpoints one level deeper, under `raw`.
  const endpoints = Object.values(modules).flatMap((module) => Object.keys(module?.raw ?? module ?? {}))
  // An endpoint that stands after its own first place is there twice. The backend merges the
  // modules with Object.assign, where the later one would silently win.
  expect(endpoints.filter((endpoint, index) => endpoints.indexOf(endpoint) < index)).toEqual([])
})

test('an account for attendance alone reaches nothing of what others have asked for', async () => {
  await logInAs('kaoqin')
  const { company } = backend
  // Somebody else's leave that is still a draft.
  const { id, header } = company.bills.of('leave').find(({ header }) => header.xm !== '赵勤' && header.lczt === '制订')!
  const replies = await Promise.all([
    post('leave_commit', { leaveId: id }), post('leave_del', { leaveId: id }), post('examine_apply_save', { bType: 20, bId: id, spr: [company.users[0]!.userId] }),
    post('attachment_lilst', { billId: id, billType: 290 }),
  ])
  expect(replies.map(({ ok }) => ok)).toEqual([false, false, false, false])
  // A refusal alone doesn't prove that nothing happened, so the record is looked at too;
  // `expect.anything()` fails if it has been deleted.
  expect([header.lczt, company.bills.find('leave', id)]).toEqual(['制订', expect.anything()])
})

test('a distributor sees no stock in a warehouse that is closed to distributors', async () => {
  await logInAs('fenxiao')
  const { company } = backend
  const { ckbm } = company.warehouses[0]!
  const { spbm } = company.stock.find((place) => place.ckbm === ckbm)!
  const seen = async () => {
    const [report, batches] = await Promise.all([post('check_inventory', { glkc: 1, limit: 1000 }), post('pc_list', { spbm, glkc: 1, limit: 1000 })])
    return [report, batches].map((reply) => (reply.data as { rows: { ckbm: string }[] }).rows.some((row) => row.ckbm === ckbm))
  }
  // Seen first, so that the absence below comes from closing the warehouse and not from missing
  // stock.
  expect(await seen()).toEqual([true, true])
  company.warehouses[0]!.fxkc = false
  expect(await seen()).toEqual([false, false])
})

test('what a customer owed at the beginning, as their record says, is part of their balance', async () => {
  await logInAs('admin')
  // A customer without an opening entry, so that the amount saved below is the one opening balance
  // in play.
  const { customerId, khbm } = backend.company.customers.find((customer) => backend.company.openings.every((opening) => opening.khbm !== customer.khbm))!
  const load = async () => (await post('clientrecord_infobyid', { customerId })).data as { client: object }
  const balance = async () => (await post('clientrecord_balance', { khbm })).data as { ye: number }
  const before = await balance()
  const { client } = await load()
  expect((await post('clientrecord_save', { master: { ...client, qcyfk: '250', yerq: '2026-01-01' } })).ok).toBe(true)
  expect((await load()).client).toMatchObject({ qcyfk: 250, qcyf: '', yerq: '2026-01-01' })
  // An advance payment lowers what is owed: 1000 would become 750.
  expect((await balance()).ye).toBeCloseTo(before.ye - 250, 2)
})

test('an order is delivered in its list and its editor as soon as its delivery is effective', async () => {
  await logInAs('admin')
  const { id, header: { xtdh } } = backend.company.bills.effective('dinhuo').find(({ header }) => header.ckzt === '未出库')!
  const states = async () => {
    const [list, order] = await Promise.all([post('dihuo_list', { search: xtdh }), post('dihou_infobyid', { orderId: id })])
    return [(list.data as { ckzt: string }[])[0]!.ckzt, (order.data as { bills: { ckzt: string } }).bills.ckzt]
  }
  expect(await states()).toEqual(['未出库', '未出库'])
  const made = await post('dihou_generateDelivery', { orderId: id })
  // The reply to generating the delivery serves as the body that commits it.
  expect((await post('delivery_commit', made.data as object)).ok).toBe(true)
  expect(await states()).toEqual(['全部出库', '全部出库'])
})
