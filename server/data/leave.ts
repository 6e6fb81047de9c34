/*
 * Fills about three months with slips that are in force at once, then gives two chosen users a
 * slip of each other kind: agreed, refused, waiting for the decider, and written but not yet asked
 * for. slip only adds the bill; the request and the decision follow through ask and note, in that
 * order.
 */
import { daysAgo } from '../../src/shared/days'
import { ask, note } from '../kinds/approvals'
import type { Company } from '../company/company'
import type { User } from '../company/records'
import { Random } from './random'
import { postOf } from '../company/people'

const day = 86_400_000
const reasons: Record<string, string[]> = {
  事假: ['家里装修，需要在场验收', '送孩子去学校报到', '回老家办理房产手续', '陪家人办事'],
  病假: ['感冒发烧，去医院就诊', '腰疼，医生建议休息', '牙疼，去医院看牙'],
  年假: ['与家人外出旅行', '回老家探亲'],
  调休: ['上周末盘点加班，调休', '周日值班，调休'],
  婚假: ['举办婚礼'],
}

/** 请假条: those of the last months, and some that still wait for their approval */
export function sampleLeave(company: Company) {
  const { bills, staff, users } = company
  const random = new Random(40004)
  const decider = users.find(({ username }) => username === 'wangqiang')!

  /** A slip of someone who asks `ago` days ago, to be away from a few days later on. */
  function slip(employee: Company['staff'][number], ago: number, lczt: string, later = random.whole(1, 4)) {
    // Entries that stand twice are drawn more often. 婚假 can come up only for slips older than 60
    // days; for later ones its place goes to 调休.
    const qjlx = random.pick(['事假', '事假', '病假', '年假', '调休', ago > 60 ? '婚假' : '调休'])
    // first counts days from today and is negative for the past. Asked 12 days ago for 2 days
    // later, it is -10; with a length of 2 the leave runs from 10 to 9 days ago, as both days
    // count.
    const [first, length] = [later - ago, qjlx === '年假' || qjlx === '婚假' ? random.whole(3, 5) : random.whole(1, 2)]
    const kdrq = daysAgo(ago)
    return bills.add('leave', {
      kdrq, qjrq: kdrq, lczt, zbdh: '', ...postOf(employee), qjlx, kssj: daysAgo(-first), jssj: daysAgo(1 - first - length),
      qjts: String(random.chance(0.2) ? length - 0.5 : length), qjsy: random.pick(reasons[qjlx]), cjr: employee.xm, cjsj: `${kdrq} 09:12:00`,
    })
  }

  const askFor = (user: User) => ask(company, slip(user.employee!, 1, '制订'), user, { deciders: [decider], time: Date.now() - day })

  /** A slip that has been decided on */
  function decided(user: User, ago: number, agrees: boolean) {
    const bill = slip(user.employee!, ago, '制订')
    ask(company, bill, user, { deciders: [decider], time: Date.now() - ago * day })
    note(company, bill, { user: decider, czlx: '审批', agree: agrees ? '同意' : '不同意', content: agrees ? '' : '当天全店盘点，请改期' })
    // The end state is set by hand after note: nobody is left in approver, and a refused slip
    // stands at 制订 again.
    bill.approver = []
    bill.header.lczt = agrees ? '生效' : '制订'
  }

  for (let ago = 90; ago > 4; ago -= random.whole(1, 5)) slip(random.pick(staff), ago, '生效')
  for (const user of users.filter(({ username }) => ['limin', 'kaoqin'].includes(username))) {
    decided(user, 12, true)
    decided(user, 6, false)
    askFor(user)
    slip(user.employee!, 0, '制订', 7)
  }
}
