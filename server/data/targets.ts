import { dayAfter, getCurrentMonthFirst, getCurrentMonthLast, getNowDay } from '../../src/shared/dates'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { submit } from './submit'

/** What a salesperson is to reach in a month, by 目标类型: receipts, new customers, ordered amount and number of orders */
const monthly = [900_000, 4, 1_000_000, 25]

/** 销售目标: those of every shop for this month, and one for the next that still waits for its approval */
export function sampleTargets(company: Company) {
  const { bills, newId, staff, users } = company
  const manager = users.find(({ username }) => username === 'wangqiang')!
  const sellers = staff.filter(({ xs, qy }) => xs && qy)

  const target = (mbmc: string, ksrq: string, jsrq: string, people: typeof sellers, lczt: string) => bills.add('sales', {
    kdrq: ksrq > getNowDay() ? getNowDay() : ksrq, lczt, zbdh: '', mbmc, ksrq, jsrq, zrbm: people[0].rzbm, zrbmId: people[0].rzbmId, zrr: people[0].xm, bz: '', cjr: manager.realname,
  }, {
    detail: monthly.flatMap((mbcs, index) => people.map(({ xm: rwcy, employId: rwcyId, gh }, place): Row =>
      ({ mxid: newId(), rowno: place + 1, mblx: index + 1, rwcy, rwcyId, gh, mbcs, sm: '' }))),
  })

  const [first, last] = [getCurrentMonthFirst(), getCurrentMonthLast()]
  for (const department of new Set(sellers.map(({ rzbm }) => rzbm))) target(`${department}${first.slice(0, 7)}`, first, last, sellers.filter(({ rzbm }) => rzbm === department), '生效')
  const next = target('下月开门红', dayAfter(last, 1), dayAfter(last, 28), sellers.filter(({ rzbm }) => rzbm === '红旗路店'), '制订')
  submit(company, next, '请审批下月目标', true)
}
