import { beforeEach, expect, test, vi } from 'vitest'
import type { StoredGroup } from '../../../server/people/attendance'
import { logInAs, startBackend, until } from '../../../server/testing'
import { attendance, groupOf } from '../../../server/modules/attendance'
import { mapPlaces } from '../../../server/data/attendance'
import type { Backend } from '../../../server/backend'
import type { MapPoint } from '@/phone/map'
import { session } from '@/core/session'
import { feedback } from '@/shell/feedback'
import { front, open, pressBack, relaunch } from '@/shell/stack'
import type Clock from './clock'
import type FieldClock from './clock_outer'

const phone = vi.hoisted(() => ({ place: undefined as MapPoint | undefined, bssid: '' }))
vi.mock('@/phone/map', async (original) => ({ ...await original<typeof import('@/phone/map')>(), locateOnMap: async () => phone.place }))
vi.mock('@/phone/wifi', () => ({ connectedWifi: async () => phone.bssid ? { ssid: '公司网络', bssid: phone.bssid } : undefined }))

let backend: Backend
const at = (name: string) => mapPlaces.find(({ kqdd }) => kqdd === name)!
const far = { longitude: 113.9, latitude: 22.5 }
const shopNetwork = 'a4:56:02:11:21:07'
/** As an iPhone tells it */
const officeNetwork = 'a4:56:2:11:20:1'

const userNamed = (name: string) => backend.company.users.find(({ username }) => username === name)!
const ownGroup = (user: string) => groupOf(backend.company, userNamed(user).employee)!

async function openClock(user: string, place: MapPoint | undefined, { network = '', ...rules }: Partial<StoredGroup> & { network?: string } = {}) {
  Object.assign(phone, { place, bssid: network })
  Object.assign(ownGroup(user), rules)
  await logInAs(user)
  const page = await relaunch('/pages/attendance/clock') as Clock
  await until(() => expect([page.isReading, page.time > 0]).toEqual([false, true]))
  return page
}

beforeEach(() => {
  backend = startBackend()
})

test.each([
  ['at the second of three places', 'limin', at('建材城店'), {}, '上班打卡', at('建材城店').address],
  ['far away, on a network of the group', 'limin', far, { network: shopNetwork }, '上班打卡', `公司网络(${shopNetwork})`],
  ['far away', 'limin', far, {}, '外勤打卡', '东经113.9000度，北纬22.5000度'],
  ['far away, where field work is not allowed', 'limin', far, { wqdk: 0 }, '外勤打卡', '不允许外勤打卡！'],
  ['at work, but on another network, where both count', 'admin', at('云锦大厦'), { network: shopNetwork }, '上班打卡', '请连接打卡得wifi！'],
  ['at work and on its network', 'admin', at('云锦大厦'), { network: officeNetwork }, '上班打卡', at('云锦大厦').address],
  ['nowhere', 'limin', undefined, {}, '外勤打卡', '定位失败！'],
] as const)('%s', async (_name, user, place, rules, caption, outcome) => {
  const page = await openClock(user, place, rules)
  expect(page.dklx).toBe(caption)
  await page.clock()
  expect(page.record[0]?.dkdd ?? feedback.toast).toBe(outcome)
  expect(page.clockstate ? `${page.clocksucceed.dklx}成功` : '').toBe(page.record.length ? `${caption}成功` : '')
})

test('the radius itself is inside; a place without a distance is not', async () => {
  const { fetch } = backend
  let results = [{ distance: '' }, { distance: '300' }]
  globalThis.fetch = async (input, options) => String(input).includes('/v3/distance') ? Response.json({ status: '1', results }) : fetch(input, options)
  const page = await openClock('limin', far)
  expect(page.iswq).toBe(0)
  results = [{ distance: '' }, { distance: '301' }]
  await page.refresh()
  expect(page.iswq).toBe(1)
})

test('a day with two shifts: four punches, and the last one can be moved to now', async () => {
  const page = await openClock('kaoqin', at('一号仓'))
  const due: string[] = []
  while (page.isclock) {
    due.push(`${page.clocktitle} ${page.due}`)
    await page.clock()
  }
  expect(due).toEqual(['上班打卡 08:00', '下班打卡 12:00', '上班打卡 13:30', '下班打卡 17:30'])

  page.time += 60_000
  const last = page.record.at(-1)!
  const updated = page.update(last)
  expect(feedback.dialogs[0]!.content).toMatch(/^是否确认将下班打卡时间由\r\n\[\d\d:\d\d:\d\d已打卡]更新为当前时间$/)
  feedback.dialogs[0]!.answer(true)
  await updated
  expect([feedback.toast, page.record.length, page.record.at(-1)!.dksj]).toEqual(['更新打卡成功！', 4, Math.floor(page.time / 1000) * 1000])
})

