/*
 * Opens the choosers of suppliers, accounts, brands, counterparts, partners, warehouses and their
 * places, and checks what they write to the page beneath. openChooser() lays an opener with known
 * values under the chooser and waits until it has loaded; changes() then compares the opener with
 * a fresh copy of those values. Unlike a check for filled fields, this also shows a value that was
 * emptied. The last test puts a report below instead, whose filter takes the chosen brand.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend } from '../../../server/testing'
import type { Chooser } from '@/families/chooser/chooser'
import type { ListPage } from '@/families/list/list-page'
import type { Page } from '@/shell/page'
import { front, open } from '@/shell/stack'
import type ChooseCounterpart from '../expend/choose_wldw'

let backend: Backend
let opener: Page & Record<string, unknown>

/**
 * Gives an object with '' under each name: blank('wlbm', 'wlmc') is { wlbm: '', wlmc: '' }.
 */
const blank = (...fields: string[]) => Object.fromEntries(fields.map((field) => [field, '']))
/** Every field that one of the choosers may write, each with a value that none of them writes */
const declared = () => ({
  ...blank('isupdategys', 'ppmc', 'zhbm'),
  client: blank('gysbm', 'gysmc', 'ysbm', 'ysgs', 'bybm', 'bygs', 'qtbm', 'qtdw', 'dccwId', 'dccw', 'drcwId', 'drcw'),
  order: blank('dcbh', 'dczh', 'drbh', 'drzh', 'dwbm', 'jgdw', 'hbbm', 'hbmc', 'dcbmId', 'dcbm', 'dcck', 'drbmId', 'drbm', 'drck', 'ppmc'),
  share: blank('wlbm', 'wlmc', 'ftpp', 'ppmc'),
  shopinfo: { ckid: '', ckbm: '', ckmc: '', cwid: 7, cwmc: 'A区' },
  prepaid: blank('accountId', 'zhmc'),
  address: blank('jsrbm', 'jsr', 'sjsbm', 'sjs'),
  goodsrecord: blank('ppmc'),
})

async function openChooser<T extends { list: { state: string } } = Chooser<Record<string, unknown>>>(address: string): Promise<T> {
  // Calling declared() here gives this opener blocks of its own; the choosers write into them, and
  // changes() needs an untouched copy to compare with.
  opener = Object.assign(await open('/pages/some/opener') as Page, declared() as Record<string, unknown>)
  const chooser = await open(`/pages/${address}`) as unknown as T
  await loaded(chooser)
  return chooser
}

