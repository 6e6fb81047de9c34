/*
 * Checks the arithmetic that keeps goods lines consistent while somebody types. Each table row
 * gives a line, the field that was changed and the figures that must follow; the counting function
 * gets a copy, because it writes into the line it is handed. The field "sl" stands for the
 * quantity, which the line holds as `goods_num`. Later tests cover package texts, bill totals and
 * the sharing of a whole-order amount.
 */
import { expect, test } from 'vitest'
import { billsstatistics, countinventory, countjhshoopinfo, countshoopinfo, packageText, rkcountprocess, rkcountshoopinfo, uncountable, wholeputaway, type GoodsLine } from './lines'

/**
 * `expected` names just the fields that matter to a case: `toMatchObject` ignores the others, even
 * if they change.
 */
type Case = [what: string, line: GoodsLine, field: string, expected: GoodsLine]
/**
 * A piece covers 0.6 × 0.6 = 0.36 m² and four make a box, so 10 units are 2 boxes and 2 pieces
 * with 3.6 m².
 */
const tile = { bzgg: 4, fzgg: 1, spgg: '600*600', ybzdj: 100, jhdj: 80 }

// Rounding is the point of many cases. The discount 0.85555 is stored as 0.856, yet the amount
// comes from the rate as typed: 100 × 0.85555 × 3 = 256.665. Tiles for 10 m² at 0.72 m² a piece
// need 13.9, so 14 pieces, 10.08 m² and 10.08 × 168 = 1693.44. A door by length counts its width
// and twice its height: 0.9 + 2 × 2.1 = 5.1.
test.each<Case>([
  ['quantity to boxes and pieces', { ...tile, goods_num: 10 }, 'sl', { xs: 2, ps: 2, jqje: 1000, jhje: 800, pf: 3.6 }],
  ['part of a piece counts as one', { ...tile, goods_num: 10.5 }, 'sl', { xs: 2, ps: 3 }],
  ['no piece too many through binary fractions', { ...tile, fzgg: 0.36, goods_num: 1.08 }, 'sl', { xs: 0, ps: 3 }],
  ['a box that holds no whole piece counts nothing', { ...tile, bzgg: 0.5, goods_num: 3, xs: 1 }, 'sl', { xs: 1, jhje: 240 }],
  ['amounts are rounded as servers round them', { goods_num: 1.89, ybzdj: 2.5, jhdj: 2.5 }, 'sl', { jqje: 4.72, jhje: 4.72 }],
  ['boxes to quantity', { ...tile, xs: '2', ps: '' }, 'xs', { goods_num: 8, pf: 2.88, jhje: 640 }],
  ['discount', { ...tile, goods_num: 3, jk: 0.85555 }, 'jk', { jk: 0.856, jhdj: 85.56, jhje: 256.665 }],
  ['price', { ...tile, goods_num: 3, jhdj: '90.005' }, 'jhdj', { jk: 0.9, jhdj: 90.01, jhje: 270.02 }],
  ['amount', { ...tile, goods_num: 3, jhje: 100 }, 'jhje', { jhdj: 33.33, jk: 0.333 }],
  ['amount without quantity', { ...tile, goods_num: 0, jhje: 100.005 }, 'jhje', { jhje: 100.01, jhdj: 80 }],
  ['cost follows where the line carries it', { ...tile, cbdj: 50, cbje: 0, dz: 8.4, goods_num: 2 }, 'sl', { cbje: 100, dzxj: 16.8 }],
  ['tiles for a measured area, in whole pieces', { ...tile, clmj: 10 }, 'clmj', { goods_num: 28, xs: 7, ps: 0 }],
  ['tiles that are sold by the square metre', { bzgg: 2, fzgg: 0.72, spgg: '600*1200', jhdj: 168, clmj: '10' }, 'clmj', { goods_num: 10.08, xs: 7, ps: 0, jhje: 1693.44 }],
  ['an emptied area becomes that of the quantity', { ...tile, goods_num: 10, pf: 3.6, clmj: '' }, 'clmj', { goods_num: 10, clmj: 3.6 }],
  ['flooring for a measured area, with waste', { ...tile, ordertype: '30', clmj: 20 }, 'clmj', { jymj: 21, goods_num: 21 }],
  ['flooring by its suggested area', { ...tile, ordertype: 30, jymj: 21 }, 'jymj', { clmj: 20, goods_num: 21 }],
  ['door by area', { clcc: '900*2100*240', ts: 1, jjfs: '按面积', jhdj: 100 }, 'ts', { jjsl: 1.89, goods_num: 1.89, jhje: 189 }],
  ['door by length', { clcc: '900*2100', xdcc: '880*2090', ts: 1, jjfs: '按长度' }, 'jjfs', { jjsl: 5.1, xdsl: 5.06 }],
  ['no door at all', { clcc: '900*2100', xdcc: '', ts: 0, jjfs: '按面积', jhdj: 100, goods_num: 1.89 }, 'ts', { jjsl: 0, goods_num: 0, jhje: 0 }],
  ['text that is no number changes nothing', { ...tile, goods_num: '3块' }, 'sl', { goods_num: '3块', jhdj: 80 }],
  ['an emptied discount leaves the price', { ...tile, goods_num: 3, jk: '', jhje: 240 }, 'jk', { jk: '', jhdj: 80, jhje: 240 }],
  ['without a price there is no amount', { ...tile, goods_num: 3, jk: 0.8, jhdj: '', jhje: 240 }, 'jhdj', { jk: '', jhdj: '', jhje: '' }],
  ['unknown field', { ...tile, qtfy: 5 }, 'qtfy', { ...tile, qtfy: 5 }],
])('sales line: %s', (_, line, field, expected) => expect(countshoopinfo({ ...line }, field)).toMatchObject(expected))

