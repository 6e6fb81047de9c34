/*
 * Drives the page stack through its exported functions and compares the names left on it. A path
 * that no page table knows gets the placeholder page of `soon`, so made-up addresses are enough.
 * `stack` and `tabs` are shared module state and are emptied before each test; `opening` isn't, so
 * a test has to await what it opens.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { address, parseAddress } from './address'
import { choose, confirm, feedback, toast } from './feedback'
import type { Page } from './page'
import { back, front, open, overlay, pressBack, relaunch, replace, stack, switchTab, tabs } from './stack'

const at = () => stack.map(({ path }) => path.split('/').at(-1))

beforeEach(() => {
  stack.splice(0)
  tabs.splice(0)
})

test('every value survives an address', () => {
  const query = { name: '云境灰 & 白=100%', pc: '2401A+#/?', id: '7' }
  expect(parseAddress(`#${address('/pages/a/b', { ...query, none: undefined })}`)).toEqual({ path: '/pages/a/b', query })
  expect(address('/pages/a/b?x=1', { y: 2 })).toBe('/pages/a/b?x=1&y=2')
})

test('pages stay alive below others, can be written to, and come back with their hooks', async () => {
  const first = await open('/pages/x/first') as Page
  const second = await open('/pages/x/second') as Page
  second.below.title = '写入'
  // Watched only from here on, so the `show` of the opening isn't counted and the 1 below is the
  // return by `back`.
  const show = vi.spyOn(first, 'show')
  back()
  expect([at(), first.title, show.mock.calls.length]).toEqual([['first'], '写入', 1])
  await replace('/pages/x/third')
  expect(at()).toEqual(['third'])
})

test('a double tap opens one page, and of two taps on different entries the last one counts', async () => {
  await open('/pages/x/first')
  await Promise.all([open('/pages/x/second'), open('/pages/x/second')])
  expect(at()).toEqual(['first', 'second'])
  // `third` finds `opening` changed once it has loaded and is dropped; above, the second call for
  // the same address returned at once.
  await Promise.all([open('/pages/x/third'), open('/pages/x/fourth')])
  expect(at()).toEqual(['first', 'second', 'fourth'])
  await Promise.all([open('/pages/x/fifth'), relaunch('/pages/x/login')])
  expect(at()).toEqual(['login'])
})

test('tabs keep their data while other pages close', async () => {
  await switchTab('/pages/x/one')
  front()!.page.title = '一'
  await open('/pages/x/above')
  await switchTab('/pages/x/two')
  expect(at()).toEqual(['two'])
  await switchTab('/pages/x/one')
  expect([at(), front()!.page.title]).toEqual([['one'], '一'])
})

test('the back key closes what lies over the page, then asks the page, then goes back', async () => {
  await open('/pages/x/first')
  const page = await open('/pages/x/second') as Page
  const closed = vi.fn()
  const release = overlay(closed)
  const asked = confirm('确定吗？')
  pressBack()
  expect([await asked, feedback.dialogs.length, closed.mock.calls.length]).toEqual([false, 0, 0])
  pressBack()
  expect([closed.mock.calls.length, at().length]).toEqual([1, 2])
  // `closed` is a mock that doesn't release its panel; left in place, the panel would take the
  // next back key before the page is asked.
  release()
  page.backPress = () => true
  pressBack()
  expect(at()).toEqual(['first', 'second'])
  page.backPress = () => false
  pressBack()
  expect(at()).toEqual(['first'])
})

test.each([() => confirm('确定吗？'), () => choose(['一', '二'])])('no message covers a question: %s', async (ask) => {
  toast('保存成功！')
  const asked = ask()
  expect(feedback.toast).toBe('')
  // Answers the question, which would otherwise stay open in the shared `feedback` and leave
  // `asked` pending.
  pressBack()
  await asked
})
