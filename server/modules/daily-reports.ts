/*
 * Turns the postings of bills into reports: amounts per department, lists of single bills, cards
 * for today and this month, and performance figures with the lines behind them. The postings are
 * narrowed by day, split with postingParts where a report asks for people or customers, and then
 * listed or grouped and summed. Nothing is stored here, so each call works its figures out anew. A
 * performance card and its detail list agree because both select through performing and read the
 * same field, `performance`.
 */
import { getCurrentMonthFirst, getCurrentMonthLast, getNowDay } from '../../src/shared/dates'
import type { DailyAmounts, DailyBillRow, DailySummaryRow, PerformanceCard } from '../../src/shared/endpoints/daily-reports'
import { clean, sumOf } from '../../src/shared/numbers'
import { admits, readersOf } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { customerFacts } from '../company/customers'
import { costPostings } from '../money/expenses'
import { deliveryState } from '../goods/order-progress'
import { departmentIds, departmentNamed } from '../company/people'
import { namesOf, unnamed } from '../money/performance'
import { branchOf, orderTypeOf, partyNames, postingParts, salesPostings, type Posting, type PostingKind } from '../money/postings'
import { found, groupBy, isTrue, page, pageWith, pick, within } from '../calls/select'
import type { Session } from '../calls/sessions'
import { seesSales } from '../calls/amounts'

const amounts = { dhje: '订货', ckje: '出库', thje: '退货', skje: '收款' } as const
const sum = (postings: Posting[]) => sumOf(postings, ({ amount }) => amount)
const of = (postings: Posting[], kind: PostingKind) => postings.filter((posting) => posting.kind === kind)

/**
 * The prefix goes before each field name, so one row can hold two sets of amounts: with 'y',
 * `dhje` becomes `ydhje`. A kind without postings still gets its field, from the sum of an empty
 * list.
 */
const amountsOf = <Before extends string = ''>(postings: Posting[], before = '' as Before) =>
  Object.fromEntries(Object.entries(amounts).map(([field, kind]) => [before + field, sum(of(postings, kind))])) as Record<`${Before}${keyof DailyAmounts}`, number>

/** Who sold most comes first. */
const bestFirst = <Ranked extends Row>(rows: Ranked[], field: keyof Ranked & string) => rows.toSorted((one, other) => (other[field] - one[field]) || 0)

const departmentOf = ({ party }: Posting) => namesOf(party.xsbm)[0]

/** 销售日报: a card for each department */
function daily({ body, company }: Call): [DailySummaryRow[]] {
  const branch = branchOf(company)
  const [wantedBranch, wantedDepartment] = [body.szjg, body.xsbm].map((id) => id && departmentNamed(company.departments, id))
  // The filters for branch and department come after the grouping, on finished rows. An empty id
  // in the request leaves its filter off.
  const rows = groupBy(salesPostings(company).filter(({ day }) => within(day, body.rqc, body.rqd)), departmentOf)
    .map((own) => ({ szjg: branch(departmentOf(own[0])), xsbm: departmentOf(own[0]), ...amountsOf(own) }))
    .filter((row) => (!wantedBranch || row.szjg === wantedBranch) && (!wantedDepartment || row.xsbm === wantedDepartment) && found(row, body.search, ['szjg', 'xsbm']))
  return [bestFirst(rows, 'dhje')]
}

/** The four daily lists: the postings that each shows, and the field of their amount */
const lists: Record<string, [kind: PostingKind, field: keyof typeof amounts]> = {
  订货日报: ['订货', 'dhje'], 出库日报: ['出库', 'ckje'], 退货日报: ['退货', 'thje'], 收款日报: ['收款', 'skje'],
}
const facts = [...customerFacts, 'xtdh', 'lczt', 'ddlx', 'ckyj', 'pczt', 'skzt', 'thyj', 'tkzt', 'jszh'] as const

/** By day or by amount, up or down: the only orders that a report can ask for */
function ordered<Listed extends Row>(rows: Listed[], order: unknown, field: string): Listed[] {
  // 'kdrq asc' sorts by day upwards. An empty order has neither a direction nor 'kdrq', so the
  // largest amount comes first; any column other than the day means the amount.
  const [by, way] = String(order ?? '').trim().split(/\s+/)
  const sign = way === 'asc' ? 1 : -1
  return rows.toSorted((one, other) => sign * (by === 'kdrq' ? one.kdrq.localeCompare(other.kdrq) : one[field] - other[field]))
}

