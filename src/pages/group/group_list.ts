/*
 * Lists the packages. The amount on a card is what the lines cost together, not the typed 套餐定价,
 * from which it can differ by cents.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { Package } from '@/shared/kinds/group'
import { PriceList } from '@/families/prices/price-list'

/** 套餐价格列表 */
export default class Packages extends PriceList<Package> {
  kind = billKinds.group
  hint = '搜索名称、部门、渠道、备注'

  card(row: Package) {
    const { tcmc, cxzje, cxbm, xsqd, khdj } = row
    return this.cardOf(row, { title: tcmc, amount: cxzje, target: [['促销部门', cxbm], ['促销渠道', xsqd], ['客户等级', khdj]] })
  }
}
