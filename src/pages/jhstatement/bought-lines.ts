import { choice, dictionary, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import { unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import { goodsFilters, newShoop, Report, type Figure } from '@/families/report/report'
import { supplierFilter } from '@/families/storage/storage-list'

/** A line of a purchase in a report, with what has become of it */
export interface BoughtLine extends GoodsLine {
  kdrq: string | number
  gysmc: string
  gysbm: string
  xtdh: string
  /** 采购数量, 取消数量, 入库数量 and 未入库数量 */
  sl: number
  qxsl: number
  rksl: number
  wrksl: number
}

/** 采购类别 */
export const purchaseCategory = () => choice('采购类别', 'cglb', dictionary('采购类别'))

/** Reports on the lines of purchases, under the days of these */
export abstract class BoughtLines<Row extends BoughtLine> extends Report<Row> {
  hint = '搜索单号、供应商、商品'
  columns = 4
  client = { gysbm: unchosen }
  shoop = newShoop()
  protected supplier = supplierFilter(this.client)
  protected number = text('系统单号', 'xtdh')
  protected goodsRows: Filter[] = goodsFilters(this.shoop)

  day({ kdrq }: Row) { return formatDate(kdrq, 3) as string }
  goods(row: Row) { return row }

  card({ gysmc, gysbm, xtdh, cglb, dhrq }: Row): Card {
    return { title: gysmc, figure: gysbm, subtitle: `采购单 ${xtdh}`, tags: [cglb], details: dhrq === undefined ? [] : [['到货日期', formatDate(dhrq, 3)]] }
  }

  figures({ sl, qxsl, rksl, wrksl }: Row): Figure[] {
    return [
      { label: '采购数量', value: sl }, { label: '取消数量', value: qxsl }, { label: '入库数量', value: rksl },
      { label: '未入库数量', value: wrksl, tone: wrksl ? 'warn' : undefined },
    ]
  }
}
