/*
 * Sets up a purchase report on the shared base of bought lines, and adds one more detail to the
 * inherited card, the days in cqts.
 */
import { brand, day } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { LineToReceive } from '@/shared/endpoints/purchase-reports'
import { BoughtLines, purchaseCategory } from './bought-lines'

/** 采购到货提醒 */
export default class PurchaseRemind extends BoughtLines<LineToReceive> {
  endpoint = 'purchase_remind' as const
  name = '采购到货提醒'
  totals = { zsl: '未入库数量合计:' }
  filters = [day('日期到', 'rqd'), this.supplier, this.number, purchaseCategory(), brand(), ...this.goodsRows]

  card(row: LineToReceive): Card {
    const card = super.card(row)
    // With cqts 0 the detail stays plain, with 3 it gets the warn tone. The base card has to bring
    // details, since they are spread here.
    return { ...card, details: [...card.details!, ['超期天数', row.cqts, row.cqts ? 'warn' : undefined]] }
  }
}