/** The server saves a punch, but its answer doesn't come through. */
function loseReplies() {
  const { fetch } = backend
  globalThis.fetch = async (input, options) => {
    const reply = await fetch(input, options)
    if (String(input).includes('attendance_save')) throw new TypeError('offline')
    return reply
  }
}

test('a punch whose reply is lost counts once', async () => {
  const page = await openClock('limin', at('红旗路店'))
  loseReplies()
  await page.clock()
  await until(() => expect([page.isReading, page.clocktitle, page.record.length]).toEqual([false, '下班打卡', 1]))
})

test('a field punch whose reply is lost counts once, and is there when the user goes back', async () => {
  const clock = await openClock('kaoqin', far, { dkxpz: 0 })
  const page = await clock.clock() as FieldClock
  page.dkbz = '送货'
  loseReplies()
  await page.save()
  await page.save()
  pressBack()
  // Nobody knows yet that the remark has arrived.
  feedback.dialogs[0]!.answer(true)
  await until(() => expect([clock.isReading, clock.clocktitle, clock.record.length]).toEqual([false, '下班打卡', 1]))
})

test('a phone that wakes up elsewhere and a day later asks anew', async () => {
  const page = await openClock('limin', at('红旗路店'))
  await page.clock()
  phone.place = far
  for (const punch of attendance(backend.company).punches) punch.dksj -= 86_400_000
  await page.wake()
  expect([page.record.length, page.dklx]).toEqual([0, '外勤打卡'])
})

test('without a group a punch is field work; without an employee nothing goes', async () => {
  const group = ownGroup('limin')
  group.members = group.members.filter(({ xm }) => xm !== '李敏')
  await logInAs('limin')
  Object.assign(phone, { place: at('红旗路店'), bssid: shopNetwork })
  const open = async () => {
    const page = await relaunch('/pages/attendance/clock') as Clock
    await until(() => expect([page.isReading, page.time > 0]).toEqual([false, true]))
    await page.clock()
    return page
  }
  const page = await open()
  expect([page.record[0]!.groupId, page.record[0]!.dkjg, page.query]).toEqual([undefined, '外勤', { statisticstype: '1', groupid: 0 }])
  userNamed('limin').employee = undefined
  const unbound = await open()
  expect([feedback.toast, unbound.record.length, unbound.isBound()]).toEqual(['未绑定员工档案，请联系管理员！', 0, false])
})

test('a field punch waits for its remark and photos, and is shown on the page below', async () => {
  const clock = await openClock('kaoqin', far)
  const page = await clock.clock() as FieldClock
  await page.save()
  expect([feedback.toast, front()!.page === page]).toEqual(['外勤打卡需填写备注！', true])

  page.dkbz = '送货 100%'
  for (const name of ['a', 'b', 'c']) page.imagelist.list.push({ file: new File([name], `${name}.jpg`, { type: 'image/jpeg' }), url: `blob:${name}` })
  await page.imagelist.remove(page.imagelist.list[0]!)
  pressBack()
  feedback.dialogs[0]!.answer(false)
  const sent = globalThis.fetch = vi.fn(backend.fetch)
  await page.save()
  const form = sent.mock.calls[0]![1]!.body as FormData
  expect([...form.keys()].filter((key) => key.startsWith('image'))).toEqual(['image0', 'image1'])
  expect([form.get('filenumer'), form.get('billType')]).toEqual(['2', '380'])
  await until(() => expect(front()!.page).toBe(clock))
  expect([clock.clockstate, clock.clocksucceed.dklx, clock.record.at(-1)!.dkbz]).toEqual([1, '外勤打卡', '送货 100%'])
})

test('an account for attendance only leaves the app from each of its pages', async () => {
  await openClock('kaoqin', far)
  for (const name of ['clock_statistics', 'clock_user']) {
    const page = await open(`/pages/attendance/${name}`)
    pressBack()
    expect([feedback.toast, front()!.page === page]).toEqual(['再按一次退出应用', true])
  }
  pressBack()
  await until(() => expect([session(), front()!.path]).toEqual([undefined, '/pages/login/login']))
})
