/** Strips the noise of binary fractions: 0.1 + 0.2 becomes 0.3. Do it before cutting or rounding up. */
export const clean = (value: number): number => Number.isInteger(value) && Math.abs(value) < 1e12 ? value + 0 : Number(value.toPrecision(12))

/** The nearest number with `decimals` places. Noise stays, as servers round so too: 1.005 makes 1. */
export const rounded = (value: number, decimals: number): number => Math.round(value * 10 ** decimals) / 10 ** decimals

/** The nearest text with exactly `decimals` places, noise and all as well. */
export const fixed = (value: number, decimals: number): string => value.toFixed(decimals)

export const roundedUp = (value: number): number => Math.ceil(clean(value))

/** The value as a number; empty and missing values are 0, text that is no number, or one beyond all bounds, is NaN. */
export function numberOf(value: unknown): number {
  const number = Number(value ?? 0)
  return Math.abs(number) < 1e12 ? number : NaN
}

/** What the rows have together. Text that is no number counts nothing: it is refused where it is typed. */
export function sumOf<T>(rows: readonly T[], amountOf: (row: T) => unknown): number {
  let [sum, largest] = [0, 0]
  for (const row of rows) {
    sum += numberOf(amountOf(row)) || 0
    largest = Math.max(largest, Math.abs(sum))
  }
  // Where amounts cancel each other out, only noise may be left.
  return Math.abs(sum) < largest * 1e-12 ? 0 : clean(sum)
}

/** Shares a quantity out over places in turn, as far as something lies in each; the rest has no place. */
export function sharedOut<Place>(quantity: number, places: Iterable<readonly [Place, number]>): [place: Place | undefined, part: number][] {
  let rest = quantity
  const parts = [...places].map(([place, there]): [Place | undefined, number] => {
    const part = Math.max(0, Math.min(rest, there))
    rest = clean(rest - part)
    return [place, part]
  })
  return [...parts, [undefined, rest] as [undefined, number]].filter(([, part]) => part)
}

/** Shares an amount out by weights, to the cent. The last one that weighs anything takes the remainder. */
export function inShares(amount: number, weights: readonly number[]): number[] {
  const whole = sumOf(weights, (weight) => weight)
  const last = weights.reduce((latest, weight, index) => weight ? index : latest, -1)
  let left = amount
  return weights.map((weight, index) => {
    const part = !amount || !weight ? 0 : index === last ? left : rounded(amount * weight / whole, 2)
    left = clean(left - part)
    return part
  })
}

/** What a part comes to of an amount that stands for the whole */
export const shareOf = (amount: unknown, part: unknown, whole: unknown): number =>
  numberOf(whole) ? rounded(numberOf(amount) * numberOf(part) / numberOf(whole), 2) : 0

/** What is left of an amount for the rest of a whole. Parts that are taken one after another come to all of it. */
export const restOf = (amount: unknown, rest: unknown, whole: unknown): number =>
  clean(numberOf(amount) - shareOf(amount, clean(numberOf(whole) - numberOf(rest)), whole))

/** An amount in plain digits, without the commas and blanks that come with one that is pasted. A comma that separates no thousands stays, and makes it no number: 1,5 isn't 15. */
export const withoutCommas = <T>(amount: T): T | string => typeof amount === 'string' ? amount.normalize('NFKC').replace(/,(?=\d{3})/g, '').trim() : amount

/** A typed amount of money, to the cent. An empty one stays empty, and what is no number stays to be refused. */
export function inCents<T>(typed: T): T | string | number {
  const amount = withoutCommas(typed)
  return amount === '' || Number.isNaN(numberOf(amount)) ? amount : rounded(numberOf(amount), 2)
}

/** The whole number at the start of a value, 0 when there is none. */
export const wholeOf = (value: unknown): number => Math.trunc(clean(parseFloat(String(value)) || 0)) || 0

const grouped = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, ',')

/** An amount for the screen: thousands in groups, decimals cut to two, none when they are 00. */
export function formatNum(amount: unknown, keep = 0): unknown {
  if (amount === null || amount === undefined || amount === '' || amount === 0 || Number.isNaN(amount)) return keep === 1 ? amount : 0
  if (amount === '--') return ''
  const value = Number(String(amount).replaceAll(',', ''))
  if (!Number.isFinite(value)) return '0'
  const cut = Math.trunc(clean(Math.abs(value) * 100))
  const sign = value < 0 && cut ? '-' : ''
  const decimals = cut % 100
  return sign + grouped(String(Math.trunc(cut / 100))) + (decimals ? `.${String(decimals).padStart(2, '0')}` : '')
}

/** A purchase price or amount for the screen: decimals rounded up, thousands in groups, no zeros at the end. */
export function formatJhNum(amount: unknown, decimals = 3): string {
  const value = Number(String(amount).replace(/[^\d+\-.eE]/g, ''))
  if (!Number.isFinite(value)) return '0'
  const places = Math.abs(decimals)
  const shown = places === 0 ? Math.round(value) : clean(roundedUp(value * 10 ** places) / 10 ** places)
  const [whole, fraction] = String(Math.abs(shown)).split('.')
  return (shown < 0 ? '-' : '') + grouped(whole) + (fraction ? `.${fraction}` : '')
}

/** A quantity for the screen, as fine as it is kept */
export const formatQuantity = (quantity: unknown): string => formatJhNum(quantity, 4)

/** Two decimals for a number that has a fraction. */
export const isDot = (value: number): number | string => Number.isInteger(value) ? value : fixed(value, 2)
