import { hiddenPrices } from '../../src/shared/config/prices'
import { formatDate, getNowDay } from '../../src/shared/dates'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { admits, readersOf } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { emptied } from '../calls/amounts'
import { deliveries } from '../../src/shared/sales'
import { found, groupBy, isTrue, matches, page, pick, within } from '../calls/select'
import type { Session } from '../calls/sessions'
import { goodsOf } from './stock'

/** Whoever may open 考核价格查询 sees its two prices there. */
const assessed = readersOf('xhstatement/examine_price')

/** Which prices a user may not see; the administrator sees all. */
function hidden(session: Session): Set<string> {
  if (session.user.username === 'admin') return new Set()
  const seen = admits(assessed, session) ? ['jzdj', 'khedj'] : []
  return new Set(hiddenPrices.filter(({ field, right }) => session.can(right) && !seen.includes(field)).map(({ field }) => field))
}

/** The price records with what their goods are called now */
function prices(call: Call) {
  const { body, company, session } = call
  const goods = goodsOf({ company, body: pick(body, ['splb', 'ppmc', 'spbm', 'spmc', 'spgg']) })
  const rows = company.prices.flatMap((price): Row[] => {
    const item = goods.get(price.spbm)
    return item ? [{ ...price, ...pick(item, ['goodsId', 'url', 'spmc', 'spgg', 'ppmc', 'dw', 'zjm']), pc: price.shhkj }] : []
  }).filter((row) => found(row, body.search, ['spbm', 'zjm', 'spmc', 'spgg']) && matches(row, pick(body, ['spdj', 'pc'])))
  const unseen = hidden(session)
  return emptied(page(rows, body), (field) => unseen.has(field))
}

/** The present week, month, quarter and year, by the first letter of their figures */
function periods(): [key: string, from: string][] {
  const today = new Date(`${getNowDay()}T12:00`)
  const monday = new Date(today)
  monday.setDate(today.getDate() - (today.getDay() + 6) % 7)
  const first = (month: number) => `${today.getFullYear()}-${String(month + 1).padStart(2, '0')}-01`
  return [['z', formatDate(monday.getTime(), 3) as string], ['y', first(today.getMonth())], ['j', first(today.getMonth() - today.getMonth() % 3)], ['n', first(0)]]
}

interface Sold { kdrq: string, xsbm: string, line: Row, sl: number, pf: number, je: number }

/** What was ordered and not cancelled, or what was delivered */
function sold({ body, company }: Call): Sold[] {
  const isDelivered = body.yj === '依据出库'
  const goods = goodsOf({ company, body: pick(body, ['ppmc', 'spbm', 'spgg', 'search']) })
  return company.bills.effective(...isDelivered ? deliveries : ['dinhuo', 'costdinhuo'] as const)
    .filter(({ header }) => !body.xsbm || header.xsbm === body.xsbm)
    .flatMap(({ header: { kdrq, xsbm }, blocks }) => (blocks.detail ?? []).filter((line) => goods.has(line.spbm) && matches(line, pick(body, ['spdj', 'pc'])))
      .map((line): Sold => {
        const quantity = numberOf(line.sl)
        const part = quantity ? 1 - numberOf(line.qxsl) / quantity : 0
        return { kdrq, xsbm, line: { ...line, ...pick(goods.get(line.spbm)!, ['goodsId', 'url', 'spmc', 'spgg', 'ppmc', 'dw']) }, sl: quantity * part, pf: numberOf(line.pf) * part, je: numberOf(line.jhje) * part }
      }))
}

const figuresOf = (rows: Sold[], key = '') => ({
  [`${key}sl`]: clean(sumOf(rows, ({ sl }) => sl)), [`${key}pf`]: rounded(sumOf(rows, ({ pf }) => pf), 2), [`${key}je`]: rounded(sumOf(rows, ({ je }) => je), 2),
})

/** By quantity or amount, up or down; without a choice the best seller comes first. */
function ordered(rows: Row[], { px }: Body, key: string): Row[] {
  const field = key + ([1, 2].includes(Number(px)) ? 'sl' : 'je')
  const sign = [1, 3].includes(Number(px)) ? 1 : -1
  return rows.toSorted((one, other) => sign * (one[field] - other[field]))
}

/** Ranks goods; `measure` says what each has come to. */
function rank(call: Call, rows: Sold[], measure: (rows: Sold[]) => Row, key = '') {
  const { body } = call
  const [byBatch, byDepartment] = [isTrue(body.qfsh), isTrue(body.qfbm)]
  const groups = groupBy(rows, ({ line, xsbm }) => [line.spbm, line.spdj, byBatch && line.pc, byDepartment && xsbm].join('/'))
  const ranked = groups.map((group): Row => {
    const { line, xsbm } = group[0]!
    return {
      ...pick(line, ['goodsId', 'url', 'spbm', 'spmc', 'spgg', 'spdj', 'ppmc', 'dw']),
      pc: byBatch ? line.pc : '', xsbm: byDepartment ? xsbm : '', ...measure(group),
    }
  })
  return page(ordered(ranked, body, key), body)
}

export default {
  market_price_list: { right: readersOf('xhstatement/market_price', 'xhstatement/examine_price'), run: prices },
  standard_price_list: {
    right: readersOf('xhstatement/standard_price'),
    run: (call) => emptied(prices(call), (field) => field === 'ckjj' || hiddenPrices.some((price) => price.field === field)),
  },
  sales_ranking: {
    right: readersOf('xhstatement/sales_ranking'),
    run: (call) => rank(call, sold(call).filter(({ kdrq }) => within(kdrq, call.body.kdrqc, call.body.kdrqd)), (rows) => figuresOf(rows)),
  },
  times_ranking: {
    right: readersOf('xhstatement/times_ranking'),
    run(call) {
      const spans = periods()
      // The first week of a year begins in the one before.
      const [first] = spans.map(([, from]) => from).toSorted()
      const lately = sold(call).filter(({ kdrq }) => within(kdrq, first, getNowDay()))
      return rank(call, lately, (rows) => Object.assign({}, ...spans.map(([key, from]) => figuresOf(rows.filter(({ kdrq }) => kdrq >= from), key))), 'n')
    },
  },
} satisfies Module
