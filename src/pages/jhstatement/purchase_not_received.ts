/*
 * Sets up a purchase report on the shared base of bought lines: the fields choose endpoint, totals
 * and filters, and card trims the card that the base builds.
 */
import { brand } from '@/components/filters/declare'
import type { BoughtLine } from '@/shared/endpoints/purchase-reports'
import { formatJhNum } from '@/shared/numbers'
import { BoughtLines, purchaseCategory } from './bought-lines'

/** 采购未入库统计 */
export default class PurchaseNotReceived extends BoughtLines {
  endpoint = 'purchase_not_received' as const
  name = '采购未入库统计'
  totals = { zsl: '数量合计:', zje: '金额合计:' }
  filters = [this.supplier, this.number, purchaseCategory(), brand(), ...this.goodsRows]

  /**
   * The overrides must follow the spread, or the details of the base card would come back.
   */
  card(row: BoughtLine) { return { ...super.card(row), subtitle: `${row.gysbm} ${row.xtdh}`, figure: `￥${formatJhNum(row.je)}`, details: [] } }
}
