/*
 * Tests service bills together with their visits, photos, reminders and choosers. Most tests enter
 * a bill through the editor, add visits through page.record and then ask the lists or the backend
 * what has come of it. The bill takes its progress and next visit from its latest record, which is
 * why the order in which visits are entered matters. The backend is replaced before each test, so
 * helpers look up their data at the time of the call.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type ServiceReminder from '../aftersaleservicewarn/servicewarn'
import type AddService from './add_aftersaleservice'
import type ChooseParty from './aftersaleservice_choice'
import type Services from './aftersaleservice_list'

let backend: Backend
/**
 * Has the shape of a picked photo: a preview address and a file, whose content is just the name.
 */
const photo = (name: string) => ({ url: `blob:${name}`, file: new File([name], `${name}.jpg`, { type: 'image/jpeg' }) })
/**
 * Needs at least one effective delivery in the fresh company.
 */
const someone = () => backend.company.bills.effective('delivery')[0]!.header

async function openService(query: Record<string, unknown> = {}) {
  const page = await open('/pages/aftersaleservice/add_aftersaleservice', query) as AddService
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** A service bill for someone to whom goods were delivered */
async function enterService() {
  const { khbm, khmc, lxr, lxdh, shdz } = someone()
  const page = await openService({ aftersaledata: JSON.stringify({ khbm, khmc, lxr, lxdh, shdz }) })
  // A service handler is required; without one the save is refused, as the next test shows.
  Object.assign(page.aftersaleservice, { fwzy: '李敏', fwzyId: 1 })
  await page.save()
  return page
}

/**
 * The action is already running when it is passed in and waits for its dialog, so the answer has
 * to come before the await.
 */
async function confirmed(action: Promise<unknown> | undefined) {
  await until(() => expect(feedback.dialogs).toHaveLength(1))
  feedback.dialogs[0]!.answer(true)
  await action
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})
// Restores the clock even when a test fails halfway, so that a faked date can't reach the next
// one.
afterEach(() => { vi.useRealTimers() })

test('a bill begins with what it was made from, but never with its id, state or number', async () => {
  const { khbm, khmc, shdz } = someone()
  // The id, state, number and day must not be taken over; the remark has to be.
  const given = { khbm, khmc, shdz, aftersaleserviceId: 5, lczt: '生效', xtdh: 'CK1', kdrq: '2020-01-01', bz: '门铃坏了' }
  const page = await openService({ aftersaledata: JSON.stringify(given) })
  expect(page.aftersaleservice).toMatchObject({ aftersaleserviceId: '', lczt: '制订', xtdh: '', kdrq: getNowDay(), bz: '门铃坏了' })
  // A bill made from a draft counts as unsaved from the start, though nobody has typed anything
  // yet.
  expect([page.client.khmc, page.client.jsr, Boolean(page.unsaved)]).toEqual([khmc, '请选择', true])
  // A visit needs a saved bill to belong to, so add only shows a message and the sheet stays
  // closed.
  page.record.add()
  expect([feedback.toast, page.record.shown]).toEqual(['请先保存信息！', false])
  await page.save()
  expect(feedback.toast).toBe('服务专员不能为空！')
  // Cut-off JSON, null and a bare number all give an empty bill with no customer chosen.
  for (const broken of ['{"khbm":', 'null', '7']) expect((await openService({ aftersaledata: broken })).client.khbm).toBe('请选择')
})

test('a complaint with three photos is reminded of on its day in January, and no more once it is effective', async () => {
  // Only Date is faked, so the timers that until and the pages may need go on running. Months
  // count from 0: this is 23 December 2026.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 11, 23, 9) })
  const page = await enterService()
  const { record } = page
  record.add()
  // A new visit takes contact and phone from the customer of the bill.
  expect(record.draft).toMatchObject({ lxr: page.client.lxr, lxfs: page.client.lxdh })
  Object.assign(record.draft, { note: '地砖空鼓', progress: '处理中', next: '2027-01-05' })
  record.photos.list = ['a', 'b', 'c'].map(photo)
  // The first save gets no reply, so the sheet stays open and the user saves again. That must end
  // in one record with three photos, not in two records.
  loseReply(backend, 'aftersaleservice_savedetailfj')
  await record.save()
  expect(record.shown).toBe(true)
  await record.save()
  expect(record.list.map(({ note, jsr, photos }) => [note, jsr, photos.length])).toEqual([['地砖空鼓', '周建国', 3]])
  // The saved visit changes the progress of the bill, yet the bill doesn't count as altered.
  expect([page.aftersaleservice.fwjd, page.verify_alter(), page.unsaved]).toEqual(['处理中', false, ''])

  const isReminded = async () => {
    const reminder = await openList<ServiceReminder>('/pages/aftersaleservicewarn/servicewarn')
    // Searching by number leaves at most this one bill in the list.
    reminder.searchinfo = page.aftersaleservice.xtdh
    await reminder.search()
    const reply = await post('newsall', { type: 4 })
    // The count covers all bills and not just this one, so the test compares it with its own
    // earlier value.
    const counted = reply.ok && (reply.data.info as { newtheme: string, newcontent: number }[]).find(({ newtheme }) => newtheme === '售后服务提醒')?.newcontent
    return [reminder.list.rows.map(({ cqts }) => cqts), Number(counted || 0)] as const
  }
  // One day before the next visit nothing is listed yet.
  vi.setSystemTime(new Date(2027, 0, 4, 9))
  const [early] = await isReminded()
  vi.setSystemTime(new Date(2027, 0, 5, 9))
  // On the day itself the bill is listed with 0 days overdue.
  const [due, count] = await isReminded()
  await confirmed(page.commit())
  expect(page.aftersaleservice.lczt).toBe('生效')
  // Once effective, the bill leaves the list and the count drops by exactly one.
  expect([early, due, await isReminded()]).toEqual([[], [0], [[], count - 1]])
})

