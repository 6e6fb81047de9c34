import { brand, category, choice, dictionary, text } from '@/components/filters/declare'
import type { PriceRecord } from '@/shared/endpoints/price-reports'
import { formatNum } from '@/shared/numbers'
import { Report } from './report'

/** What goods cost, by grade, batch and branch. A kind says which prices it shows beside the standard one. */
export abstract class PriceQuery extends Report<PriceRecord> {
  empty = '暂无商品'
  tabs = [category(), brand(), choice('等级', 'spdj', dictionary('商品等级'))]
  filters = [text('商品编码', 'spbm'), text('商品名称', 'spmc'), text('商品规格', 'spgg'), text('批次色号', 'pc')]

  protected abstract prices: [field: keyof PriceRecord & string, label: string][]

  place({ zxjg }: PriceRecord) { return zxjg }

  /** A price that is hidden shows nothing; one that was never set is 0. */
  figures(row: PriceRecord) {
    return [['bzdj', '标准单价'] as const, ...this.prices].map(([field, label]) => ({ label, value: row[field] === '' ? '' : `￥${formatNum(row[field])}` }))
  }
}
