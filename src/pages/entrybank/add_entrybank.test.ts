/*
 * Tests stock-in bills from entry to review, through the pages and by direct posts to a backend
 * that is started anew for each test. Most follow goods from a purchase into a bill and then
 * through two reviews, comparing the bill's state with the stock, the debts and the open purchase
 * quantities. Others cover sharing of fees, two users on the same goods, and payments or
 * write-offs that block taking a bill back.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { owedBy, payableLedger } from '../../../server/money/payables'
import { purchasing } from '../../../server/goods/purchasing'
import { stockLevels } from '../../../server/goods/stock'
import { loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type AddScrap from '../scrap/add_scrap'
import type AddStorage from './add_entrybank'
import type StorageLineEditor from './add_shop_mx'
import type ChoosePurchase from './choose_purchase'
import type ChoosePurchaseLines from './choose_purchase_mx'
import type Storages from './entrybank_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** A wholesaler from whom the sample company has bought nothing yet */
const maker = { gysbm: 'GYS014', gysmc: '南山瓷砖批发' }

/** An effective purchase of some tiles that nobody else trades; `sl` of each line */
function purchase(...quantities: number[]): Bill {
  const { company } = backend
  // Any goods with a `bzgg` will do, since the batches T0, T1 and so on set these lines apart from
  // the sample stock. A quantity of 60 at 20 gives an amount of 1200.
  const { spbm, spmc, spgg } = company.goods.find(({ bzgg }) => bzgg)!
  return company.bills.add('purchase', { ...maker, lczt: '生效' }, {
    detail: quantities.map((sl, index): Row => ({
      detailId: company.newId(), spbm, spmc, spgg, spdj: '优等品', pc: `T${index}`, ckbm: 'CK01', ckmc: '一号仓', dw: '片', fzgg: 1, bzgg: 4, sl, dj: 20, je: sl * 20,
    })),
  })
}

async function openStorage(id?: number) {
  const page = await open('/pages/entrybank/add_entrybank', id ? { id } : {}) as AddStorage
  // Values set while the page is still reading could be overwritten, so the helper waits for the
  // end of it.
  await until(() => expect(page.reading).toBe(false))
  return page
}

/**
 * Adds up the balances of a batch wherever it lies; a batch without stock gives 0.
 */
const stockOf = (pc: string) => sumOf(stockLevels(backend.company).filter((level) => level.pc === pc), ({ balance }) => balance)
const owedTo = (firm: string) => owedBy(payableLedger(backend.company).filter(({ gysbm }) => gysbm === firm))

test('fees are shared to the cent, and a bill whose lines bear something else is not saved', async () => {
  const page = await openStorage()
  Object.assign(page.client, maker)
  const freight = page.fees.list[0]!
  const line = (cgje: number | string, dzxj: number | string, goods_num = 1) => ({ cgje, dzxj, goods_num }) as unknown as AddStorage['orderdetail']['list'][0]
  const shares = () => page.orderdetail.list.map(({ yf }) => yf)
  // Three lines of equal amount, one of them without a weight, and a blank line that must bear
  // nothing.
  page.orderdetail.list = [line(10, 500, 1), line(10, '', 1), line(10, 1500, 2), line('', '', 0)]
  page.fees.set(freight, '100')
  // Shared by amount, 100 over three lines of 10 gives 33.33 twice, and the last of them takes the
  // remaining 33.34. The goods then cost 30 + 100 = 130.
  expect([shares(), page.landed]).toEqual([[33.33, 33.33, 33.34, 0], 130])
  page.fees.set(freight, '100.005')
  // The fee is rounded to 100.01 before it is shared, so the shares still add up to it and no
  // problem is reported.
  expect([page.client.zyf, page.fees.problem]).toEqual([100.01, ''])
  page.fees.set(freight, '100')
  page.fees.spread(freight, '按重量')
  // The weights 500, none and 1500 divide 100 into 25, 0 and 75.
  expect(shares()).toEqual([25, 0, 75, 0])
  page.fees.spread(freight, '按数量')
  // The quantities 1, 1, 2 and 0 give 25, 25, 50 and 0. The third line then costs (10 + 50) / 2 =
  // 30 apiece.
  expect([shares(), page.orderdetail.list[2]!.rkdj]).toEqual([[25, 25, 50, 0], 30])

  // Removes the blank line and the one that bears 50. Removing lines doesn't share the fee anew,
  // so 50 of the 100 is borne by no line and the save is refused.
  page.orderdetail.list.pop()
  page.orderdetail.list.pop()
  expect(page.fees.unspread(freight)).toBe(50)
  await page.save()
  expect([feedback.toast, page.id]).toEqual(['本单据总运费与明细运费不一致，请确认！', ''])
  // Text that is no number, then a cleared field: the total ends up blank and the shares 0.
  page.fees.set(freight, 'viel')
  page.fees.set(freight, '')
  expect([page.client.zyf, shares()]).toEqual(['', [0, 0]])
})

