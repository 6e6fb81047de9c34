import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/core/backend'
import type { Row } from '../../../server/core/bill-store'
import { customerOf } from '../../../server/core/customers'
import { allRows, logInAs, openList, startBackend } from '../../../server/testing'
import { getNowDay } from '@/core/dates'
import { sumOf } from '@/core/numbers'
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
  expect(documents.map(({ djlx, jyje }) => [djlx, jyje]).toSorted()).toEqual([['出库单', 380], ['销售退货单', -100]])
  expect((await debts({ type: 1 })).rows).toEqual([[party.shdz, 480]])
})

test('both forms of an account end in the same balance, and so does its ledger', async () => {
  const page = await openList<Reconciliation>('/pages/xhstatement/reconciliation', { search: 'KHTEST' })
  const accounts = [...page.list.rows].toSorted((one, other) => other.ye - one.ye)
  expect(accounts.map(({ qcye, bqys, bqysk, ye }) => [qcye, bqys, bqysk, ye])).toEqual([[0, 400, 680, 280], [0, 100, 300, 200]])
  expect(accounts.every(({ yskye, ysye, ye }) => yskye - ysye === ye)).toBe(true)
  const ledger = await allRows(await page.open(accounts[0]!) as unknown as Parameters<typeof allRows>[0])
  expect([ledger[0]!.djlx, sumOf(ledger, ({ jyje }) => jyje)]).toEqual(['期初余额', 280])
})

test('who may not see debts is refused', async () => {
  await logInAs('limin')
  expect(await post('reminder_list', {})).toMatchObject({ ok: false })
})
