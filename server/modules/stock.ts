/*
 * Answers the reports on stock: a summary, the bill lines behind its figures, balances with their
 * value, a ledger over a range of days with its documents, the stock of an alliance and what a
 * saved bill lacks. The usual path is goodsOf for the goods that the filters let through, levelsOf
 * for their stock, a grouping into rows, a filter on the resulting figures and then a page. The
 * ledger and its documents both start from ledgerOf, so their opening figures agree. Rows take
 * their goods from the map of goodsOf without a check, so stock must come through the same filters
 * as the goods.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import type { InPieces, LedgerDocument, StockBalance, StockDocument, StockLedger, StockSummary } from '../../src/shared/endpoints/stock'
import { packageText } from '../../src/shared/lines'
import { clean, sumOf } from '../../src/shared/numbers'
import { selfChecked } from '../calls/access'
import { seesCosts } from '../calls/amounts'
import type { Body, Call, Handler, Module } from '../calls/call'
import { linesOf, type Row } from '../company/bill-store'
import type { Goods, StockPlace } from '../company/records'
import { perCompany } from '../company/per-company'
import { goodsCosts, unitCost, valued, type GoodsCosts } from '../goods/costs'
import { forbidden, Refusal } from '../calls/reply'
import { found, groupBy, groupsBy, isTrue, matches, page, pageInside, pageWith, typedPart, within } from '../calls/select'
import { shortages, stockEntries, type StockEntry, type StockKind, type StockLevel } from '../goods/stock'
import { sampleAlliance } from '../data/alliance'
import { figures, figuresOf, goodsOf, levelsOf, placeFilter, type Asked } from '../goods/asked'

/** A quantity as it is packed: 277箱2片 */
function packed(quantity: number, { fzgg, fzdw, bzgg, bzdw }: Goods): string | number {
  // The sign is taken off before the split and put back at the end, so that boxes and rest are
  // both reckoned from a positive number. A missing or zero fzgg counts as 1. For example, 90 with
  // fzgg 0.36 and bzgg 8 makes 250 pieces, which are 31 boxes and a rest of 2.
  const pieces = clean(Math.abs(quantity) / (fzgg || 1))
  // Without pieces, or without a bzgg to divide by, the answer is a signed number and not a text.
  if (!pieces || !bzgg) return clean(Math.sign(quantity) * pieces)
  const boxes = Math.trunc(pieces / bzgg)
  const rest = clean(pieces - boxes * bzgg)
  return (quantity < 0 ? '-' : '') + packageText({ xs: boxes, ps: rest, bzdw, fzdw })
}

/** No bound, or a value between two: 0, "" and null all mean that there is none. */
const between = (value: number, { slc, sld }: Body) => (!Number(slc) || value >= Number(slc)) && (!Number(sld) || value <= Number(sld))

/**
 * The warehouse is left out, so one batch lying in two warehouses has one key; batchInWarehouse
 * adds ckbm to keep them apart.
 */
const batchOf = ({ spbm, spdj, pc }: StockPlace) => [spbm, spdj, pc].join('/')
const batchInWarehouse = (place: StockPlace) => `${batchOf(place)}/${place.ckbm}`

/**
 * The new name is the first two letters of the old one with js behind them: sskc gives ssjs, qcsl
 * gives qcjs. Two figures that begin with the same two letters would overwrite one another.
 */
const inPackages = <Figure extends string>(quantities: Record<Figure, number>, item: Goods) =>
  Object.fromEntries(Object.entries<number>(quantities).map(([name, value]) => [`${name.slice(0, 2)}js`, packed(value, item)])) as InPieces<Figure>

/**
 * Figures are summed by group before the rows are filtered, so slc and sld bound the sskc of the
 * whole row and not of one place. A true glkc keeps rows whose figures are all zero; in ledger a
 * true glkc drops the rows that end at zero.
 */