/**
 * Two boxes at a fee of 5 add 10 to 8 × 10 = 80. The amount is then 90, the price 90 / 8 = 11.25
 * and the discount 11.25 / 12.5 = 0.9.
 */
const purchase = { bzgg: 4, fzgg: 1, xs: 2, ps: 0, goods_num: 8, ckjj: 10, czdj: 5, bzjj: 12.5, jhdj: 10 }

// A typed price has the fee added to it, so 10 comes back as 11.25. A fee typed as an amount is
// rounded to 2 decimals first, 12.35, and then divided by the 2 boxes.
test.each<Case>([
  ['the fitting fee is part of price and amount', purchase, 'sl', { ckje: 80, czje: 10, jhje: 90, jhdj: 11.25, jk: 0.9, zqcgje: 110 }],
  ['without a fitting fee', { ...purchase, czdj: '' }, 'sl', { jhje: 80, jk: 0.8, zk: 0.8 }],
  ['a typed price comes before the fee', { ...purchase, czje: 10 }, 'jhdj', { jhdj: 11.25, jhje: 90 }],
  ['fee by the box without boxes', { ...purchase, xs: 0, czdj: 9 }, 'czdj', { czdj: 9, jhdj: 10 }],
  ['fee as an amount', { ...purchase, ckje: 80, zqje: 100, czje: 12.345 }, 'czje', { czje: 12.35, czdj: 6.175, jhje: 92.35 }],
  ['discount without quantity', { ...purchase, goods_num: '', jk: 0.8 }, 'jk', { jhdj: 10, jhje: 0 }],
])('purchase line: %s', (_, line, field, expected) => expect(countjhshoopinfo({ ...line }, field)).toMatchObject(expected))

test.each<Case>([
  ['quantity', { bzgg: 4, goods_num: 10, spgg: '600*600', cgdj: 12.346 }, 'sl', { xs: 2, ps: 2, pf: '3.6000', cgje: 123.46 }],
  ['no package', { goods_num: 10, xs: 3, ps: 1 }, 'sl', { xs: 0, ps: 0 }],
  ['fees make up the landed cost', { goods_num: 3, cgje: 100, yf: '10.00', zxf: 5 }, 'yf', { rkje: 115, rkdj: 38.333333 }],
  ['discount', { goods_num: 2, bzjj: 50, jk: 0.9 }, 'jk', { cgdj: 45, jhdj: 45, cgje: 90, rkje: 90 }],
  ['price against the standard', { goods_num: 2, bzjj: 50, cgdj: 40 }, 'cgdj', { jk: 0.8, cgje: 80 }],
])('stock-in line: %s', (_, line, field, expected) => expect(rkcountshoopinfo({ ...line }, field)).toMatchObject(expected))

test('goods without a package refuse boxes and keep their other figures', () => {
  for (const count of [countshoopinfo, countjhshoopinfo, rkcountshoopinfo]) {
    const line = { bzgg: '0', xs: 5, goods_num: 3, jhje: 9 }
    expect(uncountable(line, 'xs')).toContain('换算失败')
    // `toEqual` compares the whole line, so a recalculated amount or an added area would fail
    // here.
    expect(count(line, 'xs')).toEqual({ bzgg: '0', xs: 0, goods_num: 3, jhje: 9 })
  }
})

