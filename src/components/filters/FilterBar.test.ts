/*
 * Draws the filter bar with filters from the real declarations and works it as a user would, by
 * tapping buttons found by their caption. What counts is what the filters show and the query they
 * would send. Some tests set a filter's value directly, in place of typing or of a choice made
 * elsewhere. Those that need warehouses, places or branches start the sample server and log in
 * first.
 */
import { expect, test } from 'vitest'
import { createApp, nextTick, reactive } from 'vue'
import { logInAs, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { open, pressBack } from '@/shell/stack'
import { choice, dates, lasting, location, number, organisation, resetting, toggle, warehouse } from './declare'
import type { Filter, OptionsFilter } from './filter'
import FilterBar from './FilterBar.vue'

function draw(tabs: Filter[], filters: Filter[], onChange?: () => unknown) {
  // The tests change filters through this reactive page, which they get back from here. A change
  // made to the plain filter objects would not redraw the bar.
  const page = reactive({ tabs, filters, onChange })
  document.body.innerHTML = '<main></main>'
  createApp(FilterBar, page).mount('main')
  const button = (caption: string) => [...document.querySelectorAll<HTMLButtonElement>('button')].find(({ textContent }) => textContent?.includes(caption))!
  return { ...page, button, tap: async (caption: string) => { button(caption).click(); await nextTick() } }
}

test('更多 lights up for what differs from the start, not for what a page begins with', async () => {
  const { filters: [, , bound], button } = draw([], [dates('rqc', 'rqd', { preset: 1 }), toggle('区分仓库', 'qfck', { start: true }), number('数量大于', 'slc')])
  expect(button('更多').className).not.toContain('chosen')
  // A bound of 0 is a real bound: it lights the button and is sent, unlike an empty one, which is
  // sent as null.
  Object.assign(bound!, { value: '0' })
  await nextTick()
  expect([button('更多').className, bound!.query()]).toEqual(['chosen', { slc: '0' }])
  bound!.clear()
  await nextTick()
  expect([button('更多').className, bound!.query()]).toEqual(['', { slc: null }])
})

test('a bound that is no number is refused, instead of bounding nothing', async () => {
  const asked: unknown[] = []
  const { filters: [bound], tap } = draw([], [number('数量大于', 'slc')], () => asked.push(bound!.query()))
  await tap('更多')
  // The first value is refused with a toast and never reaches the change handler. The second, in
  // full-width characters, is read as 1000, so only one query is recorded.
  for (const value of ['1,5', '１，０００']) {
    Object.assign(bound!, { value })
    await tap('确定')
  }
  expect([feedback.toast, asked]).toEqual(['请输入数字！', [{ slc: '1000' }]])
})

test('重置 clears the drawer and the tabs that the page names, but no row that lasts', async () => {
  // Of the two tabs only 品牌 is named for resetting, so 流程 keeps its choice. In the drawer 数量大于 is
  // emptied, while the lasting 数量小于 keeps its 5.
  const { tabs, filters, tap } = draw([choice('流程', 'lczt', ['生效']), ...resetting(choice('品牌', 'ppmc', ['木栖']))],
    [number('数量大于', 'slc'), ...lasting(number('数量小于', 'sld'))])
  for (const tab of tabs as OptionsFilter[]) tab.chosen = { title: tab.label }
  for (const filter of filters) Object.assign(filter, { value: '5' })
  await tap('更多')
  await tap('重置')
  expect([...tabs, ...filters].map(({ shown }) => shown)).toEqual(['流程', '', '', '5'])
})

test('the open panel closes when another page has made the choice', async () => {
  const { tabs, tap } = draw([choice('品牌', 'ppmc', ['木栖'])], [])
  await tap('品牌')
  expect(document.querySelector('.filter-panel')).toBeTruthy();
  // The choice is set on the filter itself, without a tap in the panel, as happens when it is made
  // elsewhere.
  (tabs[0] as OptionsFilter).chosen = { title: '青禾陶艺' }
  await nextTick()
  expect(document.querySelector('.filter-panel')).toBeNull()
})

test('the places offered are those of the warehouse that is chosen', async () => {
  startBackend()
  await logInAs('admin')
  const within = warehouse()
  const places = location(within)
  const offered = async (ckbm?: string) => {
    // Opening fills the options, among which the code is then looked up. Without a code nothing
    // matches, so no warehouse is chosen.
    await within.open()
    within.chosen = within.options.find(({ id }) => id === ckbm)
    await places.open()
    return places.options.map(({ title }) => title)
  }
  // The last call has no warehouse again and must offer nothing, which shows that the places of
  // CK02 aren't kept from the call before.
  expect([await offered(), await offered('CK01'), await offered('CK02'), await offered()]).toEqual([[], ['A区-1', 'B区-1', 'C区-1'], ['A区-2', 'B区-2', 'C区-2'], []])
  // People read names; the server is asked by codes.
  Object.assign(within, { chosen: within.options[1] })
  Object.assign(places, { chosen: { title: 'A区-2', id: '201' } })
  expect([within.shown, within.query(), places.query()]).toEqual(['二号仓', { ckbm: 'CK02' }, { cwbm: '201' }])
})

test('who asks for a place is asked for its warehouse first, and another warehouse has other places', async () => {
  startBackend()
  await logInAs('admin')
  const within = warehouse()
  const { tabs, button, tap } = draw([within, location(within)], [])
  const choose = async (caption: string) => {
    // The options come from the server, so a caption may not be there yet when its turn comes.
    await until(() => expect(button(caption)).toBeTruthy())
    await tap(caption)
  }
  // Tapping 仓位 with no warehouse chosen leads to the warehouses first, and after 一号仓 on to its
  // places, without another tap on a tab.
  for (const caption of ['仓位', '一号仓', 'A区-1']) await choose(caption)
  expect([tabs.map(({ shown }) => shown), document.querySelector('.filter-panel')]).toEqual([['一号仓', 'A区-1'], null])
  // The tab now carries the name of its choice, so 一号仓 is the caption that opens the warehouses
  // again. A区-1 belongs to the old warehouse and has to go with it.
  for (const caption of ['一号仓', '二号仓']) await choose(caption)
  expect([tabs.map(({ shown }) => shown), document.querySelector('.filter-panel')]).toEqual([['二号仓', ''], null])
})

test('the back key leaves a panel of the drawer with what is marked there, and the drawer stays', async () => {
  startBackend()
  await logInAs('admin')
  await open('/pages/some/list')
  const { filters: [branch], button, tap } = draw([], [organisation('分支机构', 'szjg')])
  await tap('更多')
  await tap('分支机构')
  await until(() => expect(button('红旗路店')).toBeTruthy())
  await tap('红旗路店')
  await tap('红旗路店')
  // Nothing has been confirmed with 确定 at this point, yet the marked branch must be in the query
  // afterwards.
  pressBack()
  await nextTick()
  // The panel's frame is gone, while 重置 can still be found, which is how the test knows that the
  // drawer is open.
  expect([branch!.query(), Boolean(document.querySelector('.panel-frame')), button('重置').textContent]).toEqual([{ szjg: '红旗路店' }, false, '重置'])
})
