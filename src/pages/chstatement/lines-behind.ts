import type { BatchBasis } from '@/shared/endpoints/stock-reminders'
import type { GoodsLine } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import type { Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

/** A figure of goods that opens the lines of bills which it is made of, while there are any */
export function linesBehind(
  label: string, value: number, page: 'inventory_reserve' | 'inventory_occupy' | 'inventory_transit' | 'inventory_estimated',
  { spbm, spmc, spdj, pc, ckbm = '', ckmc, cwmc = '' }: GoodsLine, qfsh?: BatchBasis,
): Figure {
  const look = () => open(`/pages/chstatement/${page}`, { spbm, spmc, spdj, pc, ckbm, ckmc, cwmc, sl: value, qfsh })
  return { label, value, open: numberOf(value) > 0 ? look : undefined }
}
