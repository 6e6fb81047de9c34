import { getNowDay, dayAfter } from '../../src/shared/dates'
import { clean, numberOf, rounded } from '../../src/shared/numbers'
import { bestGrade } from '../company/parameters'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { linesOf, type Row } from '../company/bill-store'
import { isSuppliedBy } from '../goods/purchasing'
import { pricesFor } from '../money/prices'
import { matches, page, pick } from '../calls/select'
import { levelsBy, type StockLevel } from '../goods/stock'
import { figuresOf, goodsOf, levelsOf, type Asked } from '../goods/asked'
import { domain } from '../company/file-store'

/** 区分色号: batches apart, all together, or together but only the largest counts, since a room is laid from one */
const [apart, , largest] = [1, 2, 3]

const months = 3

/** 月均销量 of goods, by what names them */
function monthlySales({ company }: Call, keyOf: (line: Row) => string): Map<string, number> {
  const since = dayAfter(getNowDay(), -months * 30)
  const sold = new Map<string, number>()
  for (const line of company.bills.effective('delivery', 'amountdelivery').filter(({ header }) => header.kdrq >= since).flatMap(linesOf))
    sold.set(keyOf(line), (sold.get(keyOf(line)) ?? 0) + numberOf(line.sl) / months)
  return sold
}

const stockOf = (levels: StockLevel[]) => figuresOf(levels).sskc

function batchWithMost(levels: StockLevel[]): StockLevel[] {
  return levelsBy(levels, ['pc']).reduce((most, batch) => stockOf(batch) > stockOf(most) ? batch : most)
}

/** Of the enabled goods, what lies there together and counts together, by its grade and batch */
function batches(asked: Asked, way: number): { kind: Row, levels: StockLevel[], sskc: number, isMain: boolean }[] {
  const { body, company } = asked
  const isSupplied = isSuppliedBy(company, body.gysbm)
  const goods = [...goodsOf(asked).values()].filter((item) => item.qy && isSupplied(item))
  const offered = new Set(goods.map(({ spbm }) => spbm))
  const stocked = levelsBy(levelsOf(asked).filter(({ spbm }) => offered.has(spbm)), ['spbm', 'spdj']).flatMap((ofGrade) => {
    const main = batchWithMost(ofGrade)
    return (way === apart ? levelsBy(ofGrade, ['pc']) : [ofGrade]).map((levels) => {
      const kind = (way === apart ? levels : main)[0]
      return { kind, levels, sskc: stockOf(way === largest ? main : levels), isMain: kind.pc === main[0].pc }
    })
  })
  // New goods have never lain anywhere.
  const first = { spdj: bestGrade(company), pc: '' }
  const known = new Set(company.stock.filter(({ spdj }) => spdj === first.spdj).map(({ spbm }) => spbm))
  const fresh = matches(first, pick(body, ['spdj', 'pc'])) ? goods.filter(({ spbm, xnsp }) => !xnsp && !known.has(spbm)) : []
  return [...stocked, ...fresh.map(({ spbm }) => ({ kind: { spbm, ...first }, levels: [], sskc: 0, isMain: true }))]
}

/** What should be bought: the least that is to lie there and what is promised, less the stock and what is to come. */
function suggestions(call: Call) {
  const { body, company } = call
  const asked = { ...call, typed: ['spbm'] }
  const way = Number(body.qfsh) || apart
  const keyOf = ({ spbm, spdj, pc }: Row) => [spbm, spdj, way === apart ? pc : ''].join('/')
  const [goods, sales, { of }] = [goodsOf(asked), monthlySales(call, keyOf), pricesFor(company)]
  return batches(asked, way).map(({ kind: { spbm, spdj, pc }, levels, sskc, isMain }) => {
    const item = goods.get(spbm)!
    const { ylsl, zhsl, cgsl: cgzt } = figuresOf(levels)
    // Only the first choice is kept in stock, and of it the batch of which there is most.
    const zxkc = spdj === bestGrade(company) && isMain ? numberOf(item.zxkc) : 0
    const jycg = Math.max(0, clean(zxkc + ylsl + zhsl - sskc - cgzt))
    const pjxl = rounded(sales.get(keyOf({ spbm, spdj, pc })) ?? 0, 2)
    // Who buys goods that have no price yet enters one.
    const costs = pick(of({ spbm, spdj, pc }), ['bzjj', 'ckjj'])
    return { ...item, ...costs, czdj: 0, spdj, pc: way === apart || way === largest ? pc : '', ylsl, zhsl, cgzt, sskc, zxkc, jycg, pjxl }
  }).filter(({ jycg }) => jycg)
}

export default {
  gooszncg_list: {
    right: readersOf('purchase'),
    run: (call) => page(suggestions(call).map(({ ylsl, zhsl, cgzt, sskc, ...row }) => ({
      ...row, imgurl: domain, goods_num: row.jycg, sumylsl: ylsl, sumzhsl: zhsl, sumcgzt: cgzt, sumsskc: sskc,
    })), call.body),
  },
  smart_purchase: {
    right: 'upms:smartPurchase:read',
    run(call) {
      const { data, total } = page(suggestions(call), call.body)
      return { data, total }
    },
  },
} satisfies Module