test('what is received raises the stock and what is owed once it is reviewed, and all of it can be taken back', async () => {
  const order = purchase(60)
  // Ten of the sixty are cancelled, which leaves 50 to receive, worth 50 × 20 = 1000.
  Object.assign(order.blocks.detail![0]!, { qxsl: 10 })
  // The sample company may owe these firms something already, so later checks look at the
  // difference.
  const before = [owedTo(maker.gysbm), owedTo('GYS009')]
  const page = await openStorage()
  Object.assign(page.client, maker)
  page.changeBasis('采购单号')
  await page.choosePurchase()
  const bills = front()!.page as ChoosePurchase
  await loaded(bills)
  // Tapping a purchase opens its lines in a further page; confirming there leads straight back to
  // the bill.
  await bills.tap(bills.list.rows.find(({ purchase_id }) => purchase_id === order.id)!)
  const lines = front()!.page as ChoosePurchaseLines
  await loaded(lines)
  lines.confirm()
  expect(front()!.page).toBe(page)
  expect([page.bills.gldh, page.orderdetail.list.map(({ goods_num, cgje, rkje }) => [goods_num, cgje, rkje])]).toEqual([order.header.xtdh, [[50, 1000, 1000]]])

  // The freight is owed to another firm than the goods, so the two debts can be told apart: 1000
  // and 100, together 1100.
  Object.assign(page.client, { ysbm: 'GYS009', ysgs: '恒通物流' })
  page.fees.set(page.fees.list[0]!, '100')
  expect(page.landed).toBe(1100)
  await page.save()
  // State of the bill, stock of the batch, then the growth of the debt to the supplier and to the
  // carrier.
  const state = () => [page.bills.lczt, stockOf('T0'), owedTo(maker.gysbm) - before[0]!, owedTo('GYS009') - before[1]!]
  const take = async (label: string) => {
    await page.actions.find((action) => action.label === label)!.run()
    return state()
  }
  // The first review moves only the state; stock and debts wait for the second.
  expect(await take('物流审核')).toEqual(['财务审核', 0, 0, 0])
  expect(await take('财务审核')).toEqual(['生效', 50, 1000, 100])
  // The purchase line now counts 50 as received and nothing as open, the cancelled ten included.
  const { rksl, rkwglsl } = purchasing(backend.company).purchase(order.blocks.detail![0]!)
  expect([rksl, rkwglsl]).toEqual([50, 0])
  // Taking back the second review undoes stock and debts at once; the step after it only returns
  // the bill to a draft.
  expect(await take('财务回退')).toEqual(['财务审核', 0, 0, 0])
  expect(await take('物流回退')).toEqual(['制订', 0, 0, 0])
})

