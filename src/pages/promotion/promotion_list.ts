/*
 * Lists promotions as searchable cards.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { Promotion } from '@/shared/kinds/promotion'
import { PriceList } from '@/families/prices/price-list'

/** 促销价格列表 */
export default class Promotions extends PriceList<Promotion> {
  kind = billKinds.promotion
  hint = '搜索部门、渠道、备注'

  card(row: Promotion) {
    const { cxyj, cxbm, cxqd, khmc } = row
    // A cxyj of exactly '指定客户' shows the customer; with any other value the card shows department
    // and channel.
    return this.cardOf(row, { title: cxyj, target: cxyj === '指定客户' ? [['促销客户', khmc]] : [['促销部门', cxbm], ['促销渠道', cxqd]] })
  }
}
