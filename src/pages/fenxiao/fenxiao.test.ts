/*
 * Drives the distributor's pages against a backend that answers the app's fetch within the test. A
 * helper logs a user in, opens a page and waits for its data; the test then reads the page's
 * state, the toast or the last request. Several expected values are worked out from the backend's
 * own records. Changes to a user's rights come before the log-in that should show them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { rightsTo } from '../../../server/data/rights'
import { balanceOf, ledgerOf } from '../../../server/money/customer-ledger'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import type { OptionsFilter, TextFilter } from '@/components/filters/filter'
import { getNowDay, getttab } from '@/shared/dates'
import { getfenxiaokhfo } from '@/core/distributor'
import { openHome } from '@/core/home'
import { formatNum } from '@/shared/numbers'
import { session } from '@/core/session'
import { remove } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { front, open, relaunch } from '@/shell/stack'
import type CheckPrice from './check_price'
import type DistributorHome from './fenxiao'
import type DistributionOrders from './fenxiao_list'

/**
 * Replaced before each test, so the helpers below read it when they are called, not when they are
 * declared.
 */
let backend: Backend

const userNamed = (name: string) => backend.company.users.find(({ username }) => username === name)!
const own = () => userNamed('fenxiao').distributor!.khbm
/** What the app last asked of an endpoint */
const lastSent = (fetch: typeof globalThis.fetch, endpoint: string) =>
  JSON.parse(String(vi.mocked(fetch).mock.calls.findLast(([url]) => String(url).includes(`/${endpoint}/`))![1]!.body)).data

/**
 * The panel takes the name and the amounts from one row of the reply, so once the name is there
 * the figures are too. The customer is kept only after that, so this doesn't wait for it.
 */
async function openFirst(): Promise<DistributorHome> {
  await openHome(await logInAs('fenxiao'))
  const page = front()!.page as DistributorHome
  await until(() => expect(page.panel.distributioninfo.khmc).not.toBe(''))
  return page
}

async function openOrders(user: string): Promise<DistributionOrders> {
  await logInAs(user)
  const page = await relaunch('/pages/fenxiao/fenxiao_list') as DistributionOrders
  await loaded(page)
  return page
}

// One test expects that no customer is kept at first, so what an earlier test left on the phone is
// removed.
beforeEach(async () => {
  await remove('fenxiaokhinfo')
  backend = startBackend()
})

test('the figures are those of the bills, in the chosen period; the balance is that of today', async () => {
  const page = await openFirst()
  const { startdate } = getttab(1)
  const ledger = ledgerOf(backend.company, own())
  const month = ledger.filter(({ day }) => day >= startdate)
  // The names stand in the order of the panel's figures after the balance: 付款, 订货, 退货, 冲销.
  const sums = (['paid', 'ordered', 'returned', 'writtenOff'] as const).map((amount) => month.reduce((sum, row) => sum + row[amount], 0))
  const texts = () => page.panel.figures.map(({ value }) => value)
  // The balance takes the whole ledger, the other four amounts only the rows since startdate.
  expect(texts()).toEqual([balanceOf(ledger), ...sums].map((amount) => formatNum(amount)))

  // The spy still passes requests on to the backend, so pages go on working while their requests
  // are recorded.
  const sent = globalThis.fetch = vi.fn(backend.fetch)
  page.panel.choose(getttab(0))
  expect(lastSent(sent, 'fenxiao')).toEqual({ startdate: getNowDay() })
  page.panel.eyeid = false
  // A set of the five texts has a single member only if every one of them is hidden.
  expect(new Set(texts())).toEqual(new Set(['******']))
})

test('figures never stand under another period: not without a connection, nor when a new month has begun', async () => {
  const page = await openFirst()
  const sent = globalThis.fetch = vi.fn(backend.fetch)
  const { khmc } = page.panel.distributioninfo
  sent.mockRejectedValueOnce(new TypeError('offline'))
  page.panel.choose(getttab(2))
  // Nothing is awaited after choosing, so this is the state while the request is under way: the
  // name stays, and the amounts are already gone. The eye is still open, so the stars come from
  // amounts that are empty.
  expect([page.panel.distributioninfo.khmc, new Set(page.panel.figures.map(({ value }) => value))]).toEqual([khmc, new Set(['******'])])

  page.panel.choose(getttab(1))
  // Only Date is faked, so promises and timers run on as usual. No month has more than 31 days, so
  // 32 days later is surely another month.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 32 * 86_400_000 })
  await page.show()
  // Read while the clock is still moved on; after useRealTimers it would give the present month
  // instead.
  const { startdate, enddate } = getttab(1)
  vi.useRealTimers()
  expect(lastSent(sent, 'fenxiao')).toEqual({ startdate, enddate })
})

