import { brand, category, number, resetting, text, toggle, warehouse } from '@/components/filters/declare'
import { formatDate } from '@/core/dates'
import type { GoodsLine } from '@/core/lines'
import { goodsFilters, StockReport, type Figure } from '@/families/report/report'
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
  byBatch = toggle('区分色号', 'qfsh', { start: true })
  tabs = resetting(category(), brand(), warehouse())
  filters = [text('仓位名称', 'cwmc'), ...goodsFilters(this.shoop), number('数量大于', 'slc'), this.byBatch]

  figures(row: DullRow): Figure[] {
    const { sskc, ylsl, jhjyr, dzts, txrq, cqts } = row
    return [
      { label: '实时库存', value: sskc }, linesBehind('预留数量', ylsl, 'inventory_reserve', row, this.byBatch.on ? 1 : 2),
      { label: '最后交易', value: formatDate(jhjyr, 3) }, { label: '呆滞天数', value: dzts },
      { label: '提醒日期', value: formatDate(txrq, 3) }, { label: '超期天数', value: cqts, tone: 'bad' },
    ]
  }
}
