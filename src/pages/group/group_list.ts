import { billKinds } from '@/shared/bill-kinds'
import { PriceList, type PriceRow } from '@/families/prices/price-list'

interface PackageRow extends PriceRow {
  /** 套餐名称 */
  tcmc: string
  /** 促销总金额 */
  cxzje: number
  /** 促销渠道 */
  xsqd: string
  /** 客户等级 */
  khdj: string
}

/** 套餐价格列表 */
export default class Packages extends PriceList<PackageRow> {
  kind = billKinds.group
  hint = '搜索名称、部门、渠道、备注'

  card(row: PackageRow) {
    const { tcmc, cxzje, cxbm, xsqd, khdj } = row
    return this.cardOf(row, { title: tcmc, amount: cxzje, target: [['促销部门', cxbm], ['促销渠道', xsqd], ['客户等级', khdj]] })
  }
}
