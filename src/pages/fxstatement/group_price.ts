import { dates } from '@/components/filters/declare'
import type { GoodsLine } from '@/shared/lines'
import { formatNum } from '@/shared/numbers'
import { goodsFilters, newShoop, Report } from '@/families/report/report'

interface PackageLine extends GoodsLine {
  /** 套餐名称, 促销总金额 and the first and last day of the promotion */
  tcmc: string
  cxzje: number
  cxrqc: string
  cxrqd: string
  sl: number
  /** 促销单价 and 促销金额 */
  cxdj: number
  cxje: number
}

/** 查套餐: the goods of the dealer's packages */
export default class GroupPrice extends Report<PackageLine> {
  endpoint = 'check_group' as const
  name = '查套餐'
  hint = '搜索套餐名称、商品编码'
  reloadsOnChoice = true
  shoop = newShoop()
  filters = [dates('rqc', 'rqd', { label: '促销日期' }), ...goodsFilters(this.shoop)]

  body() { return { splb: '', ppmc: '', ...super.body() } }

  card({ tcmc, cxzje, cxrqc, cxrqd }: PackageLine) { return { title: tcmc, amount: cxzje, subtitle: `${cxrqc} 到 ${cxrqd}` } }
  goods(row: PackageLine) { return row }
  note({ sl, dw, cxdj, cxje }: PackageLine) { return `${sl}${dw} X ￥${formatNum(cxdj)} = ￥${formatNum(cxje)}` }
}
