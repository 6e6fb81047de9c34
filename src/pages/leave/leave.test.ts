/*
 * Tests slips for leave, from the editor to the list, on a backend that runs inside the test. Most
 * of them sign in as one user, open a page and read its state or the last toast; the approval
 * changes users halfway. The helper openSlip puts the editor into the shared variable page, which
 * offered then reads, so a slip has to be opened before its actions are asked for.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import type { RecordFilter } from '@/components/filters/filter'
import { read } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { front, open, pressBack, stack } from '@/shell/stack'
import type AddLeave from './add_leave'
import type LeaveList from './leave_list'

let backend: Backend
let page: AddLeave

const openSlip = async (id?: unknown) => {
  page = await open('/pages/leave/add_leave', { id }) as AddLeave
  await until(() => expect(page.reading).toBe(false))
}
/**
 * Waits for the first rows, as totals and names read while loading would say nothing.
 */
const openList = async () => {
  const list = await open('/pages/leave/leave_list', { statisticstype: 2, groupid: 15 }) as LeaveList
  await until(() => expect(list.list.state).not.toBe('loading'))
  return list
}
const offered = () => page.actions.map(({ label }) => label)

/**
 * The order of the fields matters: the first test fills them one by one and expects the complaints
 * in this order.
 */
const request = { qjlx: '事假', kssj: '2026-03-02', jssj: '2026-03-03', qjts: '1.5', qjsy: '家里有事' }

beforeEach(() => {
  backend = startBackend()
})

test('a slip says what it lacks, one thing after the other, and refuses signs in its reason', async () => {
  await logInAs('kaoqin')
  await openSlip()
  const told = []
  for (const [field, value] of Object.entries(request)) {
    // Saves before the field is filled, so each round reports the first thing still missing: the
    // type, then the start, the end and the days.
    await page.save()
    told.push(feedback.toast)
    Object.assign(page.teaminfo, { [field]: value })
  }
  expect(told.slice(0, 4)).toEqual(['请假类型不能为空！', '开始时间不能为空！', '结束时间不能为空！', '请假天数不能为空！'])

  // Counted after the loop, so that what follows is measured against the slips that exist by now.
  const slips = backend.company.bills.of('leave').length
  for (const sign of ['😀', '①', '→', '★', '1\uFE0F\u20E3', '©']) {
    // Each sign brings the same message; without emptying the toast, the one from the sign before
    // would pass for a new one.
    feedback.toast = ''
    page.teaminfo.qjsy = `家里有事${sign}`
    await page.save()
    expect([sign, feedback.toast]).toEqual([sign, '保存信息含有特殊字符！'])
  }
  // Text that is no plain number is refused, the exponent form too, and so is a number below zero.
  for (const [days, problem] of [['abc', '请输入数字！'], ['1e21', '请输入数字！'], ['-3', '不能小于0！']]) {
    page.teaminfo.qjts = days!
    await page.save()
    expect(feedback.toast).toBe(`请假天数${problem}`)
  }
  page.teaminfo.qjts = '1.5'
  expect(backend.company.bills.of('leave')).toHaveLength(slips)
  // Ordinary punctuation must pass, both Chinese and ASCII: #, ~, % and the dots are no special
  // signs.
  page.teaminfo.qjsy = '家里有事：9#楼，约1~2天（80%）……'
  await page.save()
  expect(feedback.toast).toBe('保存成功！')
})

test('the days between the chosen ones are counted, unless somebody has said how many they miss', async () => {
  await logInAs('kaoqin')
  await openSlip()
  // With no end chosen yet, the end follows the start, and one day from the 27th to the 27th
  // counts as 1.
  page.chooseDay('kssj', '2026-02-27')
  expect([page.teaminfo.jssj, page.teaminfo.qjts]).toEqual(['2026-02-27', '1'])
  // Both ends count, across the end of February: 27, 28, 1 and 2 make 4.
  page.chooseDay('jssj', '2026-03-02')
  expect(page.teaminfo.qjts).toBe('4')
  page.teaminfo.qjts = '3.5'
  // The whole span would now be 5 days, but 3.5 was not the counted 4, so it is taken as the
  // user's own word and stays.
  page.chooseDay('kssj', '2026-02-26')
  expect(page.teaminfo.qjts).toBe('3.5')
})

