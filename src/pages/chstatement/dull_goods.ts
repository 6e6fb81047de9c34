/*
 * Lists goods that haven't moved for long, with their last trade and the days overdue. The
 * reserved quantity leads on to the lines behind it.
 */
import { brand, category, number, resetting, text, toggle } from '@/components/filters/declare'
import type { DullStock } from '@/shared/endpoints/stock-reminders'
import { dayFigure, goodsFilters, StockReport, type Figure } from '@/families/report/report'
import { linesBehind } from './lines-behind'

/** 呆滞商品提醒 */
export default class DullGoods extends StockReport<DullStock> {
  endpoint = 'inventory_dullGoods' as const
  name = '呆滞商品提醒'
  totals = { sskc: '实时库存合计:' }
  tabs = resetting(category(), brand(), this.warehouse)
  filters = [text('仓位名称', 'cwmc'), ...goodsFilters(this.shoop), number('数量大于', 'slc'), toggle('区分色号', 'qfsh', { start: true })]

  figures(row: DullStock): Figure[] {
    // The asked `qfsh` decides how those lines are looked up: 1 keeps batches apart, 2 doesn't, so
    // that they match the row's figure.
    const { sskc, ylsl, jhjyr, dzts, txrq, cqts } = row
    return [
      { label: '实时库存', value: sskc }, linesBehind('预留数量', ylsl, 'inventory_reserve', row, this.asked.qfsh ? 1 : 2),
      dayFigure('最后交易', jhjyr), { label: '呆滞天数', value: dzts },
      dayFigure('提醒日期', txrq), { label: '超期天数', value: cqts, tone: 'bad' },
    ]
  }
}
