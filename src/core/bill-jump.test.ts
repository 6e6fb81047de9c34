/*
 * Checks that tapping a bill in a report opens the right editor, by driving the real pages against
 * the sample back end. Before each test a customer gets one effective bill of each kind, and
 * `made` remembers the id and system number by which the tests find its row and its address. The
 * tests that take rights from the admin do so before logging in, then open a list, tap the row and
 * look at the front of the page stack. The last test follows a profit figure through its ledger to
 * the goods of a bill.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../server/backend'
import type { Row } from '../../server/company/bill-store'
import { allRows, logInAs, openList, startBackend, until } from '../../server/testing'
import { billKinds, withTwin, type BillDirectory } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { deliveries, orders, returns } from '@/shared/sales'
import { feedback } from '@/shell/feedback'
import { front, stack } from '@/shell/stack'

type Listing = Parameters<typeof allRows>[0] & { open?: (row: Row) => unknown }

const kinds = [...orders, ...deliveries, ...returns, 'advancereceived', 'receivables', 'charge'] as const
const khbm = 'KHTEST'
const today = { khbm, rqc: getNowDay(), rqd: getNowDay() }

/** Lists in which bills of a customer stand, and the kinds of which a tap opens a row */
const lists: [page: string, query: Row, kinds: readonly BillDirectory[]][] = [
  ['xhstatement/reminder_detail', today, [...orders, ...deliveries, ...returns, 'advancereceived', 'receivables']],
  ['clientrecord/balance_detail', { ...today, type: 1 }, [...orders, 'advancereceived', 'receivables']],
  ['clientrecord/balance_detail', { ...today, type: 3 }, returns],
  ['clientrecord/balance_detail', { ...today, type: 4 }, ['charge']],
  ['clientrecord/deal_detail', today, [...deliveries, ...returns]],
  ['xsstatement/daily_order', today, orders],
  ['xsstatement/daily_delivery', today, deliveries],
  ['xsstatement/daily_return', today, returns],
  ['xsstatement/daily_payment', today, [...orders, 'advancereceived']],
  ['xsstatement/performance_delivery', today, deliveries],
  ['xsstatement/performance_return', today, returns],
  ['xsstatement/performance_collection', today, [...orders, 'advancereceived']],
  ['xhstatement/not_dispatch', {}, deliveries],
  ['xhstatement/order_track', {}, orders],
]

let backend: Backend
let made: Map<BillDirectory, Row>

/** One customer has an effective bill of each kind today. */
beforeEach(() => {
  backend = startBackend()
  const { bills, customers, newId } = backend.company
  customers.push({ ...customers[0]!, customerId: newId(), khbm })
  made = new Map(kinds.map((kind) => {
    // The sample company must hold an effective bill of each kind in `kinds`, or this
    // destructuring throws. Kinds without goods lines have no `detail` block, hence the empty
    // default.
    const { header, blocks: { detail = [] } } = bills.effective(kind)[0]!
    const bill = bills.add(kind, { ...header, khbm, kdrq: getNowDay(), ysje: 100, skje: 50, zje: 300, shfs: '' }, { detail, writeoff: [{ khbm, cxje: 5 }] })
    return [kind, { id: bill.id, xtdh: bill.header.xtdh }]
  }))
})

const pairs = [orders, deliveries, returns]

// `others` lists the kinds whose rights are taken away, so it is the opposite of what the title
// says the user may deal with.
test.each<[who: string, others: BillDirectory[]]>([
  ['all kinds', []], ['plain bills but none of their twins', pairs.map(([, twin]) => twin)], ['the twins alone', pairs.map(([kind]) => kind)],
])('a tap on a bill opens it for who may deal with %s', async (_, others) => {
  const admin = backend.company.users.find(({ username }) => username === 'admin')!
  // The closing colon matters: without it, taking away `returnForm` would also take away
  // `returnFormNumber`, whose codes begin with the same letters.
  admin.rights = admin.rights.filter(({ permissionValue }) => !others.some((kind) => permissionValue.startsWith(`upms:${billKinds[kind].rights}:`)))
  await logInAs('admin')
  for (const [address, query, shown] of lists) for (const kind of shown) {
    const page = await openList<Listing>(`/pages/${address}`, query)
    const { id, xtdh } = made.get(kind)!
    await page.open!((await allRows(page)).find((row) => row.xtdh === xtdh)!)
    // The expected editor belongs to the first of the kind and its twin that kept its rights.
    // Entries are compared by identity, so `withTwin` has to hand out the very objects of
    // `billKinds`, not copies.
    const { editor } = withTwin(billKinds[kind]).find((one) => !others.some((other) => billKinds[other] === one))!
    expect([address, kind, front()!.address]).toEqual([address, kind, `${editor}?id=${id}`])
    stack.splice(0)
  }
}, 60_000)

test('who may not read a bill that a report lists is told so, and stays there', async () => {
  const admin = backend.company.users.find(({ username }) => username === 'admin')!
  // Both kinds of orders lose all their rights, because `openBill` would otherwise fall back on
  // the twin's editor or on the right to read.
  admin.rights = admin.rights.filter(({ permissionValue }) => !orders.some((kind) => permissionValue.startsWith(`upms:${billKinds[kind].rights}:`)))
  await logInAs('admin')
  const page = await openList<Listing>('/pages/xsstatement/daily_order')
  await page.open!((await allRows(page))[0]!)
  expect([feedback.toast, front()!.page]).toEqual([expect.stringContaining('没有此单据权限'), page])
})

test.each([[1, deliveries], [3, returns]])('figure %i of the profit opens the goods of each bill behind it', async (money, shown) => {
  await logInAs('admin')
  for (const kind of shown) {
    const ledger = await openList<Listing>('/pages/xsstatement/profit_detail', { ...today, type: 6, money, mc: khbm, je: 300 })
    const goods = await ledger.open!((await allRows(ledger)).find(({ xtdh }) => xtdh === made.get(kind)!.xtdh)!) as Listing
    await until(async () => expect(await allRows(goods)).not.toEqual([]))
  }
})
