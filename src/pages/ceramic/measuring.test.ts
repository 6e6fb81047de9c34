/*
 * Drives the tile and flooring measurement pages against a backend started by the test, and checks
 * what the pages show as well as what the server stores. Pages open on top of each other on a
 * stack, so a step that opens one takes it from `open` or `front()` and waits for it with `loaded`
 * or `rest`. The later tests skip the choosers and put a ready line into the bill through
 * `editLine`. All tests share `backend`, which is started anew before each of them.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, loseReply, startBackend, until } from '../../../server/testing'
import { DateToUnix, getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddOrder from '../dinhuo/add_order'
import type ChooseOrder from '../doorindustry/choose_dinhuo'
import type ChooseOrderLines from '../doorindustry/choose_dinhuo_mx'
import type AddFlooringMeasurement from '../floor/add_floor'
import type FlooringLineEditor from '../floor/add_shop_mx'
import type ChooseGoods from '../goods/choose_shop'
import type AddTileMeasurement from './add_ceramic'
import type TileLineEditor from './add_shop_mx'

let backend: Backend
type Measurement = AddTileMeasurement | AddFlooringMeasurement

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/**
 * Waits until the page neither reads nor is busy, then hands back the same page, so that a call
 * can be wrapped without losing its type.
 */
const rest = async <Page extends { reading: boolean, busy: boolean }>(page: Page) => {
  await until(() => expect([page.reading, page.busy]).toEqual([false, false]))
  return page
}
const openMeasurement = async <Page extends Measurement = AddTileMeasurement>(address = '/pages/ceramic/add_ceramic', query = {}) =>
  rest(await open(address, query) as Page)

/** Confirms every question until an action has ended. */
async function confirmed(action: unknown) {
  // Set only when the action fulfils: one that rejects leaves it false, and the wait can't
  // succeed.
  let isOver = false
  Promise.resolve(action).then(() => isOver = true)
  await until(() => {
    // Answers the first open dialog on each try, before the check, so questions that come one
    // after another get their answers too.
    feedback.dialogs[0]?.answer(true)
    expect(isOver).toBe(true)
  })
}

/** A new customer pays the full price. */
function newCustomer() {
  const { customers } = backend.company
  // The spread makes a copy, so the first customer stays as it was. Phone and address aren't
  // replaced, and the new customer shares them with the first.
  const customer = { ...customers[0]!, customerId: 1, khbm: 'KH90001', khmc: '沈先生', xsqd: '零售', khdj: '普通', xsbm: '红旗路店' }
  customers.push(customer)
  return customerOf(customer)
}

/** Takes goods for a measured area, as the user does. */
async function measure(page: Measurement, spmc: string, area: string) {
  const goods = await page.addGoods() as ChooseGoods
  await loaded(goods)
  // The chooser loads its goods in portions, so this asks for more until the name turns up. `spmc`
  // has to be a name that the list reaches, as the loop has no other end.
  while (!goods.shoplist.some((row) => row.spmc === spmc)) await goods.list.more()
  await goods.editRow(goods.shoplist.find((row) => row.spmc === spmc)!, 0)
  const line = front()!.page as TileLineEditor
  line.calculate('clmj', area, 'clmj')
  line.save()
  // Saving the line leads back to the chooser; the goods reach the measurement with `confirm`.
  expect(front()!.page).toBe(goods)
  goods.confirm()
}