/** What a chooser has changed in the opener, by path */
function changes(): Record<string, unknown> {
  // Makes pairs of path and value: `shopinfo` yields ['shopinfo.cwid', 7] among others, while a
  // plain field such as `zhbm` stays under its own name. The test for a truthy value keeps null,
  // whose typeof is 'object', away from Object.entries. Top-level names outside declared() are
  // skipped.
  const flat = (record: Record<string, unknown>) => Object.keys(declared()).flatMap((name): [string, unknown][] => {
    const value = record[name]
    return value && typeof value === 'object' ? Object.entries(value).map(([field, inner]) => [`${name}.${field}`, inner]) : [[name, value]]
  })
  const before = Object.fromEntries(flat(declared()))
  // Compares with the starting value, so `cwid` going from 7 to '' counts as a change, and ''
  // written over '' does not.
  return Object.fromEntries(flat(opener).filter(([path, value]) => value !== before[path]))
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const inBlock = (block: string, fields: Record<string, string>) =>
  Object.fromEntries(Object.entries(fields).map(([field, source]) => [`${block}.${field}`, source]))

// Each case gives the address, the opener's paths with the properties of the row that fill them,
// and values expected literally. Cases with both records empty have a `type` for which nothing is
// written, though the chooser still closes. Taking a warehouse for `shopinfo` also empties `cwid`
// and `cwmc`, which is why those two start filled.
test.each<[address: string, fields: Record<string, string>, flags: object]>([
  ['screen/supplier?type=1&qy=true', inBlock('client', { gysbm: 'gysbm', gysmc: 'gysmc' }), { isupdategys: true }],
  ['screen/supplier?type=2', inBlock('client', { ysbm: 'gysbm', ysgs: 'gysmc' }), {}],
  ['screen/supplier?type=3', inBlock('client', { bybm: 'gysbm', bygs: 'gysmc' }), {}],
  ['screen/supplier?type=4', inBlock('client', { qtbm: 'gysbm', qtdw: 'gysmc' }), {}],
  ['screen/account', { zhbm: 'zhbm' }, {}],
  ['screen/account?type=2', inBlock('prepaid', { accountId: 'accountId', zhmc: 'zhmc' }), {}],
  ['screen/account?type=3', inBlock('order', { dcbh: 'zhbm', dczh: 'zhmc' }), {}],
  ['screen/account?type=4', inBlock('order', { drbh: 'zhbm', drzh: 'zhmc' }), {}],
  ['screen/account?type=5', {}, {}],
  ['screen/brand', { ppmc: 'ppmc' }, {}],
  ['expend/choose_wldw', inBlock('share', { wlbm: 'gysbm', wlmc: 'gysmc' }), {}],
  ['expend/choose_wldw?type=1', {}, {}],
  ['expend/choose_wldw?type=2&qy=true', inBlock('client', { ysbm: 'gysbm', ysgs: 'gysmc' }), {}],
  ['expend/choose_wldw?type=5', inBlock('order', { dwbm: 'gysbm', jgdw: 'gysmc' }), {}],
  ['othertraderrecord/choose_othertrader?type=1', inBlock('address', { jsrbm: 'wlbm', jsr: 'wldw' }), {}],
  ['othertraderrecord/choose_othertrader?type=2', inBlock('address', { sjsbm: 'wlbm', sjs: 'wldw' }), {}],
  ['othertraderrecord/choose_othertrader', {}, {}],
  ['entrepot/add_cangku?qy=true', inBlock('shopinfo', { ckid: 'warehouseId', ckbm: 'ckbm', ckmc: 'ckmc' }),
    { 'shopinfo.cwid': '', 'shopinfo.cwmc': '' }],
  ['entrepot/add_cangku?type=2', inBlock('order', { dcbmId: 'warehouseId', dcbm: 'ckbm', dcck: 'ckmc' }), {}],
  ['entrepot/add_cangku?type=3', inBlock('order', { drbmId: 'warehouseId', drbm: 'ckbm', drck: 'ckmc' }), {}],
  ['entrepot/add_cangku?type=4', {}, {}],
  ['entrepot/add_cangwei?ckbm=CK02', inBlock('shopinfo', { cwid: 'detailsId', cwmc: 'cwmc' }), {}],
  ['entrepot/add_cangwei?ckbm=CK02&type=2', inBlock('client', { dccwId: 'detailsId', dccw: 'cwmc' }), {}],
  ['entrepot/add_cangwei?ckbm=CK02&type=3', inBlock('client', { drcwId: 'detailsId', drcw: 'cwmc' }), {}],
  ['entrepot/add_cangwei?ckbm=CK02&type=4', {}, {}],
  ['brandrecord/choose_brand', { 'goodsrecord.ppmc': 'ppmc' }, {}],
  ['brandrecord/choose_brand?type=2', { 'share.ftpp': 'ppmc' }, {}],
  ['brandrecord/choose_brand?type=4', { 'share.ppmc': 'ppmc' }, {}],
  ['brandrecord/choose_brand?type=5', { 'order.ppmc': 'ppmc' }, {}],
  ['brandrecord/choose_brand?type=6', {}, {}],
])('%s writes its fields and flags, and closes', async (address, fields, flags) => {
  const chooser = await openChooser(address)
  // The second row is tapped, so each address in the table needs at least two rows in the test
  // data.
  const row = chooser.list.rows[1]!
  chooser.tap(row)
  // Looks the expected values up in the tapped row: 'order.dwbm': 'gysbm' becomes the row's
  // `gysbm`. The literal values are added after that.
  expect(changes()).toEqual({ ...Object.fromEntries(Object.entries(fields).map(([field, source]) => [field, row[source]])), ...flags })
  expect(front()!.page).toBe(opener)
})

test('bills choose among enabled suppliers, filters among all', async () => {
  // One supplier is disabled before a chooser opens, so the two headings below must differ by one.
  backend.company.suppliers[0]!.qy = false
  const all = backend.company.suppliers.length
  expect((await openChooser('screen/supplier?type=1&qy=true')).heading).toBe(`选择供应商(${all - 1})`)
  const filter = await openChooser('screen/supplier?type=2')
  // Without `qy` in the address the chooser sends false, which does not narrow the list: the
  // disabled supplier is counted too.
  expect(filter.heading).toBe(`选择供应商(${all})`)
  await filter.add()
  // `enterType` repeats the type the chooser was opened with, here 2.
  expect(front()!.query).toEqual({ enterindex: '3', enterType: '2' })
})

test('the tabs of a counterpart follow the rights, keep the search and know the code and name of their rows', async () => {
  const chooser = await openChooser<ChooseCounterpart>('expend/choose_wldw?type=3')
  expect(chooser.offered.map(({ caption }) => caption)).toEqual(['供应商', '往来单位', '员工', '客户'])
  // Only the text is set, without a search; the tab opened next has to use it. That leaves the one
  // employee with this code.
  chooser.searchinfo = 'YG002'
  await chooser.clicktab('3')
  expect(chooser.heading).toBe('选择员工(1)')
  chooser.tap(chooser.list.rows[0]!)
  // Type 3 fills the same two fields whatever the tab: an employee's code and name land where
  // those of a supplier would.
  expect(changes()).toEqual({ 'client.bybm': 'YG002', 'client.bygs': '李敏' })

  await logInAs('limin')
  const customers = await openChooser<ChooseCounterpart>('expend/choose_wldw')
  expect(customers.offered.map(({ caption }) => caption)).toEqual(['客户'])
  // The heading gives the total of enabled customers, while the list holds just the first ten
  // rows.
  expect([customers.heading, customers.list.rows.length]).toEqual([`选择客户(${backend.company.customers.filter(({ qy }) => qy).length})`, 10])

  await logInAs('kaoqin')
  const nothing = await openChooser<ChooseCounterpart>('expend/choose_wldw')
  // With no tab to offer there is nothing to load, so the list stays idle and the heading empty.
  expect([nothing.heading, nothing.list.state]).toEqual(['', 'idle'])
})

test('partners are kept over a search, and only none at all clears them', async () => {
  const chooser = await openChooser('othertraderrecord/choose_othertrader?type=3')
  const [first, , third] = chooser.list.rows
  chooser.tap(first!)
  // Searching again replaces the rows, but the first partner must stay ticked until confirm().
  await chooser.search()
  chooser.tap(third!)
  chooser.confirm()
  // Codes and names are joined with commas, both in the order of ticking.
  expect(changes()).toEqual({ 'order.hbbm': `${first!.wlbm},${third!.wlbm}`, 'order.hbmc': `${first!.wldw},${third!.wldw}` })

  const again = await openChooser('othertraderrecord/choose_othertrader?type=3')
  // The values are put in after the chooser has loaded. Confirming with no tick then writes ''
  // over both, which equals the starting values, so changes() finds nothing.
  Object.assign(opener.order as object, { hbbm: 'WL001', hbmc: '云上空间设计' })
  again.confirm()
  expect(changes()).toEqual({})
})

test('a brand beyond the first five filters the list that asked for more, and can be taken back there', async () => {
  const report = await open('/pages/chstatement/balance') as ListPage<{ ppmc: string }>
  await loaded(report)
  // The filter is found by its caption, and the cast names just the members that the test uses.
  const filter = report.tabs.find(({ label }) => label === '品牌') as unknown as { open: () => Promise<void>, options: { title: string }[], shown: string }
  await filter.open()
  // Type 3 is not in the table above because it writes to the filter of the page below, not to a
  // field of the opener.
  const chooser = await open('/pages/brandrecord/choose_brand', { type: 3 }) as unknown as Chooser<{ ppmc: string }>
  await loaded(chooser)
  chooser.tap(chooser.list.rows.find(({ ppmc }) => ppmc === '固美') as { ppmc: string })
  // The choice makes the report load again; its rows can be checked only after that.
  await loaded(report)
  // The chosen brand now stands first among the options, and there are still five of them.
  expect([filter.shown, filter.options.length, filter.options[0]!.title]).toEqual(['固美', 5, '固美'])
  // Comparing sets also demands at least one row, since an empty report would give an empty set.
  expect(new Set(report.list.rows.map(({ ppmc }) => ppmc))).toEqual(new Set(['固美']))
})
