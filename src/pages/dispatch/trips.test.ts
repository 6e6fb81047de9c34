/*
 * Runs the trip pages against a test backend, from choosing bills to saving, messaging and
 * deleting. Before each test a fresh backend gets three waiting bills, for 甲, 乙 and 丙, and `heavy`
 * keeps the first for calls that need its id. `plan` builds on `openTrip` and `pick` to put all
 * three on an unsaved trip, where the first two tests start. The others generate a trip from a
 * bill, check the pricing functions and the stop editor, or compare the reminder list with the
 * picker.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import type { BillDirectory } from '@/shared/bill-kinds'
import type { SmsTemplate } from '@/shared/endpoints/sms'
import { post } from '@/core/request'
import { freightOf, stopFor, type DeliveryCategory, type TripBill } from '@/shared/trips'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type NotDispatched from '../xhstatement/not_dispatch'
import type AddTrip from './add_dispatch'
import type StopEditor from './add_shop_mx'
import type ChooseBills from './choose_bill'
import type ChooseParty from './choose_wldw'
import type SendTripMessage from './send_mess'

let backend: Backend
let heavy: Bill

/** An effective bill of a customer who has no other, for goods of so many kilograms */
const bill = (kind: BillDirectory, khmc: string, kg: number | '', header: Row = {}) => backend.company.bills.add(kind, {
  khbm: `T-${khmc}`, khmc, lxr: khmc, lxdh: kg && `1380000${kg}`, shdz: `${khmc}的家`, lczt: '生效', zje: 100, ...header,
}, { detail: [{ mxid: backend.company.newId(), spbm: '100001', spmc: '砖', sl: 1, dzxj: kg }] })

beforeEach(async () => {
  // A new backend for each test keeps trips saved by one test from taking bills away from the
  // next.
  backend = startBackend()
  await logInAs('admin')
  heavy = bill('delivery', '甲', 800)
  // Another kind of bill, yet it's listed under type 1 beside the delivery.
  bill('amountdelivery', '乙', 1700)
  // The empty weight also leaves this customer without a phone, because `lxdh` is `kg && …`. The
  // message test relies on that.
  bill('returndetail', '丙', '')
})

