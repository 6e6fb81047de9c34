/*
 * Runs the session, log and account pages against a backend started inside the test. Before a
 * test, four users sign in one after another, admin last, so the pages act for admin until another
 * login takes over. A page method that asks for confirmation is started without await, its dialog
 * is answered, and its promise is awaited after that; awaiting it first would hang. Results are
 * checked in the toast, in the page's state and in the backend's own sessions.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { session } from '@/core/session'
import { read } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AccountSet from './account'
import type OperationLog from './log_list'
import type Sessions from './session'

let backend: Backend

const online = () => backend.sessions.all().map(({ user }) => user.username)
/**
 * While no dialog is open, dialogs[0] is undefined and the call throws, so it has to be tried
 * again.
 */
const answer = () => until(() => feedback.dialogs[0]!.answer(true))

async function openList<Page extends { list: { state: string } }>(name: string) {
  const page = await open(`/pages/user/${name}`) as unknown as Page
  await until(() => expect(page.list.state).not.toBe('loading'))
  return page
}

beforeEach(async () => {
  backend = startBackend()
  // The order matters: the last login is the session the pages use, and the expected name lists
  // follow it.
  for (const user of ['limin', 'wangqiang', 'fenxiao', 'admin']) await logInAs(user)
})

test('users are forced offline one by one or together, never oneself', async () => {
  const page = await openList<Sessions>('session')
  expect([page.heading, page.allTicked]).toEqual(['会话管理(4)', false])
  const row = (name: string) => page.list.rows.find(({ username }) => username === name)!
  await page.removeM(row('admin'))
  expect([feedback.toast, online().length]).toEqual(['不能强制下线自己', 4])
  await page.removeM(row('fenxiao'))
  expect([page.list.total, online()]).toEqual([3, ['limin', 'wangqiang', 'admin']])

  // Ticks the three who are left, admin among them. One's own name refuses the whole batch, so
  // nobody goes offline and the ticks stay.
  page.all()
  let asked = page.del()
  await answer()
  await asked
  expect([feedback.toast, online().length, page.selection.size]).toEqual(['不能强制下线自己', 3, 3])
  // Toggling a ticked row unticks it, which leaves limin and wangqiang.
  page.selection.toggle('admin', row('admin'))
  asked = page.del()
  await answer()
  await asked
  expect([feedback.toast, online(), page.selection.size]).toEqual(['2个用户已强制下线！', ['admin'], 0])
})

test('the log tells what was done, and entries are deleted together', async () => {
  const draft = backend.company.bills.of('receivables').find(({ header }) => header.lczt === '制订')!
  await post('receivables_commit', { ids: draft.id })
  const page = await openList<OperationLog>('log_list')
  const total = page.list.total
  expect(page.list.rows[0]).toMatchObject({ czzh: 'admin', czbd: '收款单', czrz: `提交收款单 ${draft.header.xtdh}` })
  // Two older entries go and the deletion adds one, hence total - 1 below.
  const chosen = page.list.rows.slice(1, 3)
  for (const row of chosen) page.selection.toggle(row.id, row)
  const asked = page.del()
  await answer()
  await asked
  // The deletion is itself an entry.
  expect([page.list.total, page.list.rows[0]!.czrz]).toEqual([total - 1, '删除操作日志'])
  expect(page.list.rows.map(({ id }) => id)).not.toContain(chosen[0]!.id)
  await logInAs('limin')
  // The set must hold exactly limin, so an empty list would fail too.
  expect(new Set((await openList<OperationLog>('log_list')).list.rows.map(({ czzh }) => czzh))).toEqual(new Set(['limin']))
})

test('a stopped account set ends all sessions, and then admits only the administrator', async () => {
  const page = await open('/pages/user/account') as AccountSet
  await page.enableCompany()
  expect([feedback.toast, page.run]).toEqual(['启动失败！当前账套已在运行中。', true])
  const stopped = page.stopCompany()
  await answer()
  // A second dialog reports the stop. The sessions are gone before it is answered, and the login
  // page follows after the answer.
  await until(() => expect(feedback.dialogs[0]?.content).toBe('停止成功！账号已自动退出。'))
  expect(online()).toEqual([])
  await answer()
  await stopped
  await until(() => expect(front()!.path).toBe('/pages/login/login'))
  expect([session(), read('wllogout')]).toEqual([undefined, 1])

  await expect(logInAs('limin')).rejects.toThrow('当前账套已停止运行！')
  await logInAs('admin')
  const again = await open('/pages/user/account') as AccountSet
  expect(again.run).toBe(false)
})

test('what the app does not offer, the server refuses', async () => {
  await logInAs('kaoqin')
  // Posts directly, past the pages, so the refusals must come from the server.
  const replies = await Promise.all([post('company_using', { qy: 0 }), post('user_force_offline', { ids: 'admin' }), post('user_log_del', { ids: '1' })])
  expect([replies.map(({ ok }) => ok), backend.company.running, online()]).toEqual([[false, false, false], true, expect.arrayContaining(['admin'])])
})
