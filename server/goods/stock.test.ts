/*
 * Plays bills through the backend's endpoints and checks who may draw on goods that are set aside.
 * Each test gets a fresh company with one item in two batches, adds bills straight to the store,
 * then occupies, commits or rolls them back by request. The order matters, since each request that
 * succeeds changes the stock for the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { post } from '../../src/core/request'
import type { BillDirectory } from '../../src/shared/bill-kinds'
import type { Endpoint } from '../../src/shared/endpoints'
import { pick } from '../calls/select'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { logInAs, startBackend } from '../testing'
import { stockLevels } from './stock'

let company: Company
const spbm = '新砖'

/** 6 pieces lie there of each of two batches. */
beforeEach(async () => {
  company = startBackend().company
  await logInAs('admin')
  company.goods.push({ ...company.goods[0]!, spbm })
  // Balances count from `opening`, so no receipt is needed; 甲 stands before 乙, and `balances()`
  // keeps that order.
  for (const pc of ['甲', '乙']) company.stock.push({ ...company.stock[0]!, spbm, pc, opening: 6 })
})

/**
 * An empty `pc` leaves the batch open, and without `cwmc` the line fits any place in its
 * warehouse.
 */
const add = (kind: BillDirectory, pc: string, sl: number) => company.bills.add(kind, { ...customerOf(company.customers[0]!), ckyj: '手工录入', thyj: '手工录入', sqbm: '仓库' }, {
  detail: [{ mxid: company.newId(), spbm, spmc: spbm, ...pick(company.stock[0]!, ['spdj', 'ckbm']), pc, sl }],
})
const run = async (action: string, { id, kind }: Bill) => {
  const reply = await post(`${kind}_${action}` as Endpoint, { deliveryId: id, returnId: id, ids: id })
  return reply.ok || reply.error
}
const balances = () => stockLevels(company).filter((level) => level.spbm === spbm).map(({ balance }) => balance)

test('goods are set aside once, and who leaves open which batch they get draws on what is free', async () => {
  const [named, any, large, late] = [add('delivery', '甲', 4), add('delivery', '', 5), add('delivery', '', 4), add('delivery', '', 3)]
  // 甲 has 4 set aside, which leaves 2 + 6; `any` holds 5 of these, so `large` fails with 4 and
  // `late` gets the last 3.
  expect([await run('occupy', named), await run('occupy', any), await run('occupy', large), await run('occupy', late)]).toEqual([true, true, expect.any(String), true])
  expect([await run('commit', large), await run('commit', any), await run('commit', late), await run('commit', named)]).toEqual([expect.any(String), true, true, true])
  expect(balances()).toEqual([0, 0])
})

test('what is set aside can be brought to another place and back, but not out of the warehouse from which it is to be delivered', async () => {
  // Must be read before a transfer is committed, as that adds a place at the end of the stock.
  const [place, , , elsewhere] = [company.stock.at(-1)!, ...company.warehouses]
  const delivery = add('delivery', '乙', 5)
  expect(await run('occupy', delivery)).toBe(true)
  const transferTo = (drbm: string) => {
    const transfer = add('allotment', '乙', 6)
    Object.assign(transfer.header, { dcbm: place.ckbm, drbm })
    Object.assign(transfer.blocks.detail![0]!, { dccw: place.cwmc, drcw: '过道' })
    return transfer
  }
  const inside = transferTo(place.ckbm)
  expect([await run('commit', transferTo(elsewhere!.ckbm)), await run('commit', inside)]).toEqual([expect.stringContaining('已占货'), true])
  expect([await run('rollback', inside), await run('commit', inside), balances()]).toEqual([true, true, [6, 0, 6]])
  // Now the delivery insists on the new place, so its 5 can no longer be held where the 6 would
  // return.
  delivery.blocks.detail![0]!.cwmc = '过道'
  expect(await run('rollback', inside)).toContain(`已由出库单${delivery.header.xtdh}`)
})

test('who leaves the batch open gets the other one when theirs is written off, or what came back for them can no more be taken back', async () => {
  const delivery = add('delivery', '', 5)
  expect(await run('occupy', delivery)).toBe(true)
  const back = add('returndetail', '甲', 2)
  // With 甲 gone, the 5 are held in 乙, where 1 of 6 is free: a scrap of 2 lacks 1.
  expect([await run('commit', add('scrap', '甲', 6)), await run('commit', add('scrap', '乙', 2))]).toEqual([true, expect.stringContaining('还差1')])
  // The 2 that came back serve the delivery first, so only 3 of 乙 stay held and the other 3 can
  // go.
  expect([await run('commit', back), await run('commit', add('scrap', '乙', 3)), balances()]).toEqual([true, true, [2, 3]])
  expect(await run('rollback', back)).toContain(`已由出库单${delivery.header.xtdh}`)
  expect([await run('canceloccupy', delivery), await run('rollback', back), balances()]).toEqual([true, true, [0, 3]])
})
