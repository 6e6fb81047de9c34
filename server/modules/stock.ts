import { clean, numberOf } from '../../src/core/numbers'
import type { Body, Call, Module } from '../core/backend'
import type { Row } from '../core/bill-store'
import { found, isTrue, matches, page } from '../core/select'
import { keyOf, stockLevels, undelivered, type StockLevel } from '../core/stock'
import type { Company } from '../data/company'
import type { Goods } from '../data/goods'
import { categories } from '../data/goods'

/** The kinds of goods below a category, itself included */
function kindsOf(name: string): string[] {
  const groups = Object.entries(categories).flatMap(([top, below]) => Object.entries(below).map(([group, kinds]) => [top, group, ...kinds]))
  return groups.filter((path) => path.includes(name)).flatMap((path) => path[0] === name || path[1] === name ? path : [name])
}

/** The goods that the usual filters of a stock report let through, by their codes */
export function goodsOf({ company, body }: Pick<Call, 'company' | 'body'>): Map<string, Goods> {
  const { search, splb, ppmc, spbm, spmc, spgg } = body
  const kinds = splb ? kindsOf(splb) : undefined
  return new Map(company.goods.filter((item) => found(item, search, ['spbm', 'spmc', 'ppmc', 'tm']) && (!kinds || kinds.includes(item.splb))
    && matches(item, { ppmc, spbm, spmc, spgg })).map((item) => [item.spbm, item]))
}

/** The stock that the usual filters let through */
export function levelsOf(call: Pick<Call, 'company' | 'body'>): StockLevel[] {
  const goods = goodsOf(call)
  const { ckbm, cwmc, spdj, pc } = call.body
  return stockLevels(call.company).filter((level) => goods.has(level.spbm) && matches(level, { ckbm, cwmc, spdj, pc }))
}

/** A quantity in pieces */
export const piecesOf = (quantity: number, { fzgg }: Goods) => clean(quantity / (fzgg || 1))

/** Lines of effective orders that are still to be delivered, each with its order and what is open of it */
function openLines(company: Company) {
  const open = undelivered(company)
  return (['dinhuo', 'costdinhuo'] as const).flatMap((kind) => company.bills.of(kind)
    .filter(({ header }) => header.lczt === '生效')
    .flatMap((order) => (order.blocks.detail ?? []).map((line) => ({ order, line, quantity: open(order, line) }))))
    .filter(({ quantity }) => quantity)
}

const purchased = (company: Company) => company.bills.of('purchase').filter(({ header }) => header.lczt === '生效')
  .flatMap((bill) => (bill.blocks.detail ?? []).map((line) => ({ bill, line, quantity: numberOf(line.sl) })))

const sumBy = (lines: { line: Row, quantity: number }[], key: (line: Row) => string) => {
  const sums = new Map<string, number>()
  for (const { line, quantity } of lines) sums.set(key(line), clean((sums.get(key(line)) ?? 0) + quantity))
  return sums
}

function summary({ body, company }: Call) {
  const goods = goodsOf({ body, company })
  const byWarehouse = body.qfck === undefined || isTrue(body.qfck)
  const key = (line: Row) => byWarehouse ? keyOf(line) : [line.spbm, line.spdj, line.pc ?? ''].join('/')
  const [promised, ordered] = [sumBy(openLines(company), key), sumBy(purchased(company), key)]
  const rows = new Map<string, Row>()
  for (const level of levelsOf({ body, company })) {
    const row = rows.get(key(level)) ?? { ...goods.get(level.spbm)!, spdj: level.spdj, pc: level.pc, ...byWarehouse && { ckbm: level.ckbm, ckmc: level.ckmc, cwmc: level.cwmc }, sskc: 0, zhsl: 0 }
    row.sskc = clean(row.sskc + level.balance)
    row.zhsl = clean(row.zhsl + level.reserved)
    rows.set(key(level), row)
  }
  return [...rows].map(([name, row]) => {
    const item = goods.get(row.spbm)!
    const figures = { cgsl: ordered.get(name) ?? 0, ztsl: ordered.get(name) ?? 0, sskc: row.sskc, ylsl: promised.get(name) ?? 0, zhsl: row.zhsl, kssl: 0 }
    figures.kssl = clean(figures.sskc - Math.max(figures.ylsl, figures.zhsl))
    const pieces = Object.fromEntries(Object.entries(figures).map(([field, value]) => [`${field.slice(0, 2)}js`, piecesOf(value, item)]))
    return { ...row, ...figures, ...pieces, zgsl: 0 } as Row
  }).filter((row) => isTrue(body.glkc) || row.sskc)
}

/** No bound, or a value between two: 0, "" and null all mean that there is none. */
export const between = (value: number, { slc, sld }: Body) => (!Number(slc) || value >= Number(slc)) && (!Number(sld) || value <= Number(sld))

/** The lines of a drill-down: the goods, grade, batch, warehouse and place that its figure stood for */
const isAbout = (line: Row, { spbm, spdj, pc, ckbm, cwmc }: Body) =>
  line.spbm === spbm && matches(line, { spdj, ckbm, cwmc }) && (!pc || line.pc === pc)

export default {
  inventory_summary_list(call) {
    const { data, total } = page(summary(call).filter(({ sskc }) => between(sskc, call.body)), call.body)
    return { rows: data, total }
  },
  inventory_reserve: ({ body, company }) => page(openLines(company).filter(({ line }) => isAbout(line, body))
    .map(({ order, line, quantity }) => ({ ...order.header, shrq: line.shrq ?? '', dhsl: quantity })), body),
} satisfies Module
