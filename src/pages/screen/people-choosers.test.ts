/*
 * Opens the choosers of customers, addresses, regions, posts and users against a test backend and
 * checks what they leave in the page beneath. openChooser() puts a page with blank fields below
 * the chooser and waits for the rows; a tap or confirm() then writes to that page, and changes()
 * reports which fields are no longer blank. The opener sits in a module variable that
 * openChooser() replaces, so changes() speaks of the latest one. A new backend and a login as
 * admin precede each test.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Chooser } from '@/families/chooser/chooser'
import { feedback } from '@/shell/feedback'
import type { Page } from '@/shell/page'
import { front, open } from '@/shell/stack'
import type ChooseAddress from './addr'
import type ChoosePosts from './choose_headship'
import type ChooseCustomers from './xuanzeMulti'

let backend: Backend
let opener: Page & Record<string, unknown>

/**
 * Builds a new object per call, so `client` and `address` never share one and a write to the first
 * cannot show up in the second.
 */
const place = () => ({ lxr: '', lxdh: '', ssxq: '', ssxqId: '', shdz: '' })
/**
 * All values here must be falsy, because changes() takes any truthy value for a change.
 */
const declared = () => ({
  isupdategys: false, zw_text: '', client: { ...place(), jsr: '', sjsbm: '', xmjl: '' }, address: place(), share: { shdz: '', addressId: '' },
  order: { shdz: '', drzw: '', zxgw: '', zxgwId: '' }, shiftinfo: { cjrId: '', cjrname: '', cjr: '' },
})

async function openChooser<T extends { list: { state: string } } = Chooser<Record<string, unknown>>>(address: string, more: object = {}): Promise<T> {
  // `more` is spread last, so it adds fields such as `addresssign` or replaces a default of the
  // same name.
  opener = Object.assign(await open('/pages/some/opener') as Page, { ...declared(), ...more } as Record<string, unknown>)
  const chooser = await open(address) as unknown as T
  // The tests index into the rows straight away, so the first load has to be over before the
  // chooser is handed out.
  await until(() => expect(chooser.list.state).not.toBe('loading'))
  return chooser
}