function dailyBills(call: Call) {
  const { body, company } = call
  // A type that isn't in the table opens the list of orders.
  const [kind, field] = lists[body.type] ?? lists.订货日报
  const stateOf = deliveryState(company)
  // Cancelled bills are asked for in every list but that of orders, which has them only with
  // `qxdh`.
  const rows = of(salesPostings(company, { withCancelled: kind !== '订货' || isTrue(body.qxdh) }), kind)
    .filter(({ day }) => within(day, body.rqc, body.rqd)).flatMap(postingParts(company, pick(body, ['xsbm', 'ywy', 'dgy', 'khbm', 'xsqd'])))
    .map((posting): DailyBillRow => {
      const { bill, party, djlx, day, amount } = posting
      return { ...pick(party, facts), id: bill.id, kdrq: day, djlx, bz: party.bz ?? '', [field]: amount, ...kind === '订货' && { ddlx: orderTypeOf(posting), ckzt: stateOf(bill) } }
    })
    .filter((row) => (!body.ddlx || row.ddlx === body.ddlx) && (!body.ckzt || row.ckzt === body.ckzt) && found(row, body.xtdh, ['xtdh']) && found(row, body.bz, ['bz'])
      && found(row, body.search, ['xtdh', 'khbm', 'khmc', 'lxr']))
  // The total covers all rows that passed the filters, not just the page on show.
  return pageWith(ordered(rows, body.order, field), body, { zje: sumOf(rows, (row) => row[field]) })
}

/** The cards of 销售一览表: what today and this month have brought */
function overview<Key extends object>(postings: Posting[], { search, ...body }: Body, keyOf: (posting: Posting) => Key, searched: string[]) {
  const month = postings.filter(({ day }) => within(day, getCurrentMonthFirst(), getCurrentMonthLast()))
  // keyOf builds a new object for each posting, so its text serves as the key; two such objects
  // would never be equal. With 100 ordered earlier this month and 50 today, the card shows 50 as
  // `dhje` and 150 as `ydhje`.
  const rows = groupBy(month, (posting) => JSON.stringify(keyOf(posting)))
    .map((own) => ({ ...keyOf(own[0]), ...amountsOf(own.filter(({ day }) => day === getNowDay())), ...amountsOf(own, 'y') }))
  return page(bestFirst(rows.filter((row) => found(row, search, searched)), 'ydhje'), body)
}

const people = (type: unknown) => Number(type) === 2 ? 'dgy' : 'ywy'

function byDepartment({ body, company }: Call) {
  const ids = departmentIds(company.departments)
  return overview(salesPostings(company), body, (posting) => ({ xsbm: departmentOf(posting), xsbmId: ids.get(departmentOf(posting)) ?? '' }), ['xsbm'])
}

const ofDepartment = ({ body, company }: Call) => salesPostings(company).filter((posting) => departmentOf(posting) === (departmentNamed(company.departments, body.xsbm) ?? unnamed))

function byPerson(call: Call) {
  const field = people(call.body.type)
  // `seller!` relies on postingParts setting a seller on each part when a field is named in its
  // third argument.
  return overview(ofDepartment(call).flatMap(postingParts(call.company, {}, [field])), call.body, ({ seller }) => ({ [field]: seller![field] }), [field])
}

function byCustomer(call: Call) {
  const { body, company } = call
  // `type` picks the field that `yg` is compared with, so it must be the same as in the request
  // that listed the people.
  return overview(ofDepartment(call).flatMap(postingParts(company, { [people(body.type)]: body.yg })), body, ({ party }) => pick(party, ['khbm', 'khmc']), ['khbm', 'khmc'])
}

/** By whose names each analysis is split */
const dimensions: Record<string, 'szjg' | 'xsbm' | 'ywy' | 'dgy'> = { 按机构分析: 'szjg', 按部门分析: 'xsbm', 按业务员分析: 'ywy', 按导购员分析: 'dgy' }

