/*
 * Holds the shared helpers for numbers, dates, texts and field maps to exact results, edge cases
 * included. The helpers are called directly with fixed values, and one test also freezes the
 * clock, because its ranges and distances count from today. The last test follows values through a
 * field map to the server and back.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { DateToUnix, dateDiff, formatDate, getDate, getYearBelowDay, getttab, showDate } from '@/shared/dates'
import { fromServer, toServer } from '@/shared/field-maps'
import delivery from '@/shared/field-maps/delivery'
import { sent, special, trim } from '@/shared/input'
import { formatJhNum, formatNum, isDot, numberOf, rounded } from '@/shared/numbers'

// The frozen clock would otherwise reach into the tests that follow.
afterEach(() => vi.useRealTimers())

// Amounts are cut to two decimals, not rounded: 0.129 gives 0.12. Yet 0.7 + 0.1, which is
// 0.7999999999999999, must show as 0.80, so noise of the floating point has to go before the cut.
test.each([
  [1234.5, '1,234.50'], [1234, '1,234'], [0.129, '0.12'], [-1234.567, '-1,234.56'], [1234.005, '1,234'], [0.7 + 0.1, '0.80'],
  ['1,234,567.891', '1,234,567.89'], [-0.5, '-0.50'], ['--', ''], [null, 0], ['', 0], ['面议', '0'],
])('amount %s shows as %s', (amount, shown) => expect(formatNum(amount)).toBe(shown))

test('an amount that is nothing can be kept', () => expect([formatNum(null, 1), formatNum('', 1), formatNum(0, 1)]).toEqual([null, '', 0]))

// Prices go up to the next thousandth, towards the greater number: 0.0004 becomes 0.001, and
// -1.2345 becomes -1.234.
test.each([[1234.56789, '1,234.568'], [0.0004, '0.001'], [-1.2345, '-1.234'], [2.007, '2.007'], [1.1, '1.1'], ['¥12.00', '12'], ['', '0']])(
  'purchase price %s shows as %s', (price, shown) => expect(formatJhNum(price)).toBe(shown))

test('decimals only where there are some', () => {
  expect([isDot(3), isDot(3.456), formatJhNum(1234.5, 0)]).toEqual([3, '3.46', '1,235'])
})

test('numbers are what servers take for them', () => {
  // 1.005 is stored as slightly less than that, so it rounds to 1 and not to 1.01. 1e309 overflows
  // to Infinity and counts as no number.
  expect([rounded(1.005, 2), rounded(2.5, 0), numberOf(' 12 '), numberOf(null), numberOf('1e309'), numberOf('3块')]).toEqual([1, 3, 12, 0, NaN, NaN])
})

test('times are shown by kind, and what is no time stays', () => {
  // Built from local parts, so the expected texts hold in every time zone; month 2 is March.
  const time = new Date(2026, 2, 5, 9, 5, 7).getTime()
  expect([1, 2, 3, 4, 5, 6, 7].map((kind) => formatDate(time, kind))).toEqual(
    ['2026-03-05 09:05:07', '2026-03-05 09:05', '2026-03-05', '03-05', '09:05:07', '09:05', '2026/03/05 09:05:07'])
  expect([formatDate('2026-03-05', 3), formatDate(0, 3), formatDate(null), formatDate(String(time), 3)]).toEqual(['2026-03-05', 0, null, '2026-03-05'])
})

test('ranges and distances of days', () => {
  // A leap year, so that the month has to end on the 29th.
  vi.useFakeTimers({ now: new Date(2028, 1, 10, 8) })
  expect([0, 1, 2, 3, 7].map(getttab).map(({ startdate, enddate, optionname }) => [startdate, enddate, optionname])).toEqual([
    ['2028-02-10', '2028-02-10', '今日'], ['2028-02-01', '2028-02-29', '本月'], ['2028-01-01', '2028-12-31', '本年'],
    ['', '', '自定义'], ['2028-02-10', '2028-02-10', '今日'],
  ])
  expect([getYearBelowDay(2), getDate('start'), getDate('end')]).toEqual(['2030-12-31', '1968-02-10', '2030-02-10'])
  expect([dateDiff('', '2028-01-01'), dateDiff('2028-01-01', '2028-01-31')]).toEqual([0, 30])
  expect(DateToUnix('2028-02-10 08:00:00') * 1000).toBe(Date.now())
  const ago = (minutes: number) => showDate(Date.now() - minutes * 60_000)
  expect([2, 3, 60 * 6, 1440 * 6, 1440 * 7, 1440 * 30, -5].map(ago)).toEqual(['刚刚', '3分钟前', '6小时前', '6天前', '1星期前', '1月前', '刚刚'])
})

test('texts that the server refuses', () => {
  expect(['SELECT 1', 'a or b', 'see http://x'].every(special)).toBe(true)
  expect(['selection', 'band', 0, null, ''].some(special)).toBe(false)
})

test('values on their way to the server and back', () => {
  expect([trim(12), trim(' a '), trim(null), sent('请选择')]).toEqual(['12', 'a', null, ''])
  const { orderdetail, bills } = delivery
  // An empty field is left out, while the placeholder 请选择 goes out as an empty text and 0 counts
  // as a value.
  expect(toServer(bills, { xtdh: 'CK1', ddlx: '请选择', bz: '', hkye: 0 })).toEqual({ xtdh: 'CK1', ddlx: '', hkye: 0 })
  // The callback sends empty fields too, so spbm goes out although the record lacks it.
  expect(toServer(orderdetail, { id: 7, goods_num: '3 ' }, () => '')).toMatchObject({ deliveryId: '7', sl: '3', spbm: '' })
  expect(fromServer(orderdetail, { deliveryId: 7, sl: 3, spbm: null })).toEqual({ id: 7, goods_num: 3 })
})
