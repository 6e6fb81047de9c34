import { getNowDay, dayAfter } from '../../src/shared/dates'
import { clean, numberOf, rounded } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { linesOf, type Row } from '../company/bill-store'
import { costsOf, isSuppliedBy } from '../goods/purchasing'
import { page } from '../calls/select'
import { levelsBy, type StockLevel } from '../goods/stock'
import { figuresOf, goodsOf, levelsOf } from './stock'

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

/** What should be bought: the least that is to lie there and what is promised, less the stock and what is to come. */
function suggestions(call: Call): Row[] {
  const { body, company } = call
  const way = Number(body.qfsh) || apart
  const keyOf = ({ spbm, spdj, pc }: Row) => [spbm, spdj, way === apart ? pc : ''].join('/')
  const [goods, sales, costOf, isSupplied] = [goodsOf(call), monthlySales(call, keyOf), costsOf(company), isSuppliedBy(company, body.gysbm)]
  return levelsBy(levelsOf(call), ['spbm', 'spdj']).filter(([level]) => isSupplied(level!)).flatMap((levels) => {
    const main = batchWithMost(levels)
    return (way === apart ? levelsBy(levels, ['pc']) : [levels]).map((batch): Row => {
      const [{ spbm, spdj, pc }] = (way === apart ? batch : main) as [StockLevel]
      const item = goods.get(spbm)!
      const { ylsl, zhsl, cgsl: cgzt, ...all } = figuresOf(batch)
      const sskc = way === largest ? stockOf(main) : all.sskc
      // Only the first choice is kept in stock, and of it the batch of which there is most.
      const zxkc = spdj === '优等品' && main[0]!.pc === pc ? item.zxkc ?? 0 : 0
      const jycg = Math.max(0, clean(zxkc + ylsl + zhsl - sskc - cgzt))
      return { ...item, ...costOf(item), spdj, pc: way === apart || way === largest ? pc : '', ylsl, zhsl, cgzt, sskc, zxkc, jycg, pjxl: rounded(sales.get(keyOf({ spbm, spdj, pc })) ?? 0, 2) }
    })
  }).filter(({ jycg }) => jycg)
}

export default {
  gooszncg_list: {
    right: readersOf('purchase'),
    run: (call) => page(suggestions(call).map(({ ylsl, zhsl, cgzt, sskc, ...row }) => ({
      ...row, imgurl: '/api/files/', goods_num: row.jycg, sumylsl: ylsl, sumzhsl: zhsl, sumcgzt: cgzt, sumsskc: sskc,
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
