/*
 * Drives the staff pages and endpoints against a backend that is started anew before each test,
 * logged in as admin unless a test logs in again. Pages are opened on the stack, and a chooser
 * opened after them is found as the page in front, so the order of opening matters. The lists are
 * read once their first ten rows have come.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { StaffRow } from '@/shared/endpoints/staff'
import { post } from '@/core/request'
import type { Chooser } from '@/families/chooser/chooser'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type StaffEditor from './add_staff'
import type StaffBirthdays from './staff_birthday'
import type StaffRecords from './staff_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/**
 * Waits for exactly ten rows, so the test data must fill the first page of the list.
 */
async function openList<T extends StaffRecords | StaffBirthdays>(name: string): Promise<T> {
  const page = await open(`/pages/staffrecord/${name}`) as T
  await until(() => expect(page.list.rows).toHaveLength(10))
  return page
}

/** Searches the chooser in front, and takes what it finds. */
async function choose(title: string) {
  const chooser = front()!.page as Chooser
  chooser.searchinfo = title
  await chooser.search()
  // Takes the first hit only, so the title has to bring the wanted row to the top. A chooser for
  // several picks needs confirm after the tap.
  chooser.tap(chooser.list.rows[0]!)
  if (chooser.multiple) chooser.confirm()
}

/**
 * A refused request gives an empty list here, just as a search without hits does.
 */
const colleagues = async (body: object) => {
  const reply = await post('employee_list', { type: -1, qy: true, limit: 50, ...body })
  return reply.ok ? reply.data as StaffRow[] : []
}

test('who is engaged can be chosen in their department and those above it, until they leave', async () => {
  const page = await open('/pages/staffrecord/add_staff') as StaffEditor
  // With nothing but a name the save stops at the missing branch, which shows that 任职机构 is
  // required.
  page.order.xm = '新同事'
  await page.save()
  expect(feedback.toast).toBe('任职机构不能为空！')

  await open('/pages/department/choose_actuator', { type: 3 })
  await choose('建材城店')
  await open('/pages/department/choose_department', { type: 7 })
  await choose('家装组')
  await page.choosePost()
  // The query holds the id as text while the order may hold a number, so both are compared as
  // strings.
  expect(front()!.query.rzbmId).toBe(String(page.order.rzbmId))
  await choose('业务员')
  page.order.xs = 1
  await page.save()
  expect([feedback.toast, page.order]).toMatchObject(['保存成功！', { gh: 'YG031', rzjg: '建材城店', rzbm: '家装组', drzw: '业务员', xs: 1, bs: '在职' }])
  expect(page.unsaved).toBe('')

  // Asks with the id of 渠道部 although the employee was put into 家装组, so being offered shows that
  // the search reaches departments below the one asked for.
  const channels = backend.company.departments.children.find(({ name }) => name === '渠道部')!
  const isOffered = async () => (await colleagues({ type: 0, deptId: channels.organizationId })).some(({ xm }) => xm === '新同事')
  expect(await isOffered()).toBe(true)
  page.order.bs = '离职'
  await page.save()
  expect([page.order.bs, await isOffered()]).toEqual(['离职', false])
})

test('a typed amount is a number with two decimals, or 0', async () => {
  const page = await open('/pages/staffrecord/add_staff') as StaffEditor
  // One page serves all three inputs, each settled before the next is typed. The toast is read
  // after the last of them.
  const settled = ['3500.005', '', '三千'].map((typed) => {
    page.order.jbgz = typed
    page.settle('jbgz')
    return page.order.jbgz
  })
  expect([settled, feedback.toast]).toEqual([[3500.01, 0, 0], '请输入数字！'])
})

test('the list is narrowed by post, state and form, and marks who has left', async () => {
  const page = await openList<StaffRecords>('staff_list')
  // Picks the tabs by position, skipping the department tab, so a new order of tabs in the list
  // breaks this test.
  const [, state, form] = page.tabs as { chosen?: { title: string } }[]
  const names = async () => {
    await page.reload()
    return page.list.rows.map(({ xm }) => xm)
  }
  // The filters add up: 兼职 alone leaves three people, and the post 安装师傅 then takes away 韩冰.
  form!.chosen = { title: '兼职' }
  expect(await names()).toEqual(['韩冰', '袁野', '邓超然'])
  await open('/pages/screen/headship', { type: 1 })
  await choose('安装师傅')
  expect(await names()).toEqual(['袁野', '邓超然'])
  // Only the first row, 袁野, is ticked and marked as having left. 邓超然 also shows under 离职, so that
  // record must have had this state before.
  const [leaving] = page.list.rows
  page.selection.add(leaving!.employId, leaving!)
  await page.using(false)
  state!.chosen = { title: '离职' }
  expect(await names()).toEqual(['袁野', '邓超然'])
})

test('colleagues see neither pay nor papers, and only some change records', async () => {
  await logInAs('limin')
  const [first] = await colleagues({})
  // Compares the whole sorted set of keys, so one more field in the reply for this user fails the
  // test.
  expect(Object.keys(first!).toSorted()).toEqual(['drzw', 'employId', 'gh', 'gzdh', 'rzbm', 'rzjg', 'xm'])
  const { employId } = first!
  for (const reply of [await post('employee_infobyid', { employId }), await post('employee_using', { ids: String(employId), qy: false })])
    expect(reply).toMatchObject({ ok: false, error: '您没有此操作的权限！' })
})

test('birthdays come in the order in which they are celebrated', async () => {
  // On 30 December a birthday on 1 January is two days off, in the next year, so the first row
  // must say 2 and not count back within 2026. The real clock returns once the rows have come.
  vi.setSystemTime('2026-12-30')
  const page = await openList<StaffBirthdays>('staff_birthday')
  vi.useRealTimers()
  const days = page.list.rows.map(({ jlsr }) => jlsr)
  expect(page.list.rows[0]).toMatchObject({ xm: '周建国', sr: '1968-01-01', jlsr: 2 })
  expect(days).toEqual(days.toSorted((one, other) => one - other))
})
