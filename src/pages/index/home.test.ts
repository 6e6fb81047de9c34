import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { rightsTo } from '../../../server/data/rights'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { getNowDay, getttab } from '@/shared/dates'
import { isEntry, menuTree } from '@/core/menu-tree'
import { session } from '@/core/session'
import { read } from '@/phone/store'
import App from '@/shell/App.vue'
import { feedback } from '@/shell/feedback'
import { front, open, pressBack, relaunch } from '@/shell/stack'
import type ChooseCommon from './common'
import type SortCommon from './common_sort'
import type Home from '.'
import type MenuPage from './jinhuo'
import type ChoosePanels from './zdy_index'

// Every page counts as built here, so that the menus are whole.
vi.mock('@/shell/all-pages', async (importOriginal) => {
  const pages = await importOriginal<typeof import('@/shell/all-pages')>()
  return { ...pages, scripts: new Proxy(pages.scripts, { has: () => true }) }
})

let backend: Backend
let home: Home

const userNamed = (name: string) => backend.company.users.find(({ username }) => username === name)!
const names = (entries: { name: string }[]) => entries.map(({ name }) => name)

async function openHome(user = 'admin') {
  backend.sessions.end(userNamed(user).userId)
  await logInAs(user)
  home = await relaunch('/pages/index/index') as Home
  await until(() => expect([home.zdyLoad, home.leads.figures[0]!.value === '—']).toEqual([false, false]))
}

beforeEach(() => {
  backend = startBackend()
})

test.each([
  [['客户档案', '收款单', '出库单', '订货单', '商品档案'], ['订货单', '出库单', '客户档案', '收款单']],
  [['预收款单', '出库单', '订货单', '意向客户', '老板看板', '收款单'], ['老板看板', '意向客户', '订货单', '出库单', '预收款单']],
  [['老板看板', '打卡'], ['老板看板', '打卡']],
])('who may open %s and has chosen nothing finds %s', async (allowed, shown) => {
  userNamed('limin').rights = rightsTo(allowed)
  await openHome('limin')
  expect(names(home.plateinfo)).toEqual(shown)
})

test('what a lost connection has left blank is there with the next one', async () => {
  await logInAs('admin')
  document.body.innerHTML = '<main></main>'
  const app = createApp(App)
  app.mount('main')
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  home = await relaunch('/pages/index/index') as Home
  const shown = () => [...document.querySelectorAll('.panels .figure')].map(({ textContent }) => textContent).filter((text) => text !== '—').length
  await until(() => expect([document.querySelectorAll('.panels .figure').length > 0, shown()]).toEqual([true, 0]))
  globalThis.fetch = backend.fetch
  window.dispatchEvent(new Event('online'))
  await until(() => expect(shown()).toBeGreaterThan(10))
  app.unmount()
})

test('the plus needs the right to create; in 参数维护 the right to read is enough', async () => {
  userNamed('limin').rights = rightsTo(['商品类别', '订货单', '出库单'], (right) => right === 'upms:orderForm:index:create')
  await logInAs('limin')
  const entries = menuTree(session()!.upmsPermissions).flatMap(({ groups }) => groups).flatMap((group) => group.entries)
  expect(entries.map(({ name, add }) => [name, Boolean(add)])).toEqual([['订货单', true], ['出库单', false], ['商品类别', true]])
  expect(session()!.upmsPermissions.filter(isEntry).length).toBe(3)
})

test('a menu in which the user may open nothing does not show', async () => {
  userNamed('limin').rights = rightsTo(['订货单', '付款单']).filter(({ name }) => name !== '付款单')
  await logInAs('limin')
  expect(names(menuTree(session()!.upmsPermissions))).toEqual(['销售'])
})

test('the 目标 menu has a tab of its own; a menu opens by its id as text and goes back to the home tab', async () => {
  await openHome()
  expect(names(home.catalogueinfo)).toEqual(['销售', '采购', '仓库', '财务', '服务', '分销', '经营', '档案'])
  const page = await open('/pages/index/jinhuo', { menuid: home.catalogueinfo[0]!.id, name: '销售' }) as MenuPage
  expect([page.heading, page.onemenu[0]!.name]).toEqual(['销售', '销售单据'])
  pressBack()
  await until(() => expect(front()!.page).toBe(home))
})

test('the figures are those of the lists behind them', async () => {
  await openHome()
  const { period } = home.deals
  const orders = backend.company.bills.of('dinhuo', 'costdinhuo').filter(({ header }) =>
    header.lczt === '生效' && header.kdrq >= period.startdate && header.kdrq <= period.enddate)
  expect(home.deals.figures.map(({ value }) => value)).toEqual([
    ...['新订', '补货'].map((type) => String(orders.filter(({ header }) => header.ddlx === type).length)), 0,
  ])
  expect(home.deals.figures.map((figure) => Boolean(figure.open))).toEqual([true, true, false])
  await home.deals.figures[0]!.open!()
  expect(front()!.query).toEqual({ ddlx: '新订', date: period.startdate, date1: period.enddate, timetab: '1' })
})

