/*
 * Sums up stock per goods, from purchased to sellable, in quantities or in pieces. Quantities in
 * transit, reserved, held or provisionally reserved open the lines they consist of, through
 * `linesBehind`.
 */
import { toggle } from '@/components/filters/declare'
import type { StockSummary } from '@/shared/endpoints/stock'
import { unchosen } from '@/shared/input'
import { coveredBy } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { BoundFilter } from '@/families/report/filters'
import { goodsFilters, locationFilter, plainFigures, StockReport, type Figure } from '@/families/report/report'
import { linesBehind } from './lines-behind'

/** 库存汇总查询 */
export default class InventorySummary extends StockReport<StockSummary> {
  endpoint = 'inventory_summary_list' as const
  name = '库存汇总查询'
  hasPieces = true
  /** The location chooser writes here. */
  shopinfo = { cwid: '' as string | number, cwmc: unchosen }

  filters = [
    locationFilter(this.warehouse, this.shopinfo), ...goodsFilters(this.shoop),
    toggle('显示0库存', 'glkc'), toggle('区分仓库', 'qfck', { start: true }), new BoundFilter('数量从', 'slc'), new BoundFilter('数量到', 'sld'),
  ]

  /** Customers ask for square metres. */
  note(row: StockSummary) {
    // Worked out for a sellable quantity above 0 alone; if no area results, the note is left
    // empty.
    const area = numberOf(row.kssl) > 0 ? coveredBy(row, numberOf(row.kssl)) : 0
    return area ? `可售约 ${area} 平方` : ''
  }

  figures(row: StockSummary, inPieces: boolean): Figure[] {
    // Figures in pieces are plain and return early, so none of them opens anything.
    if (inPieces) return plainFigures({
      采购件数: row.cgjs, 在途件数: row.ztjs, 实时件数: row.ssjs, 预留件数: row.yljs, 占货件数: row.zhjs, 可售件数: row.ksjs,
    })
    // A row over all warehouses counts those alone that were asked for.
    const { ckbm, cwmc } = this.asked
    // The row is spread last, so its own warehouse and location win, and those asked for just fill
    // in what it lacks. Without them the lines opened would cover more places than the figure.
    const place = { ckbm, ckmc: this.warehouse.shown, cwmc, ...row }
    // The provisional reservation is added at the end, and left out unless it is above 0.
    return [
      { label: '采购数量', value: row.cgsl }, linesBehind('在途数量', row.ztsl, 'inventory_transit', place), { label: '实时库存', value: row.sskc },
      linesBehind('预留数量', row.ylsl, 'inventory_reserve', place), linesBehind('占货数量', row.zhsl, 'inventory_occupy', place),
      { label: '可售数量', value: row.kssl, tone: numberOf(row.kssl) > 0 ? 'good' : 'bad' },
      ...numberOf(row.zgsl) > 0 ? [linesBehind('暂估预留', row.zgsl, 'inventory_estimated', place)] : [],
    ]
  }
}