function summary(call: Call): StockSummary[] {
  const { body } = call
  const goods = goodsOf(call)
  // A caller that says nothing of qfck gets warehouses kept apart; it must send a value that isn't
  // true to have them merged.
  const byWarehouse = body.qfck === undefined || isTrue(body.qfck)
  // With the level itself as the key, levels stay on rows of their own; with batchOf they merge
  // across warehouses and places, which is why those fields are then left off the row.
  return groupBy(levelsOf(call), (level) => byWarehouse ? level : batchOf(level)).map((levels) => {
    const [{ spbm, spdj, pc, ckbm, ckmc, cwmc }] = levels as [StockLevel]
    const item = goods.get(spbm)!
    const quantities = figuresOf(levels)
    return { ...item, spdj, pc, ...byWarehouse && { ckbm, ckmc, cwmc }, ...quantities, ...inPackages(quantities, item) }
  // What is promised or on its way is worth knowing, even where nothing lies.
  }).filter((row: Row) => between(row.sskc, body) && (isTrue(body.glkc) || Object.keys(figures).some((name) => row[name])))
}

/** The goods, grade, batch, warehouse and place that a figure stood for; without a batch (null) it was for all of them. */
const isAbout = (place: StockPlace, { spbm, spdj, pc, ckbm, cwmc }: Body) => place.spbm === spbm && (pc ?? place.pc) === place.pc
  && (!spdj || place.spdj === spdj) && (!ckbm || place.ckbm === ckbm) && (!cwmc || place.cwmc === cwmc)

/**
 * A field that the header lacks becomes an empty text. That lets documents pass an empty header
 * for its opening row and still get the full shape.
 */
const told = ['kdrq', 'xtdh', 'zbdh', 'khbm', 'khmc', 'gysbm', 'gysmc', 'lxr', 'lxdh', 'shdz', 'xsbm', 'ywy', 'dgy'] satisfies (keyof StockDocument)[]
/** What the reports tell of a bill; its money isn't theirs to tell. */
const factsOf = (header: Row): StockDocument => Object.fromEntries(told.map((field) => [field, header[field] ?? ''])) as Record<keyof StockDocument, string>

/** The lines of bills that a figure is made of */
const behind = <Line>(kind: StockKind, row: (entry: StockEntry) => Line): Handler<(StockDocument & Line)[]> => ({
  right: ['upms:inventorySummary:read', 'upms:outStock:read', 'upms:dullGoods:read'],
  // The fields of row are spread after the facts of the header and win over them: for goods on
  // their way, kdrq becomes the line's dhrq where there is one.
  run: ({ body, company }) => page(stockEntries(company).filter((entry) => entry.kind === kind && isAbout(entry.place, body))
    .map((entry) => ({ ...factsOf(entry.bill.header), ...row(entry) })), body),
})

const promised = ({ line, quantity }: StockEntry) => ({ shrq: line.shrq ?? '', dhsl: quantity })

/**
 * Gives one row for each place when cxyj asks for 仓位余额, and otherwise one for each batch in a
 * warehouse, with the places in it added up.
 */
function balances(call: Asked) {
  const { body } = call
  const goods = goodsOf(call)
  const byPlace = body.cxyj === '仓位余额'
  const rows = groupBy(valued(call.company, levelsOf(call)), (level) => byPlace ? level : batchInWarehouse(level)).map((levels): StockBalance => {
    const { spbm, spdj, pc, ckbm, ckmc, cwmc, cbdj } = levels[0]
    const jcsl = sumOf(levels, ({ balance }) => balance)
    const jcje = sumOf(levels, ({ value }) => value)
    // The price is taken from the sums, not averaged over the levels: 10 worth 200 and 30 worth
    // 1000 are priced from 1200 and 40. With a quantity of 0 there is nothing to divide by, so the
    // first level's own price stands in.
    return { ...goods.get(spbm)!, spdj, pc, ckbm, ckmc, ...byPlace && { cwmc }, jcsl, jcje, jcdj: jcsl ? unitCost(jcje, jcsl) : cbdj }
  }).filter(({ jcsl }) => between(jcsl, body) && (!body.glkc || jcsl))
  // The totals cover all rows that passed the filter, not just those on the page asked for.
  return pageWith(rows, body, { jcsl: sumOf(rows, ({ jcsl }) => jcsl), jcje: sumOf(rows, ({ jcje }) => jcje) })
}

