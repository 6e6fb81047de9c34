/*
 * Reports the goods of packages, each line under a card with the package's name, price and
 * promotion days.
 */
import { dates } from '@/components/filters/declare'
import type { OfferedLine } from '@/shared/endpoints/distributor-reports'
import { formatNum } from '@/shared/numbers'
import { goodsFilters, newShoop, Report } from '@/families/report/report'

/** 查套餐: the goods of the dealer's packages */
export default class GroupPrice extends Report<OfferedLine> {
  endpoint = 'check_group' as const
  name = '查套餐'
  hint = '搜索套餐名称、商品编码'
  reloadsOnChoice = true
  shoop = newShoop()
  filters = [dates('rqc', 'rqd', { label: '促销日期' }), ...goodsFilters(this.shoop)]

  /**
   * The blanks come first, so values from the inherited body replace them, and a key that it lacks
   * still goes out as an empty string.
   */
  body() { return { splb: '', ppmc: '', ...super.body() } }

  card({ tcmc, cxzje, cxrqc, cxrqd }: OfferedLine) { return { title: tcmc, amount: cxzje, subtitle: `${cxrqc} 到 ${cxrqd}` } }
  goods(row: OfferedLine) { return row }
  note({ sl, dw, cxdj, cxje }: OfferedLine) { return `${sl}${dw} X ￥${formatNum(cxdj)} = ￥${formatNum(cxje)}` }
}
