/*
 * Tests the message centre from the user's side: what it counts, in which order and pages it lists
 * entries, and how the counts move once something is opened. Each test starts a new backend, logs
 * in and waits for the list before looking at it. Records are added straight to the company data,
 * so the expected numbers include what the backend already holds.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { addRecord, unopened } from '../../../server/kinds/office'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type AddPlan from '../plan/add_plan'
import type { User } from '../../../server/company/records'
import { menuinfo } from '@/shared/config/menus'
import type { ListPage } from '@/families/list/list-page'
import { back, open, switchTab, waiting } from '@/shell/stack'
import type MessageCentre from './xiaoxi'

let backend: Backend

beforeEach(async () => { backend = startBackend() })

async function openCentre(username: string) {
  await logInAs(username)
  const page = await switchTab('/pages/xiaoxi/xiaoxi') as MessageCentre
  await loaded(page)
  return page
}

test('every reminder opens a page that shows just as many things as it has told', async () => {
  const page = await openCentre('admin')
  const reminders = page.list.rows.filter(({ newtype }) => newtype === '提醒')
  // Both sides are sorted, as only the names matter. A menu ending in 提醒 that gives no reminder
  // fails here.
  expect(reminders.map(({ newtheme }) => newtheme).toSorted()).toEqual([...menuinfo.keys()].filter((name) => name.endsWith('提醒')).toSorted())
  for (const entry of reminders) {
    const shown = await page.onnews(entry) as ListPage
    await loaded(shown)
    // The name stands on both sides so that a failure tells which reminder it was.
    expect([entry.newtheme, shown.list.total]).toEqual([entry.newtheme, entry.newcontent])
    back()
    // Coming back loads the list again, and the next entry must not be opened before that is done.
    await loaded(page)
  }
}, 60_000)

test('announcements come first, then tasks, page by page, and what is opened lowers the counts', async () => {
  const { company } = backend
  const [admin, clerk] = ['admin', 'limin'].map((name) => company.users.find(({ username }) => username === name)!) as [User, User]
  // Twelve tasks are more than one page of 10, so paging has something to do.
  for (let number = 1; number <= 12; number++) addRecord(company, 'task', admin, { rwcyId: String(clerk.userId), rwzt: `任务${number}`, rwxq: '' })
  // The text is 28 characters, one more than is shown, so it is cut to 27 with …… behind it; the
  // paragraph tags don't appear.
  addRecord(company, 'news', admin, { sjrId: String(clerk.userId), ggzt: '长', ggzw: `<p>${'字'.repeat(28)}</p>`, fbzt: '已发布', fjsj: Date.now() })

  const page = await openCentre('limin')
  const kinds = () => page.list.rows.map(({ newtype }) => newtype[0]).join('')
  // The first page holds 3 announcements and 10 tasks, since each kind is paged by itself.
  expect([kinds(), page.showinfo(page.list.rows[0]!)[1]]).toEqual(['公公公任任任任任任任任任任', `${'字'.repeat(27)}……`])
  await page.reachBottom()
  expect(kinds()).toBe('公公公任任任任任任任任任任任任任任任')
  // One more request, which brings nothing new, is what marks the list as done.
  await page.reachBottom()
  expect(page.list.state).toBe('done')

  expect([page.dealnumber, page.systemMessage]).toEqual([1, 2])
  await page.choose(2)
  // On the tab of tasks one kind is left, with a single page of 10.
  expect([new Set(kinds()).size, page.list.rows.length]).toEqual([1, 10])
  const [plan] = unopened(company, clerk, 'plan')
  const reader = await open('/pages/plan/add_plan', { id: plan!.id }) as AddPlan
  await until(() => expect(reader.reading).toBe(false))
  back()
  // Coming back returns to the first tab, and the plan that was read no longer counts as a to-do.
  await until(() => expect([page.current, page.dealnumber]).toEqual([0, 0]))
  // Who looks at another tab sees it there as well.
  addRecord(company, 'plan', admin, { sjrId: String(clerk.userId) })
  await switchTab('/pages/user/user')
  await until(() => expect(waiting.get('/pages/xiaoxi/xiaoxi')).toBe(1))
})
