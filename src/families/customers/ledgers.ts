import { numberOf } from '@/core/numbers'
import type { Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

/** The four amounts that make up a balance: received, ordered, returned and written off. A tap shows the documents behind one. */
export const balanceFigures = (amounts: Record<string, number>, customer: Record<string, unknown>): Figure[] =>
  Object.entries(amounts).map(([label, je], index) => ({
    label, value: `￥${je || 0}`, open: numberOf(je) ? () => open('/pages/clientrecord/balance_detail', { ...customer, je, type: index + 1 }) : undefined,
  }))
