/*
 * Checks what users with different rights get from the backend: which endpoints refuse them, which
 * fields come back empty, and whether values hidden from a user survive when that user saves. The
 * tests log in as a sample user and send their requests through the app's own `post`. They also
 * read and change `backend.company` directly, to find records, to set up rights and to see what a
 * save has left behind. A fresh backend before each test keeps those changes apart.
 */
import { beforeEach, expect, test } from 'vitest'
import type { BillDirectory } from '../src/shared/bill-kinds'
import type { Endpoint } from '../src/shared/endpoints'
import { post } from '../src/core/request'
import { handlers, type Backend } from './backend'
import { pick } from './calls/select'
import type { Row } from './company/bill-store'
import { rightsTo } from './data/rights'
import { goodsCosts } from './goods/costs'
import { pricesFor } from './money/prices'
import { logInAs, startBackend } from './testing'

let backend: Backend

beforeEach(() => { backend = startBackend() })

/**
 * Turns names parted by white space into one expression, so a name may itself be a pattern:
 * `backlog_(list|del)` covers two endpoints. Without the anchors `custom` would also match
 * `customsave`, and an endpoint could be open unnoticed.
 */
const endpoints = (names: string) => new RegExp(`^(${names.trim().split(/\s+/).join('|')})$`)

/** The account itself, names to choose from, and the settings of editors */
const common = endpoints(`
  smsattachmentsize version_list user_sex attachment_avatar weixin_binding weixin_unbundle cut_user_login update_password user_logoff newsall
  system_message_(total|list) backlog_(list|del)
  custom customsave custom_common_save select_list params_list goodstype_list place_list org.*list employee_list shdz_eidt shdz_order_edit fenxiao_kdrqedit examine_info_type`)
const attendance = endpoints('attendance_.* leave_.* examine_(approved|copy)_list')
/** What orders are filled from */
const choosers = endpoints(`
  choiceclient.*_list regional_list goos_list pc_list brandrecord_list goosband_list ckbm_(list|default) cwmc_list
  dihou_subsidy.* delivery_chooseGroup.* standard_price_search`)
const distribution = endpoints(`
  fenxiao fenxiao_(list|infobyid|save|commit|rollback|delete|price|account_list) account(order|return)_mx check_.* shipments_list`)
const clerks = endpoints(`
  (dihuo|dihou|delivery|receivables|yixiang|ceramic|leave)_(list|infobyid|save) dihou_generateDelivery ceramic_generateOrder delivery_choose(clordermx|order) advancereceived_choose.* receivables_.*_list
  closeanaccount_list process_type print_list (clientrecord|cilentrecord)_(list|infobyid|save|handover|balance.*|deal.*)
  othertrade_list .*union_?member yixiang_(batchUpdate|savetrackfj|unioncustomerdownload|unioncustomerlist) paging_id goosrecord_list market_price_list search_summary_list inventory_(summary_list|reserve|estimated|occupy|transit)
  dealOrderform clients receipt sales_target user_log_list user_session_list
  (news|journal|task)_list journal_(importlist|relevanceplan)`)

/** What the sample users are there for. An endpoint that is to be open to more people than its page has readers is added here, on purpose. */
const theirs: Record<string, RegExp[]> = {
  admin: [/^(?!fenxiao$)/],
  wangqiang: [/^(?!(fenxiao|company_save|company_using|user_log_del|user_force_offline)$)/],
  limin: [common, attendance, choosers, clerks],
  fenxiao: [common, choosers, distribution],
  kaoqin: [common, attendance],
}

// The names come from the backend's own table, so a new endpoint is tried without being listed: if
// it answers a user whose patterns in `theirs` don't cover it, this test fails. Raw endpoints,
// which need no session, aren't in `handlers` and aren't tried.
test.each(Object.keys(theirs))('every endpoint that is not for %s refuses them', async (user) => {
  await logInAs(user)
  const { id, header: { xtdh } } = backend.company.bills.of('purchase')[0]!
  const { customerId } = backend.company.customers.at(-1)!
  // Whatever an endpoint goes by, it finds a purchase here, or a customer.
  const foreign = {
    id, ids: id, orderId: id, orderid: id, billsId: id, billId: id, billType: 60, bId: id, bType: 3, xtdh, djlx: '采购单', ywdj: 5,
    customerId, master: { customerId, khmc: '某某' },
  }
  const open = []
  for (const endpoint of Object.keys(handlers).filter((name) => !theirs[user]!.some((names) => names.test(name)))) {
    const reply = await post(endpoint as Endpoint, foreign)
    // A general server error counts as open too: the request broke down on the way instead of
    // being refused, so nothing shows that the user's rights would have stopped it.
    if (reply.ok || reply.error === '服务器出错了！') open.push(endpoint)
  }
  expect(open).toEqual([])
})

