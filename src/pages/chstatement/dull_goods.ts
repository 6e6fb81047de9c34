import { brand, category, number, resetting, text, toggle } from '@/components/filters/declare'
import type { GoodsLine } from '@/shared/lines'
import { dayFigure, goodsFilters, StockReport, type Figure } from '@/families/report/report'
import { linesBehind } from './lines-behind'

interface DullRow extends GoodsLine {
  /** 实时库存 and 预留数量 */
  sskc: number
  ylsl: number
  /** 最后交易 */
  jhjyr: string | number
  /** 呆滞天数: how long goods may lie, the day on which that was over, and the days since */
  dzts: number
  txrq: string | number
  cqts: number
}

/** 呆滞商品提醒 */
export default class DullGoods extends StockReport<DullRow> {
  endpoint = 'inventory_dullGoods' as const
  name = '呆滞商品提醒'
  totals = { sskc: '实时库存合计:' }
  tabs = resetting(category(), brand(), this.warehouse)
  filters = [text('仓位名称', 'cwmc'), ...goodsFilters(this.shoop), number('数量大于', 'slc'), toggle('区分色号', 'qfsh', { start: true })]

  figures(row: DullRow): Figure[] {
    const { sskc, ylsl, jhjyr, dzts, txrq, cqts } = row
    return [
      { label: '实时库存', value: sskc }, linesBehind('预留数量', ylsl, 'inventory_reserve', row, this.asked.qfsh ? 1 : 2),
      dayFigure('最后交易', jhjyr), { label: '呆滞天数', value: dzts },
      dayFigure('提醒日期', txrq), { label: '超期天数', value: cqts, tone: 'bad' },
    ]
  }
}
