/*
 * Makes the sample attendance groups and the punches of their members. Each group joins a sample's
 * settings to places, networks and staff that are looked up by name. The punches are then drawn
 * for each day and member from the group's shifts, with chance deciding who is late, outside or
 * missing. Groups must be made first, because punches carry their ids, and leave bills must
 * already be in the company, because nobody punches while away.
 */
import { newGroup } from '../../src/shared/attendance-group'
import { formatDate } from '../../src/shared/dates'
import type { ClockMethod } from '../../src/shared/endpoints/attendance'
import { daysOf, employeeOf, isWorkday, shiftsOf, weekday, type StoredGroup, type StoredPunch } from '../people/attendance'
import type { Company } from '../company/company'
import type { Employee } from '../company/records'
import { Random } from './random'
import { postOf } from '../company/people'

/** The places of the company that the map knows, in the map's coordinates */
export const mapPlaces = [
  { kqdd: '云锦大厦', address: '广东省佛山市禅城区季华路100号云锦大厦', longitude: 113.11052, latitude: 23.00871 },
  { kqdd: '红旗路店', address: '广东省佛山市禅城区红旗路88号', longitude: 113.11487, latitude: 23.02563 },
  { kqdd: '建材城店', address: '广东省佛山市禅城区迎宾大道建材城A区12号', longitude: 113.07335, latitude: 23.01124 },
  { kqdd: '开发区店', address: '广东省佛山市禅城区科技一路206号', longitude: 113.05218, latitude: 22.99647 },
  { kqdd: '一号仓', address: '广东省佛山市禅城区物流大道9号一号仓', longitude: 113.04126, latitude: 23.02295 },
]

/** What else a search finds in their neighbourhood */
export const publicPlaces = [
  { kqdd: '云锦大厦停车场', address: '广东省佛山市禅城区季华路100号负一层', longitude: 113.11031, latitude: 23.00845 },
  { kqdd: '季华路地铁站', address: '广东省佛山市禅城区季华路96号', longitude: 113.10874, latitude: 23.00902 },
  { kqdd: '红旗路公交站', address: '广东省佛山市禅城区红旗路80号', longitude: 113.11452, latitude: 23.02498 },
  { kqdd: '建材城东门', address: '广东省佛山市禅城区迎宾大道建材城A区东门', longitude: 113.07461, latitude: 23.01102 },
  { kqdd: '迎宾花园', address: '广东省佛山市禅城区迎宾大道66号', longitude: 113.07718, latitude: 23.01377 },
  { kqdd: '物流大道装卸区', address: '广东省佛山市禅城区物流大道11号', longitude: 113.04217, latitude: 23.02341 },
]

/**
 * Keyed by the names that the samples list under `networks`; a name that is missing here would
 * leave a gap in `bssid`.
 */
const networks: Record<string, string> = {
  云锦办公: 'a4:56:02:11:20:01', 红旗路店: 'a4:56:02:11:21:07', 建材城店: 'a4:56:02:11:22:33', 一号仓: 'a4:56:02:11:24:0c',
}

/** Only the hour and the minute count. */
const at = (hour: number, minute = 0) => new Date(2024, 0, 1, hour, minute).getTime()

/**
 * Turns '一二' into '每周一,每周二'.
 */
const workdays = (days: string) => [...days].map((day) => `每周${day}`).join()

/**
 * What a sample says beyond a stored group is given by name and resolved in `sampleGroups`.
 */
interface Sample extends Partial<StoredGroup> {
  mc: string
  /**
   * Compared with `rzbm` exactly, so departments below one of these must be listed themselves.
   */
  departments: string[]
  /**
   * Each must be a `kqdd` of `mapPlaces`, or the lookup finds nothing and making the group fails.
   */
  places: string[]
  networks: string[]
  metres: string
}

const samples: Sample[] = [
  {
    mc: '办公室', fzr: '周建国', departments: ['总经办', '采购部', '财务部'], places: ['云锦大厦'], networks: ['云锦办公'], metres: '200',
    kqrq: workdays('一二三四五'), sbsj1: at(9), xbsj1: at(18), xxsjc: at(12), xxsjd: at(13), dktj: 0,
  },
  {
    mc: '门店', fzr: '王强', departments: ['门店', '红旗路店', '建材城店', '开发区店'], places: ['红旗路店', '建材城店', '开发区店'],
    networks: ['红旗路店', '建材城店'], metres: '300', kqrq: workdays('一二四五六日'), sbsj1: at(9), xbsj1: at(18, 30), xxsjc: at(12), xxsjd: at(13),
    bz: '周三盘点，轮流休息',
  },
  {
    mc: '仓储物流', fzr: '唐军', departments: ['仓储物流部', '一号仓', '车队'], places: ['一号仓'], networks: ['一号仓'], metres: '500',
    kqrq: workdays('一二三四五六'), bcmc: '1天2次上下班', sbsj1: at(8), xbsj1: at(12), sbsj2: at(13, 30), xbsj2: at(17, 30), dkxbz: 1, dkxpz: 1, sspz: 1,
  },
  {
    mc: '渠道外勤', fzr: '马超群', departments: ['渠道部', '工程组', '家装组', '分销组'], places: ['云锦大厦'], networks: [], metres: '800',
    kqzd: '自由制', kqrq: workdays('一二三四五'), sbsj1: at(9), xbsj1: at(18), xxsjc: at(12), xxsjd: at(13), dkxbz: 1,
  },
]

