import { isCounted } from '../../src/shared/counts'
import type { BookedGoods } from '../../src/shared/endpoints/stock-bills'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import { seesCosts } from '../calls/amounts'
import type { Call, Module } from '../calls/call'
import { billModule, type BillOptions } from '../kinds/bill-module'
import { type Bill, linesOf, type Row } from '../company/bill-store'
import type { StockPlace } from '../company/records'
import { noteCosts, valued } from '../goods/costs'
import { mustHaveGoods } from '../goods/goods-module'
import { holderName, mustBeKept, noteOf, take, type Tell, undoMoves } from '../goods/moves'
import { fits, keyOf, newPlace } from '../goods/places'
import { Beside, Refusal } from '../calls/reply'
import { found, isTrue, matches, page, pick, within } from '../calls/select'
import { stockEntries, stockLevels } from '../goods/stock'
import { leaveMessage } from '../kinds/system-messages'
import { levelsOf } from '../goods/asked'
import { domain } from '../company/file-store'

const kinds = ['invent', 'amountinvent'] as const

/** All that bears on the stock until the end of a day */
const entriesUntil = ({ company, body }: Call) => stockEntries(company).filter(({ bill }) => within(bill.header.kdrq, '', body.kdrq))

/** 账面数量 and 成本单价 of the places that fit a line, on a day, and the moment at which the books say so */
function bookedOn(call: Call) {
  const { body, company } = call
  const levels = valued(company, stockLevels(company, entriesUntil(call)).filter((place) => fits(place, body)))
  return new Beside({ zmsl: sumOf(levels, ({ balance }) => balance), ycbdj: levels.find(({ cbdj }) => cbdj)?.cbdj ?? 0, asked: company.newId() })
}

/** What the books say of everything that the filters let through, as lines to be counted */
function booked(call: Call) {
  const { body: { search, ppmc, spbm, spdj, pc, ckbm, cwbm, bz, glkc, all, offset, limit }, company } = call
  const goods = new Map(company.goods.filter((item) => found(item, search, ['spbm', 'zjm', 'spmc', 'spgg']) && matches(item, { bz })).map((item) => [item.spbm, item]))
  const { cwmc } = company.warehouses.flatMap(({ places }) => places).find((place) => place.cwbm === cwbm) ?? {}
  const asked = company.newId()
  const rows = valued(company, levelsOf({ ...call, body: { ppmc, spbm, spdj, pc, ckbm, cwmc } }, entriesUntil(call))).filter((level) => goods.has(level.spbm) && (level.balance || !isTrue(glkc)))
    .map(({ balance: kcjy, received: kdrq, warehouseId: ckid, ...level }): BookedGoods => ({
      ...pick(goods.get(level.spbm)!, ['goodsId', 'spbm', 'spmc', 'spgg', 'ppmc', 'dw', 'bzgg', 'bzdw', 'fzgg', 'fzdw', 'dz', 'url']),
      ...pick(level, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwid', 'cwmc', 'cbdj']), ckid, kcjy, kdrq, asked,
    }))
  const { data, total } = page(rows, isTrue(all) ? { limit: rows.length } : { offset, limit })
  return { detail: data, total, imgurl: domain }
}

/** Refuses what can't be booked, and works out the difference of each line. */
function checkLines({ blocks: { detail = [] } }: Pick<Bill, 'blocks'>, { company, session }: Call) {
  mustBeKept(company, detail)
  // Whoever counts by quantity alone can't say what the goods cost.
  if (!seesCosts(session)) noteCosts(company, detail.filter(({ cbdj }) => !numberOf(cbdj)))
  for (const line of detail) {
    const { spmc, spsl, zmsl, cbdj, ckbm } = line
    if (!(numberOf(spsl) >= 0)) throw new Refusal(`${spmc}的实盘数量有误！`)
    if (!ckbm) throw new Refusal(`${spmc}的仓库编码不能为空！`)
    const yksl = clean(numberOf(spsl) - numberOf(zmsl))
    Object.assign(line, { yksl, ykje: rounded(yksl * numberOf(cbdj), 4), asked: line.asked || company.newId() })
  }
}

/** Refuses to correct a place twice: in two lines, or after another count has done it. */
function checkPlaces(count: Bill, { company }: Call) {
  const corrections = company.bills.effective(...kinds).flatMap(({ moved = [] }) => moved)
  const counted = new Set<string>()
  for (const line of linesOf(count).filter(isCounted)) {
    const places = [keyOf(line), ...company.stock.filter((place) => fits(place, line)).map(keyOf)]
    if (places.some((place) => counted.has(place))) throw new Refusal(`${line.spmc}的同一仓位有多行明细，请合并！`)
    if (corrections.some((note) => note.id > line.asked && places.includes(keyOf(note)))) throw new Refusal(`${line.spmc}的库存已由其他盘点单调整，请重新盘点并输入实盘数量！`)
    for (const place of places) counted.add(place)
  }
}

/** Whoever has had missing goods set aside learns it now, not when they are to be delivered. */
const tellHolders = ({ company, session }: Call): Tell => ({ spmc, dw = '' }, quantity, holders) => {
  for (const holder of holders) leaveMessage(company, holder.header.cjrId, {
    messageType: '库存通知', messageTitle: '占货商品不足', messageFrom: session.user.realname,
    messageBody: `${holderName(holder)}已占货的${spmc}盘点后少了${quantity}${dw}，请重新安排！`,
  })
}

/** Books what was found more or less than the books said. What has moved since isn't touched by it. */
function correct(count: Bill, call: Call) {
  const { company } = call
  const lines = linesOf(count)
  const missing = take(company, lines.filter(({ yksl }) => yksl < 0).map((line) => ({ ...line, sl: -line.yksl })), tellHolders(call))
  const placeFor = (line: Row): StockPlace => company.stock.find((place) => fits(place, line))
    ?? newPlace(company, line, { rkrq: count.header.kdrq, ...numberOf(line.cbdj) && { cbdj: numberOf(line.cbdj) } })
  count.moved = [...missing.flat(), ...lines.filter(({ yksl }) => yksl > 0).map((line) => noteOf(company, line, placeFor(line), line.yksl))]
}

const options: BillOptions<'invent' | 'amountinvent'> = {
  kindOf: ({ type }) => Number(type) === 1 ? 'amountinvent' : 'invent',
  search: ['xtdh', 'zbdh', 'zrbm', 'jsr', 'bz'],
  saving: checkLines,
  facts: () => (count) => ({ ykzje: sumOf(linesOf(count), ({ ykje }) => ykje) }),
  ready(count, call) {
    mustHaveGoods(count)
    checkPlaces(count, call)
  },
  committed: correct,
  rolledBack: (count, call) => undoMoves(count, call, tellHolders(call)),
}

export default {
  // Both kinds share their endpoints; each has its own effects.
  ...billModule('amountinvent', options),
  ...billModule('invent', options),
  adjustment_ycbje: { right: readersOf('invent', 'amountinvent'), run: bookedOn },
  invent_plzmkc: { right: ['upms:Invent:create:imp_xls', 'upms:InventNumber:create:imp_xls'], run: booked },
} satisfies Module
