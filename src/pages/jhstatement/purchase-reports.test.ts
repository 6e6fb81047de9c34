/*
 * Follows goods through the reports of the buying side, from a customer's order or a requisition
 * to the purchase and the receipt. Bills are added straight to the backend, and rowsOf then opens
 * a report and returns only the rows of the batch NEU1, so that other stock and bills don't
 * disturb the figures.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Row } from '../../../server/company/bill-store'
import { logInAs, openList, startBackend } from '../../../server/testing'
import type { SwitchFilter } from '@/components/filters/filter'
import { dayAfter, getNowDay } from '@/shared/dates'
import { front } from '@/shell/stack'
import type PurchaseTracking from './purchase_tracking'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** A line of the first goods, in a batch that nobody else has */
const lineOf = (more: Row): Row => ({ spbm: '100001', spmc: '云境灰', spdj: '优等品', pc: 'NEU1', ckbm: 'CK01', cwmc: 'A区-1', ...more })

/** The rows of a report about that batch */
async function rowsOf(name: string): Promise<Row[]> {
  const page = await openList(`/pages/jhstatement/${name}`)
  // Rows from the opening are dropped, lest they pass for results of the search.
  page.list.rows.splice(0)
  Object.assign(page, { searchinfo: '云境灰' })
  await (page as unknown as { search: () => Promise<void> }).search()
  // The batch may lie beyond the first page, so pages are fetched until the list is no longer
  // idle.
  while (page.list.state === 'idle') await page.list.more()
  return page.list.rows.filter(({ pc }) => pc === 'NEU1')
}

test('what customers wait for should be bought, until it is on its way', async () => {
  const { bills, newId } = backend.company
  expect(await rowsOf('smart_purchase')).toEqual([])
  bills.add('dinhuo', { lczt: '生效' }, { detail: [lineOf({ mxid: newId(), sl: 50 })] })
  expect(await rowsOf('smart_purchase')).toMatchObject([{ jycg: 50, ylsl: 50, sskc: 0, cgzt: 0 }])
  bills.add('purchase', { lczt: '生效' }, { detail: [lineOf({ detailId: newId(), sl: 30 })] })
  // Of the 50 that are ordered, 30 are on their way, which leaves 20 to buy.
  expect(await rowsOf('smart_purchase')).toMatchObject([{ jycg: 20, cgzt: 30 }])
})

test('goods that are late are reminded of until they come in, and tracked as long as the user likes', async () => {
  const { bills, newId } = backend.company
  // These ids tie the bills together: the purchase names the requisition line in qgid, and the
  // receipt names both lines in cgid and qgid.
  const [detailId, mxid] = [newId(), newId()]
  const requisition = bills.add('requisition', { lczt: '生效', qgbm: '红旗路店' }, { detail: [lineOf({ mxid, sl: 12 })] })
  bills.add('purchase', { lczt: '生效', gysmc: '东麓陶瓷股份' }, { detail: [lineOf({ detailId, qgid: mxid, sl: 9, je: 90, qxsl: 2, dhrq: dayAfter(getNowDay(), -3) })] })
  expect(await rowsOf('purchase_remind')).toMatchObject([{ wrksl: 7, cqts: 3, gysmc: '东麓陶瓷股份' }])
  // 9 bought less 2 cancelled leaves 7 to come. At 90 / 9 = 10 apiece they are worth 70.
  expect(await rowsOf('purchase_not_received')).toMatchObject([{ wrksl: 7, je: 70 }])
  bills.add('entrybank', { lczt: '生效' }, { detail: [lineOf({ detailId: newId(), cgid: detailId, qgid: mxid, sl: 7, cgdj: 2, cgje: 14, rkdj: 3, rkje: 21 })] })
  expect(await rowsOf('purchase_remind')).toEqual([])
  expect(await rowsOf('purchase_summary')).toMatchObject([{ djlx: '入库单', sl: 7, cgje: 14, rkje: 21 }])
  // Only 9 - 2 = 7 count as bought, so 12 - 7 = 5 of the requisition are still to be bought.
  expect(await rowsOf('requisition_tracking')).toMatchObject([{ sl: 12, cgsl: 7, wcgsl: 5, rksl: 7, requisitionId: requisition.id }])

  expect(await rowsOf('purchase_tracking')).toMatchObject([{ sl: 9, qxsl: 2, rksl: 7, wrksl: 0 }])
  // The front page is the one that the last rowsOf opened, so the tracking report must be the last
  // one asked for before this.
  const page = front()!.page as PurchaseTracking
  const received = page.filters.find(({ label }) => label === '显示全部入库') as SwitchFilter
  // With the switch off, a line that has nothing left to come disappears.
  received.on = false
  await page.reload()
  expect(page.list.rows.filter(({ pc }) => pc === 'NEU1')).toEqual([])
})
