import { brand, category, choice, dictionary, text } from '@/components/filters/declare'
import { termsOf } from '@/components/goods/price-terms'
import type { PriceRecord } from '@/shared/endpoints/price-reports'
import { isEmpty } from '@/shared/field-maps'
import { formatNum } from '@/shared/numbers'
import { Report } from './report'

/** What goods cost, by grade, batch and branch. A kind says which prices it shows beside the standard one. */
export abstract class PriceQuery extends Report<PriceRecord> {
  empty = '暂无商品'
  tabs = [category(), brand(), choice('等级', 'spdj', dictionary('商品等级'))]
  filters = [text('商品编码', 'spbm'), text('商品名称', 'spmc'), text('商品规格', 'spgg'), text('批次色号', 'pc')]

  protected abstract prices: [field: keyof PriceRecord & string, label: string][]

  place(row: PriceRecord) { return termsOf(row) }

  /** Prices that are hidden or were never set are left out. */
  figures(row: PriceRecord) {
    return [['bzdj', '标准单价'] as const, ...this.prices].filter(([field]) => !isEmpty(row[field])).map(([field, label]) => ({ label, value: `￥${formatNum(row[field])}` }))
  }
}
