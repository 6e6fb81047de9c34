/*
 * Answers price lists and sales rankings. The price lists join the company's price records with
 * the goods they belong to and blank the prices that the user may not see. The rankings flatten
 * postings into sold lines, group these by goods, measure each group and sort before paging.
 * `sold` and `rank` serve both rankings, which differ only in the days they take and the figures
 * they measure.
 */
import { hiddenPrices } from '../../src/shared/config/prices'
import { formatDate, getNowDay } from '../../src/shared/dates'
import type { PeriodFigures, SoldFigures } from '../../src/shared/endpoints/price-reports'
import { rounded, sumOf } from '../../src/shared/numbers'
import { admits, readersOf } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { emptied } from '../calls/amounts'
import { postedLines, salesPostings, type PostedLine, type PostingKind } from '../money/postings'
import { goodsFacts, groupBy, isTrue, matches, page, pick, within } from '../calls/select'
import type { Session } from '../calls/sessions'
import { goodsOf } from '../goods/asked'

/** Whoever may open 考核价格查询 sees its two prices there. */
const assessed = readersOf('xhstatement/examine_price')

/** Which prices a user may not see; the administrator sees all. */
function hidden(session: Session): Set<string> {
  if (session.user.username === 'admin') return new Set()
  const seen = admits(assessed, session) ? ['jzdj', 'khedj'] : []
  // The `right` of a hidden price takes sight away: whoever holds it doesn't get the field, unless
  // 考核价格查询 shows it to them anyway.
  return new Set(hiddenPrices.filter(({ field, right }) => session.can(right) && !seen.includes(field)).map(({ field }) => field))
}

/** The price records with what their goods are called now */
function prices(call: Call) {
  const { body, company, session } = call
  const goods = goodsOf({ company, body, typed: ['spbm'] })
  const rows = company.prices.flatMap((price) => {
    const item = goods.get(price.spbm)
    // The empty list drops a price whose goods the search left out. `pc` is filled from `shhkj` so
    // that the filter after it can match by that name.
    return item ? [{ ...price, ...pick(item, [...goodsFacts, 'zjm']), pc: price.shhkj }] : []
  }).filter((row) => matches(row, pick(body, ['spdj', 'pc'])))
  const unseen = hidden(session)
  // Blanking comes last, when matching and paging are done.
  return emptied(page(rows, body), (field) => unseen.has(field))
}

/** The present week, month, quarter and year, by the first letter of their figures */
function periods(): [key: 'z' | 'y' | 'j' | 'n', from: string][] {
  // Noon keeps a clock change from shifting the date when days are taken off.
  const today = new Date(`${getNowDay()}T12:00`)
  const monday = new Date(today)
  // Gives the days since Monday: Monday (1) goes back 0, Wednesday (3) goes back 2 and Sunday (0)
  // goes back 6. `setDate` rolls into the month before when the result falls below 1.
  monday.setDate(today.getDate() - (today.getDay() + 6) % 7)
  const first = (month: number) => `${today.getFullYear()}-${String(month + 1).padStart(2, '0')}-01`
  // Months count from 0. August is 7, and 7 - 7 % 3 = 6 gives July as the start of its quarter.
  return [['z', formatDate(monday.getTime(), 3)], ['y', first(today.getMonth())], ['j', first(today.getMonth() - today.getMonth() % 3)], ['n', first(0)]]
}

/**
 * Day and department belong to the posting, so each line carries them along for the grouping and
 * the periods.
 */
interface Sold extends PostedLine { day: string, xsbm: string }