test('a purchase line is offered for what is open of it, whoever holds the rest', async () => {
  const order = purchase(60, 40)
  const page = await openStorage()
  Object.assign(page.client, maker)
  page.changeBasis('采购单号')
  const offered = async () => {
    const lines = await page.addGoods() as ChoosePurchaseLines
    await loaded(lines)
    // Other purchases may be offered as well, so only the rows of this one are kept.
    const rows = lines.list.rows.filter(({ xtdh }) => xtdh === order.header.xtdh)
    return { lines, rows, ticked: rows.map((row) => lines.selection.has(lines.idOf(row))) }
  }
  const { lines, rows, ticked } = await offered()
  expect(ticked).toEqual([true, true])
  // The rows come ticked, so they must be cleared to see that an empty choice is refused and the
  // picker stays open.
  lines.selection.clear()
  lines.confirm()
  expect([feedback.toast, front()!.page]).toEqual(['请选择至少一条记录', lines])
  lines.tap(rows[0]!)
  lines.confirm()
  page.orderdetail.list[0]!.goods_num = 45
  await page.save()

  const again = await offered()
  // The saved bill holds 45 of the 60, which leaves 15; the second line is untouched at 40.
  expect([again.ticked, again.rows.map(again.lines.openOf)]).toEqual([[true, true], [15, 40]])
  again.lines.confirm()
  // Lines picked one by one are added to those on the bill, so the first purchase line now stands
  // there twice, as 45 and 15.
  expect(page.orderdetail.list.map(({ goods_num }) => Number(goods_num))).toEqual([45, 15, 40])
  // The bill holds all 100, saved or not. Both rows still show up, but with nothing open they
  // aren't ticked.
  expect((await offered()).ticked).toEqual([false, false])
  // Closes the picker that the last look left open.
  back()

  // Chosen as a whole, the purchase takes the place of all that: what the bill holds of it is free again.
  const bills = await page.choosePurchase() as ChoosePurchase
  await loaded(bills)
  await bills.tap(bills.list.rows.find(({ purchase_id }) => purchase_id === order.id)!)
  await loaded(front()!.page as ChoosePurchaseLines)
  ;(front()!.page as ChoosePurchaseLines).confirm()
  await until(() => feedback.dialogs[0]!.answer(true))
  // The bill's own lines no longer count against the purchase, so 60 and 40 are open again. One id
  // is noted for deletion, because only the line of 45 had been saved.
  await until(() => expect([page.orderdetail.list.map(({ goods_num }) => goods_num), page.orderdetail.delid.length]).toEqual([[60, 40], 1]))

  page.changeBasis('手工录入')
  await until(() => feedback.dialogs[0]!.answer(true))
  // Going back to manual entry empties the lines once it is confirmed, while the purchase number
  // stays.
  await until(() => expect([page.orderdetail.list, page.bills.gldh]).toEqual([[], order.header.xtdh]))
})

test('of two phones that pick the same purchase line, one receives it, and the other is told who did', async () => {
  const order = purchase(60)
  /** A stock-in with all that is open of the purchase, as each phone holds it */
  const fill = async () => {
    const page = await openStorage()
    Object.assign(page.client, maker)
    page.changeBasis('采购单号')
    const lines = await page.addGoods() as ChoosePurchaseLines
    await loaded(lines)
    // Rows come ticked, so the selection is emptied first to take this one line alone.
    lines.selection.clear()
    lines.tap(lines.list.rows.find(({ xtdh }) => xtdh === order.header.xtdh)!)
    lines.confirm()
    return page
  }
  // Both bills are filled before either is saved, so each still sees all 60 as open.
  const [first, second] = [await fill(), await fill()]
  expect([first, second].map(({ orderdetail }) => orderdetail.list.map(({ goods_num }) => goods_num))).toEqual([[60], [60]])
  await first.save()
  await second.save()
  // The message names the bill that got the goods, and the second bill has no id, as it was not
  // stored.
  expect([feedback.toast, second.id]).toEqual([`云境灰没有剩余数量，入库单${first.bills.xtdh}已有此明细，请移除后再试！`, ''])
  for (const label of ['物流审核', '财务审核']) await first.actions.find((action) => action.label === label)!.run()
  // The 60 are received once, in the stock as well as on the purchase line.
  expect([first.bills.lczt, stockOf('T0'), purchasing(backend.company).purchase(order.blocks.detail![0]!).rksl]).toEqual(['生效', 60, 60])
})

test('a line that is opened and stored as it was leaves the bill saved', async () => {
  // The amount agrees with the price, 8 × 20 = 160, so opening the line has nothing to
  // recalculate.
  const detail = purchase(8).blocks.detail!.map((line) => ({ ...line, cgdj: 20, cgje: 160 }))
  const page = await openStorage(backend.company.bills.add('entrybank', { ...maker, lczt: '制订' }, { detail }).id)
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const editor = front()!.page as StorageLineEditor
  editor.save()
  // The editor has closed, and the page doesn't count the untouched line as a change.
  expect([front()!.page === page, page.verify_alter()]).toEqual([true, false])
})

