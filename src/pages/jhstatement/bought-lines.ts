/*
 * Holds what reports on lines of the buying side share: the search hint, the filters for supplier,
 * number and goods, and the grouping by the day of the bill. The reports on purchases add a card
 * for the supplier and four quantities. The concrete reports supply the rest, such as their
 * endpoint.
 */
import { choice, dictionary, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { BoughtLine, SuppliedLine } from '@/shared/endpoints/purchase-reports'
import { unchosen } from '@/shared/input'
import { goodsFilters, newShoop, Report, type Figure } from '@/families/report/report'
import { supplierFilter } from '@/families/storage/storage-list'

/** 采购类别 */
export const purchaseCategory = () => choice('采购类别', 'cglb', dictionary('采购类别'))

/** Reports on the lines of bills of the buying side, under the days of these */
export abstract class SuppliedLines<Row extends SuppliedLine> extends Report<Row> {
  hint = '搜索单号、供应商、商品'
  /**
   * The filters below are built on client and shoop, so these two must be declared first.
   */
  client = { gysbm: unchosen }
  shoop = newShoop()
  protected supplier = supplierFilter(this.client)
  protected number = text('系统单号', 'xtdh')
  protected goodsRows: Filter[] = goodsFilters(this.shoop)

  day({ kdrq }: Row) { return formatDate(kdrq, 3) }
  goods(row: Row) { return row }
}

/** Reports on the lines of purchases */
export abstract class BoughtLines<Row extends BoughtLine = BoughtLine> extends SuppliedLines<Row> {
  columns = 4

  card({ gysmc, gysbm, xtdh, cglb, dhrq }: Row): Card {
    return { title: gysmc, figure: gysbm, subtitle: `采购单 ${xtdh}`, tags: [cglb], details: dhrq === undefined ? [] : [['到货日期', formatDate(dhrq, 3)]] }
  }

  /**
   * wrksl comes ready with the row and isn't worked out here; 7 is shown as a warning, 0 without a
   * tone.
   */
  figures({ sl, qxsl, rksl, wrksl }: Row): Figure[] {
    return [
      { label: '采购数量', value: sl }, { label: '取消数量', value: qxsl }, { label: '入库数量', value: rksl },
      { label: '未入库数量', value: wrksl, tone: wrksl ? 'warn' : undefined },
    ]
  }
}
