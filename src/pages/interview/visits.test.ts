/*
 * Tests visits from the editor to the list against a test backend. A test begins with enterVisit,
 * which chooses a customer through the chooser page and saves the bill, and goes on from that
 * saved page: it adds records, taps ratings, imports trades and services, or makes the bill
 * effective. Results are read from the page, from the list, from the stored bill or from the
 * toasts and dialogs in feedback.
 */
import { beforeEach, expect, test } from 'vitest'
import { createApp, nextTick } from 'vue'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import type { OptionsFilter } from '@/components/filters/filter'
import { dayAfter, getNowDay } from '@/shared/dates'
import RatingsSection from '@/families/ratings/RatingsSection.vue'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type ChooseCustomer from '../screen/xuanze'
import type AddInterview from './add_interview'
import type InterviewList from './interview_list'

let backend: Backend
const today = getNowDay()

async function openVisit(query: Record<string, unknown> = {}) {
  const page = await open('/pages/interview/add_interview', query) as AddInterview
  // Until reading has ended, the bill may still be filled, which could undo what a test enters.
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** Someone to whom goods were delivered, chosen as the user does it */
async function choose(khbm: string) {
  const chooser = await openList<ChooseCustomer>('/pages/screen/xuanze', { qy: true, type: 7 })
  chooser.searchinfo = khbm
  await chooser.search()
  // The rows must have arrived before the first of them is taken as the customer.
  await loaded(chooser)
  await chooser.choose(chooser.list.rows[0]!)
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** A saved visit to someone who has got goods, and somebody else who has */
async function enterVisit() {
  // The Set drops repeated customers, so khbm and other are sure to differ, which the test of
  // changing the customer relies on.
  const [khbm, other] = new Set(backend.company.bills.effective('delivery').map(({ header }) => String(header.khbm)))
  const page = await openVisit()
  await choose(khbm!)
  await page.save()
  expect([feedback.toast, page.unsaved]).toEqual(['保存成功！', ''])
  return { page, other: other! }
}

const enter = (page: AddInterview, note: string, progress: string, next: string) => {
  // A draft has to be begun first: add provides the one that is filled here, and save sends it.
  page.detail.add()
  Object.assign(page.detail.draft, { note, progress, next })
  return page.detail.save()
}

test('a record whose reply was lost stands once, and the list finds the visit by its latest record', async () => {
  const { page } = await enterVisit()
  // With its reply lost, the first save leaves the draft open and the list empty. The bare save
  // that follows sends the same draft again and must not make a second record of it.
  loseReply(backend, 'interview_savedetail')
  await enter(page, '没有接通', '未回访', dayAfter(today, 3))
  expect([page.detail.shown, page.detail.list]).toEqual([true, []])
  await page.detail.save()
  await enter(page, '很满意', '已回访', dayAfter(today, 90))
  expect(page.detail.list.map(({ note, lxr, jsr }) => [note, lxr, jsr])).toEqual([['很满意', page.client.lxr, '周建国'], ['没有接通', page.client.lxr, '周建国']])

  const list = await openList<InterviewList>('/pages/interview/interview_list')
  const progress = list.tabs[1] as OptionsFilter
  const finds = async (title: string) => {
    progress.chosen = { title }
    list.searchinfo = page.interview.xtdh
    await list.search()
    return list.list.rows.length
  }
  // 已回访 was saved last, so it alone decides where the visit is found. Once that record, the first
  // in the list, is removed, 未回访 counts again.
  expect([await finds('已回访'), await finds('未回访')]).toEqual([1, 0])
  await page.detail.remove(page.detail.list[0]!)
  expect(await finds('未回访')).toBe(1)
})

test('the best rating is 2 on the wire, for the bill as for the filter', async () => {
  const { page } = await enterVisit()
  document.body.innerHTML = '<main></main>'
  const section = createApp(RatingsSection, { ratings: page.interview, skill: '维修技能' })
  section.mount('main')
  const tap = async (label: string) => {
    document.querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click()
    await nextTick()
  }
  expect(document.querySelectorAll('[aria-pressed="true"]')).toHaveLength(0)
  await tap('总体评价3星')
  // 0 is a rating of its own: before this tap no button was pressed at all.
  expect(page.interview.ztpj).toBe(0)
  for (const label of ['总体评价1星', '总体评价2星', '穿工作服：是']) await tap(label)
  section.unmount()
  await page.save()
  expect(backend.company.bills.find('interview', page.id)!.header).toMatchObject({ ztpj: '2', azjn: '-1', cgzf: 0, sfqk: '' })

  // With the 2 saved above, each rating of the filter has a visit to find. The one with -1 belongs
  // to none of them and must not turn up under any.
  for (const ztpj of [1, 0, -1]) backend.company.bills.add('interview', { ...page.client, ztpj })
  const list = await openList<InterviewList>('/pages/interview/interview_list', { khbm: page.client.khbm })
  const satisfaction = list.tabs[2] as OptionsFilter
  await satisfaction.open()
  for (const option of satisfaction.options) {
    satisfaction.chosen = option
    await list.search()
    // The sets are equal only if the option found at least one row and all its rows bear its
    // title; an empty list fails as well.
    expect(new Set(list.list.rows.map((row) => list.card(row).figure))).toEqual(new Set([option.title]))
  }
})

test('another customer empties what was imported for the old one', async () => {
  const { page, other } = await enterVisit()
  const { khbm, shdz } = page.client
  const { bills } = backend.company
  bills.add('aftersaleservice', { khbm, shdz }, { upmsAftersaleserviceDetail: [{ detailId: 1, fwrq: today, fwnr: '换了地砖' }] })
  // Same customer, other address: only the service at the address of the visit may be imported.
  bills.add('aftersaleservice', { khbm, shdz: '别处' }, { upmsAftersaleserviceDetail: [{ detailId: 2, fwrq: today, fwnr: '修了门' }] })
  await Promise.all([page.transaction.toggle(), page.serve.toggle()])
  expect(page.transaction.list.length).toBeGreaterThan(0)
  expect(page.serve.list.map(({ note }) => note)).toContain('换了地砖')
  expect(page.serve.list.map(({ note }) => note)).not.toContain('修了门')
  await choose(other)
  await until(() => expect(page.client.khbm).toBe(other))
  await until(() => expect([page.transaction.list, page.serve.list, page.serve.shown]).toEqual([[], [], false]))
})

test('an effective visit is closed, and taking effect is asked about', async () => {
  const { page } = await enterVisit()
  await enter(page, '很满意', '已回访', dayAfter(today, 90))
  // Not awaited yet, since commit waits for the answer to its dialog and the answer is given only
  // below.
  const committing = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('售后回访提醒'))
  feedback.dialogs[0]!.answer(true)
  await committing
  expect([page.interview.lczt, page.fullyEditable]).toEqual(['生效', false])
  // The removal is refused with a toast, and the one record stays in the list.
  await page.detail.remove(page.detail.list[0]!)
  expect([feedback.toast, page.detail.list.length]).toEqual(['生效状态的回访单不能修改回访记录！', 1])
})