test('under review the money can still change, and nothing else', async () => {
  const { company } = backend
  // Takes a bill from the sample data that has already passed the first review.
  const bill = company.bills.of('entrybank').find(({ header }) => header.lczt === '财务审核')!
  // Somebody else sends more than that, or takes the bill for a draft.
  const save = (master: Row, sl: number) => post('entrepot_save', {
    master: { ...bill.header, gysbm: 'GYS001', kdrq: '2020-01-01', ...master }, slaves: { storageDets: { items: [{ ...bill.blocks.detail![0]!, sl, sm: '破损一箱', yf: master.zyf ?? 0 }] } },
  })
  // Sending the draft state along doesn't reopen the bill: the save fails.
  expect((await save({ lczt: '制订' }, 1)).ok).toBe(false)
  const { gysbm, kdrq } = bill.header
  const { sl } = bill.blocks.detail![0]!
  // The line bears the same 30 as the bill, so the totals agree. The save succeeds, but supplier,
  // date and quantity keep their old values; only the money and the remark are taken.
  expect((await save({ zyf: 30, ysbm: 'GYS009', ysgs: '恒通物流' }, 1)).ok).toBe(true)
  expect([bill.header, bill.blocks.detail![0]]).toMatchObject([{ gysbm, kdrq, zyf: 30, lczt: '财务审核' }, { sl, sm: '破损一箱' }])

  const page = await openStorage(bill.id)
  const [line] = page.orderdetail.list as [AddStorage['orderdetail']['list'][0]]
  await page.getIndex(line, 0)
  const editor = front()!.page as StorageLineEditor
  // The fields still open to input are price, amount, fees and remark; the quantity isn't among
  // them.
  expect(editor.rows.filter((row) => !row.readonly && !editor.isClosed(row)).map(({ field }) => field)).toEqual(['jk', 'cgdj', 'cgje', 'yf', 'zxf', 'qtfy', 'sm'])
  editor.calculate('cgdj', '10', 'cgdj')
  editor.save()
  await page.actions.find(({ label }) => label === '财务审核')!.run()
  // The review works on what is stored, so it is refused while the new price exists only on the
  // page.
  expect([feedback.toast, page.verify_alter()]).toEqual(['请先保存信息！', true])

  await page.save()
  await page.actions.find(({ label }) => label === '财务审核')!.run()
  expect([page.bills.lczt, Number(bill.blocks.detail![0]!.cgdj)]).toEqual(['生效', 10])
})

test('freight is owed to somebody before the bill takes effect', async () => {
  // The single line bears the whole 30, so the only thing wanting is the carrier.
  const detail = purchase(8).blocks.detail!.map((line) => ({ ...line, cgdj: 20, cgje: 160, yf: 30 }))
  const { id } = backend.company.bills.add('entrybank', { ...maker, lczt: '财务审核', zyf: 30 }, { detail })
  const page = await openStorage(id)
  const pay = () => page.actions.find(({ label }) => label === '财务审核')!.run()
  await pay()
  expect(feedback.toast).toBe('运输公司不能为空！')
  // The server refuses by itself too, for a request that doesn't pass through the page.
  expect(await post('entrepot_cwsh', { ids: id })).toMatchObject({ error: '运输公司不能为空！' })
  Object.assign(page.client, { ysbm: 'GYS009', ysgs: '恒通物流' })
  await page.save()
  await pay()
  expect(page.bills.lczt).toBe('生效')
})

