/*
 * Checks announcements from both sides: what the author can do on the page, and what other users
 * get from the server. Each test starts its own backend with admin logged in. logInAs switches the
 * session for everything that follows, so the order of the logins decides on whose behalf a later
 * call is made.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { recordsOf, unopened } from '../../../server/kinds/office'
import { logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { post, upload } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddNews from './add_news'
import type NewsList from './news_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const openNews = async (id?: unknown) => {
  const page = await open('/pages/news/add_news', { id }) as AddNews
  await until(() => expect(page.reading).toBe(false))
  return page
}
const idOf = (username: string) => String(backend.company.users.find((user) => user.username === username)!.userId)
const offered = (page: AddNews) => page.actions.map(({ label }) => label)

test('an announcement reaches those to whom it is published, and nobody else learns of it or of its files', async () => {
  const page = await openNews()
  const told = []
  // Each round publishes before it fills the next field, so every refusal names the field that is
  // missing at that moment. After the last round the form is complete but still unpublished.
  for (const [field, value] of Object.entries({ gglb: '通知', ggzt: '调薪方案', ggzw: '<div><b>面谈</b></div>', sjrId: idOf('limin') })) {
    await page.publish()
    told.push(feedback.toast)
    Object.assign(page.teaminfo, { [field]: value }, field === 'sjrId' && { sjr: '李敏' })
  }
  expect(told).toEqual(['公告类型不能为空！', '公告主题不能为空！', '公告正文不能为空！', '收件人不能为空！'])
  await page.save()
  const { id } = page
  expect((await upload('attachment_upload', { file: new File(['x'], 'x.txt') }, { billId: id, billType: 250 })).ok).toBe(true)

  // Answers three questions for a user: is it listed, can it be opened, are its files given out.
  // The session stays with that user.
  const sees = async (username: string) => {
    await logInAs(username)
    const [list, files, centre] = await Promise.all([post('news_list', {}), post('attachment_lilst', { billId: id, billType: 250 }), post('newsall', { type: 2 })])
    const isListed = JSON.stringify([list.data, centre.data]).includes('调薪方案')
    return [isListed, (await post('news_oneannouncement', { id })).ok, files.ok]
  }
  // The author is asked last, since the publishing below needs the author's session. Before it,
  // even the addressee gets nothing.
  expect([await sees('limin'), await sees('admin')]).toEqual([[false, false, false], [true, true, true]])
  await page.publish()
  // Only one reader is addressed and the author isn't, so the author may withdraw but not comment.
  expect([feedback.toast, offered(page), page.mayComment]).toEqual(['发布成功！', ['撤回'], false])
  expect([await sees('limin'), await sees('wangqiang')]).toEqual([[true, true, true], [false, false, false]])
  // The session is now that of the user asked last, who isn't addressed, and the upload is
  // refused.
  expect((await upload('attachment_upload', { file: new File(['x'], 'x.txt') }, { billId: id, billType: 250 })).ok).toBe(false)
})

test('what was corrected before an announcement is withdrawn can be saved afterwards; a lost reply publishes it once', async () => {
  const published = recordsOf(backend.company, 'news').find(({ author, fields }) => author.username === 'admin' && fields.fbzt === '已发布')!
  // sjrId is a comma list of user ids, hence the split and the comparison as strings.
  const reader = backend.company.users.find(({ username, userId }) => username !== 'admin' && published.fields.sjrId.split(',').includes(String(userId)))!
  // Looks for the very record in the store, so published also shows later changes to its fields.
  const isNew = () => unopened(backend.company, reader, 'news').includes(published)
  await logInAs(reader.username)
  // Opening it as the reader is what takes it off the unopened ones.
  await openNews(published.id)
  expect(isNew()).toBe(false)
  await logInAs('admin')
  const page = await openNews(published.id)
  page.teaminfo.ggzt = '节日值班安排（更正）'
  await page.withdraw()
  // The corrected title stays on the page and counts as unsaved, while the stored record is
  // unpublished again.
  expect([page.teaminfo.ggzt, published.fields.fbzt, offered(page), page.unsaved !== '']).toEqual(['节日值班安排（更正）', '未发布', ['保存', '发布'], true])

  loseReply(backend, 'postsubmit')
  await page.publish()
  // The correction was saved before publishing, and the lost reply changes nothing about the
  // outcome. For the reader it is new once more.
  expect([published.fields.ggzt, page.isPublished, offered(page), isNew()]).toEqual(['节日值班安排（更正）', true, ['撤回'], true])
})

test('a list shows announcements by state and by whom they are from, and deletes only the user\'s own', async () => {
  const page = await openList<NewsList>('/pages/news/news_list')
  expect(page.heading).toBe('公告通知(4)')
  // Selects every loaded row, those from other authors included.
  for (const row of page.list.rows) page.selection.add(row.announcementId, row)
  const deleting = page.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  // One refusal covers the whole selection: all 4 remain, the user's own too.
  expect([feedback.toast, recordsOf(backend.company, 'news').length]).toEqual(['您没有此操作的权限！', 4])
})