test('every kind of bill moves the balance its own way, and only once it is effective', () => {
  const { bills, openings } = backend.company
  const party = { khbm: 'KH-T', lczt: '生效', kdrq: '2026-01-02' }
  openings.push({ id: 1, khbm: 'KH-T', djlx: '期初应收', kdrq: '2026-01-01', amount: 100 })
  bills.add('dinhuo', { ...party, zje: 1000, ysje: 300, qxje: 200 }, { cancel: [{ qxrq: '2026-01-05', qxje: 200 }] })
  // A draft: its 9999 must show up neither in the balance nor in the number of rows.
  bills.add('dinhuo', { ...party, zje: 9999, lczt: '制订' })
  bills.add('delivery', { ...party, zje: 500 })
  bills.add('returndetail', { ...party, zje: 50 })
  bills.add('advancereceived', { ...party, ysje: 400 })
  bills.add('receivables', { ...party, skje: 80 }, { writeoff: [{ bcskje: 80, cxje: 5 }] })
  // The header names no customer here. Each line has its own, so 7 counts for KH-T and the 1000 of
  // the other customer doesn't.
  bills.add('charge', { ...party, khbm: '' }, { writeoff: [{ khbm: 'KH-T', cxje: 7 }, { khbm: 'KH00001', cxje: 1000 }] })
  const ledger = ledgerOf(backend.company, 'KH-T')
  // Eight rows are the opening, six effective bills and the cancellation, which comes last because
  // its own date, 2026-01-05, is the latest.
  expect([ledger[0]!.djlx, ledger.at(-1)!.djlx, ledger.length]).toEqual(['期初应收', '订货取消单', 8])
  // By orders: -100 - 1000 + 300 + 200 + 50 + 400 + 80 + 5 + 7 = -58. By deliveries, the 500
  // delivered replaces the order of 1000 and its cancelled 200: -100 - 500 + 300 + 50 + 400 + 80 +
  // 5 + 7 = 242.
  expect([balanceOf(ledger), balanceOf(ledger, 'delivered')]).toEqual([-58, 242])
})

test('the tiles follow the rights, in an order of their own', async () => {
  userNamed('fenxiao').rights = rightsTo(['分销对账', '查价格', '订货单'])
  const page = await openFirst()
  // 订货单 is granted but not among the tiles offered here, so it is left out; the other two come in
  // the order of the page, not that of the rights.
  expect(page.catalogueinfo.map(({ name }) => name)).toEqual(['查价格', '分销对账'])
  expect([page.mayOrder, page.entries.map(({ title }) => title)]).toEqual([false, ['联系筑邦']])
})

test('an order waits for the customer behind the account, who is unknown to the next user of the phone', async () => {
  await openHome(await logInAs('fenxiao'))
  const page = front()!.page as DistributorHome
  // The home was opened without waiting for its panel, so no customer is kept yet and order() has
  // to ask for it.
  expect(getfenxiaokhfo()).toBeUndefined()
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await page.order()
  expect([front()!.page, feedback.toast]).toEqual([page, '请求失败！'])
  globalThis.fetch = fetch
  await page.order()
  expect([front()!.path, getfenxiaokhfo()!.khbm]).toEqual(['/pages/fenxiao/add_fenxiao', own()])
  await logInAs('admin')
  expect([session()!.userinfo.username, getfenxiaokhfo()]).toEqual(['admin', undefined])
})

test('distributors find their own orders, staff those of all; only a distributor begins one', async () => {
  const page = await openOrders('fenxiao')
  const all = backend.company.bills.of('fenxiao')
  expect([page.list.total, page.list.rows.every(({ khbm }) => khbm === own())]).toEqual([all.filter(({ header }) => header.khbm === own()).length, true])
  // Of the list's usual actions only the dangerous one is left.
  expect(page.offered.map(({ label }) => label)).toEqual(['删除'])
  const staff = await openOrders('admin')
  expect(staff.list.total).toBe(all.length)
  await staff.add()
  expect([front()!.page === staff, feedback.toast]).toEqual([true, '只有分销商账号可以新增分销订单！'])
})

test('orders are found by their acceptance and state, and show no money to who must not see it', async () => {
  const page = await openOrders('fenxiao')
  const [, accepted] = page.tabs as OptionsFilter[]
  const [state] = page.filters as OptionsFilter[]
  for (const [filter, title, tag] of [[accepted, '已受理', '已受理'], [state, '制订', '未受理']] as const) {
    // Both are cleared first, so that each round filters by one condition alone.
    for (const other of [accepted, state]) other!.clear()
    filter!.toggle({ title })
    await page.reload()
    // every() is true for an empty list, so the number of rows is checked as well.
    expect([page.list.rows.length > 0, page.list.rows.every((row) => page.card(row).tags![1] === tag)]).toEqual([true, true])
  }
  const [row] = page.list.rows
  expect(page.card(row!).amount).toBe(row!.zje)
  const { rights } = userNamed('fenxiao')
  // This right takes something away: whoever holds it no longer sees the money, unless it is the
  // administrator.
  userNamed('fenxiao').rights = [...rights, { ...rights[0]!, id: 1, pid: -1, name: '', permissionValue: 'upms:distributionOrder:money' }]
  backend.sessions.end(userNamed('fenxiao').userId)
  const barred = await openOrders('fenxiao')
  expect(barred.card(barred.list.rows[0]!).amount).toBeUndefined()
})

test('prices are searched and narrowed together, and cost less than for others', async () => {
  await logInAs('fenxiao')
  const page = await open('/pages/fenxiao/check_price', { search: '东麓' }) as CheckPrice
  await loaded(page)
  const count = page.list.rows.length
  const place = page.filters.at(-1) as TextFilter
  place.value = '厂家直发'
  await page.reload()
  const { rows } = page.list
  // Fewer rows than before show that the place narrowed the search, and the brand shows that the
  // search still held.
  expect([rows.length > 0 && rows.length < count, rows.every(({ ppmc, fhdd }) => ppmc === '东麓陶瓷' && fhdd === place.value)]).toEqual([true, true])
  expect(rows.every((row) => row.fxdj < row.bzdj && row.imgurl && !('bzjj' in row))).toBe(true)
})
