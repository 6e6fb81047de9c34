/*
 * Sets up a purchase report on the shared base of bought lines, tags the inherited card with cgyj,
 * and leads from a row to the editor of its purchase.
 */
import { dates, text, toggle, without } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { BoughtLine } from '@/shared/endpoints/purchase-reports'
import { jurisdiction } from '@/core/session'
import { open } from '@/shell/stack'
import { BoughtLines, purchaseCategory } from './bought-lines'

/** 采购跟踪查询 */
export default class PurchaseTracking extends BoughtLines {
  endpoint = 'purchase_tracking' as const
  name = '采购跟踪查询'
  /**
   * The first pair of dates starts with a preset, the second without one, and the toggle starts
   * switched on.
   */
  filters = [
    dates('kdrqc', 'kdrqd', { label: '开单日期', preset: 1 }), dates('dhrqc', 'dhrqd', { label: '到货日期' }),
    ...without(this.goodsRows, '商品名称', '商品规格'), this.number, purchaseCategory(), this.supplier, text('订货单号', 'dhdh'),
    toggle('显示全部入库', 'qbrk', { start: true }),
  ]

  card(row: BoughtLine): Card { return { ...super.card(row), tags: [row.cgyj] } }

  open({ purchaseId }: BoughtLine) {
    // Without this right the method returns undefined and no page is opened.
    if (jurisdiction('upms:purchase:index:edit')) return open('/pages/purchase/add_purchase', { id: purchaseId })
  }
}
