import { billKinds } from '@/shared/bill-kinds'
import { PriceList, type PriceRow } from '@/families/prices/price-list'

interface PromotionRow extends PriceRow {
  /** 促销依据 */
  cxyj: string
  /** 促销渠道 */
  cxqd: string
}

/** 促销价格列表 */
export default class Promotions extends PriceList<PromotionRow> {
  kind = billKinds.promotion
  hint = '搜索部门、渠道、备注'

  card(row: PromotionRow) {
    const { cxyj, cxbm, cxqd } = row
    return this.cardOf(row, { title: cxyj, target: cxyj === '指定客户' ? [] : [['促销部门', cxbm], ['促销渠道', cxqd]] })
  }
}
