/*
 * Tests what goods cost while bills bring them in, take them out and are taken back, by posting to
 * the endpoints and reading the stock and profit lists. Each test starts with one batch that has
 * no stock. The helpers enter bills for it through the shared `goods`, so the order of the calls
 * decides which average applies.
 */
import { beforeEach, expect, test } from 'vitest'
import { billEndpoint, billKinds, billReference, type BillDirectory } from '../src/shared/bill-kinds'
import { getNowDay } from '../src/shared/dates'
import type { Endpoint } from '../src/shared/endpoints'
import { post } from '../src/core/request'
import { pick } from './calls/select'
import type { Bill, Row } from './company/bill-store'
import type { Company } from './company/company'
import { customerOf } from './company/customers'
import { logInAs, startBackend } from './testing'

let company: Company
/** A batch of which nothing has come in yet */
let goods: Row

beforeEach(async () => {
  company = startBackend().company
  await logInAs('admin')
  // With an opening of 0 only the bills of a test make up the stock; none of the expected figures
  // draws on the `cbdj` of 50.
  const place = { ...company.stock[0]!, pc: '新批次', opening: 0, cbdj: 50 }
  company.stock.push(place)
  goods = { ...pick(place, ['spbm', 'spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), spmc: '新砖' }
})

async function send(endpoint: Endpoint, data: Row): Promise<Row> {
  const reply = await post(endpoint, data)
  if (!reply.ok) throw new Error(reply.error)
  return reply.data as Row
}

/**
 * `line` and `header` are spread last and so win over the defaults. The party is customer and
 * supplier at once, so that one master serves sales and purchases alike.
 */
async function enter(kind: BillDirectory, block: string, line: Row, header: Row = {}): Promise<Bill> {
  const party = { ...customerOf(company.customers[0]!), ...pick(company.suppliers[0]!, ['gysbm', 'gysmc']) }
  await send(billEndpoint(billKinds[kind], 'save'), {
    master: { ...party, kdrq: getNowDay(), ckyj: '手工录入', thyj: '手工录入', rkyj: '手工录入', dhyj: '手工录入', ...header }, slaves: { [block]: { items: [{ ...goods, ...line }] } },
  })
  // The reply to the save isn't used: the bill just entered is taken to be the one with the
  // highest id.
  const bill = company.bills.of(kind).reduce((one, other) => other.id > one.id ? other : one)
  if (kind === 'entrybank') for (const step of ['wlsh', 'cwsh'] as const) await send(`entrepot_${step}`, { ids: bill.id })
  else await send(billEndpoint(billKinds[kind], 'commit'), billReference(billKinds[kind], bill.id))
  return bill
}

/** Pieces at a price; what bringing them has cost is borne by them. */
const buy = (sl: number, cgdj: number, zyf = 0) =>
  enter('entrybank', 'storageDets', { sl, cgdj, cgje: sl * cgdj, yf: zyf }, zyf ? { zyf, ysbm: company.suppliers.at(-1)!.gysbm } : {})
const sell = (sl: number) => enter('delivery', 'orderDets', { sl, jhdj: 200, jhje: 200 * sl })

/** How many lie in each warehouse, and what they cost together */
const stock = async () => ((await send('balance_list', { pc: goods.pc, glkc: 'glkc', limit: 9 })).rows as Row[]).map(({ jcsl, jcje }) => [jcsl, jcje])
const costOf = async ({ header }: Bill) => {
  const { rows } = await send('profit_list', { type: 11, xtdh: header.xtdh }) as { rows: Row[] }
  return rows[0]!.cbje
}

test('goods are worth what they were bought for with their freight, on average, wherever they are brought and whoever brings them back', async () => {
  await buy(5, 100, 20)
  const sold = await sell(1)
  await buy(6, 80)
  // (500 + 20) / 5 = 104 a piece. The 4 that are left are worth 416, and 6 × 80 = 480 more makes
  // 896.
  expect([await costOf(sold), await stock()]).toEqual([104, [[10, 896]]])
  const { blocks: { detail: [line] } } = sold
  // `ckmxid` ties the return to the line that was delivered, so the piece comes back at the 104 it
  // left at, not at the average of 89.6: 896 + 104 = 1000.
  const back = await enter('returndetail', 'returnDets', { sl: 1, jhdj: 200, jhje: 200, ckmxid: line!.mxid })
  expect([await costOf(back), await stock()]).toEqual([-104, [[11, 1000]]])
  const { ckbm } = company.warehouses.find((one) => one.ckbm !== goods.ckbm)!
  await enter('allotment', 'allotmentDet', { sl: 11 }, { dcbm: goods.ckbm, drbm: ckbm })
  expect(await stock()).toEqual([[11, 1000]])
  // The later bill has to take the goods from where they lie now.
  goods.ckbm = ckbm
  goods.cwmc = ''
  // What a supplier takes back for 100 leaves the freight to the others.
  await enter('purchasereturn', 'dets', { sl: 1, dj: 100, je: 100 })
  // 1000 - 100 = 900; at the average of 1000 / 11 it would have been 909.09.
  expect(await stock()).toEqual([[10, 900]])
})

test('a stock-in that is taken back after later ones leaves no trace, in what lies there nor in what was sold', async () => {
  const wrong = await buy(10, 900)
  // The elements are awaited from left to right, so the 6 are sold before the second stock-in
  // exists.
  const [early, next] = [await sell(6), await buy(10, 100)]
  const late = await sell(2)
  // 6 × 900 = 5400 leaves 4 for 3600; with 1000 for 10 more that is 4600 for 14, and 12 / 14 of it
  // is 3942.86.
  expect([await costOf(early), await stock()]).toEqual([5400, [[12, 3942.86]]])
  for (const step of ['cwht', 'wlht'] as const) await send(`entrepot_${step}`, { ids: wrong.id })
  // Without the first stock-in all 8 sold cost 100 each, even the 6 that left before the second
  // one came.
  expect([await costOf(early), await costOf(late), await stock()]).toEqual([600, 200, [[2, 200]]])
  expect(next.header.lczt).toBe('生效')
})

test('who approves an order sees what it will cost, whoever has entered it', async () => {
  await buy(5, 100, 20)
  const master = { ...customerOf(company.customers[0]!), kdrq: getNowDay(), dhyj: '手工录入' }
  await send('costdihou_save', { master, slaves: { orderDets: { items: [{ ...goods, sl: 2, jhdj: 200, jhje: 400 }, { ...goods, sl: 2, jhdj: 200, jhje: 400, cbdj: 90, cbje: 180 }] } } })
  // Both lines come to 400, so the total of 800 finds the order, which is still uncommitted.
  const { id: orderId } = company.bills.of('costdinhuo').find(({ header }) => header.lczt === '制订' && header.zje === 800)!
  const { detail } = await send('costdihou_infobyid', { orderId })
  // The line without a cost gets the average, 2 × 104 = 208; the one that was entered with 90
  // keeps it.
  expect((detail as Row[]).map(({ cbdj, cbje }) => [cbdj, cbje])).toEqual([[104, 208], [90, 180]])
})
