/*
 * Lists goods with their lower and upper limit, the current stock and the difference, which is
 * also totalled. The tabs and filters declared here narrow the list, and 区分仓库 starts switched on.
 */
import { brand, category, resetting, toggle } from '@/components/filters/declare'
import type { UnsafeStock } from '@/shared/endpoints/stock-reminders'
import { numberOf } from '@/shared/numbers'
import { goodsFilters, StockReport, type Figure } from '@/families/report/report'

/** 安全库存提醒 */
export default class SafetyStock extends StockReport<UnsafeStock> {
  endpoint = 'inventory_safetyStock' as const
  name = '安全库存提醒'
  columns = 4
  totals = { kccy: '库存差异合计:' }
  tabs = [category(), ...resetting(brand(), this.warehouse)]
  filters = [toggle('区分仓库', 'qfck', { start: true }), toggle('区分色号', 'qfsh'), ...goodsFilters(this.shoop)]

  figures({ zxkc, zdkc, sskc, kccy }: UnsafeStock): Figure[] {
    // Zero counts as missing: 5 is shown as "5 超" and a warning, 0 as "0 缺" and bad.
    const isOver = numberOf(kccy) > 0
    return [
      { label: '最小库存', value: zxkc }, { label: '最大库存', value: zdkc }, { label: '实时库存', value: sskc },
      { label: '库存差异', value: `${kccy} ${isOver ? '超' : '缺'}`, tone: isOver ? 'warn' : 'bad' },
    ]
  }
}
