import { beforeEach, expect, test, vi } from 'vitest'
import { mapPlaces } from '../../../server/data/attendance'
import { attendance, groupOf } from '../../../server/modules/attendance'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import type { MapPoint } from '@/phone/map'
import { feedback } from '@/shell/feedback'
import { front, open, pressBack } from '@/shell/stack'
import type Clock from '../attendance/clock'
import type GroupEditor from './add_attendancegroup'
import type Groups from './attendancegroup_list'
import type AddPlace from './attendancegroup_map'
import type Places from './attendancegroup_maplist'
import type Times from './attendancegroup_time'
import type AddNetwork from './attendancegroup_wifi'
import type Staff from './join_staff'

const phone = vi.hoisted(() => ({ place: undefined as MapPoint | undefined, networks: [] as { ssid: string, bssid: string }[] }))
vi.mock('@/phone/map', async (original) => ({ ...await original<typeof import('@/phone/map')>(), locateOnMap: async () => phone.place }))
vi.mock('@/phone/wifi', () => ({ connectedWifi: async () => undefined, nearbyWifi: async () => phone.networks }))

let backend: Backend
const at = (hour: number, day = 1) => new Date(2025, 0, day, hour).getTime()
const groupNamed = (name: string) => attendance(backend.company).groups.find(({ mc }) => mc === name)!

const openPage = async <T>(name: string, query?: Record<string, unknown>) => await open(`/pages/attendancegroup/${name}`, query) as T

async function openEditor(name?: string) {
  const page = await openPage<GroupEditor>('add_attendancegroup', name ? { id: groupNamed(name).id } : {})
  await until(() => expect(page.reading).toBe(false))
  return page
}

async function openStaff(type: 1 | 2) {
  const page = await openPage<Staff>('join_staff', { type })
  await until(() => expect(page.list.state).toBe('idle'))
  return page
}

const named = (page: Staff, name: string) => page.sections[0]!.rows.find(({ xm }) => xm === name)!

beforeEach(async () => {
  backend = startBackend()
  Object.assign(phone, { place: undefined, networks: [] })
  await logInAs('admin')
})

test('a new group, filled by the pages above it, decides where its members clock in', async () => {
  const page = await openEditor()
  expect([page.unsaved, page.kqtime]).toEqual(['', '请选择'])
  page.group.mc = '驻点'

  const staff = await openStaff(1)
  for (const name of ['李敏', '陈静']) staff.tap(named(staff, name))
  staff.confirm()
  const leader = await openStaff(2)
  leader.tap(named(leader, '王强'))

  const times = await openPage<Times>('attendancegroup_time')
  for (const index of [1, 3]) times.workday[index]!.select = true
  const [shift, rest] = times.periods
  for (const [period, field, hour] of [[shift!, 'sbsj1', 9], [shift!, 'xbsj1', 18], [rest!, 'xxsjc', 12], [rest!, 'xxsjd', 13]] as const)
    times.changeDate(period, field, at(hour))
  times.save()

  const places = await openPage<Places>('attendancegroup_maplist')
  const finder = await openPage<AddPlace>('attendancegroup_map')
  finder.searchinfo = '一号仓'
  await finder.search()
  finder.pitchon(0)
  finder.dkfw = '300'
  finder.save()
  // A second tap, while the page slides away
  finder.save()
  expect(places.entries).toEqual([{ name: '一号仓', note: '300米 | 广东省佛山市禅城区物流大道9号一号仓' }])
  pressBack()

  expect([front()!.page === page, page.personname, page.group.fzr, page.kqtime, page.places]).toEqual(
    [true, '李敏等2人', '王强', '每周二,每周四 09:00至18:00', '一号仓'])
  await page.save()
  expect([feedback.toast, page.unsaved, Boolean(page.id), page.person.list.every(({ id }) => id)]).toEqual(['保存成功！', '', true, true])

  await logInAs('limin')
  phone.place = mapPlaces.find(({ kqdd }) => kqdd === '一号仓')
  const clock = await open('/pages/attendance/clock') as Clock
  await until(() => expect([clock.isReading, clock.group && clock.group.mc, clock.dklx]).toEqual([false, '驻点', '上班打卡']))
})

test('what a group lacks is named one by one, blocked words first', async () => {
  const page = await openEditor('办公室')
  const { group, person } = page
  const refusal = async () => {
    feedback.toast = ''
    await page.save()
    return feedback.toast
  }
  // Networks are called as they are; a group may need one.
  group.wifi = ['http office']
  expect(await refusal()).toBe('保存成功！')
  const steps: [() => unknown, string][] = [
    [() => page.clear(['wifi', 'bssid']), '请选择考勤WIFI！'], [() => page.clear(['kqdd', 'dkfw', 'longitude', 'latitude']), '请选择考勤地点！'],
    [() => group.kqrq = '', '请选择考勤时间！'], [() => person.list = [], '请选择参与人员！'], [() => group.mc = '', '请输入考勤组名称！'],
    [() => group.bz = '休息 or 加班', '保存信息含有特殊字符！'],
  ]
  for (const [change, text] of steps) {
    change()
    expect(await refusal()).toBe(text)
  }
})

test('a photo taken on the spot is a photo: the two switches follow each other', async () => {
  const page = await openEditor()
  const turned = (...turn: Parameters<typeof page.turn>) => {
    page.turn(...turn)
    return [page.group.dkxpz, page.group.sspz]
  }
  expect([turned('dkxpz', true), turned('sspz', false), turned('dkxpz', false), turned('sspz', true), turned('dkxpz', false)])
    .toEqual([[1, 1], [1, 0], [0, 0], [1, 1], [0, 0]])
})

