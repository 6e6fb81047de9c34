/*
 * Lists stock by its shelf life: day of receipt, days it keeps, day of the reminder and days
 * overdue.
 */
import { brand, category, resetting, text } from '@/components/filters/declare'
import type { AgeingStock } from '@/shared/endpoints/stock-reminders'
import { numberOf } from '@/shared/numbers'
import { dayFigure, goodsFilters, StockReport, type Figure } from '@/families/report/report'

/** 保质到期提醒 */
export default class ExpiredGoods extends StockReport<AgeingStock> {
  endpoint = 'inventory_expiredGoods' as const
  name = '保质到期提醒'
  totals = { sskc: '实时库存合计:' }
  tabs = resetting(category(), brand(), this.warehouse)
  filters = [text('仓位名称', 'cwmc'), ...goodsFilters(this.shoop)]

  /**
   * The tone depends on the days overdue: 3 is shown as bad, while 0 or less is just a warning.
   */
  figures({ sskc, rkrq, bzts, txrq, cqts }: AgeingStock): Figure[] {
    return [
      { label: '实时库存', value: sskc }, dayFigure('入库日期', rkrq), { label: '保质天数', value: bzts },
      dayFigure('提醒日期', txrq), { label: '超期天数', value: cqts, tone: numberOf(cqts) > 0 ? 'bad' : 'warn' },
    ]
  }
}