test('ten square metres become whole boxes and pieces, and one order, whatever becomes of the replies', async () => {
  const page = await openMeasurement()
  const { bills } = backend.company
  // Two saves fail in turn: the order number is asked for first, and once the measurement is
  // entered by hand (手工录入) the measurer is asked for instead.
  await page.save()
  expect(feedback.toast).toBe('订货单号不能为空！')
  page.doorindustry.clyj = '手工录入'
  await page.save()
  expect(feedback.toast).toBe('测量员不能为空！')
  Object.assign(page.doorindustry, { cly: '李敏', clygh: 'YG002' })
  const party = newCustomer()
  writeInto(page, { client: party })
  await measure(page, '银河灰', '10')
  await measure(page, '云境灰', '10')
  // The first goods count in square metres: 7 boxes cover 10.08, and 10.08 × 168 = 1693.44. The
  // second count in pieces: 16 are 5 boxes of 3 and 1 piece, and 16 × 138 = 2208.
  expect(page.orderdetail.list.map(({ goods_num, xs, ps, jhje }) => [goods_num, xs, ps, jhje])).toEqual([[10.08, 7, 0, 1693.44], [16, 5, 1, 2208]])

  const known = bills.of('ceramic').length
  // The server stores the bill though its reply is lost. The second save, with a changed remark,
  // must find that same bill: there is one more than before, not two.
  loseReply(backend, 'ceramic_save')
  await page.save()
  page.doorindustry.bz = '先电话联系'
  await page.save()
  expect([bills.of('ceramic').length, bills.find('ceramic', page.id)!.blocks.detail!.length, page.verify_alter()]).toEqual([known + 1, 2, false])
  await page.commit()

  const orders = bills.of('dinhuo').length
  // Looks the main action up on each call, because the page's actions change with its state.
  const generating = () => page.actions.find(({ main }) => main)!.run()
  loseReply(backend, 'ceramic_generateOrder')
  await confirmed(generating())
  // Generates twice at once, after a first time whose reply was lost. All three must end at one
  // order, which the count below shows.
  await confirmed(Promise.all([generating(), generating()]))
  const { page: order, query } = front()!
  await until(() => expect(order).toMatchObject({ reading: false, client: { khmc: '沈先生', lxdh: party.lxdh, shdz: party.shdz }, orderdetail: { totals: { shopsum: '3901.440' } } }))
  expect(bills.of('dinhuo').length).toBe(orders + 1)

  // A measurement can't be rolled back while its order exists.
  expect(await post('ceramic_rollback', { ids: page.id })).toMatchObject({ ok: false, error: expect.stringContaining('不能回退') })
  const made = bills.find('dinhuo', query.id)!
  // Once the order is in effect, generating again is refused with the order's number instead of
  // opening it.
  made.header.lczt = '生效'
  expect(await post('ceramic_generateOrder', { measurementId: page.id })).toMatchObject({ ok: false, error: `已生成订货单${made.header.xtdh}！` })
  // A copy of the order is nobody's follower.
  const copy = await rest(await (order as AddOrder).copyOrder() as AddOrder)
  // The copy is a second order, yet has no link to the measurement: with `made` removed and the
  // copy still stored, the rollback below goes through.
  await copy.save()
  expect(bills.of('dinhuo').length).toBe(orders + 2)
  bills.remove(made)
  // Takes the two topmost pages off the stack, so that the rollback doesn't run underneath them.
  stack.splice(-2)
  await page.rollback()
  expect(page.doorindustry.lczt).toBe('制订')
})

test('an order brings its customer and its lines; another one adds its own, and the link outlasts further saves', async () => {
  const { bills, customers } = backend.company
  const order = (index: number, ...names: string[]) => bills.add('dinhuo', { ...customerOf(customers[index]!), kdrq: getNowDay(), lczt: '生效', zbdh: `纸单${index}`, ddlx: '新订' }, {
    detail: names.map((spmc, position) => {
      const { spbm, spgg } = backend.company.goods.find((item) => item.spmc === spmc)!
      // Line ids come from the order's index: order 0 gets 1 and 2, order 1 gets 11. Amounts agree
      // with each other: 5 × 100 = 500 before the discount, 5 × 80 = 400 after 0.8.
      return { mxid: index * 10 + position + 1, spbm, spmc, spgg, sl: 5, qxsl: 2, bzdj: 100, jk: 0.8, jhdj: 80, jqje: 500, jhje: 400 }
    }),
  })
  const [first, second] = [order(0, '云境灰', '雪山白'), order(1, '月光石')]
  const page = await openMeasurement<AddFlooringMeasurement>('/pages/floor/add_floor')
  async function take({ id }: Bill) {
    const picker = await open('/pages/doorindustry/choose_dinhuo') as ChooseOrder
    await loaded(picker)
    const lines = await picker.tap(picker.list.rows.find(({ orderId }) => orderId === id)!) as unknown as ChooseOrderLines
    await loaded(lines)
    lines.confirm()
    expect(front()!.page).toBe(page)
  }
  await take(first)
  // Taking the same order again must not double its lines: two from the first order and one from
  // the second make three.
  await take(first)
  await take(second)
  expect(page.orderdetail.list.map(({ spmc, goods_num, jhje, dhdh }) => [spmc, goods_num, Number(jhje), dhdh])).toEqual([
    ['云境灰', 5, 400, first.header.xtdh], ['雪山白', 5, 400, first.header.xtdh], ['月光石', 5, 400, second.header.xtdh],
  ])
  // The order taken last gives the number and the customer, while each line keeps the number of
  // the order it came from.
  expect([page.order.dhzbdh, page.client.khbm]).toEqual(['纸单1', customers[1]!.khbm])

  page.order.cly = '李敏'
  await page.save()
  // Opens the saved bill afresh and saves it again with just a remark changed; the links to order,
  // customer and order lines must survive, though nobody chose them on this page.
  const again = await openMeasurement<AddFlooringMeasurement>('/pages/floor/add_floor', { id: page.id })
  again.order.bz = '带卷尺'
  await again.save()
  const { header, blocks } = bills.find('floor', page.id)!
  expect(header).toMatchObject({ dhdId: String(second.id), khId: String(customers[1]!.customerId), bz: '带卷尺' })
  expect(blocks.detail!.map(({ dhmxid, dhrq }) => [dhmxid, dhrq])).toEqual([1, 2, 11].map((id) => [id, DateToUnix(getNowDay())]))

  // All of it is ordered already: another order isn't the usual next step.
  await again.commit()
  const names = (actions: { label: string }[]) => actions.map(({ label }) => label).filter((label) => label.startsWith('生成'))
  // The action is still there, but has moved from the main actions to the further ones.
  expect([names(again.actions), names(again.more)]).toEqual([[], ['生成订货单']])
})

