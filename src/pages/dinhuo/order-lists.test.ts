/*
 * Tests the order lists and the chooser of advance receipts, from the filters that a page is
 * opened with to the rows that the server returns. Most tests store bills of their own with
 * telling values, open a list by its address and compare rows, filters or stored headers. The
 * tests on advances go further: they tap a row and look at what the chooser has written into the
 * page beneath it, so that page has to be opened first.
 */
import { beforeEach, expect, test } from 'vitest'
import { customerOf } from '../../../server/company/customers'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { getNowDay, getttab } from '@/shared/dates'
import type { BillList } from '@/families/list/bill-list'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import { DealsPanel } from '../index/panels'
import type AddOrder from './add_order'
import type ChooseAdvance from './choose_advancereceived'
import type OrderList from './dinhuo'

let backend: Backend

/**
 * Opens a list and waits until its first load has ended, as rows read earlier would be missing.
 */
async function openList<List extends { list: { state: string } }>(address: string, query?: Record<string, unknown>) {
  const page = await open(address, query) as unknown as List
  await until(() => expect(page.list.state).toBe('idle'))
  return page
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('a count of the home tab opens the orders that it counted: cost orders as well, and what was cancelled of older ones', async () => {
  const { bills } = backend.company
  bills.add('costdinhuo', { lczt: '生效', ddlx: '补货' })
  // The order itself has a fixed date, but its two cancellations are of today. It has to be found
  // by the date of the cancellation.
  const cancelled = bills.add('dinhuo', { lczt: '生效', ddlx: '新订', kdrq: '2026-01-05' }, { cancel: [1, 2].map((qxsl) => ({ qxsl, qxje: 10, qxrq: getNowDay() })) })
  const panel = new DealsPanel()
  await panel.load()
  // Each figure opens its own list. The total there must equal the number on the home tab, under
  // the period, state and filter that the figure stands for.
  for (const { label, value, open: look } of panel.figures) {
    await look!()
    const page = front()!.page as OrderList
    await until(() => expect(page.list.state).toBe('idle'))
    expect([page.list.total, ...page.tabs.map(({ shown }) => shown), page.filters[0]!.shown]).toEqual([Number(value), '本月', '生效', '', label])
  }
  // The list of the last figure is still in front. Two cancellations of one order must yield one
  // row.
  const { idOf, list } = front()!.page as OrderList
  expect(list.rows.map(idOf)).toEqual([cancelled.id])
})

test('the cost order list takes a period without a name for it', async () => {
  const { startdate, enddate } = getttab(1)
  backend.company.bills.add('costdinhuo', { lczt: '生效', ddlx: '补货' })
  backend.company.bills.add('costdinhuo', { lczt: '生效', ddlx: '补货', kdrq: '2020-01-01' })
  // The period comes as two dates along with timetab, and the first tab shows no name for it. The
  // order of 2020 lies outside the period.
  const page = await openList<OrderList>('/pages/costdinhuo/costdinhuo_list', { ddlx: '补货', date: startdate, date1: enddate, timetab: 1 })
  expect(page.tabs.map(({ shown }) => shown)).toEqual(['', '生效', ''])
  // The check for rows is needed because every() is true for an empty list. The dates are compared
  // as text, which works for year-month-day order.
  expect(page.list.rows.length > 0 && page.list.rows.every(({ kdrq }) => kdrq >= startdate)).toBe(true)
})

test('an order without a designer is not among those of one', async () => {
  const { header } = backend.company.bills.add('dinhuo', { zdsjs: '独一人', zje: 88 })
  const page = await openList<OrderList>('/pages/dinhuo/dinhuo')
  // The choice is set on the filter directly, so nothing loads until reload is called.
  Object.assign(page.filters.find(({ label }) => label === '驻店设计师')!, { chosen: { id: 1, title: '独一人' } })
  await page.reload()
  expect(page.list.rows.map(({ xtdh, zhzje }) => [xtdh, zhzje])).toEqual([[header.xtdh, 88]])
})

// The same course for three kinds of bill, each through its own list.
test.each([
  ['dinhuo', '/pages/dinhuo/dinhuo'], ['costdinhuo', '/pages/costdinhuo/costdinhuo_list'], ['history', '/pages/history/history_list'],
] as const)('a draft of %s is committed, rolled back and deleted in its list', async (kind, address) => {
  const { bills, customers } = backend.company
  const { id, header } = bills.add(kind, { ...customerOf(customers[0]!), dhyj: '手工录入' }, { detail: [{ mxid: 1, spbm: '100001', sl: 1 }] })
  const page = await openList<BillList>(address)
  // Ticked once; commit, rollback and del all work on this selection, so it has to survive the
  // reloads in between.
  page.selection.toggle(id, page.list.rows.find((row) => page.idOf(row) === id)!)
  await page.commit()
  expect(header.lczt).toBe('生效')
  await page.rollback()
  expect(header.lczt).toBe('制订')
  // del waits for the confirmation, so it is awaited after the dialog has been answered.
  const asked = page.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await asked
  expect(backend.company.bills.find(kind, id)).toBeUndefined()
})

test('an order takes over the advance with its customer and their staff', async () => {
  const order = await open('/pages/dinhuo/add_order') as AddOrder
  // Set beforehand to tell the two cases apart: ywy and ywyId must both be replaced by those of
  // the advance, while zdsjs, which the advance doesn't bring, must stay.
  Object.assign(order.client, { ywy: '别人', ywyId: 7, zdsjs: '何雪' })
  const chooser = await openList<ChooseAdvance>('/pages/dinhuo/choose_advancereceived')
  const [advance] = chooser.list.rows
  chooser.tap(advance!)
  const { khbm, ywy, ywyId, xtdh, kdrq, whxje } = advance!
  expect(front()!.page).toBe(order)
  expect(order.client).toMatchObject({ khbm, ywy, ywyId, zdsjs: '何雪' })
  expect(order.order).toMatchObject({ gldh: xtdh, ysrq: kdrq, yysje: whxje })
})

test('an advance that a forgotten draft holds is offered with the number of that', async () => {
  const { id } = backend.company.bills.effective('dinhuo')[0]!
  // A copy of an effective order serves as the new draft, since it comes with goods and can be
  // saved at once.
  const draft = await open('/pages/dinhuo/add_order', { id, copyval: 1 }) as AddOrder
  await until(() => expect(draft.reading).toBe(false))
  draft.order.dhyj = '预收款单'
  const offer = () => openList<ChooseAdvance>('/pages/dinhuo/choose_advancereceived')
  const chooser = await offer()
  // It must have an open amount and no holder yet, or the change below couldn't be traced to this
  // draft.
  const advance = chooser.list.rows.find(({ whxje, holder }) => whxje && !holder)!
  chooser.tap(advance)
  // The goods get the prices of that customer first.
  await until(() => expect(draft.busy).toBe(false))
  await draft.save()

  const again = await offer()
  const row = again.list.rows.find(({ xtdh }) => xtdh === advance.xtdh)!
  // The saved draft already lowers the open amount, and the card names the order that holds it.
  expect([row.whxje < advance.whxje, again.card(row).details]).toEqual([true, [['占用单据', `订货单${draft.order.xtdh}`]]])
})

test('a delivery is offered what is open for its customer and not on it yet', async () => {
  const { khbm, addresses: [address] } = backend.company.customers[0]!
  const { shdz } = address!
  // Three receipts of one customer that differ in one respect each: the first is on the delivery
  // already, the second is free, the third has another address.
  const [taken, open1, elsewhere] = [{ shdz }, { shdz }, { shdz: '别处' }].map((where) =>
    backend.company.bills.add('advancereceived', { khbm, ...where, lczt: '生效', ysje: 100.5, zy: '定金' }).header)
  // A receipt bill that is still a draft uses up the third one in full.
  const draft = backend.company.bills.add('receivables', { khbm }, { prepaid: [{ ysdh: elsewhere!.xtdh, bchxje: 100.5 }] }).header
  const delivery = await open('/pages/dinhuo/add_order')
  // An order page takes the place of the delivery here, so the two fields that the chooser reads
  // and writes are put on it by hand.
  const verifyys = { yskdhId: '', yskdh: '', ysje: '', yhxje: '', whxje: '', bchxje: '', sm: '' }
  Object.assign(delivery!, { verifyys, verifys: { list: [{ yskdh: taken!.xtdh }] } })
  const chooser = await openList<ChooseAdvance>('/pages/dinhuo/choose_advancereceived', { type: 2, khbm, shdz })
  const numbers = () => chooser.list.rows.map(({ xtdh }) => xtdh)
  expect([numbers().includes(open1!.xtdh), numbers().includes(taken!.xtdh), numbers().includes(elsewhere!.xtdh)]).toEqual([true, false, false])

  // With the switch off, the receipt of the other address is listed too, though fully held, while
  // other customers stay out.
  for (const filter of chooser.filters) if (filter.label === '区分地址') Object.assign(filter, { on: false })
  await chooser.reload()
  const held = chooser.list.rows.find(({ xtdh }) => xtdh === elsewhere!.xtdh)!
  expect([chooser.card(held).details, chooser.list.rows.every((row) => row.khbm === khbm)]).toEqual([[['占用单据', `收款单${draft.xtdh}`]], true])
  chooser.tap(chooser.list.rows.find(({ xtdh }) => xtdh === open1!.xtdh)!)
  // The same object was filled in place. The whole open amount of 100.5 is proposed for writing
  // off, and the receipt's summary becomes the note.
  expect(verifyys).toEqual({ yskdhId: open1!.paymentId, yskdh: open1!.xtdh, ysje: 100.5, yhxje: 0, whxje: 100.5, bchxje: 100.5, sm: '定金' })
})
