/*
 * Checks the deal report of one customer whose bills are all added before each test, one or more
 * of every kind the tabs name. The expected lists identify a deal by `billscode`, which here
 * equals the position of its kind among the tabs: 1 is an order, 2 a delivery, 3 a return.
 * Changing a bill in the setup therefore shifts the counts and sums expected further down.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, openList, startBackend } from '../../../server/testing'
import type { BillDirectory } from '@/shared/bill-kinds'
import { dayAfter, getNowDay } from '@/shared/dates'
import type { Deal } from '@/shared/endpoints/customer-balances'
import type { DealReport } from '@/families/customers/deals'
import { front } from '@/shell/stack'

let backend: Backend
const party = { khbm: 'KH-T', khmc: '测试客户', lxr: '', lxdh: '13800000000', shdz: '学院路1号', lczt: '生效', kdrq: getNowDay() }

const openDeals = (directory = 'clientrecord') => openList<DealReport>(`/pages/${directory}/deal_detail`, { khbm: 'KH-T' })

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills } = backend.company
  // A visit is listed even while 制订, unlike the draft order at the end of this setup.
  bills.add('interview', { ...party, lczt: '制订', ztpj: 1 })
  bills.add('installation', { ...party, azsf: '老周', wgsj: '2026-03-04' })
  bills.add('history', party, { detail: [{ spbm: '100002', sl: 1, je: 5 }] })
  bills.add('ceramic', party, { detail: [{ spbm: '100002', sl: 3, zhje: 30 }] })
  bills.add('returndetail', { ...party, zje: 10 }, { detail: [{ spbm: '100002', sl: 1, jhje: 10 }] })
  // Dated a day earlier than the rest, so that the report has a second day to show.
  bills.add('delivery', { ...party, kdrq: dayAfter(getNowDay(), -1), zje: 20.5 }, { detail: [{ spbm: '100002', sl: 2, jhje: 20.5 }] })
  bills.add('dinhuo', { ...party, zje: 20 }, { detail: [{ spbm: '100002', sl: 2, jhdj: 10, jhje: 20 }] })
  // Its 99 pieces and 990 would stand out in the sums if a draft order were counted.
  bills.add('dinhuo', { ...party, lczt: '制订' }, { detail: [{ spbm: '100002', sl: 99, jhje: 990 }] })
})

test('all that a customer has done stands under its day, is counted, and opens in its editor', async () => {
  const page = await openDeals()
  const [today] = page.sections
  expect([page.sections.map(({ rows }) => rows.map(({ billscode }) => billscode)), page.heading]).toEqual([[[1, 3, 4, 6, 7, 5], [2]], '客户档案_交易记录(7)'])
  // Pieces: 2 ordered, 2 delivered, 1 returned, 3 measured and 1 from history make 9. Money: 20 +
  // 20.5 + 10 + 30 + 5 = 85.50.
  expect(page.sums.map(({ value }) => value)).toEqual([9, '￥85.50'])
  // Skips the order and the return, the first two rows of today.
  const [, , measurement, service, visit] = today!.rows
  expect(page.card(service!).details).toEqual([['安装时间', '2026-03-04'], ['安装师傅', '老周']])
  expect(page.card(visit!).figure).toBe('满意')

  const opened: string[] = []
  for (const row of [measurement!, service!, visit!]) {
    await page.open(row)
    opened.push(`${front()!.path}?${front()!.query.id}`)
  }
  const idOf = (kind: BillDirectory) => backend.company.bills.of(kind)[0]!.id
  expect(opened).toEqual([
    `/pages/ceramic/add_ceramic?${idOf('ceramic')}`, `/pages/installation/add_installation?${idOf('installation')}`, `/pages/interview/add_interview?${idOf('interview')}`,
  ])
  // A deal whose `billstype` is this one opens nothing.
  expect(page.open({ ...measurement!, billstype: '卫浴测量单' } as Deal)).toBeUndefined()
})

test('a tab shows and counts its own kind; a lead has only what left the warehouse and came back, the latest first', async () => {
  const page = await openDeals()
  await page.tabchane(page.column.indexOf('退货'))
  expect([page.list.rows.map(({ billscode }) => billscode), page.heading, page.sums[1]!.value]).toEqual([[3], '客户档案_交易记录(1)', '￥10'])
  const lead = await openDeals('yixiang')
  // Today's return comes before yesterday's delivery; the order, measurement, service, visit and
  // history are left out.
  expect(lead.list.rows.map(({ billscode }) => billscode)).toEqual([3, 2])
  await lead.tabchane(lead.column.indexOf('退货'))
  expect(lead.list.rows.map(({ billscode }) => billscode)).toEqual([3])
})
