import { isEmpty } from './field-maps'
import { clean, fixed, inShares, numberOf, rounded, roundedUp, sumOf, wholeOf } from './numbers'

/** A goods line of a bill. Its fields hold numbers, or texts as typed. */
export interface GoodsLine {
  /** 数量, in the goods' own unit */
  goods_num?: number | string
  /** 箱数 */
  xs?: number | string
  /** 片数 */
  ps?: number | string
  /** 包装规格: pieces in a box */
  bzgg?: number | string
  /** 辅助规格: units in a piece */
  fzgg?: number | string
  /** 商品规格: width and height in millimetres, joined by "*" */
  spgg?: string
  /** 单重kg, and 重量 of the whole line */
  dz?: number | string
  dzxj?: number | string
  // oxlint-disable-next-line typescript/no-explicit-any -- each kind of line has many fields of its own
  [field: string]: any
}

const isGiven = (value: unknown) => Boolean(value) && Number(value) !== 0
const unitsInPiece = (line: GoodsLine) => isGiven(line.fzgg) ? Number(line.fzgg) : 1

/** 12箱2片, also where nobody has said what the units are called */
export const packageText = ({ xs, ps, bzdw, fzdw }: GoodsLine): string =>
  [[xs, bzdw || '箱'], [ps, fzdw || '片']].map(([count, unit]) => isGiven(count) ? `${count}${unit}` : '').join('')

/** The least quantity in whole boxes that has all of another one in it; in whole pieces for goods without boxes */
export function upToWholeBox(line: GoodsLine, quantity: number): number {
  const box = unitsInPiece(line) * (isGiven(line.bzgg) ? Number(line.bzgg) : 1)
  return clean(roundedUp(quantity / box) * box)
}

/** The two sides of a goods' size, in millimetres. */
function sides(size: unknown): [number, number] | undefined {
  const [width, height] = String(size ?? '').split('*').map(parseFloat)
  return width === undefined || height === undefined || Number.isNaN(width) || Number.isNaN(height) ? undefined : [width, height]
}

const squareMetres = ([width, height]: [number, number]) => width * height / 1_000_000

/** How many square metres a quantity covers, in the goods' own unit; nothing for goods without a size */
function areaOf(line: GoodsLine, quantity: number): number {
  const size = sides(line.spgg)
  return size ? squareMetres(size) * quantity / unitsInPiece(line) : 0
}

/** 平方 that goods cover which are sold by the piece, as customers ask for them */
export const coveredBy = (line: GoodsLine, quantity: number): number => line.dw === '片' ? rounded(areaOf(line, quantity), 2) : 0

/** Why a line can't be worked out from what was typed; empty where it can. Goods without a package aren't counted in boxes or pieces. */
export const uncountable = ({ bzgg }: GoodsLine, field: string): string =>
  ['xs', 'ps'].includes(field) && !isGiven(bzgg) ? '换算失败！请到商品档案维护该商品的包装规格。' : ''

/** Boxes or pieces were typed: the quantity follows. */
function countPackages(line: GoodsLine, field: 'xs' | 'ps', spec: (value: unknown) => number): boolean {
  if (uncountable(line, field)) {
    line[field] = 0
    return false
  }
  line[field] = wholeOf(line[field])
  line.goods_num = rounded((wholeOf(line.xs) * spec(line.bzgg) + wholeOf(line.ps)) * unitsInPiece(line), 4)
  return true
}

/** The quantity has changed: boxes and pieces follow, for goods with a package. */
function packQuantity(line: GoodsLine, quantity: number) {
  const inBox = wholeOf(line.bzgg)
  if (!inBox) return
  const pieces = roundedUp(quantity / unitsInPiece(line))
  line.xs = Math.trunc(pieces / inBox)
  line.ps = roundedUp(pieces - line.xs * inBox)
}

/** 平方 and 重量 of the line. After boxes were typed the area stays unrounded. */
function measure(line: GoodsLine, quantity: number, field: string) {
  line.dzxj = isGiven(line.dz) ? rounded(Number(line.dz) * quantity, 3) : 0
  if (!line.spgg) return
  const area = areaOf(line, quantity)
  line.pf = field === 'xs' ? area : rounded(area, 2)
}

const carriesCost = (line: GoodsLine) => 'cbdj' in line && 'cbje' in line

