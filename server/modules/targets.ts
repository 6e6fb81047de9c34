import { numberOf, rounded, sumOf } from '../../src/core/numbers'
import { staffOnly } from '../core/access'
import type { Call, Module } from '../core/backend'
import { forbidden } from '../core/reply'
import { within } from '../core/select'
import { dailyBills, seesSales } from './home'

/** What a salesperson is to reach in a month: receipts and orders in units of 10,000, leads and numbers of orders */
const monthly = { amount: 90, customer: 4, orderMoney: 100, orderNum: 25 }

/** The months that a period touches; an open one is that of a year. */
function monthsIn(from: string, to: string): number {
  if (!from || !to) return 12
  const [start, end] = [from, to].map((day) => numberOf(day.slice(0, 4)) * 12 + numberOf(day.slice(5, 7)))
  return end! - start! + 1
}

/** How far the user's own targets have been reached; those of the whole company for who sells nothing themselves. */
function targets({ body: { startdate = '', enddate = '' }, company, session }: Call) {
  const sellers = company.staff.filter(({ xs, qy }) => xs && qy)
  const own = sellers.filter((seller) => seller === session.user.employee)
  if (!own.length && !seesSales(session)) throw forbidden()
  const [meant, names] = own.length ? [own, own.map(({ xm }) => xm)] : [sellers, []]
  const isMeant = (name: unknown, day: unknown) => (!names.length || names.includes(String(name))) && within(String(day), startdate, enddate)
  const meantOf = (report: '收款日报' | '订货日报') => dailyBills[report](company).filter(({ bill: { header } }) => isMeant(header.ywy, header.kdrq))
  const orders = meantOf('订货日报')
  const tenThousands = (rows: typeof orders) => rounded(sumOf(rows, ({ amount }) => amount) / 10_000, 2)
  const reached = {
    amount: tenThousands(meantOf('收款日报')), orderMoney: tenThousands(orders), orderNum: orders.length,
    customer: company.bills.of('yixiang').filter(({ header }) => isMeant(header.bbywy, header.bbrq)).length,
  }
  const times = meant.length * monthsIn(startdate, enddate)
  return Object.fromEntries((Object.keys(monthly) as (keyof typeof monthly)[]).flatMap((name) => {
    const target = monthly[name] * times
    const share = reached[name] / target
    return [[`${name}Target`, target], [`${name}Reach`, reached[name]], [`${name}Rate`, name === 'amount' ? rounded(share, 4) : rounded(share * 100, 2)]]
  }))
}

export default { sales_target: staffOnly(targets) } satisfies Module