test('ticked bills are reviewed together, or none of them', async () => {
  const { company } = backend
  // By default a bill that can be reviewed; `more` and `header` override single values to spoil
  // it.
  const bill = (more: Row = {}, header: Row = {}) => company.bills.add('entrybank', { ...maker, ...header }, { detail: [{ detailId: company.newId(), spbm: company.goods[0]!.spbm, spmc: '砖', sl: 1, ckbm: 'CK01', ...more }] })
  const foreign = purchase(5)
  // The purchase now belongs to another supplier than the bill whose line refers to it.
  foreign.header.gysbm = 'GYS001'
  const [good, homeless, strange] = [bill(), bill({ ckbm: '' }), bill({ cgid: foreign.blocks.detail![0]!.detailId })]
  const list = await openList<Storages>('/pages/entrybank/entrybank_list')
  const offered = () => list.offered.map(({ label }) => label)
  const tick = (...bills: Bill[]) => {
    list.selection.clear()
    // Rows are matched by bill number in the list as it stands now, since it may have been read
    // again since the last call.
    for (const row of list.list.rows.filter(({ xtdh }) => bills.some(({ header }) => header.xtdh === xtdh))) list.tap(row)
  }
  const run = (label: string) => list.offered.find((action) => action.label === label)!.run()
  list.bjchange()
  expect(offered()).toEqual(['删除', '物流审核', '财务审核'])
  // Each faulty bill is ticked together with the good one, which must stay a draft: one failure
  // stops the whole batch.
  for (const [wrong, told] of [[homeless, '砖的仓库编码不能为空！'], [strange, '砖的采购单已回退或不属于此供应商，请重新选择！']] as const) {
    tick(good, wrong)
    await run('物流审核')
    expect([feedback.toast, good.header.lczt]).toEqual([told, '制订'])
  }
  tick(good)
  await run('物流审核')
  expect([offered(), good.header.lczt]).toEqual([['删除', '财务审核', '物流回退'], '财务审核'])
  // Somebody else changes it meanwhile: nobody has seen that yet.
  expect(await post('entrepot_save', { master: { ...good.header, rkyj: '手工录入', bz: '改了价' } })).toMatchObject({ ok: true })
  await run('财务审核')
  // The review is refused because the bill is no longer the one on show. The same action then goes
  // through when it is run again.
  expect([feedback.toast, good.header.lczt]).toEqual([expect.stringContaining('修改过'), '财务审核'])
  await run('财务审核')
  expect([offered(), good.header.lczt]).toEqual([['删除', '财务回退'], '生效'])
  tick(good, homeless)
  // The two bills are in different states, and deleting is the only action left for both.
  expect(offered()).toEqual(['删除'])

  // Its payment stands in the way back.
  good.header.zje = 10
  const made = () => post('entrepot_generatePayment', { id: good.id })
  const { data } = await made()
  // Asking twice returns the same payment rather than making a second one.
  expect((await made()).data).toEqual(data)
  company.bills.of('payment').find(({ id }) => id === (data as Row).paymentId)!.header.lczt = '生效'
  // Once that payment is effective nothing remains unpaid, so no further one can be made.
  expect(await made()).toMatchObject({ error: '单据没有未付金额，不能生成付款单！' })
  // The effective payment also keeps the stock-in from being taken back.
  expect(await post('entrepot_cwht', { ids: good.id })).toMatchObject({ error: expect.stringContaining('已被付款单') })
  // The cast lets a name through that the types don't know; such a request must fail.
  expect((await post('entrepot_commit' as never, { ids: homeless.id })).ok).toBe(false)
})

test('a stock-in can’t be taken back while some of it is being written off, even if that draft was saved again', async () => {
  const { company } = backend
  const { spbm, spmc } = company.goods[0]!
  const received = company.bills.add('entrybank', { ...maker, lczt: '生效' }, { detail: [{ detailId: company.newId(), spbm, spmc, sl: 5, spdj: '优等品', ckbm: 'CK01' }] })
  // Makes a write-off draft from the stock-in, which ties the two bills together.
  const reply = await post('entrepot_generateScrap', { id: received.id })
  const page = await open('/pages/scrap/add_scrap', { id: reply.ok && reply.data.scrapId }) as AddScrap
  await until(() => expect(page.reading).toBe(false))
  page.order.bz = '运输破损'
  await page.save()
  expect(company.bills.of('scrap').find(({ id }) => id === page.id)!.header.bz).toBe('运输破损')
  // The draft was stored anew from the page, and its tie to the stock-in has to outlast that:
  // taking back is still refused.
  expect(await post('entrepot_cwht', { ids: received.id })).toMatchObject({ error: expect.stringContaining('已被报废单') })
})