/** 成本 was typed, as a price or an amount: the other one follows. */
function changeCost(line: GoodsLine, field: 'cbdj' | 'cbje') {
  const entered = numberOf(line[field])
  const quantity = numberOf(line.goods_num)
  line[field] = rounded(entered, 2)
  if (!quantity) return
  if (field === 'cbdj') line.cbje = rounded(entered * quantity, 2)
  else line.cbdj = rounded(entered / quantity, 2)
}

/** 金额 was typed: price and discount follow. */
function changeAmount(line: GoodsLine, standard: number, decimals: number) {
  const entered = numberOf(line.jhje)
  const quantity = numberOf(line.goods_num)
  line.jhje = rounded(entered, decimals)
  if (!quantity) return
  const price = entered / quantity
  line.jhdj = rounded(price, decimals)
  line.jk = standard ? rounded(price / standard, 3) : 0
}

/** What isn't a number changes nothing else; saving refuses it. */
const isText = (line: GoodsLine, field: string) =>
  Number.isNaN(numberOf(line[field === 'sl' ? 'goods_num' : field]))

/** A price and its amount, as lines that are sold or ordered name them, and those that come in */
const priceFields = [['jhdj', 'jhje'], ['cgdj', 'cgje']] as const

/** A discount, price or amount that was emptied stays so, and saving asks for it: as a 0 it would give the goods away. */
function emptyPrice(line: GoodsLine, field: string): boolean {
  const [price, amount] = priceFields.find((fields) => fields.some((one) => one === field)) ?? []
  if (line[field] !== '' || !(price || field === 'jk')) return false
  if (price) Object.assign(line, { jk: '', [price]: '', [amount]: '' })
  return true
}

// Sales: standard price `ybzdj`, money with 2 decimals.

function salesQuantity(line: GoodsLine, field: string) {
  const quantity = numberOf(line.goods_num)
  line.jqje = rounded(numberOf(line.ybzdj) * quantity, 2)
  line.jhje = rounded(quantity * numberOf(line.jhdj), 2)
  if (carriesCost(line)) line.cbje = rounded(quantity * numberOf(line.cbdj), 2)
  measure(line, quantity, field)
}

/** 地板 and 瓷砖 are ordered by the measured area: flooring with 5% for waste, tiles in whole pieces. */
function changeArea(line: GoodsLine, field: 'clmj' | 'jymj') {
  const size = sides(line.spgg)
  if (!size || !size[0] || !size[1]) return
  // Without a measured area the line is for what its quantity covers.
  if (line[field] === '') {
    line[field] = line.pf
    return
  }
  const piece = squareMetres(size)
  const isFlooring = String(line.ordertype) === '30'
  if (isFlooring || field === 'jymj') line.dppf = piece
  if (field === 'jymj') {
    line.clmj = Number(fixed(numberOf(line.jymj) / 1.05, 4))
    line.goods_num = numberOf(line.jymj)
  } else if (isFlooring) line.goods_num = line.jymj = Number(fixed(numberOf(line.clmj) * 1.05, 4))
  else line.goods_num = rounded(roundedUp(numberOf(line.clmj) / piece) * unitsInPiece(line), 4)
  packQuantity(line, line.goods_num)
  salesQuantity(line, field)
}

function doorQuantity({ jjfs }: GoodsLine, [width, height]: [number, number], sets: number): number {
  const inOne = jjfs === '按长度' ? (width + 2 * height) / 1000 : squareMetres([width, height])
  return Number(fixed(inOne * sets, 2))
}

/** 门: the size, the number of sets or the way of pricing has changed. A third side of a size is the thickness. */
function changeDoor(line: GoodsLine) {
  if (isEmpty(line.ts) || isText(line, 'ts')) return
  const sets = numberOf(line.ts)
  const [measured, ordered] = [sides(line.clcc), sides(line.xdcc)]
  if (measured?.some(Boolean)) {
    line.jjsl = line.goods_num = doorQuantity(line, measured, sets)
    salesQuantity(line, 'ts')
    line.pf = rounded(squareMetres(measured) * sets, 2)
  }
  if (ordered?.some(Boolean)) line.xdsl = doorQuantity(line, ordered, sets)
}