/** All values that a reply has in some fields, however deep they lie */
function valuesOf(data: unknown, fields: string[]): unknown[] {
  const values: unknown[] = []
  // The replacer is called for each field at each depth, which saves writing a walk through the
  // data; the text that comes out is thrown away. Just the empty string counts as no value, so a 0
  // or a null is collected as well.
  JSON.stringify(data, (field, value) => {
    if (fields.includes(field) && value !== '') values.push(value)
    return value
  })
  return values
}

test('what is not for a user is empty in replies that are, and stays when they save', async () => {
  const { company } = backend
  const order = company.bills.of('dinhuo').find(({ header }) => header.lczt === '制订')!
  const [{ spbm }] = order.blocks.detail as [{ spbm: string }]
  const costs = ['bzjj', 'ckjj', 'cbdj', 'cbje']
  // The users at the end of a row are those who must find its fields empty.
  const hidden: [endpoint: Endpoint, body: object, fields: string[], ...users: string[]][] = [
    ['goos_list', {}, costs, 'limin', 'fenxiao'],
    ['dihou_infobyid', { orderId: order.id }, costs, 'limin'],
    ['pc_list', { spbm }, ['sskc', 'ylsl', 'zhsl', 'kskc'], 'fenxiao'],
    ['employee_list', {}, ['gzdh'], 'fenxiao', 'kaoqin'],
  ]
  // The order matters at its end: limin comes last, and the saving below goes on in that session.
  for (const user of ['admin', 'fenxiao', 'kaoqin', 'limin']) {
    await logInAs(user)
    // The administrator tries each row, to prove that the fields hold values at all; without that,
    // a misspelt field name would look like a hidden one. Other users try the rows that name them.
    for (const [endpoint, body, fields, ...users] of hidden.filter((row) => user === 'admin' || row.includes(user))) {
      const reply = await post(endpoint, body)
      expect([endpoint, reply.ok, valuesOf(reply.data, fields).length > 0]).toEqual([endpoint, true, !users.includes(user)])
    }
  }

  const { data } = await post('dihou_infobyid', { orderId: order.id }) as { data: { bills: object, detail: { sl: number }[] } }
  // Copied before the save, because `order` is the backend's live record and shows the new lines
  // afterwards.
  const before = order.blocks.detail!.map(({ cbdj }) => cbdj)
  // These lines carry the emptied costs that limin was given, and go back like that with a new
  // quantity.
  const items = data.detail.map((line) => ({ ...line, sl: 10 }))
  expect((await post('dihou_save', { master: data.bills, slaves: { orderDets: { items } } })).ok).toBe(true)
  // The cost price must be the old one, and the cost amount must follow the new quantity: a price
  // of 12.5 gives 125 for 10 pieces.
  expect(order.blocks.detail!.map(({ sl, cbdj, cbje }) => [sl, cbdj, cbje])).toEqual(before.map((cost) => [10, cost, expect.closeTo(cost * 10, 2)]))
})

/** From now on the clerk deals with quantities only. */
async function logInForQuantities() {
  const { company } = backend
  // Replaces the rights that limin has in the sample data, before the login, so that the session
  // begins with the new ones.
  company.users.find(({ username }) => username === 'limin')!.rights = rightsTo(['数量入库单', '数量采购退货单', '数量盘点单', '调拨单', '订货数量跟踪查询'])
  await logInAs('limin')
}