test('someone asks for leave, and their superior agrees', async () => {
  await logInAs('kaoqin')
  await openSlip()
  expect([page.unsaved, offered()]).toEqual(['', ['申请', '提交', '保存']])
  Object.assign(page.teaminfo, request)
  expect(page.unsaved).not.toBe('')
  await page.save()
  // Name, number and department of the employee were not typed; they are there once the slip is
  // saved.
  expect(page.teaminfo).toMatchObject({ ...request, xm: '赵勤', gh: 'YG004', rzbm: '仓储物流部', lczt: '制订' })
  expect([page.unsaved, offered()]).toEqual(['', ['申请', '提交', '保存']])

  page.teaminfo.qjlx = '年假'
  // An application sends what is stored, so it is held back while the page differs from it.
  await page.apply.onapply()
  expect([feedback.toast, page.apply.shown]).toEqual(['请先保存信息！', false])
  // Putting the old value back makes the page equal to the stored slip again, and no second save
  // is needed.
  page.teaminfo.qjlx = '事假'
  await page.apply.onapply()
  expect(page.apply.shenp.map(({ realname }) => realname)).toEqual(['王强'])
  await page.apply.save_apply()
  // Once handed in, the slip is locked for its writer, who can do no more than withdraw it.
  expect([page.teaminfo.lczt, page.editable, offered()]).toEqual(['待审批', false, ['撤销申请']])

  // Taken now, because openSlip replaces page by the one that the superior opens.
  const { id } = page
  await logInAs('wangqiang')
  await openSlip(id)
  expect(offered()).toEqual(['审批处理'])
  await page.approve.onapprover()
  await page.approve.save_approve('同意')
  expect([page.teaminfo.lczt, offered()]).toEqual(['生效', ['回退']])
})

test.each([['kaoqin', '赵勤'], ['limin', '李敏']])('%s, who decides on no leave, sees only the slips of their own', async (user, name) => {
  await logInAs(user)
  const list = await openList()
  expect(new Set(list.list.rows.map(({ xm }) => xm))).toEqual(new Set([name]))
  // The list hides this slip, but its id can still be opened directly, and there the refusal must
  // come too.
  const other = backend.company.bills.of('leave').find(({ header }) => header.xm !== name)!
  await openSlip(other.id)
  expect([page.failure, page.editable]).toEqual(['您只能处理自己的请假条！', false])
})

test('the list is narrowed by the chosen employee', async () => {
  await logInAs('wangqiang')
  const list = await openList()
  const all = list.list.total
  const [employee] = list.filters as RecordFilter[]
  // Set directly, without the chooser. The rows are matched by mc, the employee's number, as the
  // check on gh shows.
  employee!.chosen = { id: 1, title: '李敏', mc: 'YG002', note: '' }
  await list.reload()
  // More than none and fewer than all: an empty list, or a filter without effect, would not pass.
  expect([list.list.total > 0, list.list.total < all, list.list.rows.every(({ gh }) => gh === 'YG002')]).toEqual([true, true, true])
})

test.each([['kaoqin', '再按一次退出应用'], ['wangqiang', '']])('the back key on the list, for %s', async (user, told) => {
  await logInAs(user)
  // Gives the list a page beneath it, so that going back is possible at all.
  await open('/pages/user/call')
  const list = await openList()
  // While rows are being ticked it ends that, and counts for nothing else.
  list.bjindex = true
  pressBack()
  expect([list.bjindex, feedback.toast]).toEqual([false, ''])
  pressBack()
  // The account for attendance stays on the list and is told to press again; the other leaves it
  // without a word.
  await until(() => expect([feedback.toast, front()!.page === list]).toEqual([told, user === 'kaoqin']))
  if (user !== 'kaoqin') return
  pressBack()
  // The second press signs out: the stored user is gone and a single page is left on the stack.
  await until(() => expect([read('userinfo'), stack.length]).toEqual([undefined, 1]))
})
