/*
 * Runs bill pages against a fresh test backend and checks that the user is asked before lines are
 * dropped or an order is taken back. A bill is put straight into the backend, its page or list is
 * opened, and an action is started that should raise a dialog. The tests refuse first and expect
 * everything unchanged, then repeat the action, agree, and expect the change. They depend on that
 * order, since agreeing uses up the state that the refusal has to preserve.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { billKinds, type BillDirectory } from '@/shared/bill-kinds'
import type AddRequisition from '@/pages/requisition/add_requisition'
import type Orders from '@/pages/dinhuo/dinhuo'
import type AddStorage from '@/pages/entrybank/add_entrybank'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type { SourceLinePicker } from '../source-lines/source-lines'
import type { GoodsBill } from './goods-bill'

/**
 * Replaced before each test, so bill() may be called only once a test is running.
 */
let backend: Backend
const supplier = { gysbm: 'GYS014', gysmc: '南山瓷砖批发' }

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** A bill with one line */
function bill(kind: BillDirectory, header: Row = {}): Bill {
  // Its one line costs 4 × 10 = 40 and carries the same id as mxid and detailId. `header` is
  // spread last, so a test can override the customer and supplier fields.
  const { bills, customers, goods, newId } = backend.company
  const { spbm, spmc, dw } = goods[0]!
  const id = newId()
  return bills.add(kind, { ...customerOf(customers[0]!), ...supplier, ...header }, { detail: [{ mxid: id, detailId: id, spbm, spmc, dw, sl: 4, jhdj: 10, jhje: 40, dj: 10, je: 40 }] })
}

async function visit<Page extends GoodsBill>({ kind, id }: Bill) {
  const page = await open(billKinds[kind].editor, { id }) as Page
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** Answers the question that an action asks, and returns it. */
async function answer(confirmed: boolean, action: unknown) {
  // Reading `answer` off a dialog that isn't there yet throws, which keeps until() trying.
  // `action` is already running by then and is awaited only after the reply, because it can't
  // finish while its question is open.
  const { content, answer: give } = await until(() => ({ ...feedback.dialogs[0]!, answer: feedback.dialogs[0]!.answer }))
  give(confirmed)
  await action
  return content
}

test.each<[BillDirectory, Row, string]>([
  ['purchase', { cgyj: '手工录入', gldh: 'DH7' }, '请购单号'], ['requisition', { qgyj: '订货单号', gldh: 'DH7' }, '手工录入'], ['allotment', { dbyj: '订货单号', gldh: 'DH7' }, '手工录入'],
  ['entrybank', { rkyj: '采购单号', gldh: 'DH7' }, '手工录入'], ['delivery', { ckyj: '订货出库', dhdh: 'DH7' }, '手工录入'], ['returndetail', { thyj: '手工录入', gldh: 'DH7' }, '出库单号'],
])('%s: lines go for another basis only when the user agrees', async (kind, header, basis) => {
  const page = await visit(bill(kind, header))
  // The first value of each header is the basis that the bill already has, so choosing it again
  // must ask nothing.
  page.changeBasis(Object.values(header)[0])
  expect(feedback.dialogs).toEqual([])
  expect(await answer(false, page.changeBasis(basis))).toContain('1行明细')
  expect([page.orderdetail.list.length, page.verify_alter()]).toEqual([1, false])
  // Taken before the agreed change empties the list; afterwards the id is found only in delid,
  // which tells the server what to delete.
  const { mxid } = page.orderdetail.list[0]!
  await answer(true, page.changeBasis(basis))
  expect([page.orderdetail.list, page.orderdetail.delid]).toEqual([[], [mxid]])
})

test('the supplier of received goods can be cleared and chosen again; with another one the lines go, or stay with the old one', async () => {
  const page = await visit<AddStorage>(bill('entrybank', { rkyj: '采购单号', gldh: 'CG7' }))
  async function choose(code: string) {
    // Clears the supplier as the form would show it. Choosing the old one again then has to count
    // as no change.
    Object.assign(page.client, { gysbm: '请选择', gysmc: '' })
    const chooser = await open('/pages/screen/supplier', { qy: true, type: 1 }) as unknown as { list: { state: string, rows: Row[], rest: () => Promise<void> }, tap: (row: Row) => void }
    await loaded(chooser)
    await chooser.list.rest()
    chooser.tap(chooser.list.rows.find(({ gysbm }) => gysbm === code)!)
  }
  await choose(supplier.gysbm)
  expect([feedback.dialogs, page.verify_alter()]).toEqual([[], false])
  await choose('GYS001')
  // The question comes from the tap in the chooser, so there is no promise to wait for; until()
  // below waits for its outcome instead.
  expect(await answer(false, undefined)).toContain('CG7')
  await until(() => expect([page.client.gysbm, page.verify_alter()]).toEqual([supplier.gysbm, false]))
  await choose('GYS001')
  await answer(true, undefined)
  await until(() => expect([page.client.gysbm, page.orderdetail.list]).toEqual(['GYS001', []]))
})

test('lines of orders take the place of what was typed only when the user agrees', async () => {
  // An order in effect, so that the picker has a row to offer.
  bill('dinhuo', { lczt: '生效', kdrq: '2099-01-01' })
  const page = await visit<AddRequisition>(bill('requisition', { qgyj: '订货单号', gldh: 'DH7' }))
  const picker = await page.addGoods() as SourceLinePicker
  await loaded(picker)
  picker.tap(picker.list.rows[0] as never)
  picker.confirm()
  // After a refusal the picker is still in front with its choice, so confirm() can simply be
  // called again.
  expect([await answer(false, undefined), front()!.page]).toEqual([expect.stringContaining('DH7'), picker])
  picker.confirm()
  await answer(true, undefined)
  await until(() => expect(front()!.page).toBe(page))
  // One line each: the order's line has come in, and the typed one is marked for deletion.
  expect([page.orderdetail.list.length, page.orderdetail.delid.length]).toEqual([1, 1])
})

test('an order whose lines were partly cancelled isn’t taken back from the list without the question of its editor', async () => {
  const order = bill('dinhuo', { lczt: '生效', kdrq: '2099-01-01' })
  const list = await openList<Orders>('/pages/dinhuo/dinhuo')
  list.bjchange()
  list.tap(list.list.rows[0]!)
  // agreesToRollback asks only when something was cancelled; without this record no dialog would
  // come and answer() would wait in vain.
  order.blocks.cancel = [{ detailId: order.blocks.detail![0]!.mxid, qxsl: 1 }]
  expect(await answer(false, list.rollback())).toContain('自动清空取消明细记录')
  expect(order.header.lczt).toBe('生效')
  await answer(true, list.rollback())
  await until(() => expect(order.header.lczt).toBe('制订'))
})