test('the members of a group stand first and once, and are replaced as a whole', async () => {
  const page = await openEditor('门店')
  const before = page.person.list.map(({ id }) => id)
  const staff = await openStaff(1)
  while (staff.list.state === 'idle') await staff.reachBottom()
  const { rows } = staff.sections[0]!
  expect([staff.selection.size, rows.slice(0, before.length).map(({ gh }) => gh), rows.length])
    .toEqual([before.length, page.person.list.map(({ gh }) => gh), backend.company.staff.filter(({ qy }) => qy).length])

  staff.searchinfo = '唐军'
  await staff.search()
  staff.all()
  staff.confirm()
  const again = await openStaff(1)
  again.tap(named(again, '李敏'))
  again.confirm()
  expect([page.person.delid, page.person.list.length]).toEqual([before, before.length])
  await page.save()
  const members = groupNamed('门店').members.map(({ xm }) => xm)
  expect([members.includes('唐军'), members.includes('李敏'), members.length, page.person.delid]).toEqual([true, false, before.length, []])
  expect(groupNamed('仓储物流').members.some(({ xm }) => xm === '唐军')).toBe(false)
  expect(groupOf(backend.company, backend.company.staff.find(({ xm }) => xm === '李敏'))).toBeUndefined()
})

test('times keep their order by hour and minute, and none may be missing', async () => {
  const editor = await openEditor('仓储物流')
  const page = await openPage<Times>('attendancegroup_time')
  const [first, second] = page.periods
  const told = (run: () => unknown) => {
    feedback.toast = ''
    run()
    return feedback.toast
  }
  expect(told(() => page.changeDate(first!, 'sbsj1', at(13, 9)))).toBe('上下班时段1-上班时间不能大于下班时间！')
  expect(told(() => page.changeDate(second!, 'xbsj2', at(13)))).toBe('上下班时段2-下班时间不能小于上班时间！')
  // Both ends may be the same, and the day on which they were chosen doesn't count.
  expect(told(() => page.changeDate(first!, 'sbsj1', at(12, 9)))).toBe('')

  page.bcmcchange('1天3次上下班')
  expect(told(page.save)).toBe('请选择上下班时段3-上班时间！')
  page.bcmcchange('1天1次上下班')
  expect([page.group.sbsj2, told(page.save)]).toEqual(['', '请选择开始时间！'])
  expect(told(() => page.changeDate(page.periods[0]!, 'xbsj1', at(8)))).toBe('下班时间不能小于上班时间！')
  expect([page.unsaved !== '', editor.unsaved]).toEqual([true, ''])
})

test('a late position doesn\'t replace what was searched for; a search without result or connection changes nothing', async () => {
  await openEditor()
  await openPage<Places>('attendancegroup_maplist')
  const page = await openPage<AddPlace>('attendancegroup_map')
  phone.place = mapPlaces[0]
  const locating = page.map_around()
  page.searchinfo = '建材城店'
  await Promise.all([locating, page.search()])
  expect(page.entries.map(({ name }) => name)).toEqual(['建材城店'])
  page.searchinfo = '月球'
  await page.search()
  expect([feedback.toast, page.entries.length]).toEqual(['没有找到此地点！', 1])
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await page.map_around()
  expect([feedback.toast, page.entries.length]).toEqual(['请求失败！', 1])
  page.dkfw = '500'
  page.pitchon(0)
  page.pitchon(0)
  page.save()
  expect([page.dkfw, feedback.toast]).toEqual(['100', '请选择考勤地点！'])
})

test('of two networks with one name the ticked one is added; the last one can go again', async () => {
  phone.networks = ['01', '02'].map((end) => ({ ssid: '云锦办公', bssid: `a4:56:02:11:20:${end}` }))
  const editor = await openEditor()
  const list = await openPage<Places>('attendancegroup_wifilist')
  const page = await openPage<AddNetwork>('attendancegroup_wifi')
  await until(() => expect(page.entries).toHaveLength(2))
  page.pitchon(0)
  page.pitchon(1)
  page.save()
  expect([editor.group.wifi, editor.group.bssid]).toEqual([['云锦办公'], ['a4:56:02:11:20:02']])
  list.remove(0)
  expect([editor.networks, editor.unsaved]).toEqual(['', ''])
})

test('the list adds only while the company clocks in with this app, and deletes what is ticked in it', async () => {
  const page = await openPage<Groups>('attendancegroup_list')
  await until(() => expect(page.heading).toBe('考勤组(4)'))
  const [office, shops] = page.list.rows
  page.bjchange()
  page.tap(office!)
  page.searchinfo = '门店'
  await page.search()
  page.tap(shops!)
  const deleting = page.del()
  feedback.dialogs[0]!.answer(true)
  await deleting
  // What the search has taken from the screen isn't ticked any more.
  expect(attendance(backend.company).groups.map(({ mc }) => mc)).toEqual(['办公室', '仓储物流', '渠道外勤'])

  attendance(backend.company).method = { id: 1, fwmc: '钉钉打卡', bdid: '', appkey: '', secret: '', sm: '' }
  await page.add()
  expect([feedback.toast, front()!.page === page]).toEqual(['当前打卡方式为钉钉打卡，不允许新增考勤组。', true])
})