/** What moved goods in a place in a range of days, and what lay there before it, with its cost */
function ledgerOf(place: StockPlace, moved: StockEntry[], costs: GoodsCosts, { rqc, rqd }: Body) {
  // The second list is deliberately not cut off at rqd. The opening quantity is reckoned forwards
  // from the place's own opening, but the opening value backwards from its present value, so
  // movements after the range must be taken off too. With 1000 now, and 300 in and 100 out since
  // rqc, the value before was 800. Without rqc nothing sorts before the empty text, so the opening
  // is the place's own.
  const [before, since] = [moved.filter(({ bill }) => bill.header.kdrq < (rqc ?? '')), moved.filter(({ bill }) => within(bill.header.kdrq, rqc, ''))]
  return {
    opening: clean(place.opening + sumOf(before, ({ quantity }) => quantity)),
    value: clean(costs.at(place).value - costOf(since, costs)),
    during: since.filter(({ bill }) => within(bill.header.kdrq, '', rqd)),
  }
}

/**
 * The sum keeps its sign, and ledger turns it round for what went out.
 */
const costOf = (entries: StockEntry[], costs: GoodsCosts) => sumOf(entries, ({ line }) => costs.moved(line))

/**
 * One row for each place that passes the filter, also for places where nothing moved in the range.
 */
function ledger(call: Call) {
  const { body, company } = call
  const goods = goodsOf(call)
  // Costs are reckoned for everybody, but a user who may not see them gets empty texts in the
  // money fields, so the row keeps its shape.
  const [showsMoney, costs] = [seesCosts(call.session), goodsCosts(company)]
  // Movements are grouped by the place object itself and looked up below with the object from
  // company.stock. A copy of a place would find no movements.
  const moved = groupsBy(stockEntries(company).filter(({ kind }) => kind === 'moved'), ({ place }) => place)
  const rows = company.stock.filter(placeFilter(call)).map((place): StockLedger => {
    const item = goods.get(place.spbm)!
    const { opening: qcsl, value: qcje, during } = ledgerOf(place, moved.get(place) ?? [], costs, body)
    const [came, went] = [during.filter(({ quantity }) => quantity > 0), during.filter(({ quantity }) => quantity < 0)]
    // What went out has negative quantities and is shown as a positive number. An opening of 50
    // with 20 in and 5 out gives rksl 20, cksl 5 and qmsl 65.
    const [rksl, cksl] = [sumOf(came, ({ quantity }) => quantity), -sumOf(went, ({ quantity }) => quantity)]
    const quantities = { qcsl, rksl, cksl, qmsl: clean(qcsl + rksl - cksl) }
    const [rkje, ckje] = [costOf(came, costs), -costOf(went, costs)]
    const amounts = { qcje, rkje, ckje, qmje: clean(qcje + rkje - ckje) }
    const { spdj, pc, ckbm, ckmc, cwmc } = place
    return {
      ...item, spdj, pc, ckbm, ckmc, cwmc, ...quantities, ...inPackages(quantities, item),
      ...showsMoney ? { ...amounts, qmdj: unitCost(amounts.qmje, quantities.qmsl) } : { qcje: '', rkje: '', ckje: '', qmje: '', qmdj: '' },
    }
  }).filter(({ qmsl }) => !isTrue(body.glkc) || qmsl)
  return pageInside(rows, body)
}

/** The documents behind a row of a ledger, each with the stock after it; what lay there before them comes first. */
function documents({ body, company }: Call) {
  const entries = stockEntries(company).filter(({ kind, place }) => kind === 'moved' && isAbout(place, body))
  const costs = goodsCosts(company)
  // One question can cover several places, for instance when no warehouse is given. Each gets its
  // own opening and movements, matched by object identity, and they are then told as one list.
  const ledgers = company.stock.filter((place) => isAbout(place, body)).map((place) => ledgerOf(place, entries.filter((entry) => entry.place === place), costs, body))
  // These two are running totals that the last step below changes as it goes, so the rows must be
  // sorted before they are mapped.
  let [jcsl, worth] = [sumOf(ledgers, ({ opening }) => opening), sumOf(ledgers, ({ value }) => value)]
  const { dw = '' } = company.goods.find(({ spbm }) => spbm === body.spbm) ?? {}
  const first: LedgerDocument = { ...factsOf({}), djlx: '期初结存', jysl: 0, jcsl, dw, cbdj: unitCost(worth, jcsl) }
  // Within a day the larger quantity comes first, so goods come in before they go out. From 0,
  // with 10 in and 4 out on one day, the stock reads 10 and then 6, not -4 and then 6.
  const rows = ledgers.flatMap(({ during }) => during)
    .toSorted((a, b) => a.bill.header.kdrq.localeCompare(b.bill.header.kdrq) || b.quantity - a.quantity)
    .map(({ bill, line, quantity }): LedgerDocument => {
      // The totals move on before the row is made, because a row shows the stock after its
      // document.
      [jcsl, worth] = [clean(jcsl + quantity), clean(worth + costs.moved(line))]
      return { ...factsOf(bill.header), djlx: billKinds[bill.kind].name, jysl: quantity, jcsl, dw: line.dw, cbdj: unitCost(worth, jcsl) }
    })
  // Paging comes last, so the running stock on a later page still counts the documents of earlier
  // pages.
  return pageInside([first, ...rows], body)
}

