import { billKinds } from '../../src/shared/bill-kinds'
import { dayAfter } from '../../src/shared/dates'
import type { StockedGoods, StockFigures } from '../../src/shared/endpoints/stock'
import type { AgeingStock, DullStock, ShortStock, UnsafeStock } from '../../src/shared/endpoints/stock-reminders'
import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import type { Body, Call, Module } from '../calls/call'
import { bestGrade } from '../company/parameters'
import type { Goods } from '../company/records'
import { daysSince } from '../../src/shared/days'
import { perCompany } from '../company/per-company'
import { customerTexts, found, goodsTexts, isTrue, matches, pageWith, pick, within } from '../calls/select'
import { levelsBy, untransferred, type StockField, type StockLevel } from '../goods/stock'
import { figuresOf, goodsOf, levelsOf, type Asked } from '../goods/asked'

/** 提醒依据, as the company has settled on it */
export const reminderBasis = perCompany(() => ({ cs: 1 }))

interface Stocked {
  item: Goods
  levels: StockLevel[]
  row: StockedGoods & StockFigures
}

/** The stock that the filters let through, by goods and grade and by what else a reminder keeps apart */
function stocked(call: Asked, { byBatch = true, byWarehouse = true, byPlace = false }): Stocked[] {
  const goods = goodsOf(call)
  const fields: StockField[] = ['spbm', 'spdj']
  if (byBatch) fields.push('pc')
  if (byWarehouse) fields.push('ckbm')
  if (byPlace) fields.push('cwmc')
  return levelsBy(levelsOf(call), fields).map((levels) => {
    const [{ spbm, spdj, pc, ckbm, ckmc, cwmc }] = levels
    const item = goods.get(spbm)!
    const where = byWarehouse ? { ckbm, ckmc } : { ckbm: '', ckmc: '全部仓库' }
    return { item, levels, row: { ...item, spdj, pc: byBatch ? pc : '', ...where, ...byPlace && { cwmc }, ...figuresOf(levels) } }
  })
}

/** A page of rows, with the totals of figures of all of them. */
function reminder<Line, Figure extends keyof Line & string = never>(rows: Line[], body: Body, ...figures: Figure[]) {
  const sums = Object.fromEntries(figures.map((figure) => [figure, sumOf(rows, (row) => row[figure])])) as Record<Figure, number>
  return pageWith(rows, body, sums)
}

/** The batch of which most is left */
function largestBatch(levels: StockLevel[]) {
  const batches = levelsBy(levels, ['pc']).map((batch) => ({ pc: batch[0].pc, sskc: figuresOf(batch).sskc }))
  return batches.reduce((largest, batch) => batch.sskc > largest.sskc ? batch : largest)
}

/** 缺货: more is promised than there is. By 最大色号 only the largest batch counts, since a room is laid from one. */
function short(call: Call) {
  const { body, company } = call
  const basis = isTrue(body.sfsc) ? Number(body.qfsh) : reminderBasis(company).cs
  const rows = stocked(call, { byBatch: basis === 1 }).map(({ item, row, levels }): ShortStock => {
    const counted = basis === 3 ? { ...row, ...largestBatch(levels) } : row
    return { ...counted, zxkc: item.zxkc ?? 0, qhsl: clean(row.ylsl + row.zhsl - counted.sskc) }
  }).filter(({ qhsl }) => qhsl > 0)
  return reminder(rows, body, 'qhsl')
}

/** By how much a stock lies outside its limits: below 0 too little, above 0 too much */
function excess(sskc: number, { zxkc = 0, zdkc = 0 }: Goods): number {
  if (sskc < zxkc) return clean(sskc - zxkc)
  return zdkc && sskc > zdkc ? clean(sskc - zdkc) : 0
}

