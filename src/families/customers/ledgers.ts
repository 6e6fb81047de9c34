import { numberOf, sumOf } from '@/shared/numbers'
import type { Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

/** Whether a customer has paid for all that they ordered, by the amounts that make up their balance: its sign alone doesn't say who owes whom. */
export function paidFor({ ordered, covered }: { ordered: number, covered: number[] }): string[] {
  const left = sumOf([-numberOf(ordered), ...covered], numberOf)
  if (!left) return []
  return [left > 0 ? '客户多付' : '订货未付清']
}

/** The four amounts that make up a balance: received, ordered, returned and written off. A tap shows the documents behind one. */
export const balanceFigures = (amounts: Record<string, number>, customer: Record<string, unknown>): Figure[] =>
  Object.entries(amounts).map(([label, je], index) => ({
    label, value: `￥${je || 0}`, open: numberOf(je) ? () => open('/pages/clientrecord/balance_detail', { ...customer, je, type: index + 1 }) : undefined,
  }))
