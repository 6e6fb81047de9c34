/*
 * Lists receipts and returns of purchases under one set of filters. A row is shown in three parts:
 * a card that says whose it is, a note that spells out its sum, and two figures.
 */
import { choice, dates, without } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { ReceivedLine } from '@/shared/endpoints/purchase-reports'
import { SuppliedLines } from './bought-lines'

/** 采购汇总统计: what came in from suppliers, and what went back to them */
export default class PurchaseSummary extends SuppliedLines<ReceivedLine> {
  endpoint = 'purchase_summary' as const
  name = '采购汇总统计'
  columns = 2
  filters = [
    dates('kdrqc', 'kdrqd', { label: '开单日期', preset: 1 }), ...without(this.goodsRows, '商品名称', '商品规格'),
    choice('单据类型', 'djlx', [{ title: '全部', id: '' }, '入库单', '采购退货单']), this.number, this.supplier,
  ]

  card({ gysmc, gysbm, djlx, xtdh }: ReceivedLine): Card { return { title: gysmc, figure: gysbm, subtitle: `${djlx} ${xtdh}` } }
  /**
   * Nothing is multiplied here, the amount is shown as it came: sl 2, dw 箱, cgdj 5 and cgje 10
   * read "2 箱 x 5 = ￥10".
   */
  note({ sl, dw, cgdj, cgje }: ReceivedLine) { return `${sl} ${dw} x ${cgdj} = ￥${cgje}` }
  figures({ rkdj, rkje }: ReceivedLine) { return [{ label: '入库单价', value: rkdj }, { label: '入库金额', value: rkje }] }
}
