/*
 * Checks the debts reminder and the reconciliation against bills put straight into the backend's
 * store. A new customer with two addresses is set up before each test, and searching for KHTEST
 * keeps other customers' figures out. The expected sums follow from those few bills, so a change
 * to one amount there shifts the numbers in several tests.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { allRows, logInAs, openList, startBackend } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type ReceivablesReminder from './reminder_receivables'
import type Reconciliation from './reconciliation'

let backend: Backend
let party: Row

/** 800 were delivered to one address and 100 came back; 500 were received, 100 of them for another address, and 20 written off. */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, customers, newId } = backend.company
  const customer = { ...customers[0]!, customerId: newId(), khbm: 'KHTEST', khmc: '新客户', addresses: ['甲路', '乙路'].map((shdz) => ({ ...customers[0]!.addresses[0]!, shdz })) }
  customers.push(customer)
  party = { ...customerOf(customer), kdrq: getNowDay(), lczt: '生效' }
  const first = bills.add('delivery', { ...party, zje: 800 })
  const second = bills.add('delivery', { ...party, shdz: '乙路', zje: 300 })
  bills.add('returndetail', { ...party, zje: 100 })
  // At 甲路 that leaves 800 - 100 - 400 - 20 = 280, at 乙路 300 - 100 = 200. The receipt itself
  // carries the first address; its rows tie the money to the deliveries.
  bills.add('receivables', { ...party, skje: 500 }, { writeoff: [{ ydId: first.id, bcskje: 400, cxje: 20 }, { ydId: second.id, bcskje: 100 }] })
})

const debts = async (query?: Row) => {
  const page = await openList<ReceivablesReminder>('/pages/xhstatement/reminder_receivables', { search: 'KHTEST', ...query })
  return { page, rows: page.list.rows.map(({ shdz, qkye }) => [shdz, qkye]) }
}

test('what was paid counts where the goods went, and the documents behind a debt add up to it', async () => {
  const { page, rows } = await debts()
  expect(rows).toEqual([['甲路', 280], ['乙路', 200]])
  const detail = await page.open(page.list.rows[0]!) as unknown as Parameters<typeof allRows>[0]
  const documents = await allRows(detail)
  // The delivery counts with what is still open on it, 800 - 400 - 20 = 380; with the return's
  // -100 that makes the 280 of the row.
  expect(documents.map(({ djlx, jyje }) => [djlx, jyje]).toSorted()).toEqual([['出库单', 380], ['销售退货单', -100]])
  // Type 1 joins the addresses into one row: 280 + 200 = 480.
  expect((await debts({ type: 1 })).rows).toEqual([[party.shdz, 480]])
})

test('a company that counts all addresses together is asked so from then on, and a tap shows the documents of all', async () => {
  const asked: unknown[] = []
  // Passes requests on to the backend but notes the qfdz of reminder_list and sets dz in its
  // reply, as a company with that setting would answer.
  globalThis.fetch = async (input, options) => {
    const answer = await backend.fetch(input, options)
    if (!String(input).includes('reminder_list')) return answer
    asked.push(JSON.parse(String(options!.body)).data.qfdz)
    const reply = await answer.json()
    // Reading the JSON has used up the answer's body, so a new response is built.
    return Response.json({ ...reply, data: { ...reply.data, dz: true } })
  }
  const { page } = await debts()
  await page.list.more()
  // The first request still asks with true; the reply's dz turns the next one to false.
  expect([asked, page.tabs[2]!.shown]).toEqual([[true, false], '不区分地址'])
  expect(await page.open(page.list.rows[0]!)).toMatchObject({ given: { shdz: '' } })
})

test('who has paid for everything owes nothing, to the last fraction', async () => {
  const { bills } = backend.company
  // In floating point 0.1 + 0.2 is not exactly 0.3, so an unrounded balance could leave a tiny
  // debt and a row.
  for (const zje of [0.1, 0.2]) bills.add('delivery', { ...party, zje })
  bills.add('receivables', { ...party, skje: 480.3 })
  const page = await openList<ReceivablesReminder>('/pages/xhstatement/reminder_receivables', { search: 'KHTEST', type: 1 })
  expect(page.list.rows).toEqual([])
})

test('both forms of an account end in the same balance, and so does its ledger', async () => {
  const page = await openList<Reconciliation>('/pages/xhstatement/reconciliation', { search: 'KHTEST' })
  // Sorted on a copy, largest balance first, so the test doesn't depend on the page's order.
  const accounts = [...page.list.rows].toSorted((one, other) => other.ye - one.ye)
  // The balance is qcye + bqysk - bqys. For 甲路, bqysk is 800 - 100 - 20 = 680 and bqys the 400
  // received, which leaves 280.
  expect(accounts.map(({ qcye, bqys, bqysk, ye }) => [qcye, bqys, bqysk, ye])).toEqual([[0, 400, 680, 280], [0, 100, 300, 200]])
  expect(accounts.every(({ yskye, ysye, ye }) => yskye - ysye === ye)).toBe(true)
  const ledger = await allRows(await page.open(accounts[0]!) as unknown as Parameters<typeof allRows>[0])
  expect([ledger[0]!.djlx, sumOf(ledger, ({ jyje }) => jyje)]).toEqual(['期初余额', 280])
})

test('who may not see debts is refused', async () => {
  await logInAs('limin')
  expect(await post('reminder_list', {})).toMatchObject({ ok: false })
})