/** A line of the bill below, as its editor opens it */
async function editLine<Editor>(address: string, line: object) {
  const page = await openMeasurement(address)
  // Puts the line straight into the bill, without chooser or server, and then opens its editor the
  // way the page does.
  page.orderdetail.list = [line as (typeof page.orderdetail.list)[0]]
  await page.getIndex(page.orderdetail.list[0]!, 0)
  return { page, editor: front()!.page as Editor }
}

/**
 * One piece covers 0.6 × 0.6 = 0.36 square metres and a box holds 4, which is 1.44.
 */
const tile = { spbm: '1', spgg: '600*600', bzgg: 4, ybzdj: 100, jhdj: 100, jk: 1, jhje: 100, spdj: '优等品', ckbm: 'CK01', goods_num: 1 }

test('the quantity follows each digit of the measured area, and the area another quantity', async () => {
  const { page, editor } = await editLine<TileLineEditor>('/pages/ceramic/add_ceramic', tile)
  const figures = () => { const { clmj, goods_num, xs, ps } = editor.shopinfo; return [Number(clmj), goods_num, xs, ps] }
  editor.preview('clmj', '1', 'clmj')
  editor.preview('clmj', '10', 'clmj')
  // 10 / 0.36 = 27.8, rounded up to 28 pieces: 7 full boxes, and 2800 at 100 each. The count
  // starts from the whole number typed so far, so the earlier 1 leaves no trace.
  expect([figures(), editor.amount]).toEqual([[10, 28, 7, 0], 2800])
  // An emptied field changes nothing while the user is still typing.
  editor.preview('clmj', '', 'clmj')
  expect(figures()).toEqual([10, 28, 7, 0])
  editor.step(1)
  // One piece more makes 29, and the area follows: 29 × 0.36 = 10.44.
  expect(figures()).toEqual([10.44, 29, 7, 1])
  editor.calculate('clmj', '10', 'clmj')
  // Without a box size, boxes can't be turned into pieces: the typed 9 is dropped and the quantity
  // stays at 28.
  editor.shopinfo.bzgg = ''
  editor.calculate('xs', '9', 'xs')
  expect(figures()).toEqual([10, 28, 0, 0])
  // A size that isn't length by width gives no area per piece, so the measured 10 stays while the
  // quantity becomes 30.
  editor.shopinfo.spgg = '异形'
  editor.calculate('goods_num', '30', 'sl')
  expect(figures()).toEqual([10, 30, 0, 0])
  editor.save()

  await page.getIndex(page.orderdetail.list[0]!, 0)
  // The reopened line still has its measured area and the amount for 30 pieces at 100.
  expect((front()!.page as TileLineEditor).shopinfo).toMatchObject({ clmj: '10', goods_num: 30, jk: 1, jhje: 3000 })
})

test('flooring is sold with what is lost in cutting', async () => {
  const { editor } = await editLine<FlooringLineEditor>('/pages/floor/add_floor', { ...tile, spgg: '1000*250', bzgg: 8, fzgg: 0.25 })
  editor.preview('clmj', '20', 'clmj')
  // Cutting adds 5%: 20 measured become 21 sold. At 0.25 a piece these are 84 pieces, or 10 boxes
  // of 8 and 4 pieces.
  expect(editor.shopinfo).toMatchObject({ jymj: 21, goods_num: 21, xs: 10, ps: 4 })
  editor.calculate('goods_num', '22', 'sl')
  // A quantity typed by hand leaves both areas alone, unlike with tiles.
  expect(editor.shopinfo).toMatchObject({ clmj: '20', jymj: 21, goods_num: 22 })
  editor.preview('jymj', '42', 'jymj')
  // The loss is taken off again on the way back: 42 / 1.05 = 40.
  expect(editor.shopinfo).toMatchObject({ clmj: 40, goods_num: 42 })
  editor.shopinfo.clmj = ''
  editor.calculate('xs', '5', 'xs')
  // An empty measured area is filled from the quantity, 5 × 8 × 0.25 = 10, while `jymj` keeps what
  // was typed.
  expect(editor.shopinfo).toMatchObject({ clmj: 10, jymj: '42', goods_num: 10 })
})

test('what was measured is a number, and not less than nothing', async () => {
  const { editor } = await editLine<TileLineEditor>('/pages/ceramic/add_ceramic', tile)
  for (const [field, typed, counts, problem] of [
    ['clmj', '十', 'clmj', '请输入数字！'], ['clmj', '-5', 'clmj', '数量必须大于0！'], ['goods_num', '-1', 'sl', '数量必须大于0！'], ['goods_num', '1e21', 'sl', '请输入数字！'],
  ] as const) {
    editor.calculate(field, typed, counts)
    // Cleared after the calculation, so that the message checked below comes from `save`.
    feedback.toast = ''
    editor.save()
    // The editor must still be in front: a refused line doesn't close it. 1e21 parses as a number
    // in JavaScript, yet is refused like a word.
    expect([typed, feedback.toast, front()!.page === editor]).toEqual([typed, problem, true])
  }
})