/** Keeps a sales line consistent after the user has changed one field ("sl" is the quantity). */
export function countshoopinfo<Line extends GoodsLine>(changed: Line, field: string): Line {
  const line: GoodsLine = changed
  if (['clcc', 'xdcc', 'ts', 'jjfs'].includes(field)) {
    changeDoor(line)
    return changed
  }
  if (isText(line, field) || emptyPrice(line, field)) return changed
  const standard = numberOf(line.ybzdj)
  const quantity = numberOf(line.goods_num)
  switch (field) {
    case 'xs':
    case 'ps':
      if (countPackages(line, field, wholeOf)) salesQuantity(line, field)
      break
    case 'sl':
      line.goods_num = rounded(quantity, 4)
      packQuantity(line, line.goods_num)
      salesQuantity(line, field)
      break
    case 'jk': {
      const rate = numberOf(line.jk)
      line.jk = rounded(rate, 3)
      if (!standard) break
      line.jhdj = rounded(standard * rate, 2)
      line.jhje = standard * rate * quantity
      break
    }
    case 'jhdj': {
      const price = numberOf(line.jhdj)
      line.jhdj = rounded(price, 2)
      // Goods without a standard price cost what was typed.
      line.jk = standard ? rounded(price / standard, 3) : line.jk || 0
      line.jhje = rounded(price * quantity, 2)
      break
    }
    case 'jhje': changeAmount(line, standard, 2); break
    case 'cbdj':
    case 'cbje': changeCost(line, field); break
    case 'clmj':
    case 'jymj': changeArea(line, field); break
  }
  return changed
}

// Purchases: standard price `bzjj`, money with 3 decimals, and the factory's fitting fee for each box.

function withFittingFee(line: GoodsLine, reference: number, before: number, quantity: number) {
  const fee = numberOf(line.czje)
  const price = (reference + fee) / quantity
  line.jhje = rounded(reference + fee, 3)
  line.jhdj = rounded(price, 3)
  if (isGiven(line.bzjj)) line.jk = rounded(price / Number(line.bzjj), 3)
  line.zqcgje = before + fee
}

function purchaseQuantity(line: GoodsLine, field: string) {
  const quantity = numberOf(line.goods_num)
  const reference = quantity * numberOf(line.ckjj)
  const before = numberOf(line.bzjj) * quantity
  line.ckje = rounded(reference, 3)
  line.zqje = rounded(before, 3)
  if (isGiven(line.czdj) && isGiven(line.xs) && quantity) {
    line.czje = rounded(Number(line.czdj) * Number(line.xs), 3)
    withFittingFee(line, reference, before, quantity)
  } else {
    line.jhje = rounded(quantity * numberOf(line.jhdj), 3)
    line.zqcgje = before
    if (field === 'sl' && isGiven(line.bzjj)) line.jk = line.zk = rounded(numberOf(line.jhdj) / Number(line.bzjj), 3)
  }
  if (carriesCost(line)) line.cbje = rounded(quantity * numberOf(line.cbdj), 2)
  measure(line, quantity, field)
}

/** The price was typed without the fitting fee, which the stored price contains. */
function changePurchasePrice(line: GoodsLine, quantity: number) {
  const entered = numberOf(line.jhdj)
  line.jhdj = rounded(entered, 3)
  if (!quantity) {
    line.jhje = 0
    return
  }
  const amount = entered * quantity + numberOf(line.czje)
  line.jhdj = rounded(amount / quantity, 3)
  line.jhje = amount
  if (isGiven(line.bzjj)) line.jk = rounded(amount / quantity / Number(line.bzjj), 3)
}

function changePurchaseDiscount(line: GoodsLine, quantity: number) {
  const rate = numberOf(line.jk)
  line.jk = rounded(rate, 3)
  if (!isGiven(line.bzjj)) return
  const price = Number(line.bzjj) * rate
  const amount = rounded(price * quantity + numberOf(line.czje), 3)
  line.jhdj = rounded(quantity ? amount / quantity : price, 3)
  line.jhje = quantity ? amount : 0
}

function changeFittingFee(line: GoodsLine, field: 'czdj' | 'czje', quantity: number) {
  const boxes = numberOf(line.xs)
  if (field === 'czje') line.czje = rounded(numberOf(line.czje), 2)
  if (!quantity || (field === 'czdj' && !boxes)) return
  if (field === 'czdj') line.czje = rounded(numberOf(line.czdj) * boxes, 3)
  else if (boxes) line.czdj = rounded(line.czje / boxes, 3)
  withFittingFee(line, numberOf(line.ckje), numberOf(line.zqje), quantity)
}

