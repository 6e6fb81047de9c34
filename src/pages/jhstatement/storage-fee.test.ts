/*
 * Tests the report of storage fees against a backend that runs inside the test. One test books
 * payments and follows how they are split over goods and fees; the other drives the filters as a
 * user would and looks at what they ask for and which rows come back.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import { getCurrentMonthFirst, getCurrentMonthLast } from '@/shared/dates'
import { front } from '@/shell/stack'
import type StorageFee from './storage_fee'

let backend: Backend

// A backend of its own for each test keeps the bills added by one out of the rows of the next.
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const openFees = () => openList<StorageFee>('/pages/jhstatement/storage_fee')

test('what was paid to a firm counts for its goods first, then for its freight', async () => {
  const { bills } = backend.company
  // Firm A is both supplier and carrier here, B does the loading: A is owed 1000 for goods and 80
  // for freight, B is owed 30.
  const { id, header: { xtdh } } = bills.add('entrybank', { lczt: '生效', gysbm: 'A', ysbm: 'A', bybm: 'B', zje: 1000, zyf: 80, zzxf: 30 })
  const pay = (gysbm: string, bcfkje: number) => bills.add('payment', { lczt: '生效', gysbm }, { writeoff: [{ ydId: id, bcfkje }] })
  const page = await openFees()
  // Payments are booked behind the page's back, so the rows have to be read again before each
  // look.
  const shown = async () => {
    await page.reload()
    return page.list.rows.find((row) => row.xtdh === xtdh)
  }
  pay('A', 1000)
  pay('B', 12.5)
  // The 1000 for A is used up by the goods, so all 80 of the freight stay open; B has 30 - 12.5 =
  // 17.5 to come.
  expect(await shown()).toMatchObject({ zyf: 80, yfyf: 0, wglfy: 80, yfzxf: 12.5, wglzxf: 17.5, qtzfy: 0, wglqtfy: 0 })
  pay('A', 60)
  // With the goods settled, the next 60 go to the freight, and 80 - 60 = 20 stay open.
  expect(await shown()).toMatchObject({ yfyf: 60, wglfy: 20 })
})

test('a chosen carrier narrows the month; 重置 lets every day and every firm through', async () => {
  for (const ysgs of ['恒通物流', '捷运专线'])
    backend.company.bills.add('entrybank', { lczt: '生效', ysgs, ysbm: backend.company.suppliers.find(({ gysmc }) => gysmc === ysgs)!.gysbm })
  const page = await openFees()
  // Merges what all filters would send into one object, so that the test doesn't depend on their
  // order.
  const asked = () => Object.assign({}, ...page.filters.map((filter) => filter.query()))
  expect(asked()).toMatchObject({ kdrqc: getCurrentMonthFirst(), kdrqd: getCurrentMonthLast(), ysbm: '', rkyj: '' })
  const carrier = page.filters.find(({ label }) => label === '运输编码') as unknown as { open: () => Promise<unknown> }
  await carrier.open()
  const chooser = front()!.page as unknown as { choose: (row: object) => void, list: { rows: { gysmc: string }[] } }
  // The chooser loads its firms after it has opened; choosing earlier would find no row.
  await until(() => expect(chooser.list.rows.length).toBeGreaterThan(8))
  chooser.choose(chooser.list.rows.find(({ gysmc }) => gysmc === '恒通物流')!)
  await page.reload()
  expect(new Set(page.list.rows.map(({ ysgs }) => ysgs))).toEqual(new Set(['恒通物流']))
  // Clearing empties the preset dates too, it doesn't bring the current month back.
  for (const filter of page.filters) filter.clear()
  expect(asked()).toMatchObject({ kdrqc: '', kdrqd: '', ysbm: '' })
})