async function openTrip(id?: unknown) {
  const page = await open('/pages/dispatch/add_dispatch', { id }) as AddTrip
  // Opening returns before the record is read, so wait here, or the stops could still be absent.
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** Those of our bills that a list of waiting ones has */
async function waiting(endpoint: 'dispatch_chooseOrder' | 'not_dispatch', type: number): Promise<string[]> {
  const { data } = await post(endpoint, { type, limit: 100 }) as { data: Row }
  // One endpoint answers with a plain array and the other with `rows`. Sorting goes by character
  // code, which puts 乙 before 甲.
  return (Array.isArray(data) ? data : data.rows).map(({ khmc }: Row) => khmc).filter((khmc: string) => '甲乙丙'.includes(khmc)).toSorted()
}
/**
 * The order is picker then reminder for type 1, then the same for type 2; both views must agree on
 * what is waiting.
 */
const allWaiting = () => Promise.all([waiting('dispatch_chooseOrder', 1), waiting('not_dispatch', 1), waiting('dispatch_chooseOrder', 2), waiting('not_dispatch', 2)])

/** Ticks what the tabs of the picker have of ours, and takes all of it together. */
async function pick(page: AddTrip, ...types: string[]) {
  const bills = await page.clickHxmx() as ChooseBills
  await loaded(bills)
  // Confirming with nothing ticked must only complain and leave the picker open.
  bills.confirm()
  expect(feedback.toast).toBe('请选择至少一条记录')
  for (const type of types) {
    await bills.clicktab(type)
    // The prefix that `bill` gives its customer codes keeps other bills of the backend off the
    // trip.
    for (const row of bills.list.rows.filter(({ khbm }) => khbm.startsWith('T-'))) bills.tap(row)
  }
  bills.confirm()
  expect(front()!.page).toBe(page)
}

/** Puts all three on a new trip. */
async function plan() {
  const page = await openTrip()
  // Needs no await: a trip without stops asks nothing, so the basis is set before the call
  // returns, and `clickHxmx` waits for the categories itself.
  page.yjchange('依据出库退货')
  await pick(page, '1', '2')
  // Type 1 makes the chooser look for staff, among whom the driver is found.
  const parties = await open('/pages/dispatch/choose_wldw', { type: 1 }) as ChooseParty
  parties.searchinfo = '冯刚'
  await parties.search()
  parties.tap(parties.list.rows[0]!)
  page.order.yyrq = '2026-01-05'
  return page
}

test('bills ride on one trip or on none, share its freight by weight, and wait again once it is deleted', async () => {
  expect(await allWaiting()).toEqual([['乙', '甲'], ['乙', '甲'], ['丙'], ['丙']])
  const page = await plan()
  const [freight] = page.fees.list
  page.fees.set(freight!, '300')
  // The weights are 0.8, 1.7 and 0 tonnes, 2.5 together: 300 × 0.8 / 2.5 = 96, 300 × 1.7 / 2.5 =
  // 204, and nothing for the weightless return.
  page.fees.spread(freight!, '按重量')
  // The server stores the trip but the page never hears of it: the id stays empty while the bills
  // are already taken.
  loseReply(backend, 'dispatch_save')
  await page.save()
  expect([page.id, await allWaiting()]).toEqual(['', [[], [], [], []]])
  page.order.cph = '苏E·00001'
  // Two saves at once, after one whose reply was lost, must still end in a single trip that
  // carries the later licence plate.
  await Promise.all([page.save(), page.save()])
  expect(page.orderdetail.list.map(({ khmc, ydzzl, ftyf }) => [khmc, Number(ydzzl), ftyf])).toEqual([['甲', 0.8, 96], ['乙', 1.7, 204], ['丙', 0, 0]])
  const trips = backend.company.bills.of('dispatch').filter(({ blocks }) => blocks.detail!.some(({ khmc }) => khmc === '甲'))
  expect(trips.map(({ id, header }) => [id, header.cph, Number(header.sfyf)])).toEqual([[page.id, '苏E·00001', 300]])

  // Somebody else had chosen one of them before.
  const { upmsDispatchForm, detail } = (await post('dispatch_infobyid', { id: page.id })).data as Record<string, Row>
  // Emptied ids make this a new trip with a stop that is already taken. The refusal has to name
  // the number of the trip that holds it.
  const second = await post('dispatch_save', { master: { ...upmsDispatchForm, dispatchId: '' }, slaves: { det: { items: [{ ...detail![1], detailsId: '' }] } } })
  expect(second).toMatchObject({ ok: false, error: expect.stringContaining(page.order.xtdh) })
  // A delivery can't be rolled back while it rides on a trip; after the deletion below the same
  // call succeeds.
  expect((await post('delivery_rollback', { deliveryId: heavy.id })).ok).toBe(false)
  expect((await post('delivery_infobyid', { deliveryId: heavy.id })).data).toMatchObject({ bills: { pczt: '全部派车' } })
  await post('dispatch_del', { ids: page.id })
  expect(await allWaiting()).toEqual([['乙', '甲'], ['乙', '甲'], ['丙'], ['丙']])
  expect((await post('delivery_rollback', { deliveryId: heavy.id })).ok).toBe(true)
})

test('the driver is told of each stop whom to call and where to go, once', async () => {
  const page = await plan()
  page.showMsg()
  expect(feedback.toast).toBe('请先保存信息！')
  await page.save()
  const message = await page.showMsg() as SendTripMessage
  // Reads what the backend logged as sent, as pairs of recipient and text, so it counts messages
  // and not requests.
  const sent = () => backend.company.log.filter(({ endpoint }) => endpoint === 'sms_send').map(({ body }) => [body.jsr, body.mbyl])
  const template = { mbmc: '派车通知', rwmc: '派车通知', dxmb: '' }
  message.sms = { ...template, mbbm: 'PC_PAICHE' }
  // This template is addressed to the driver, so the receivers are one person and not the three
  // stops.
  expect(message.receivers).toEqual([{ bm: page.order.sjbm, lxr: '冯刚', lxdh: page.order.sjdh }])
  loseReply(backend, 'sms_dispatch_send')
  await message.send()
  // The first reply was lost, so the page stayed open. Sending again must close it without a
  // second message to the driver.
  await message.send()
  expect([sent(), front()!.page === page]).toEqual([[['冯刚', expect.stringMatching(/1\. 甲 1380000800 甲的家；2\. 乙 13800001700 乙的家；3\. 丙 丙的家$/)]], true])

  // A customer without a phone is left out.
  const { mbdm } = ((await post('sms_list', { flag: '单发', ywdj: 8 })).data as SmsTemplate[]).find(({ mbmc }) => mbmc === '送货通知')!
  const invite = await page.showMsg() as SendTripMessage
  invite.sms = { ...template, mbbm: mbdm }
  // The page still lists all three stops; the one without a phone drops out only when the messages
  // are sent.
  expect(invite.receivers).toHaveLength(3)
  await invite.send()
  // `slice(1)` skips the message to the driver from before.
  expect(sent().slice(1).map(([name]) => name)).toEqual(['甲', '乙'])
})

test('a bill makes the stop that the pickers would make, and makes another trip only when it rides on none', async () => {
  const generate = async () => ((await post('delivery_generateDispatch', { deliveryId: heavy.id })).data as AddTrip['order']).dispatchId
  const page = await openTrip(await generate())
  // The freight is 0.8 tonnes × 120 = 96.
  expect(page.orderdetail.list).toMatchObject([{ ydid: heavy.id, ydzzl: 0.8, shlb: '市内配送', yfdj: 120, ftyf: 96 }])
  // Generating again while the bill rides on a trip returns that same trip.
  expect([page.order.sfyf, await generate()]).toEqual([96, page.id])
  const committing = page.commit()
  // Spreading undefined doesn't throw, but reading `answer` from it does, and that makes `until`
  // try again until the dialog is there.
  const { content, answer } = await until(() => ({ ...feedback.dialogs[0]!, answer: feedback.dialogs[0]!.answer }))
  expect(content).toBe('预约日期不能为空！')
  answer(true)
  await committing

  Object.assign(page.order, { yyrq: '2026-01-05', sjbm: 'YG024' })
  // Not awaited, because removal waits for the confirmation that the next line gives.
  page.removeM(0)
  await until(() => feedback.dialogs[0]!.answer(true))
  // A sum of zero is stored as an empty string, so a trip without stops shows no freight.
  await until(() => expect(page.order.sfyf).toBe(''))
  const picker = await page.clickHxmx() as ChooseBills
  await loaded(picker)
  // The removal isn't saved yet, but the picker sends only the ids of stops still on the page, so
  // the bill can be chosen again.
  expect(picker.list.rows.some(({ khmc }) => khmc === '甲')).toBe(true)
  stack.pop()
  await page.save()
  // Only the save frees the bill on the server, so now generating makes another trip.
  expect(await generate()).not.toBe(page.id)
})

test('the last category that holds the weight sets the freight, which follows what is charged and what is typed', async () => {
  const category = (mc: string, dj: number, zlc: number | '', zld: number | '') => ({ mc, dj, zlc, zld }) as DeliveryCategory
  // Ranges include their lower bound and exclude the upper one: 5 tonnes is 大, 10 is nothing. At 8
  // both 大 and 免费 hold, and the later wins. Empty bounds match none of these weights.
  const categories = [category('小', 40, 0, 5), category('大', 20, 5, 10), category('无', 9, '', ''), category('免费', 0, 8, 9)]
  const stop = (row: Partial<TripBill>, jffs = 1) => stopFor({ deliveryId: 1, zts: 1, zsl: 2, zje: 20, zzl: 0, ...row } as TripBill, categories, jffs)
  // Weights of these bills are in kilograms: 2500 becomes 2.5 tonnes × 40 = 100, and 5000 becomes
  // 5 × 20 = 100. No weight means no category, although 小 starts at 0.
  expect([2500, 5000, 8000, 10_000, 0].map((zzl) => stop({ zzl })).map(({ shlb, yfdj, ftyf }) => [shlb, yfdj, ftyf]))
    .toEqual([['小', 40, 100], ['大', 20, 100], ['免费', 0, 0], ['', 0, 0], ['', 0, 0]])
  // A transfer brings its weight in tonnes already, so 2.5 is not divided, and its pieces and
  // money count as 0.
  expect(stop({ allotId: 1, deliveryId: undefined, zzl: 2.5 })).toMatchObject({ ydzzl: 2.5, ydzts: 0, ydzje: 0, ftyf: 100 })
  // With method 2 the price of 40 is multiplied by the bill's amount of 20, not by its weight. The
  // finished stop must give the same result as the bill.
  expect([stop({ zzl: 2500 }, 2).ftyf, freightOf(stop({ zzl: 2500 }), 2)]).toEqual([800, 800])

  const page = await openTrip()
  page.orderdetail.list = [stop({ zzl: 2500 })]
  const editor = await page.up(0) as StopEditor
  // Typed freight is rounded to cents, and the unit price follows: 75 / 2.5 = 30.
  editor.calculate('ftyf', '75.004')
  expect([editor.shopinfo.ftyf, editor.shopinfo.yfdj]).toEqual([75, 30])
  // A unit price keeps its decimals as typed, while the freight is rounded: 2.5 × 12.345 =
  // 30.8625, so 30.86.
  editor.calculate('yfdj', '12.345')
  // Text that isn't a number changes neither figure.
  editor.calculate('yfdj', '十二')
  expect([editor.shopinfo.yfdj, editor.shopinfo.ftyf]).toEqual(['12.345', 30.86])
  editor.save()
  // A second tap must not add a stop or close the trip page as well.
  editor.save()
  expect([page.order.sfyf, page.orderdetail.list.length, front()!.page === page]).toEqual([30.86, 1, true])
})

test('the reminder leaves out what customers fetch, and weighs transfers in tonnes', async () => {
  bill('delivery', '自提客户', 900, { shfs: '客户自提' })
  const { warehouses: [, , , shop], staff: [keeper] } = backend.company
  bill('allotment', '', 1200, { khbm: '', drbm: shop!.ckbm, drck: shop!.ckmc, jsr: keeper!.xm, jsrId: keeper!.employId })
  const page = await openList<NotDispatched>('/pages/xhstatement/not_dispatch')
  const weights = () => page.list.rows.slice(0, 3).map((row) => [row.khmc, page.figures(row)[1]!.value])
  expect([page.heading, weights().find(([khmc]) => khmc === '甲')]).toEqual([`未派车提醒_按出库(${page.list.total})`, ['甲', 0.8]])
  expect(page.list.rows.some(({ khmc }) => khmc === '自提客户')).toBe(false)
  // Choosing a filter alone doesn't change the heading, which describes the rows on show until
  // they are reloaded.
  Object.assign(page.filters[0]!, { chosen: { title: '按调拨', id: 3 } })
  expect(page.heading).toContain('按出库')
  await page.reload()
  expect([page.heading, page.figures(page.list.rows[0]!)[1]!.value]).toEqual([`未派车提醒_按调拨(${page.list.total})`, 1.2])
  const [transfer] = (await post('dispatch_chooseOrder', { type: 3 })).data as TripBill[]
  // Transfers have no customer: the address joins the receiving shop's name and address, the phone
  // is that of the handler, and 1200 kg arrives as 1.2 tonnes.
  expect(transfer).toMatchObject({ shdz: '红旗路店 红旗路66号', lxdh: keeper!.gzdh, zzl: 1.2 })
})
