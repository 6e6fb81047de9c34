/*
 * Ranks goods with quantity, area and amount for four periods side by side, building field names
 * and labels from two small tables.
 */
import type { PeriodFigures } from '@/shared/endpoints/price-reports'
import { Ranking } from '@/families/report/ranking'

const periods = [['z', '周'], ['y', '月'], ['j', '季'], ['n', '年']] as const
const figures = [['sl', '数量'], ['pf', '平方'], ['je', '金额']] as const

/** 商品分时排行榜 */
export default class TimesRanking extends Ranking<PeriodFigures> {
  endpoint = 'times_ranking' as const
  name = '商品分时排行榜'

  figures(row: PeriodFigures) {
    // Period key and field are joined: z and sl read row.zsl, labelled 周数量.
    return periods.flatMap(([key, period]) => figures.map(([field, label]) => ({ label: period + label, value: row[`${key}${field}`] })))
  }
}
