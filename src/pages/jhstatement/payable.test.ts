/*
 * Checks that the reports on payables agree with each other. The first test gives one firm an
 * opening balance and a bill of each kind, then compares the arrears, the statement for a month
 * and the ledgers behind both. The second looks at the signs of the balances that the arrears
 * report lists.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { allRows, logInAs, openList, startBackend } from '../../../server/testing'
import { clean, sumOf } from '@/shared/numbers'
import { front } from '@/shell/stack'
import type ArrearsDetail from './arrears_detail'
import type ArrearsDue from './arrears_due'
import type Payable from './payable'
import type PayableDetail from './payable_detail'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('what is owed to a firm is the same in every report, and its ledgers add up to it', async () => {
  const { bills, suppliers } = backend.company
  const carrier = suppliers.find(({ wlxz }) => wlxz === '运输')!
  // The opening balance is 500 - 200 = 300, which the ledger shows as its first row.
  Object.assign(carrier, { qcyfk: '500', qcyf: 200 })
  const { gysbm } = carrier
  const add = (kind: 'entrybank' | 'purchasereturn' | 'payment' | 'prepayment', header: object, writeoff: object[] = []) => bills.add(kind, { lczt: '生效', kdrq: '2020-02-03', ...header }, { writeoff })
  const { id: ydId } = add('entrybank', { gysbm, zje: 1000, ysbm: gysbm, zyf: 80 })
  add('purchasereturn', { gysbm, zje: 100 })
  add('payment', { gysbm, fkje: 300 }, [{ ydId, bcfkje: 300, cxje: 7 }])
  add('prepayment', { gysbm, yfje: 50 })
  // This bill isn't effective, so its 9999 must not appear in any of the sums below.
  add('entrybank', { gysbm, zje: 9999, lczt: '财务审核' })

  const due = await openList<ArrearsDue>('/pages/jhstatement/arrears_due')
  due.searchinfo = gysbm
  await due.reload()
  const [firm] = due.list.rows as [typeof due.list.rows[0]]
  await due.open(firm)
  const whole = front()!.page as ArrearsDetail
  expect([sumOf(await allRows(whole), ({ jyje }) => jyje), whole.list.rows[0]]).toMatchObject([firm.qkye, { djlx: '期初余额', jyje: 300 }])

  const statement = await openList<Payable>('/pages/jhstatement/payable')
  const [days] = statement.filters as unknown as [{ set: (from: string, to: string) => void }]
  days.set('2020-02-01', '2020-02-29')
  statement.searchinfo = gysbm
  await statement.reload()
  // Payable in the month is 1000 + 80 - 100 = 980. Paid is 300 + 7 written off + 50 ahead = 357.
  // That leaves 300 + 980 - 357 = 923.
  expect(statement.list.rows).toMatchObject([{ qcye: 300, bqyf: 980, bqyuf: 357, ye: 923 }])
  await statement.open(statement.list.rows[0]!)
  const ledger = front()!.page as PayableDetail
  expect([sumOf(await allRows(ledger), ({ jyje }) => jyje), ledger.sums[0]!.value]).toEqual([923, '￥923'])

  // The next period must open with the 923 that the last one closed with.
  days.set('2020-03-01', '2099-12-31')
  await statement.reload()
  expect(statement.list.rows.map(({ qcye, bqyf, bqyuf, ye }) => [qcye, clean(qcye + bqyf - bqyuf) === ye])).toEqual([[923, true]])
})

test('a balance is asked for as above, at, below or other than 0', async () => {
  // As qcyf lowers a balance, this helps to a firm below 0, which the second expectation needs.
  backend.company.suppliers.at(-1)!.qcyf = 40
  const opened = async (query?: object) => {
    const page = await openList<ArrearsDue>('/pages/jhstatement/arrears_due', query as Record<string, unknown>)
    return (await allRows(page)).map(({ qkye }) => Math.sign(qkye))
  }
  // Without a type only balances above 0 are listed; with one, those below 0 come too, but still
  // none at 0.
  expect([new Set(await opened()), new Set(await opened({ type: 1 }))]).toEqual([new Set([1]), new Set([1, -1])])
})