/** Only the first choice is bought again: the limits are for that. */
function unsafe(call: Call) {
  const { body, company } = call
  const rows = stocked(call, { byWarehouse: isTrue(body.qfck), byBatch: isTrue(body.qfsh) }).filter(({ row }) => row.spdj === bestGrade(company))
    .map(({ item, row }): UnsafeStock => ({ ...row, zxkc: item.zxkc ?? 0, zdkc: item.zdkc ?? 0, kccy: excess(row.sskc, item) }))
  return reminder(rows.filter(({ kccy }) => kccy), body, 'kccy')
}

/** Of so little in one shade no flat can be laid. */
const small = (call: Call) => reminder(stocked(call, {}).filter(({ item: { pckc = 0 }, row }) => row.sskc > 0 && row.sskc < pckc).map(({ row }) => row), call.body)

/** A number of days after a date: that day, and how long ago it was */
const due = (date: string, days: number) => ({ txrq: dayAfter(date, days), cqts: daysSince(date) - days })

const latest = (days: string[]) => days.reduce((last, one) => one > last ? one : last)

/** Goods that haven't moved for longer than their record allows */
function dull(call: Call) {
  const { body } = call
  const rows = stocked({ ...call, typed: ['cwmc'] }, { byPlace: true, byBatch: isTrue(body.qfsh) }).flatMap(({ item: { dzts }, levels, row }): DullStock[] => {
    const jhjyr = latest(levels.map(({ lastMoved }) => lastMoved))
    return dzts && jhjyr ? [{ ...row, dzts, jhjyr, ...due(jhjyr, dzts) }] : []
  })
  return reminder(rows.filter(({ sskc, cqts }) => sskc > numberOf(body.slc) && cqts > 0), body, 'sskc')
}

/** How many days before its end a shelf life is worth a reminder */
const notice = 30

function ageing(call: Call) {
  const rows = stocked({ ...call, typed: ['cwmc'] }, { byPlace: true }).flatMap(({ item: { bzts }, levels, row }): AgeingStock[] => {
    const rkrq = latest(levels.map(({ received }) => received))
    return bzts && rkrq ? [{ ...row, bzts, rkrq, ...due(rkrq, bzts) }] : []
  })
  return reminder(rows.filter(({ sskc, cqts }) => sskc > 0 && cqts >= -notice), call.body, 'sskc')
}

/** The fields of an order by which its lines can be found */
export const orderFields = ['xtdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy', 'bz', 'ddlx', 'ckzt']

function waiting({ body, company }: Call) {
  const goods = goodsOf({ company, body: { ...body, search: '' } })
  const rows = untransferred(company).filter(({ order: { header }, line }) => goods.has(line.spbm)
    && within(header.kdrq, body.rqc, body.rqd) && matches(header, pick(body, orderFields)) && matches(line, pick(body, ['spdj', 'pc']))
    && found({ ...goods.get(line.spbm), ...line, ...header }, body.search, ['xtdh', ...customerTexts, ...goodsTexts]))
  return reminder(rows.map(({ order: { id, kind, header }, line, transferred, left }) => ({
    djlx: billKinds[kind].name, ...pick(header, ['kdrq', 'ddlx', 'xtdh', 'lxr', 'lxdh', 'shdz']), ...pick(line, ['spdj', 'pc', 'sl']),
    ...pick(goods.get(line.spbm)!, ['goodsId', 'url', 'spbm', 'spmc', 'spgg', 'dw']), orderId: id, dbsl: transferred, wdbsl: left,
  })), body)
}

export default {
  inventory_outStock_set: { right: 'upms:outStock:read', run: ({ company }) => reminderBasis(company) },
  inventory_outStock: { right: 'upms:outStock:read', run: short },
  inventory_safetyStock: { right: 'upms:safetyStock:read', run: unsafe },
  inventory_warning: { right: 'upms:batchWarning:read', run: small },
  inventory_dullGoods: { right: 'upms:dullGoods:read', run: dull },
  inventory_expiredGoods: { right: 'upms:expiredGoods:read', run: ageing },
  inventory_unAllot: { right: 'upms:unallocated:read', run: waiting },
} satisfies Module
