/*
 * Follows a task from its author to its members, logging in as different users against a backend
 * started anew for each test. The author is wangqiang, and give saves a task whose deadline the
 * later tests measure against. The buttons on offer show what each user may do.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { recordsOf } from '../../../server/kinds/office'
import { logInAs, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddTask from './add_task'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('wangqiang')
})

/**
 * Without an id this opens a blank task.
 */
const openTask = async (id?: unknown) => {
  const page = await open('/pages/task/add_task', { id }) as AddTask
  await until(() => expect(page.reading).toBe(false))
  return page
}
const userOf = (name: string) => backend.company.users.find(({ username }) => username === name)!
const offered = (page: AddTask) => page.actions.map(({ label }) => label)

/**
 * Joins names and ids in the same order, so that each id belongs to the name at its place.
 */
async function give(...members: string[]) {
  const page = await openTask()
  Object.assign(page.task, {
    rwlx: '培训', rwzt: ' ', rwxq: '学习新品', rwcy: members.join(','), rwcyId: members.map((name) => userOf(name).userId).join(','), glkh: backend.company.customers[0]!.khbm,
  })
  page.jzsj = '2026-03-02 18:00:00'
  await page.save()
  return page
}

test('a task with its parts goes to its members, who finish it; its author sees that', async () => {
  const page = await give('limin', 'kaoqin')
  expect([offered(page), page.client.khmc]).toEqual([['评论', '保存'], backend.company.customers[0]!.khmc])
  page.openSub()
  // The empty sheet is refused at its first required field and stays open, so the values below go
  // into the same new sub-task.
  page.saveSub()
  expect(feedback.toast).toBe('任务详情不能为空！')
  Object.assign(page.sub, { rwxq: '先看视频', fzr: '李敏', jzsj: '2026-03-01 09:00:00' })
  page.saveSub()
  await page.save()
  // Taken after the save, since only a row with an mxid is deleted on the server; one without it
  // would just leave the list.
  const [saved] = page.sub.list
  expect([page.sub.list.length, page.unsaved]).toEqual([1, ''])
  // A saved part goes at once; nothing is left to be saved.
  const removing = page.removeSub(saved!)
  await until(() => feedback.dialogs[0]!.answer(true))
  await removing
  expect([recordsOf(backend.company, 'task')[0]!.rows, page.unsaved]).toEqual([[], ''])

  await logInAs('limin')
  const mine = await openTask(page.id)
  // A member cannot change the task but may finish it, and once it is finished 取消完成 takes the
  // place of 完成.
  expect([mine.isClosed, offered(mine)]).toEqual([true, ['完成', '评论']])
  await mine.complete()
  expect(offered(mine)).toEqual(['取消完成', '评论'])
  await logInAs('wangqiang')
  expect((await openTask(page.id)).task.wczt).toBe('已完成')
})

test('who has given a task to themselves alone can finish it', async () => {
  // The author is the only member here, so finishing is offered and saving is not.
  expect(offered(await give('wangqiang'))).toEqual(['完成', '评论'])
})

test('a deadline that is moved later is marked until it is no later than the saved one', async () => {
  const page = await give('limin')
  // The saved deadline is 18:00:00. One second later sets the mark, the same time clears it, and a
  // later day sets it again. '请选择' clears it too, although as text it sorts after any date.
  const marks = ['2026-03-02 18:00:01', '2026-03-02 18:00:00', '2026-03-05 08:00:00', '请选择'].map((time) => {
    page.jzsj = time
    return page.task.gqbs
  })
  expect(marks).toEqual(['已过期', '', '已过期', ''])
})

test('a task is a service to its customer for those who may read it, by whole ids', async () => {
  const page = await give('limin')
  const task = recordsOf(backend.company, 'task').find(({ id }) => id === page.id)!
  // Logs in as the given user first, so both requests are answered with that user's rights.
  const sees = async (name: string) => {
    await logInAs(name)
    const deals = await post('cilentrecord_deal', { khbm: task.fields.glkh, queryType: 6 })
    return [JSON.stringify(deals.data).includes('学习新品'), (await post('task_infobyid', { taskId: page.id })).ok]
  }
  expect([await sees('limin'), await sees('admin')]).toEqual([[true, true], [false, false]])
  // Puts a 1 before the id of admin, so that 7 would become 17. A search for part of the text
  // would find admin here; a comparison of whole ids does not.
  task.fields.csId = `1${userOf('admin').userId}`
  expect(await sees('admin')).toEqual([false, false])
})