/** Keeps a purchase line consistent after the user has changed one field. */
export function countjhshoopinfo<Line extends GoodsLine>(changed: Line, field: string): Line {
  const line: GoodsLine = changed
  if (isText(line, field) || emptyPrice(line, field)) return changed
  const quantity = numberOf(line.goods_num)
  switch (field) {
    case 'xs':
    case 'ps':
      if (countPackages(line, field, wholeOf)) purchaseQuantity(line, field)
      break
    case 'sl':
      line.goods_num = rounded(quantity, 4)
      packQuantity(line, line.goods_num)
      purchaseQuantity(line, field)
      break
    case 'jk': changePurchaseDiscount(line, quantity); break
    case 'jhdj': changePurchasePrice(line, quantity); break
    case 'jhje': changeAmount(line, numberOf(line.bzjj), 3); break
    case 'cbdj':
    case 'cbje': changeCost(line, field); break
    case 'czdj':
    case 'czje': changeFittingFee(line, field, quantity); break
  }
  return changed
}

// Stock-ins: price `cgdj` and amount `cgje` with 3 decimals; freight and fees make up what the goods cost in stock.

function landed(line: GoodsLine) {
  const quantity = numberOf(line.goods_num)
  line.rkje = rounded(numberOf(line.cgje) + numberOf(line.yf) + numberOf(line.zxf) + numberOf(line.qtfy), 4)
  if (quantity) line.rkdj = rounded(line.rkje / quantity, 6)
}

function storageQuantity(line: GoodsLine) {
  const quantity = numberOf(line.goods_num)
  line.pf = sides(line.spgg) ? fixed(areaOf(line, quantity), 4) : 0
  if (isGiven(line.dz)) line.dzxj = Number(line.dz) * quantity
  if (isGiven(line.cgdj)) line.cgje = rounded(quantity * Number(line.cgdj), 3)
  line.zqje = rounded(numberOf(line.bzjj) * quantity, 3)
  landed(line)
}

const storageDiscount = (line: GoodsLine) => isGiven(line.bzjj) ? rounded(numberOf(line.cgdj) / Number(line.bzjj), 3) : 0

/** Keeps a stock-in line consistent after the user has changed one field. */
export function rkcountshoopinfo<Line extends GoodsLine>(changed: Line, field: string): Line {
  const line: GoodsLine = changed
  if (isText(line, field) || emptyPrice(line, field)) return changed
  const quantity = numberOf(line.goods_num)
  switch (field) {
    case 'xs':
    case 'ps':
      if (countPackages(line, field, Number)) storageQuantity(line)
      break
    case 'sl': {
      line.goods_num = rounded(quantity, 4)
      const inBox = numberOf(line.bzgg)
      const pieces = roundedUp(line.goods_num / unitsInPiece(line))
      line.xs = inBox ? Math.trunc(pieces / inBox) : 0
      line.ps = inBox ? wholeOf(fixed(pieces % inBox, 4)) : 0
      storageQuantity(line)
      break
    }
    case 'jk': {
      const rate = numberOf(line.jk)
      line.jk = rounded(rate, 3)
      if (!isGiven(line.bzjj)) break
      const price = Number(line.bzjj) * rate
      line.jhdj = line.cgdj = rounded(price, 3)
      if (!quantity) break
      line.cgje = rounded(quantity * price, 3)
      landed(line)
      break
    }
    case 'cgdj':
      line.cgdj = rounded(numberOf(line.cgdj), 3)
      line.jk = storageDiscount(line)
      if (!quantity) break
      line.cgje = rounded(quantity * line.cgdj, 3)
      landed(line)
      break
    case 'cgje':
      line.cgje = rounded(numberOf(line.cgje), 3)
      if (!quantity) break
      line.cgdj = rounded(line.cgje / quantity, 3)
      landed(line)
      line.jk = line.cgdj ? storageDiscount(line) : 0
      break
    case 'yf':
    case 'zxf':
    case 'qtfy': landed(line); break
  }
  return changed
}

// Stock counts: what was found (`goods_num`) less what the books say (`zmsl`), at a cost with 6 decimals. Until somebody has counted, there is no difference.

function countDifference(line: GoodsLine) {
  if (isEmpty(line.goods_num)) {
    Object.assign(line, { xs: '', ps: '', yksl: '', jhje: '', ykje: '' })
    return
  }
  const quantity = numberOf(line.goods_num)
  line.yksl = Number(fixed(quantity - numberOf(line.zmsl), 4))
  if (!isGiven(line.jhdj)) return
  line.jhje = Number(fixed(quantity * Number(line.jhdj), 4))
  line.ykje = Number(fixed(line.yksl * Number(line.jhdj), 4))
}