test('whoever deals with quantities only gets no amounts, also while counting', async () => {
  const { company } = backend
  const idOf = (kind: BillDirectory) => company.bills.of(kind)[0]!.id
  const purchase = company.bills.effective('purchase')[0]!
  const { spbm, ckbm } = company.stock[0]!
  // The ids are taken straight from the company's data, so that finding them doesn't depend on
  // what the clerk may see.
  const asked: [Endpoint, object][] = [
    ['amountentrepot_list', {}], ['amountentrepot_infobyid', { storageId: idOf('amountentrybank') }], ['entrepot_choosepurchasemx', { orderId: purchase.id }],
    ['purchase_return_list', {}], ['purchase_return_infobyid', { returnId: idOf('purchasereturn') }],
    ['invent_list', { type: 1 }], ['invent_infobyid', { inventoryId: idOf('invent') }], ['adjustment_ycbje', { spbm, ckbm }],
    ['allotment_infobyid', { id: idOf('allotment') }], ['goos_list', {}], ['order_track', {}],
  ]
  const amounts = ['bzjj', 'ckjj', 'cbdj', 'ycbdj', 'cbje', 'ykje', 'ykzje', 'dj', 'je', 'zhdj', 'cgdj', 'cgje', 'rkdj', 'rkje', 'zje', 'zhzje', 'cgzje', 'jhje', 'qxje']
  await logInForQuantities()
  for (const [endpoint, body] of asked) {
    const reply = await post(endpoint, body)
    // The endpoint stands on both sides so that a failure names it. Here the whole reply is
    // searched, not just its data, and even an amount of 0 would be reported.
    expect([endpoint, reply.ok, valuesOf(reply, amounts)]).toEqual([endpoint, true, []])
  }
})

test('what is taken in, sent back or counted without seeing money has its price all the same', async () => {
  const { company } = backend
  const place = company.stock[0]!
  // The expected prices are looked up for the same stock place that the lines below are made from.
  const { bzjj, ckjj } = pricesFor(company).of(place)
  // The cost price goes out empty, as it would from somebody who doesn't see it; the server has to
  // fill in the prices itself.
  const [goods, supplier] = [{ ...place, cbdj: '', mxid: '', detailId: '' }, pick(company.suppliers[0]!, ['gysbm', 'gysmc'])]
  await logInForQuantities()
  const save = async (endpoint: Endpoint, master: Row, slaves: Row) => {
    const reply = await post(endpoint, { master: { kdrq: '2026-03-02', ...master }, slaves })
    expect(reply).toMatchObject({ ok: true })
    return reply.data as Row
  }
  const { storageId } = await save('amountentrepot_save', { ...supplier, rkyj: '手工录入' }, { storageDets: { items: [{ ...goods, sl: 3 }] } })
  const { returnId } = await save('purchase_return_save', supplier, { dets: { items: [{ ...goods, sl: 2 }] } })
  const { inventoryId } = await save('invent_save', { zrbm: '一号仓' }, { inventoryDets: { items: [{ ...goods, spsl: 5, zmsl: 6 }] } })
  const lineOf = (kind: BillDirectory, id: number) => company.bills.findEither(kind, id)!.blocks.detail![0]!
  // With a `ckjj` of 20, three pieces must come to a `cgje` of 60, although the request named no
  // price.
  expect(lineOf('amountentrybank', storageId)).toMatchObject({ bzjj, cgdj: ckjj, cgje: expect.closeTo(Number(ckjj) * 3, 2) })
  expect(lineOf('purchasereturn', returnId)).toMatchObject({ dj: ckjj, je: expect.closeTo(Number(ckjj) * 2, 2) })
  const { price } = goodsCosts(company).at(place)
  // Five counted against six on the books makes a difference of -1, worth one piece at the cost
  // price of this place, with a minus sign.
  expect(lineOf('invent', inventoryId)).toMatchObject({ yksl: -1, ykje: expect.closeTo(-price, 2) })
})

test('a list of the staff tells neither their pay nor their bank accounts', async () => {
  await logInAs('admin')
  const { employId } = backend.company.staff[0]!
  // The single record is asked for as well, to show that pay and bank account are there to be
  // seen; otherwise a list without them would prove nothing.
  const [list, record] = await Promise.all([post('employee_staff', {}), post('employee_infobyid', { employId })])
  expect([list, record].map(({ data }) => valuesOf(data, ['jbgz', 'yhzh']).length > 0)).toEqual([false, true])
})