test('the bill follows its latest record, and what is being edited stays', async () => {
  const page = await enterService()
  const { record } = page
  const enter = async (note: string, progress: string, next: string) => {
    record.add()
    Object.assign(record.draft, { note, progress, next })
    await record.save()
  }
  // The later visit comes second and is then the latest; the list shows it first, so list[1] below
  // is '看过现场'.
  await enter('看过现场', '处理中', '2027-01-05')
  await enter('修好了', '已处理', '2027-06-01')
  // Typed but not saved: saving or removing a visit updates the progress and must leave this
  // remark alone.
  page.aftersaleservice.bz = '带梯子'
  await record.edit(record.list[1]!)
  // Changing the older visit doesn't touch the progress of the bill, which stays '已处理'.
  record.draft.progress = '待处理'
  await record.save()
  expect([page.aftersaleservice.fwjd, page.aftersaleservice.bz]).toEqual(['已处理', '带梯子'])
  const listed = async (body: object) => {
    const reply = await post('aftersaleservice_list', { search: page.aftersaleservice.xtdh, ...body })
    return reply.ok && reply.total
  }
  // The filters look at the latest visit only. Its next day, 2027-06-01, lies within a range
  // starting that day and outside one ending on 05-31, although the older visit names 2027-01-05.
  expect([await listed({ xcfwstartdate: '2027-06-01' }), await listed({ xcfwenddate: '2027-05-31' }), await listed({ fwjd: '待处理' })]).toEqual([1, 0, 0])
  // With the latest visit gone, the older one decides, and its '待处理' becomes the progress.
  await record.remove(record.list[0]!)
  expect([page.aftersaleservice.fwjd, page.aftersaleservice.bz, record.list.length]).toEqual(['待处理', '带梯子', 1])
})

test('records and their photos are protected like their bill', async () => {
  const { bills } = backend.company
  // Both bills need more than one visit, since the first and the last are used apart. Within this
  // test open is a bill and hides the imported function.
  const [open, closed] = ['制订', '生效'].map((lczt) => bills.of('aftersaleservice').find(({ header, blocks }) =>
    header.lczt === lczt && blocks.upmsAftersaleserviceDetail!.length > 1)!)
  const visit = (bill: typeof open) => ({ billId: bill!.blocks.upmsAftersaleserviceDetail!.at(-1)!.detailId, billType: 420 })
  const photoOf = async (bill: typeof open) => {
    const reply = await post('attachment_lilst', visit(bill))
    return reply.ok ? reply.data.info[0]!.attachmentId : undefined
  }
  // The photo ids are read while admin is logged in, because the second user isn't given the list.
  const [free, fixed] = [await photoOf(open), await photoOf(closed)]
  // The requests are already under way when they are passed in; the result has true for each one
  // refused.
  const refused = async (...replies: ReturnType<typeof post>[]) => (await Promise.all(replies)).map(({ ok }) => !ok)
  const { detailId } = closed!.blocks.upmsAftersaleserviceDetail![0]!
  // On an effective bill neither a photo nor a visit can be removed.
  expect(await refused(
    post('attachment_remove', { ids: fixed }), post('aftersaleservice_deldetail', { aftersaleserviceId: closed!.id, master: detailId }),
  )).toEqual([true, true])
  await logInAs('limin')
  // This user may neither see nor remove the photos, even though the bill is still a draft.
  expect(await refused(post('attachment_lilst', visit(open)), post('attachment_remove', { ids: free }))).toEqual([true, true])
  await logInAs('admin')
  // The same request succeeds for admin, so the refusal came from the user and the photo was still
  // there.
  expect(await refused(post('attachment_remove', { ids: free }))).toEqual([false])
})

test('parties are chosen for a bill and for a filter, by name and code', async () => {
  const page = await openService()
  // The party with datatype 2 is the designer, and type 2 means that the choice goes to a bill.
  const chooser = await open('/pages/aftersaleservice/aftersaleservice_choice', { datatype: 2, type: 2 }) as ChooseParty
  await chooser.clicktab('4')
  // A choice for a bill offers enabled customers only, hence the filter on qy.
  expect(chooser.list.total).toBe(backend.company.customers.filter(({ qy }) => qy).length)
  await chooser.clicktab('3')
  await loaded(chooser)
  expect(chooser.heading).toContain('选择设计师')
  const { xm, gh } = chooser.list.rows[0]!
  chooser.choose(chooser.list.rows[0]!)
  // The name goes into sjs and the code into sjsbm of the open bill.
  expect(page.client).toMatchObject({ sjs: xm, sjsbm: gh })

  const list = await openList<Services>('/pages/aftersaleservice/aftersaleservice_list')
  const { sjs, sjsbm } = backend.company.bills.of('aftersaleservice').find(({ header }) => header.sjsbm)!.header
  // Sets the same two fields that a chooser opened for a filter would write.
  Object.assign(list, { sjs, sjsbm })
  await list.search()
  expect(list.list.rows.length).toBeGreaterThan(0)
  expect(new Set(list.list.rows.map((row) => (row as unknown as { sjsbm: string }).sjsbm))).toEqual(new Set([sjsbm]))
})
