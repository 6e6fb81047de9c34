/*
 * Drives the comment thread of office editors against a backend that runs within the tests.
 * `openRecord` opens an editor and waits for its record; the tests then act on the thread and
 * compare what it shows with the comments in the backend's own company data. Backend and login are
 * set up anew before each test, and limin is the user whose comments count as own.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { recordsOf, type OfficeRecord } from '../../../server/kinds/office'
import { forgetChanges, logInAs, loseReply, startBackend, until } from '../../../server/testing'
import { officeKinds, type OfficeDirectory } from '@/shared/office-kinds'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddJournal from '@/pages/journal/add_journal'
import type AddTask from '@/pages/task/add_task'
import type { OfficeEditor } from './office-editor'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('limin')
})

/**
 * Waits for the reading to end, as the thread is filled only from what the load brings.
 */
async function openRecord<Page extends OfficeEditor>(kind: OfficeDirectory, record: OfficeRecord): Promise<Page> {
  const page = await open(officeKinds[kind].editor, { id: record.id }) as Page
  await until(() => expect(page.reading).toBe(false))
  return page
}

const photo = (name: string) => ({ url: name, file: new File([name], `${name}.jpg`, { type: 'image/jpeg' }) })

test.each([true, false])('a comment whose reply is lost stands there once, and so does a like (the server knows repeated changes: %s)', async (changeKeys) => {
  if (!changeKeys) await forgetChanges(backend)
  const log = recordsOf(backend.company, 'journal').find(({ author }) => author.username === 'admin')!
  const { thread } = await openRecord('journal', log)
  const said = () => log.comments.map(({ text }) => text)
  thread.plnr = '收到 & 明天办'
  // The comment is stored although its reply is lost, so the text stays in the input. That wish is
  // still open, and sending again settles it instead of storing a second comment.
  loseReply(backend, 'journal_savepl')
  await thread.onsendplnr()
  expect([said(), thread.plnr]).toEqual([['收到 & 明天办'], '收到 & 明天办'])
  await thread.onsendplnr()
  expect([said(), thread.plnr, thread.list.length]).toEqual([['收到 & 明天办'], '', 1])

  loseReply(backend, 'journal_fabulous')
  await thread.onclickassist()
  // A like whose reply was lost is finished by the second click, not taken back; the third click
  // starts a new wish and removes it, which leaves the one comment.
  await thread.onclickassist()
  expect([said().at(-1), thread.isgive]).toEqual(['点赞', true])
  await thread.onclickassist()
  expect([said().length, thread.isgive]).toEqual([1, false])
})

test('photos go out with their text whole, come back with their comment, and are for the people of the task alone', async () => {
  const task = recordsOf(backend.company, 'task').find(({ fields }) => fields.rwzt === '回访上月安装的客户')!
  const { thread } = await openRecord<AddTask>('task', task)
  thread.plnr = '铺贴#1 100%完成?'
  thread.photos.list = [photo('a'), photo('b')]
  loseReply(backend, 'task_saveplimage')
  await thread.onsendplnr()
  // One more makes it another comment than the one that may have arrived.
  thread.photos.list.push(photo('c'))
  // The thread now sends 3 photos instead of 2; as the server knows changes, the wish stays open
  // and the first comment gives way to this one.
  await thread.onsendplnr()
  const own = thread.list.at(-1)!
  expect([thread.list.filter(({ isOwn }) => isOwn).length, own.text, own.photos.length, thread.unsaved]).toEqual([1, '铺贴#1 100%完成?', 3, ''])
  expect((await fetch(own.photos[0]!)).status).toBe(200)
})

test('a comment and its answer leave what is being entered in a log as it is', async () => {
  const { company } = backend
  const log = recordsOf(company, 'journal').find(({ author }) => author.username === 'limin')!
  const page = await openRecord<AddJournal>('journal', log)
  await page.importinfo(2)
  await page.importinfo(2)
  page.teaminfo.wwcgz = '两位客户没有接电话'
  expect([page.teaminfo.workmx.length, feedback.toast]).toEqual([3, '导入成功！'])

  // Put straight into the stored record, so the page learns of it only when the thread reads again
  // after sending.
  log.comments.push({ id: company.newId(), user: company.users.find(({ username }) => username === 'wangqiang')!, time: Date.now(), text: '辛苦了' })
  page.thread.onclickpl()
  page.thread.plnr = '应该的'
  expect([page.isCommenting, page.actions]).toEqual([true, []])
  await page.thread.onsendplnr()
  expect(page.thread.list.slice(-2).map(({ text }) => text)).toEqual(['辛苦了', '应该的'])
  expect([page.teaminfo.workmx.length, page.teaminfo.wwcgz, page.isCommenting, page.unsaved !== '']).toEqual([3, '两位客户没有接电话', false, true])
  await page.save()
  expect([log.rows.length, log.fields.wwcgz, page.unsaved]).toEqual([3, '两位客户没有接电话', ''])
})

test('only who has written a comment can delete it, and leaving asks while one is being written', async () => {
  const log = recordsOf(backend.company, 'journal').find(({ comments, author }) => comments.length && author.username === 'limin')!
  const page = await openRecord('journal', log)
  const { thread } = page
  // Not awaited yet: `pldel` goes on only once its dialog is answered, so awaiting it here would
  // hang.
  const deleting = thread.pldel(thread.list[0]!)
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  expect([feedback.toast, log.comments.length, page.unsaved]).toEqual(['只能删除自己的评论！', 1, ''])
  thread.plnr = '在写'
  expect(page.unsaved).toContain('评论还没有发送')
})