/** The fields of the opener that a chooser has changed, by their paths */
function changes(): Record<string, unknown> {
  const changed: [string, unknown][] = []
  for (const [name, before] of Object.entries(declared())) {
    const now = opener[name] as Record<string, unknown>
    // The blank record decides which paths are looked at: `zw_text` is compared whole, while
    // `client` gives `client.lxr`, `client.lxdh` and so on. Names that declared() lacks, such as
    // `prepaids`, are not reported.
    if (typeof before !== 'object') changed.push([name, now])
    else for (const field of Object.keys(before)) changed.push([`${name}.${field}`, now[field]])
  }
  // Drops what is still '' or false. A field that a chooser writes as '' would therefore not
  // appear.
  return Object.fromEntries(changed.filter(([, value]) => value))
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const district = { ssxqId: 'archiveId', ssxq: 'xqmc', shdz: 'xqdz' }
/**
 * Prefixes the paths: inBlock('client', { ssxq: 'xqmc' }) gives { 'client.ssxq': 'xqmc' }, so the
 * row's `xqmc` is expected in `client.ssxq`.
 */
const inBlock = (block: string, fields: Record<string, string>) =>
  Object.fromEntries(Object.entries(fields).map(([field, source]) => [`${block}.${field}`, source]))

const customer = { lxr: 'lxr', lxdh: 'lxdh', ssxq: 'ssxq', ssxqId: 'ssxqId', shdz: 'shdz' }

// `fields` maps a path in the opener to the property of the row that belongs there; `flags` holds
// values expected literally. Cases with empty `fields` have a `type` that writes nothing from the
// row, yet the chooser must close all the same. Type 3 of `screen/xuanze` still sets its flag.
test.each<[address: string, fields: Record<string, string>, flags: object, more?: object]>([
  ['screen/xuanze?qy=true', inBlock('client', customer), { isupdategys: true }],
  ['screen/xuanze?type=7', inBlock('client', { ...customer, jsr: 'jsr', sjsbm: 'sjsbm', xmjl: 'xmjl' }), { isupdategys: true }],
  ['screen/xuanze?type=8', { 'order.shdz': 'shdz' }, { isupdategys: true }],
  ['screen/xuanze?type=3', {}, { isupdategys: true }],
  ['screen/addr?khbm=KH00005', inBlock('client', customer), { isupdategys: true }],
  ['screen/addr?khbm=KH00005&type=2', { 'share.shdz': 'shdz' }, {}],
  ['screen/addr?khbm=KH00005&type=4', { 'share.addressId': 'addressId' }, {}],
  ['screen/addr?khbm=KH00005&type=5', { 'order.shdz': 'shdz' }, {}],
  ['screen/addr?khbm=KH00005&type=6', {}, {}],
  ['regionrecord/choose_region', inBlock('client', district), {}],
  ['regionrecord/choose_region', inBlock('client', district), {}, { addresssign: '1' }],
  ['regionrecord/choose_region', inBlock('address', district), {}, { addresssign: 2 }],
  ['screen/headship?type=1', { zw_text: 'headshipName' }, {}],
  ['screen/headship?type=2', { 'order.drzw': 'headshipName' }, {}],
  ['screen/headship', {}, {}],
  ['user/choose_user', inBlock('shiftinfo', { cjrId: 'userId', cjrname: 'realname', cjr: 'username' }), {}],
  ['user/choose_user?type=2', {}, {}],
])('%s writes its fields and flags, and closes', async (address, fields, flags, more) => {
  const chooser = await openChooser(`/pages/${address}`, more)
  // The second row must exist and have a value in each listed property, since changes() leaves out
  // an empty one that the expectation would still contain.
  const row = chooser.list.rows[1]!
  chooser.tap(row)
  // The page is still seen while it slides away.
  chooser.tap(row)
  // Turns property names into the values of the row: { 'order.drzw': 'headshipName' } becomes {
  // 'order.drzw': row.headshipName }.
  expect(changes()).toEqual({ ...Object.fromEntries(Object.entries(fields).map(([field, source]) => [field, row[source]])), ...flags })
  expect(front()!.page).toBe(opener)
})

test('an address is added to the record of its customer, also after a search that found nothing', async () => {
  const chooser = await openChooser<ChooseAddress>('/pages/screen/addr?khbm=KH00005')
  chooser.searchinfo = '没有这个地址'
  await chooser.search()
  await chooser.add()
  // The id is looked up in the backend's own records, because after the empty search no row is
  // left to take it from.
  const { customerId } = backend.company.customers.find(({ khbm }) => khbm === 'KH00005')!
  expect(front()!.query).toEqual({ id: String(customerId), type: '2' })

  await logInAs('fenxiao')
  // Here `khbm` holds the placeholder text instead of a code, and the add page gets type 3 without
  // an id.
  const own = await openChooser<ChooseAddress>('/pages/screen/addr?khbm=请选择')
  await own.add()
  expect([own.mayAdd, front()!.query]).toEqual([true, { type: '3' }])
})

test('customers ticked over several searches are appended in the order of ticking, but nobody who is there already', async () => {
  const present = { khbm: 'KH00001', rowno: 1 }
  const chooser = await openChooser<ChooseCustomers>('/pages/screen/xuanzeMulti?qy=true&type=1', { prepaids: { list: [present], delid: [] } })
  const [first, second, third] = chooser.list.rows
  // Tapping `second` again unticks it, so third and first remain, in that order.
  for (const row of [third!, second!, first!, second!]) chooser.tap(row)
  chooser.searchinfo = first!.khbm
  await chooser.search()
  // The search brought new row objects; the tick is found again through idOf(), which is the
  // customer's id here.
  expect(chooser.selection.has(chooser.idOf(chooser.list.rows[0]!))).toBe(true)
  chooser.searchinfo = 'KH00005'
  await chooser.search()
  // A customer with several addresses stands here once.
  expect(chooser.list.rows).toHaveLength(1)
  chooser.tap(chooser.list.rows[0]!)
  chooser.confirm()
  // Confirming twice must not append the customers twice.
  chooser.confirm()
  const { list } = opener.prepaids as { list: { khbm: string, rowno: number }[] }
  // `first` is KH00001, which is present already and is dropped. The numbering goes on after the
  // one present row: 1 + 0 + 1 = 2 for the third customer and 1 + 1 + 1 = 3 for KH00005.
  expect(list.map(({ khbm, rowno }) => [khbm, rowno])).toEqual([['KH00001', 1], [third!.khbm, 2], ['KH00005', 3]])
  expect([changes(), front()!.page === opener]).toEqual([{}, true])
})

test('posts are kept over a search, written in the order of ticking, and never none', async () => {
  const chooser = await openChooser<ChoosePosts>('/pages/screen/choose_headship?type=2')
  // With nothing ticked, confirm() shows the `required` text and the chooser stays in front.
  chooser.confirm()
  expect([feedback.toast, front()!.page === chooser]).toEqual(['请选择岗位！', true])
  const [first, second] = chooser.list.rows
  chooser.tap(second!)
  chooser.searchinfo = first!.headshipName
  await chooser.search()
  chooser.tap(chooser.list.rows[0]!)
  chooser.confirm()
  // The second post was ticked before the first, so it leads in both texts. Names and ids must
  // keep the same order to match up.
  expect(changes()).toEqual({ 'order.zxgw': `${second!.headshipName},${first!.headshipName}`, 'order.zxgwId': `${second!.headshipId},${first!.headshipId}` })
})

test('a department offers its own posts and those of the departments below it', async () => {
  const shops = backend.company.departments.children.find(({ name }) => name === '门店')!
  const chooser = await openChooser(`/pages/screen/headship?type=2&rzbmId=${shops.organizationId}`)
  expect(chooser.list.rows.map(({ headshipName }) => headshipName)).toEqual(['导购', '销售经理', '店长', '设计师'])
  // The number in the heading is the count of posts found, four here.
  expect(chooser.heading).toBe('选择岗位(4)')
})