/**
 * Sums `performance`, not `amount`, so these figures can differ from those of the daily lists.
 */
const counted = (postings: Posting[], kind: PostingKind) => sumOf(of(postings, kind), ({ performance }) => performance)

/** 净业绩: what was delivered and kept, or what was received, less what customers were let off */
function performanceOf(postings: Posting[], type: unknown) {
  // The names on the left follow the order of the kinds on the right; moving one alone would swap
  // figures silently.
  const [ckje, thje, skje, cxje, fdje] = (['出库', '退货', '收款', '冲销', '返点'] as const).map((kind) => counted(postings, kind))
  // With 1000 delivered, 100 returned, 800 received, 20 of rebates and 30 written off, the result
  // is 850, or 750 for '按收款'.
  return { ckje, thje, skje, fdje, cxje, jyj: clean((type === '按收款' ? skje : ckje - thje) - fdje - cxje) }
}

/** What a performance report has asked for, by the names that it sends; a card tells one of them. */
function performing({ body, company }: Call, told?: string): Posting[] {
  const rebates = costPostings(company).flatMap((posting) => posting.kind === '返点' ? [{ ...posting, kind: posting.kind }] : [])
  // Rebates and sales pass the same limits of days and names, so a rebate counts in the period of
  // its own day.
  return [...salesPostings(company), ...rebates].filter(({ day }) => within(day, body.rqc, body.rqd))
    .flatMap(postingParts(company, pick(body, ['szjg', 'xsbm', 'ywy', 'dgy', 'khbm']), told ? [told] : []))
}

function performance(call: Call) {
  const { body } = call
  const field = dimensions[body.type] ?? 'szjg'
  const nameOf = partyNames(call.company)[field]
  const postings = performing(call, field).filter((posting) => found({ name: nameOf(posting) }, body.search, ['name']))
  const rows = groupBy(postings, nameOf).map((own): PerformanceCard => ({ [field]: nameOf(own[0]), ...performanceOf(own, body.fxlx) }))
  // The total is worked out from the postings that the search left, and so belongs to the cards
  // shown.
  return { rows: bestFirst(rows, 'jyj'), zje: performanceOf(postings, body.fxlx).jyj }
}

/** The ledgers behind the amounts of a card, by `jelx`: their postings and the field of the amount */
const ledgers: Record<number, [kind: PostingKind, field: string]> = {
  1: ['出库', 'ckje'], 2: ['退货', 'thje'], 3: ['收款', 'je'], 4: ['返点', 'je'], 5: ['冲销', 'cxje'],
}

/** To whom a rebate went, and who bears it */
const apportioned = ['wlmc', 'wlbm', 'ftpp', 'ftbm', 'ftywy', 'ftdgy'] as const

function performanceDetail(call: Call) {
  const [kind, field] = ledgers[Number(call.body.jelx)] ?? ledgers[1]
  // Postings with a `performance` of 0 add nothing to a card and are left out. The number of the
  // bill itself replaces the one from the party.
  const rows = performing(call).filter((posting) => posting.kind === kind && posting.performance)
    .map(({ bill, party, djlx, day, performance: amount, row }) =>
      ({ ...pick(party, facts), ...row && pick(row, apportioned), xtdh: bill.header.xtdh, id: bill.id, kdrq: day, djlx, [field]: amount }))
  return pageWith(ordered(rows, call.body.order, field), call.body, {})
}

/**
 * One right covers the way from department to person to customer, so nobody gets stuck halfway.
 */
const overviews = readersOf('xsstatement/sales')
const dailies = readersOf('xsstatement/daily', 'xsstatement/sales')

export default {
  daily_list: { right: readersOf('xsstatement/daily'), run: daily },
  // The figures of the home tab open these lists, too.
  daily_order_list: { right: (session: Session) => seesSales(session) || admits(dailies, session), run: dailyBills },
  month_daily_list: { right: overviews, run: byDepartment },
  empl_daily_list: { right: overviews, run: byPerson },
  customer_daily_list: { right: overviews, run: byCustomer },
  performance_list: { right: readersOf('xsstatement/performance'), run: performance },
  performance_detail: { right: readersOf('xsstatement/performance'), run: performanceDetail },
} satisfies Module