/** What was ordered, and below 0 what was cancelled again, or what was delivered */
function sold({ body, company }: Call): Sold[] {
  // Everything but 依据出库 counts orders.
  const kind: PostingKind = body.yj === '依据出库' ? '出库' : '订货'
  const goods = goodsOf({ company, body: pick(body, ['ppmc', 'spbm', 'spgg', 'search']) })
  // Lines whose goods aren't in the map are filtered out before the last step, which is why the
  // lookup there can do without a check.
  return salesPostings(company).filter((posting) => posting.kind === kind && (!body.xsbm || posting.party.xsbm === body.xsbm))
    .flatMap((posting) => postedLines(posting).map((posted): Sold => ({ ...posted, day: posting.day, xsbm: posting.party.xsbm })))
    .filter(({ line }) => goods.has(line.spbm) && matches(line, pick(body, ['spdj', 'pc'])))
    .map(({ line, ...posted }) => ({ ...posted, line: { ...line, ...pick(goods.get(line.spbm)!, goodsFacts) } }))
}

/**
 * The key becomes a prefix: `z` gives `zsl`, `zpf` and `zje`, an empty key the bare names.
 */
const figuresOf = <Period extends string = ''>(rows: Sold[], key = '' as Period) => ({
  [`${key}sl`]: sumOf(rows, ({ line }) => line.sl), [`${key}pf`]: rounded(sumOf(rows, ({ line }) => line.pf), 2), [`${key}je`]: sumOf(rows, ({ amount }) => amount),
}) as SoldFigures<Period>

/** By quantity or amount, up or down; without a choice the best seller comes first. */
function ordered<Ranked extends Row>(rows: Ranked[], { px }: Body, key: string): Ranked[] {
  // 1 and 2 sort by quantity, up and down; 3 sorts by amount upwards, and anything else by amount
  // downwards.
  const field = key + ([1, 2].includes(Number(px)) ? 'sl' : 'je')
  const sign = [1, 3].includes(Number(px)) ? 1 : -1
  return rows.toSorted((one, other) => sign * (one[field] - other[field]))
}

/** Ranks goods; `measure` says what each has come to. */
function rank<Figures extends object>(call: Call, rows: Sold[], measure: (rows: Sold[]) => Figures, key = '') {
  const { body } = call
  const [byBatch, byDepartment] = [isTrue(body.qfsh), isTrue(body.qfbm)]
  // Without a split the last two parts are a constant `false`, so all batches or departments of
  // the same goods and `spdj` fall into one group.
  const groups = groupBy(rows, ({ line, xsbm }) => [line.spbm, line.spdj, byBatch && line.pc, byDepartment && xsbm].join('/'))
  const ranked = groups.map((group) => {
    const { line, xsbm } = group[0]
    return {
      ...pick(line, [...goodsFacts, 'spdj']),
      pc: byBatch ? line.pc : '', xsbm: byDepartment ? xsbm : '', ...measure(group),
    }
  })
  return page(ordered(ranked, body, key), body)
}

export default {
  market_price_list: { right: readersOf('xhstatement/market_price', 'xhstatement/examine_price'), run: prices },
  standard_price_list: {
    right: readersOf('xhstatement/standard_price'),
    // Blanks these prices for everyone, whatever their rights, on top of what `prices` has already
    // hidden.
    run: (call) => emptied(prices(call), (field) => field === 'ckjj' || hiddenPrices.some((price) => price.field === field)),
  },
  sales_ranking: {
    right: readersOf('xhstatement/sales_ranking'),
    run: (call) => rank(call, sold(call).filter(({ day }) => within(day, call.body.kdrqc, call.body.kdrqd)), (rows) => figuresOf(rows)),
  },
  times_ranking: {
    right: readersOf('xhstatement/times_ranking'),
    run(call) {
      const spans = periods()
      // The first week of a year begins in the one before.
      const [first] = spans.map(([, from]) => from).toSorted()
      // Reads the lines once, from the earliest start of all four periods, and lets each period
      // pick its own from them.
      const lately = sold(call).filter(({ day }) => within(day, first, getNowDay()))
      // A sale counts in every period that had begun by its day. When the week starts on 30
      // December, a sale on the 31st counts for `z` but not for `n`. The ranking itself goes by
      // the year's figures.
      return rank(call, lately, (rows): PeriodFigures => Object.assign({}, ...spans.map(([key, from]) => figuresOf(rows.filter(({ day }) => day >= from), key))), 'n')
    },
  },
} satisfies Module
