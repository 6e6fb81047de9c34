import type { RankedGoods } from '@/shared/endpoints/price-reports'
import { Ranking } from '@/families/report/ranking'

const periods = { z: '周', y: '月', j: '季', n: '年' }
const figures = { sl: '数量', pf: '平方', je: '金额' }

/** 商品分时排行榜 */
export default class TimesRanking extends Ranking {
  endpoint = 'times_ranking' as const
  name = '商品分时排行榜'

  figures(row: RankedGoods) {
    return Object.entries(periods).flatMap(([key, period]) => Object.entries(figures).map(([field, label]) => ({ label: period + label, value: row[key + field] })))
  }
}