/** What is missing for a saved order (1) or delivery (2) */
function missingFor({ body, company, session }: Call) {
  // The comparison is between texts, so 1 and "1" both mean an order; any other value is taken for
  // a delivery.
  const isOrder = String(body.billsType) === '1'
  // The id doesn't say which of the two kinds the bill has, so both are looked through and the
  // first hit counts.
  const bill = (isOrder ? ['dinhuo', 'costdinhuo'] as const : ['delivery', 'amountdelivery'] as const)
    .map((kind) => company.bills.find(kind, body.billsId)).find(Boolean)
  if (!bill) throw new Refusal('单据不存在或已被删除！')
  // The call is registered as selfChecked, and the right to read this bill is settled here, before
  // anything of it is told.
  if (!session.mayRead(bill)) throw forbidden()
  // Just the search text is handed on; other fields of the body don't narrow the goods.
  const goods = goodsOf({ company, body: { search: body.search } })
  const rows = shortages(company, linesOf(bill), isOrder ? 'order' : 'delivery').filter(({ line }) => goods.has(line.spbm)).map(({ line, missing, levels }) => {
    const { sskc, ylsl, zhsl } = figuresOf(levels)
    const { spdj, pc, ckbm, ckmc, sl } = line
    const bfsl = sumOf(levels, ({ scrapping }) => scrapping)
    return { ...goods.get(line.spbm)!, spdj, pc, ckbm, ckmc, sskc, ylsl, zhsl, bfsl, sl, qhsl: missing }
  })
  // A delivery's list is asked for once.
  return pageInside(rows, isOrder ? body : { limit: rows.length })
}

const alliance = perCompany(sampleAlliance)
const ledgerRights = ['upms:inventoryLedger:read', 'upms:amountLedger:read']

export default {
  inventory_summary_list: {
    right: 'upms:inventorySummary:read',
    run: (call) => pageInside(summary(call), call.body),
  },
  inventory_reserve: behind('reserved', promised),
  inventory_estimated: behind('estimated', promised),
  inventory_occupy: behind('occupied', ({ quantity }) => ({ sl: quantity })),
  inventory_transit: behind('coming', ({ bill, line, quantity }) => ({ kdrq: line.dhrq || bill.header.kdrq, sl: quantity })),
  inventory_alliance_list: {
    right: 'upms:inventoryAlliance:read',
    run(call) {
      const { dz, spdj, pc } = call.body
      const typed = ['spbm', 'spdj']
      // The rows of the alliance know goods by goodsId, so the map is keyed anew by that instead
      // of by spbm.
      const goods = new Map([...goodsOf({ ...call, typed }).values()].map((item) => [item.goodsId, item]))
      // The goods are spread into the row before the filter, so that matches can test their fields
      // as well. Rows whose goods were filtered out are dropped by the same map. An address is
      // looked for in province, city and district joined together.
      return pageInside(alliance(call.company).map((row) => ({ ...row, ...goods.get(row.goodsId) })).filter((row) => goods.has(row.goodsId) && matches(row, { spdj, pc }, typed)
        && found({ dz: row.province + row.city + row.district }, dz, ['dz']) && between(row.sl, call.body)), call.body)
    },
  },
  balance_list: { right: 'upms:inventoryBalance:read', run: (call) => balances({ ...call, typed: typedPart(call.company.goods, 'spbm', call.body.spbm) }) },
  inventory_amount: { right: ledgerRights, run: ledger },
  ledger_detail: { right: ledgerRights, run: documents },
  inventory_outStockBills: selfChecked(missingFor),
} satisfies Module