test('each dated panel has a period of its own; a daily report leaves that of 销售看板 alone', async () => {
  await openHome()
  const sent = globalThis.fetch = vi.fn(backend.fetch)
  expect(home.sales.choose(getttab(3))).toBe(false)
  expect([feedback.toast, home.sales.periodName, sent.mock.calls.length]).toEqual(['开始时间不能为空！', '本月', 0])
  expect(home.sales.choose(getttab(0))).toBe(true)
  await until(() => expect(sent).toHaveBeenCalled())
  expect(JSON.parse(String(sent.mock.calls[0]![1]!.body)).data).toEqual({ startdate: getNowDay() })
  expect(home.deals.periodName).toBe('本月')
  home.notLoadKanban = true
  await home.show()
  expect([home.sales.periodName, home.notLoadKanban]).toEqual(['今日', false])
  await home.show()
  expect(home.sales.periodName).toBe('本月')
})

test('late replies of an earlier period are dropped', async () => {
  await openHome()
  const { fetch } = backend
  const replies: (() => void)[] = []
  globalThis.fetch = async (input, options) => {
    const reply = await fetch(input, options)
    await new Promise<void>((resolve) => replies.push(resolve))
    return reply
  }
  home.deals.choose(getttab(2))
  home.deals.choose({ ...getttab(3), startdate: '2000-01-01', enddate: '2000-01-02' })
  await until(() => expect(replies).toHaveLength(2))
  replies[1]!()
  await until(() => expect(home.deals.figures[0]!.value).toBe(0))
  replies[0]!()
  await new Promise((resolve) => setTimeout(resolve, 10))
  expect(home.deals.figures[0]!.value).toBe(0)
})

test('who holds upms:customer:board sees no sales, and the server tells none', async () => {
  await openHome('limin')
  const chooser = await home.customise('zdy_index') as ChoosePanels
  expect([home.zdyindex, chooser.panels.map(({ permissionId }) => permissionId)]).toEqual([[2, 3, 4], [2, 3, 4]])
  await home.sales.load()
  expect(home.sales.figures[0]!.value).toBe('—')
})

test('a figure opens nothing for those who may not read the list behind it', async () => {
  await openHome('anzhuang')
  await until(() => expect(Number(home.deals.figures[0]!.value)).toBeGreaterThan(0))
  expect([...home.deals.figures, ...home.leads.figures].filter((figure) => figure.open)).toEqual([])
})

test('a panel is switched off for its user, and a refused change is taken back', async () => {
  await openHome()
  const chooser = await home.customise('zdy_index') as ChoosePanels
  await chooser.change(chooser.panels[1]!)
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await chooser.change(chooser.panels[2]!)
  expect([feedback.toast, chooser.panels.map(({ shown }) => shown)]).toEqual([expect.stringMatching('没有收到'), [true, false, true, true]])
  globalThis.fetch = backend.fetch
  pressBack()
  await until(() => expect(home.zdyindex).toEqual([1, 3, 4]))
  expect(read('zdyindex')).toEqual([{ permissionId: 2, sort: 0 }])
  await openHome('wangqiang')
  expect([home.zdyindex, read('zdyindex')]).toEqual([[1, 2, 3, 4], []])
})

test('two to six entries are chosen, put in order and saved; later changes keep the records', async () => {
  await openHome()
  const editor = async () => await home.customise('common') as ChooseCommon
  const entriesOf = (page: ChooseCommon) => page.onemenu.flatMap(({ groups }) => groups).flatMap(({ entries }) => entries)

  let page = await editor()
  expect(page.setdatainfo).toEqual([])
  const [first, second, third, ...others] = entriesOf(page)
  page.sele(first!)
  page.toSort()
  expect(feedback.toast).toBe('请至少选择2个功能')
  for (const entry of [second!, third!, ...others.slice(0, 4)]) page.sele(entry)
  expect([feedback.toast, page.setdatainfo.length]).toEqual(['最多只能选择六个！', 6])
  for (const entry of others.slice(0, 3)) page.sele(entry)
  let sorting = await page.toSort() as SortCommon
  sorting.move(2, 0)
  await sorting.save()
  await until(() => expect(names(home.plateinfo)).toEqual(names([third!, first!, second!])))
  const ids = home.plateinfo.map(({ customId }) => customId)

  page = await editor()
  page.sele(second!)
  page.sele(first!)
  expect(page.delid).toEqual([ids[1], ids[2]])
  page.sele(first!)
  sorting = await page.toSort() as SortCommon
  await sorting.save()
  await until(() => expect(home.plateinfo.map(({ customId }) => customId)).toEqual(ids.slice(0, 2)))

  // A right that is lost takes its entry along.
  userNamed('admin').rights = userNamed('admin').rights.filter(({ id }) => id !== first!.id)
  await openHome()
  expect(names(home.plateinfo)).toEqual([third!.name])
})

test('nothing is customised before it has been read: the choice would come on top of the saved one', async () => {
  await openHome()
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  home.zdyLoad = true
  await home.customise('common')
  expect([front()!.page === home, feedback.toast]).toEqual([true, '首页设置还没有加载，请检查网络后重试！'])
  globalThis.fetch = backend.fetch
  await home.customise('common')
  expect(front()!.path).toBe('/pages/index/common')
})

test('a stopped company is told on every show, and the button leads to its account set', async () => {
  await openHome()
  backend.company.running = false
  await openHome()
  await until(() => feedback.dialogs[0]!.answer(true))
  await until(() => expect(front()!.path).toBe('/pages/user/account'))
})
