/*
 * Ranks goods by what was sold in a period, leaving the loading and ordering to the base class and
 * adding the period filter and three figures.
 */
import { lasting } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { SoldFigures } from '@/shared/endpoints/price-reports'
import { PeriodFilter } from '@/families/report/filters'
import { Ranking } from '@/families/report/ranking'
import { plainFigures } from '@/families/report/report'

/** 商品销售排行榜 */
export default class SalesRanking extends Ranking<SoldFigures> {
  endpoint = 'sales_ranking' as const
  name = '商品销售排行榜'
  /**
   * The base class is set up first, so its common filters can be spread in here behind the period.
   */
  filters: Filter[] = [...lasting(new PeriodFilter('kdrqc', 'kdrqd', undefined, '开单日期')), ...this.common]

  figures({ sl, pf, je }: SoldFigures) { return plainFigures({ 数量: sl, 平方: pf, 金额: je }) }
}