/** Keeps a line of a stock count consistent after the user has changed one field. */
export function countinventory<Line extends GoodsLine>(changed: Line, field: string): Line {
  const line: GoodsLine = changed
  if (isText(line, field)) return changed
  switch (field) {
    case 'xs':
    case 'ps':
      if (countPackages(line, field, wholeOf)) countDifference(line)
      break
    case 'sl':
      if (!isEmpty(line.goods_num)) {
        line.goods_num = rounded(numberOf(line.goods_num), 4)
        packQuantity(line, line.goods_num)
      }
      countDifference(line)
      break
    case 'jhdj':
      if (line.jhdj === '') break
      line.jhdj = rounded(numberOf(line.jhdj), 6)
      countDifference(line)
      break
  }
  return changed
}

/** 加工: the priced quantity, the price or the amount of a processing entry was typed. */
export function rkcountprocess<Entry extends GoodsLine>(changed: Entry, field: string): Entry {
  const entry: GoodsLine = changed
  if (!['jjsl', 'jgdj', 'jgje'].includes(field)) return changed
  const entered = numberOf(entry[field])
  if (Number.isNaN(entered)) return changed
  entry[field] = rounded(entered, 2)
  const other = numberOf(entry[field === 'jjsl' ? 'jgdj' : 'jjsl'])
  if (Number.isNaN(other)) return changed
  if (field !== 'jgje') entry.jgje = rounded(entered * other, 2)
  else if (other) entry.jgdj = rounded(entered / other, 2)
  return changed
}

export interface BillTotals {
  /** 总数量 */
  shopnumber: number
  /** 折后金额, as text with 3 decimals */
  shopsum: string
  /** 折前金额 */
  zqzje: number
  /** 整单折扣 */
  zdzk: number
  /** 总套数 */
  zts: number
  /** 总平方 */
  zpf: number
  /** 总重量（吨） */
  zdz: number
  /** The same in kilograms */
  zdzxj: number
}

/** Numbers the lines of a bill and sums them up. */
export function billsstatistics(lines: GoodsLine[]): BillTotals {
  lines.forEach((line, index) => line.rowno = index + 1)
  return totalsOf(lines)
}

/** 合计 of a bill's lines */
export function totalsOf(lines: GoodsLine[]): BillTotals {
  const sum = (field: string) => lines.reduce((total, line) => total + (numberOf(line[field]) || 0), 0)
  const [amount, before, weight] = [sum('jhje'), sum('jqje'), sum('dzxj')]
  return {
    shopnumber: clean(sum('goods_num')),
    shopsum: fixed(amount, 3),
    zqzje: clean(before),
    zdzk: before ? rounded(amount / before, 2) : 0,
    zts: clean(sum('ts')),
    zpf: rounded(sum('pf'), 4),
    zdz: rounded(weight / 1000, 4),
    zdzxj: clean(weight),
  }
}

/**
 * 整单实收: spreads the amount of a whole order over its lines, by their amount before discount (mode 0) or after it.
 * Virtual goods keep their amount.
 */
export function wholeputaway<Line extends GoodsLine>(mode: number | string, total: number | string, lines: Line[]): Line[] {
  const basis = (line: GoodsLine) => Number(Number(mode) === 0 ? line.jqje : line.jhje) || 0
  const isVirtual = (line: GoodsLine) => Number(line.xnsp) === 1
  const kept = lines.filter(isVirtual).reduce((sum, line) => sum + (Number(line.jhje) || 0), 0)
  const shared: GoodsLine[] = lines.filter((line) => !isVirtual(line) && basis(line))
  if (!sumOf(shared, basis)) return lines
  for (const [index, part] of inShares(clean(Number(total) - kept), shared.map(basis)).entries()) {
    const [line, share] = [shared[index], fixed(part, 2)]
    line.jhje = share
    const quantity = numberOf(line.goods_num)
    if (!quantity) continue
    line.jhdj = fixed(Number(share) / quantity, 2)
    line.jk = isGiven(line.bzdj) ? fixed(Number(line.jhdj) / Number(line.bzdj), 3) : 0
  }
  return lines
}
