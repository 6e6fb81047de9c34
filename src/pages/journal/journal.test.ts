/*
 * Tests the editor of work logs together with the chooser of plans, on a backend that runs inside
 * the test. A chooser opened on top of the log writes the tapped plan into the page below, so the
 * tests tap there and then look at the log. The last test follows one log through imports, a lost
 * reply, a removal and another import.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { recordsOf } from '../../../server/kinds/office'
import { logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddJournal from './add_journal'
import type ChoosePlan from './plan_choice'

let backend: Backend

// Everything below is done as limin, on fresh data for each test.
beforeEach(async () => {
  backend = startBackend()
  await logInAs('limin')
})

const openLog = async (id?: unknown) => {
  const page = await open('/pages/journal/add_journal', { id }) as AddJournal
  // The editor is still reading when open returns; values set before that ends could be
  // overwritten.
  await until(() => expect(page.reading).toBe(false))
  return page
}
/**
 * A log can't be saved without a recipient, so tests that want a save to succeed put these in. It
 * is a function because the backend is new for each test.
 */
const addressed = () => ({ sjr: '王强', sjrId: String(backend.company.users.find(({ username }) => username === 'wangqiang')!.userId) })

test('a log takes over the text of the plan that it is linked to, and keeps it when the link is taken away', async () => {
  const page = await openLog()
  const chooser = await openList<ChoosePlan>('/pages/journal/plan_choice')
  // Only plans that are for her.
  expect(chooser.list.rows.length).toBe(1)
  const [plan] = chooser.list.rows
  chooser.tap(plan!)
  expect([page.teaminfo.jrwcgz, page.teaminfo.planXtdh, page.plan.gzjh]).toEqual([plan!.gzjh, plan!.xtdh, plan!.gzjh])
  Object.assign(page.teaminfo, addressed())
  await page.save()
  // The name of the writer is filled in by saving, and an empty unsaved says that the page agrees
  // with what was saved.
  expect([page.plan.gzjh, page.teaminfo.planXtdh, page.teaminfo.cjr, page.unsaved]).toEqual([plan!.gzjh, plan!.xtdh, '李敏', ''])
  page.leavePlan()
  await page.save()
  // The link and the plan's text go, the text taken over into the log stays, even after another
  // save.
  expect([page.plan.gzjh, page.teaminfo.planXtdh, page.teaminfo.jrwcgz]).toEqual(['', '请选择', plan!.gzjh])
})

test('what somebody has written about their day stays when a plan is linked', async () => {
  const page = await openLog()
  // Differs from the plan's text, which is still empty at this point, so the chooser counts it as
  // written by hand and leaves it.
  page.teaminfo.jrwcgz = '签了两单'
  const chooser = await openList<ChoosePlan>('/pages/journal/plan_choice')
  const [plan] = chooser.list.rows
  chooser.tap(plan!)
  expect([page.teaminfo.jrwcgz, page.plan.gzjh]).toEqual(['签了两单', plan!.gzjh])
})

test('signs are refused before a missing recipient', async () => {
  const page = await openLog()
  const told = []
  // An empty text fails as missing, the next two for their signs. The last one passes that check
  // and gets as far as the missing recipient.
  for (const text of ['', '完成①', '完成→', '完成']) {
    page.teaminfo.jrwcgz = text
    await page.save()
    told.push(feedback.toast)
  }
  expect(told).toEqual(['已完成工作不能为空！', '保存信息含有特殊字符！', '保存信息含有特殊字符！', '收件人不能为空！'])
})

test('each thing that was done stands in a log once, though a reply is lost and a line comes back', async () => {
  const page = await openLog()
  Object.assign(page.teaminfo, { jrwcgz: '走访客户', ...addressed() })
  await page.importinfo(2)
  await page.importinfo(3)
  // Visits and services may have the same ids.
  page.teaminfo.workmx.forEach((line) => line.detailId = 5)
  // All lines so far have id 5 now, so a comparison by id alone could mix up the kinds.
  await page.importinfo(1)
  const kinds = page.teaminfo.workmx.map(({ gzxm }) => gzxm)
  expect([...new Set(kinds)]).toEqual(['回访单', '服务单', '意向客户'])
  // The save reaches the backend but its answer doesn't reach the page, which can't tell whether
  // the log exists. Saving again has to change that same log, not add a second.
  loseReply(backend, 'journal_save')
  const before = recordsOf(backend.company, 'journal').length
  await page.save()
  page.teaminfo.wwcgz = '补一句'
  await page.save()
  const [log, ...others] = recordsOf(backend.company, 'journal')
  // The new log stands first. As many others as there were before means that two saves made one
  // record.
  expect([log!.rows.map(({ gzxm }) => gzxm), log!.fields.wwcgz, others.length]).toEqual([kinds, '补一句', before])

  const removing = page.removeM(kinds.length - 1)
  // The dialog opens a moment later, so the answer is tried until there is one to give it to.
  await until(() => feedback.dialogs[0]!.answer(true))
  await removing
  await page.importinfo(1)
  await page.save()
  // The line removed and imported again is there once. Kinds are sorted because its place among
  // the lines doesn't matter.
  expect(log!.rows.map(({ gzxm }) => gzxm).toSorted()).toEqual(kinds.toSorted())
})