test('goods sold by the square metre cover what is sold of them', () => {
  // 57.6 / 0.72 = 80 pieces of 0.72 m² each give 57.6 again; leaving out the division by `fzgg`
  // would give 41.472.
  const line: GoodsLine = { bzgg: 2, fzgg: 0.72, spgg: '600*1200', goods_num: 57.6 }
  // `Number` is needed because the stock-in function returns the area as text.
  expect([countshoopinfo, countjhshoopinfo, rkcountshoopinfo].map((count) => Number(count({ ...line }, 'sl').pf))).toEqual([57.6, 57.6, 57.6])
})

test('nothing found of goods sold by the square metre is all that the books have of them', () => {
  // A found quantity of 0 is a count, unlike an empty one, which clears the difference. The amount
  // is -548.0064 × 60.76, rounded to 4 decimals.
  expect(countinventory({ goods_num: 0, zmsl: 548.0064, jhdj: 60.76 }, 'sl')).toMatchObject({ yksl: -548.0064, ykje: -33296.8689 })
})

// A priced quantity of 0 must not divide the amount, so the price stays 3. Text in the other
// figure stops the calculation after the typed field is rounded.
test.each<Case>([
  ['priced quantity', { jjsl: 8, jgdj: 12.5 }, 'jjsl', { jgje: 100 }],
  ['amount', { jjsl: 8, jgje: 100 }, 'jgje', { jgdj: 12.5 }],
  ['amount on nothing', { jjsl: 0, jgje: 100.005, jgdj: 3 }, 'jgje', { jgje: 100.01, jgdj: 3 }],
  ['the other figure is text', { jjsl: 8, jgdj: '面议' }, 'jjsl', { jgdj: '面议' }],
])('processing: %s', (_, entry, field, expected) => expect(rkcountprocess({ ...entry }, field)).toMatchObject(expected))

// A missing or null unit falls back to 箱 or 片, and an empty or zero count drops out together with
// its unit.
test.each<[GoodsLine, string]>([
  [{ xs: 4, ps: 2, bzdw: '包', fzdw: '块' }, '4包2块'], [{ xs: 4, ps: 0, bzdw: '包' }, '4包'], [{ xs: 4, ps: 2, bzdw: '箱', fzdw: null }, '4箱2片'], [{ xs: '', ps: 2 }, '2片'],
])('packages have units, whether or not the goods name them: %j', (line, text) => expect(packageText(line)).toBe(text))

test('totals number the lines and sum them without noise', () => {
  const lines: GoodsLine[] = [{ jhje: 10, jqje: 100, dzxj: 1500, pf: 0.1 }, { jhje: '20.5', dzxj: 250, pf: 0.2 }, { jhje: '' }]
  // The discount is 30.5 / 100 = 0.305, rounded to 0.31. 1750 kg become 1.75 tonnes, and 0.1 + 0.2
  // must not show its binary remainder.
  expect(billsstatistics(lines)).toMatchObject({ shopsum: '30.500', zqzje: 100, zdzk: 0.31, zdz: 1.75, zdzxj: 1750, zpf: 0.3 })
  // The row numbers are written into the lines that were passed in.
  expect(lines.map((line) => line.rowno)).toEqual([1, 2, 3])
})

test('a whole-order amount is shared to the cent; virtual goods keep theirs', () => {
  const line = { jqje: 50, goods_num: 2, bzdj: 25 }
  // The virtual line's 20 comes off first, which leaves 100 for three equal lines; the last one
  // takes the odd cent.
  const shared = wholeputaway(0, 120, [{ ...line }, { ...line }, { ...line }, { xnsp: 1, jhje: 20 }])
  expect(shared.map(({ jhje }) => jhje)).toEqual(['33.33', '33.33', '33.34', 20])
  // The discount is worked out from the price after rounding: 16.66 / 25 gives 0.666, where 16.665
  // / 25 would give 0.667.
  expect(shared[0]).toMatchObject({ jhdj: '16.66', jk: '0.666' })
  // A line without quantity has no price to work out.
  expect(wholeputaway(0, 100, [{ jqje: 50, goods_num: '', jhdj: 5, jk: 1 }])[0]).toMatchObject({ jhje: '100.00', jhdj: 5, jk: 1 })
})
