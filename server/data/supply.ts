/*
 * Works backwards from what was sold to what must have been bought. It sums quantities by stock
 * place, sets the opening of each place, and then adds purchases and their receipts, fortnight by
 * fortnight, to cover the deliveries. What customers wait for and stock can't give is ordered last
 * and hasn't arrived. Deliveries, orders and returns must exist before this runs, since all
 * quantities come from them; goods and stock places are changed in place.
 */
import { formatDate } from '../../src/shared/dates'
import { clean, numberOf, rounded } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { keyOf } from '../goods/places'
import { facts, purchaseLine } from '../goods/purchasing'
import { pick } from '../calls/select'
import { makerOf } from './brands'
import { limitsOf } from './limits'
import { sampleProcessed } from './processed'
import { sampleRemnants } from './remnants'

const day = 86_400_000
const fortnight = 14 * day
/**
 * Dates are compared as strings below, so they need the same format as kdrq in the bills.
 */
const dayOf = (time: number) => formatDate(time, 3)

/** Quantities by place */
type Needs = Map<string, number>

/**
 * Lines for the same place add up under one key; the sums are cleaned once at the end.
 */
function needsOf(bills: Bill[]): Needs {
  const needs: Needs = new Map()
  for (const line of bills.flatMap(linesOf)) {
    const key = keyOf(line)
    needs.set(key, (needs.get(key) ?? 0) + numberOf(line.sl))
  }
  return new Map([...needs].map(([key, quantity]) => [key, clean(quantity)]))
}

/**
 * What the dealer bought: every two weeks the goods that went out in the next two, ordered from their makers and received
 * in time. Where nothing is left of what customers wait for, more is on its way.
 */
export function sampleSupply(company: Company) {
  const { bills, goods, newId, stock } = company
  const clerk = company.staff[0].xm
  const bought = purchaseLine(company)

  // Walks the stock, not the needs, so a need whose key matches no stock place gives no line.
  function linesFor(needs: Needs, brand: string): Row[] {
    return stock.flatMap((place: StockPlace) => {
      const sl = needs.get(keyOf(place))
      if (!sl) return []
      const item = goods.find(({ spbm }) => spbm === place.spbm)!
      if (item.ppmc !== brand) return []
      const { opening: _, rkrq: __, cbdj: ___, ...where } = place
      return [bought({ ...pick(item, facts), ...where, ckid: place.warehouseId, sl })]
    })
  }

  /** Orders goods from each maker; `arrives` is when they come, and whether they have come yet. */
  function buy(needs: Needs, ordered: number, arrives: number, lczt = '生效') {
    for (const brand of new Set(goods.map(({ ppmc }) => ppmc))) {
      const detail = linesFor(needs, brand).map((line): Row => ({ ...line, dhrq: dayOf(arrives) }))
      // A maker with nothing to deliver gets no purchase, so empty needs add no bill at all.
      if (!detail.length) continue
      const { gysbm, gysmc } = makerOf(company, brand)
      const header = { gysbm, gysmc, cjr: clerk, bz: '', zje: rounded(detail.reduce((sum, { je }) => sum + je, 0), 2) }
      const { header: { xtdh } } = bills.add('purchase', {
        ...header, kdrq: dayOf(ordered), lczt, cgyj: '手工录入', gldh: '', xqbm: '仓储物流部', cgy: clerk, nbcg: 0,
      }, { detail })
      // Goods still on their way have a purchase without a receipt.
      if (arrives > Date.now()) continue
      // Each receipt line gets its own id and keeps that of the purchase line in cgid, which ties
      // the two together.
      bills.add('entrybank', { ...header, kdrq: dayOf(arrives), lczt: '生效', rkyj: '采购单号', gldh: xtdh },
        { detail: detail.map((line) => ({ ...line, detailId: newId(), cgid: line.detailId, cgdh: xtdh, cgdj: line.dj, cgje: line.je })) })
    }
  }

  const sold = bills.effective('delivery')
  const open = bills.effective('dinhuo').filter(({ header }) => header.ckzt === '未出库')
  for (const [index, { header }] of open.entries()) if (index % 5 === 0) header.zhzt = '已占货'
  for (const item of goods) Object.assign(item, limitsOf(item))
  sampleRemnants(company, open)
  sampleProcessed(company, open)
  const waiting = needsOf(open)
  const received = needsOf(sold)
  const back = needsOf(bills.of('returndetail'))
  const missing: Needs = new Map()
  for (const place of stock) {
    const [promised, went, came] = [waiting, received, back].map((needs) => needs.get(keyOf(place)) ?? 0) as [number, number, number]
    const left = clean(place.opening - went + came)
    // Goes by the stock before the opening is rewritten: with nothing left, the whole promised
    // quantity has to be ordered.
    if (left <= 0 && promised) missing.set(keyOf(place), promised)
    // Most of what customers wait for lies ready beside what can still be sold.
    place.opening = Math.max(0, clean(left - came + (left > 0 ? promised : 0)))
  }
  // Noon keeps the date right when a change of clocks shifts the steps of whole days by an hour.
  const today = new Date().setHours(12, 0, 0, 0)
  for (let start = today - 17 * fortnight; start <= today; start += fortnight) {
    const [from, until] = [dayOf(start), dayOf(start + fortnight)]
    // The start belongs to the period and the end to the next, so no delivery is bought for twice.
    const needs = needsOf(sold.filter(({ header }) => header.kdrq >= from && header.kdrq < until))
    // Ordered 12 days ahead and received the day before the period starts; even for the last one,
    // which starts today, that is past.
    buy(needs, start - 12 * day, start - day)
  }
  // One missing place is held back for a draft of today; the others were ordered 5 days ago and
  // come in 4.
  const [first, ...others] = [...missing]
  buy(new Map(others), today - 5 * day, today + 4 * day)
  if (first) buy(new Map([first]), today, today + 12 * day, '制订')
}
