/*
 * Runs the reminder pages of the stock section against a test backend and compares what they show
 * with the company data behind them. Before each test a backend is started and admin logs in. The
 * tests then open a page, add or change bills directly in backend.company and reload the page to
 * see the effect. Where the request itself matters, asked records what goes to the server.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { reminderBasis } from '../../../server/modules/stock-reminders'
import { agreed, allRows, loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { clean } from '@/shared/numbers'
import type { Report } from '@/families/report/report'
import { feedback } from '@/shell/feedback'
import { back, front } from '@/shell/stack'
import type Parameters from '../entrepot/param_list'
import type OutStock from './out_stock'

type Row = Record<string, any> // oxlint-disable-line typescript/no-explicit-any -- rows of every reminder
let backend: Backend

const openReminder = (name: string, query?: Row) => openList<Report<Row>>(`/pages/chstatement/${name}`, query)
/**
 * The total goes through clean, as do the expected differences below, so both sides of a
 * comparison have the same form.
 */
const sum = (rows: Row[], field: string) => clean(rows.reduce((total, row) => total + row[field], 0))
const filterOf = (page: Report<Row>, name: string) => page.filters.find(({ label }) => label === name) as unknown as Row

/** What the server was asked under a name, in order */
function asked(endpoint: string): Row[] {
  // The returned array is live and grows with each matching request, so asked has to be called
  // before the page is opened. Its fetch passes straight on to the backend's own one; a second
  // call would therefore stop the first array from growing.
  const bodies: Row[] = []
  const { fetch } = backend
  globalThis.fetch = (input, options) => {
    if (String(input).includes(`/${endpoint}/`)) bodies.push(JSON.parse(String(options!.body)).data)
    return fetch(input, options)
  }
  return bodies
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test.each([1, 2, 3])('short goods are counted by the basis %s of the company from the first request on, and their figures open by it', async (basis) => {
  reminderBasis(backend.company).cs = basis
  const bodies = asked('inventory_outStock')
  const page = await openReminder('out_stock') as unknown as OutStock & Report<Row>
  // The page's own sfsc turns 1 only after a while. Waiting for it here means that the rest of the
  // list is read after the change, and those requests must still carry 0.
  await until(() => expect(page.sfsc).toBe(1))
  const rows = [...await allRows(page)]
  // All pages of a list are asked for in the same way.
  expect([bodies.length > 1, bodies.every(({ sfsc }) => sfsc === 0), page.basis.isChanged]).toEqual([true, true, false])
  expect([page.list.total, page.sums[0]!.value]).toEqual([rows.length, sum(rows, 'qhsl')])
  // With 5 reserved, 4 held and 6 in stock, a row is short of 5 + 4 - 6 = 3. Rows with nothing
  // missing must not be listed.
  expect(rows.every(({ ylsl, zhsl, sskc, qhsl }) => qhsl > 0 && qhsl === clean(ylsl + zhsl - sskc))).toBe(true)

  // Both quantities have to be other than 0, so that the lists opened below have lines to add up.
  const row = rows.find(({ ylsl, zhsl }) => ylsl && zhsl)!
  for (const { value, open: look } of page.figures(row as never).filter((figure) => figure.open)) {
    await look!()
    const lines = await allRows(front()!.page as unknown as Report<Row>)
    // The opened lists name their quantity either dhsl or sl; the first line tells which one to
    // add up.
    expect(sum(lines, 'dhsl' in lines[0]! ? 'dhsl' : 'sl')).toBe(value)
    back()
    await loaded(page)
    // Coming back keeps the user's place.
    expect(page.list.rows).toHaveLength(rows.length)
  }
})

test('without 区分仓库 the rows name no warehouse and open nothing, and the server is asked the same', async () => {
  const bodies = asked('inventory_outStock')
  const page = await openReminder('out_stock')
  const row = page.list.rows.find(({ ylsl }) => ylsl)!
  const shown = () => [page.place(row), page.figures(row, false).some((figure) => figure.open)]
  expect(shown()).toEqual([row.ckmc, true])
  // This reload sends a request with the switch still on, so that the last two bodies compared at
  // the end differ in nothing but the switch.
  await page.reload()
  filterOf(page, '区分仓库').on = false
  // The place and the links follow the switch at once, before anything is loaded again.
  expect(shown()).toEqual(['', false])
  await page.reload()
  expect(bodies.at(-1)).toEqual(bodies.at(-2))
})

test('the safety reminder opens by warehouse and for all batches, and says what is too much and too little', async () => {
  const bodies = asked('inventory_safetyStock')
  const page = await openReminder('safety_stock', { qfsh: 'false' })
  const rows = await allRows(page)
  // The query carries qfsh as the text 'false', which would count as true if it were only tested
  // for being filled. It has to reach the server as a boolean.
  expect(bodies[0]).toMatchObject({ qfck: true, qfsh: false, ckbm: '' })
  // A surplus is measured from the upper limit and everything else from the lower one: with limits
  // 3 and 10, a stock of 12 gives 2 and a stock of 1 gives -2.
  expect(rows.every(({ sskc, zxkc, zdkc, kccy }) => kccy === clean(sskc - (kccy > 0 ? zdkc : zxkc)))).toBe(true)
  expect(page.sums[0]!.value).toBe(sum(rows, 'kccy'))
  expect([5, -3, 0].map((kccy) => page.figures({ kccy }, false).at(-1)!.value)).toEqual(['5 超', '-3 缺', '0 缺'])
})

test('the first choice may be called otherwise: what lies there, costs something and is kept in stock goes on under the new name', async () => {
  // The grade comes first in each entry, so that the comparison below can split it off and expect
  // the rest unchanged and in the same order.
  const list = async () => (await allRows(await openReminder('safety_stock'))).map(({ spdj, ...row }) => [spdj, row.spbm, row.pc, row.kccy])
  const before = await list()
  const parameters = await openList<Parameters>('/pages/entrepot/param_list', { search: '优等品' })
  parameters.edit(parameters.list.rows[0]!)
  parameters.param.mc = '特级品'
  await parameters.save()
  expect([before.length > 0, await list()]).toEqual([true, before.map(([, ...row]) => ['特级品', ...row])])
  const prices = await allRows(await openList<Report<Row>>('/pages/xhstatement/market_price'))
  expect(['特级品', '优等品'].map((grade) => prices.some(({ spdj }) => spdj === grade))).toEqual([true, false])
  const renamed = await openList<Parameters>('/pages/entrepot/param_list', { search: '特级品' })
  renamed.all()
  await agreed(renamed.del())
  // The renamed choice is still in use, so deleting it is refused even after the question was
  // agreed to, and the reminder keeps all its rows.
  expect([feedback.toast, (await list()).length]).toEqual(['特级品已被使用，不能删除。', before.length])
})

test('goods are dull until they move, and old until new ones come', async () => {
  const names = async (page: Report<Row>) => {
    await page.reload()
    return (await allRows(page)).map(({ spbm, pc }) => `${spbm}/${pc}`)
  }
  const [dull, old] = [await openReminder('dull_goods'), await openReminder('expired_goods')]
  const { spbm, spdj, pc, ckbm, cwmc } = old.list.rows[0]!
  // Both lists are loaded again on each call, so the answers show the bills added just before:
  // first whether the batch is dull, then whether it is old.
  const both = async () => [await names(dull), await names(old)].map((found) => found.includes(`${spbm}/${pc}`))
  const line = { spbm, spdj, pc, ckbm, cwmc, sl: 1 }
  expect(await both()).toEqual([true, true])
  // A delivery is a movement, which ends the dullness, but it brings no new goods, so the batch
  // stays old until the entry below.
  backend.company.bills.add('delivery', { lczt: '生效' }, { detail: [line] })
  expect(await both()).toEqual([false, true])
  backend.company.bills.add('entrybank', { lczt: '生效' }, { detail: [line] })
  expect(await both()).toEqual([false, false])

  const most = Math.max(...dull.list.rows.map(({ sskc }) => sskc))
  // The filter is strict: with the largest stock as its bound, even the row that has this stock
  // drops out.
  filterOf(dull, '数量大于').value = String(most)
  expect(await names(dull)).toEqual([])
})

test('an order waits for its transfer to the workshop line by line', async () => {
  const { company } = backend
  const { spbm, spdj, pc } = company.stock[0]!
  const line = { spbm, spdj, pc, dw: '片', sl: 30 }
  // Only the first line has jg set, so only its 30 may show up as waiting.
  const order = company.bills.add('dinhuo', { lczt: '生效', ddlx: '新订' }, { detail: [{ ...line, mxid: 1, jg: true }, { ...line, mxid: 2, jg: false }] })
  const page = await openReminder('unallocated_reminder')
  const waiting = async () => {
    await page.reload()
    return (await allRows(page)).filter(({ orderId }) => orderId === order.id).map(({ dbsl, wdbsl }) => [dbsl, wdbsl])
  }
  expect(await waiting()).toEqual([[0, 30]])
  expect(page.sections[0]!.time).toBe(getNowDay())
  // The dhid of the transfer line equals the mxid of the order line, which ties the two together:
  // 12 of 30 are brought there and 18 remain. Once the transfer covers all 30, the line leaves the
  // list.
  const transfer = company.bills.add('allotment', { lczt: '生效' }, { detail: [{ ...line, dhid: 1, sl: 12 }] })
  expect(await waiting()).toEqual([[12, 18]])
  transfer.blocks.detail![0]!.sl = 30
  expect(await waiting()).toEqual([])

  await page.open!({ orderId: order.id })
  expect(front()!.address).toBe(`/pages/dinhuo/add_order?id=${order.id}`)
  back()
  await logInAs('kaoqin')
  await page.open!({ orderId: order.id })
  // For this user nothing opens, and the reminder itself stays in front.
  expect(front()!.page).toBe(page)
})