/** Installers come and go with their orders: they belong to no group. */
function sampleGroups({ staff, newId }: Company): StoredGroup[] {
  // `networks` is renamed so that it doesn't hide the table of the same name, which is still
  // needed for `bssid`.
  return samples.map(({ departments, places, networks: names, metres, ...group }) => {
    const sites = places.map((name) => mapPlaces.find(({ kqdd }) => kqdd === name)!)
    const members = staff.filter(({ rzbm }) => departments.includes(rzbm))
    // The sample's settings override the defaults of a new group. `kqdd`, `dkfw`, `longitude` and
    // `latitude` run parallel: the same index means the same place.
    return {
      ...newGroup(), ...group, id: newId(),
      kqdd: sites.map(({ kqdd, address }) => ({ kqdd, address })), dkfw: sites.map(() => metres),
      longitude: sites.map(({ longitude }) => String(longitude)), latitude: sites.map(({ latitude }) => String(latitude)),
      wifi: names, bssid: names.map((name) => networks[name]),
      members: members.map((employee, index) => ({ id: newId(), rowno: index + 1, employId: employee.employId, ...postOf(employee), sm: '' })),
    }
  })
}

/** Minutes before (less than 0) or after the time that was due: mostly in time, sometimes late or early, sometimes long after work */
function deviation(random: Random, leaves: boolean): number {
  // One draw decides all cases, so their ranges mustn't overlap: below 0.04 is late or too early,
  // from there to 0.12 is long after work. For arrivals that second range counts as normal.
  const chance = random.next()
  if (chance < 0.04) return leaves ? -random.whole(10, 50) : random.whole(3, 40)
  if (leaves && chance < 0.12) return random.whole(70, 150)
  // Arrivals are at least a minute early, so the up to 59 seconds that are added later don't make
  // them late.
  return leaves ? random.whole(0, 15) : -random.whole(1, 18)
}

function samplePunches(company: Company, groups: StoredGroup[]): StoredPunch[] {
  const random = new Random(14101)
  const { staff, users, newId } = company
  // Only effective leave keeps somebody from punching.
  const away = company.bills.effective('leave').map(({ header }) => header)
  const today = formatDate(Date.now(), 3)

  function dayOf(group: StoredGroup, employee: Employee, midnight: number): StoredPunch[] {
    const date = formatDate(midnight, 3)
    // Dates are compared as text, and both the first and the last day of a leave count.
    const isAway = away.some(({ gh, kssj, jssj }) => gh === employee.gh && kssj <= date && date <= jssj)
    // Who can log in clocks in for themselves today.
    const triesToday = date === today && users.some((user) => user.employee === employee)
    // One day in a hundred is missing as a whole; further down, single punches are left out just
    // as rarely.
    if (!isWorkday(group, midnight) || isAway || triesToday || random.chance(0.01)) return []
    // Drawn once a day, so all punches of a day are either outside or at the site.
    const isOutside = random.chance(group.kqzd === '自由制' ? 0.6 : 0.03)
    // Who works in a department without a place of its own punches at the first place of the
    // group.
    const { address } = group.kqdd.find(({ kqdd }) => kqdd === employee.rzbm) ?? group.kqdd[0]
    // Flattened, the shifts alternate between start and end, so an odd index is a leaving. Times
    // are minutes after midnight: 9:00 is 540, and a deviation of -5 gives 8:55.
    return shiftsOf(group).flat().flatMap((due, index) => {
      if (random.chance(0.01)) return []
      const time = midnight + (due + deviation(random, index % 2 === 1)) * 60_000 + random.whole(0, 59) * 1000
      return {
        ...employeeOf(company, employee), id: newId(), groupId: group.id, kqz: group.mc, kqrq: time, xq: `星期${weekday(time)}`, dksj: time,
        dkdd: isOutside ? '广东省佛山市南海区桂澜路1号' : address, dkbz: isOutside ? '拜访客户' : '', dksb: `phone-${employee.gh}`,
        dkjg: isOutside ? '外勤' : '正常', dktype: index % 2 ? 2 as const : 1 as const,
      }
    })
  }

  // The members were made from this same staff, so each one is found.
  const members = groups.flatMap((group) => group.members.map(({ employId }) => ({ group, employee: staff.find((one) => one.employId === employId)! })))
  const now = new Date()
  const days = [now.getMonth(), now.getMonth() + 1].flatMap((month) => daysOf(now.getFullYear(), month))
  // The days can lie ahead of now, so the filter drops what hasn't happened yet: at noon, today's
  // punches for the evening.
  return days.flatMap((midnight) => members.flatMap(({ group, employee }) => dayOf(group, employee, midnight)))
    .filter(({ dksj }) => dksj <= Date.now())
}

/** 考勤组 with their members, and who has clocked in when */
export function sampleAttendance(company: Company) {
  const groups = sampleGroups(company)
  // The cast keeps the type of `method` open for a value that is set later.
  return { groups, punches: samplePunches(company, groups), method: undefined as ClockMethod | undefined }
}
