import { chooser, customerFilters, dates, text, without } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { editorNamed } from '@/core/bill-jump'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { ReportedLine } from '@/shared/endpoints/sales-reports'
import { unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import { goodsFilters, newShoop, Report } from '@/families/report/report'
import { open } from '@/shell/stack'

/** The goods by which sales can be narrowed, from their brand to 批次色号. Choosers fill `ppmc` and `shoop` of the page. */
export const soldGoods = (page: { ppmc: string, shoop: object }): Filter[] =>
  [chooser('品牌名称', 'ppmc', '/pages/screen/brand', page), ...goodsFilters(page.shoop)]

/** Opens the order behind a line, for those who may change orders; one that doesn't say its kind is a plain one. */
export function openOrder(id: number, djlx?: string) {
  const editor = editorNamed(djlx || billKinds.dinhuo.name)
  if (editor) return open(editor, { id })
}

/** Goods lines of customers' bills, under the days of the bills */
export abstract class SalesLines<Row extends ReportedLine> extends Report<Row> {
  hint = '搜索单号、客户、商品'
  ppmc = unchosen
  shoop = newShoop()

  filters: Filter[] = [
    dates('rqc', 'rqd', { label: '开单日期', preset: 1 }), text('系统单号', 'xtdh'), ...customerFilters(this.client), text('备注', 'bz'),
    ...without(soldGoods(this), '商品规格'), text('说明', 'sm'),
  ]

  day({ kdrq }: Row) { return formatDate(kdrq, 3) }
  /** The unit stands beside the quantity. */
  goods(row: Row): GoodsLine { return { ...row, dw: '' } }
}
