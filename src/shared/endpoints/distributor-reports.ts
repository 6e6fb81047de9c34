import type { GoodsBatch, GoodsFacts, GoodsPlace } from '../goods-line'
import type { Package } from '../kinds/group'
import type { CustomerFacts } from '../parties'

/** 实时库存, 预留数量 and 可售数量; some distributors may only know what they can order. */
export interface OfferedStock extends GoodsFacts, GoodsBatch, GoodsPlace {
  sskc?: number
  ylsl?: number
  ksjs: number
}

/** A line of a package that is on offer */
export interface OfferedLine extends GoodsFacts, GoodsBatch, Pick<Package, 'tcmc' | 'cxzje' | 'cxrqc' | 'cxrqd'> {
  sl: number
  /** 促销单价 and 促销金额 */
  cxdj: number
  cxje: number
}

export interface ShipmentLine extends GoodsFacts, GoodsBatch, Pick<CustomerFacts, 'shdz' | 'lxr' | 'lxdh' | 'ssxq'> {
  kdrq: string
  xtdh: string
  sl: number
  /** 订货数量, 订货取消, 出库数量 and 未出库数量 */
  dhsl: number
  dhqx: number
  cksl: number
  wcksl: number
  /** 出库状态 */
  ckzt: string
}

export interface DistributorBalance extends Pick<CustomerFacts, 'khbm' | 'khmc'> {
  /** 余额 */
  ye: number
  /** 付款金额, 订货金额, 退货金额 and 冲销金额 */
  fkje: number
  dhje: number
  thje: number
  cxje: number
}

/** A bill on the statement. 期初余额, the first row, says no more than what it is and how much. */
export interface StatementRow extends Partial<Pick<CustomerFacts, 'khmc' | 'shdz'>> {
  /** 单据类型 */
  djlx: string
  kdrq: string
  /** 余额 after the bill */
  ye: number
  /** 订货金额 or 出库金额, and 付款金额 */
  dhje?: number
  fkje?: number
  xtdh?: string
  orderid?: number
  /** 分销订单 behind the bill */
  fxxtdh?: string
}

/** A line of goods on the statement */
export interface AccountLine extends Omit<GoodsFacts, 'goodsId' | 'url'>, GoodsBatch {
  /** 使用位置 */
  sywz: string
  sl: number
  /** 折后单价 and 折后金额 */
  jhdj: number
  jhje: number
  /** 取消数量 */
  qxsl: number
  /** 说明 */
  sm: string
}

interface AccountGoods {
  detail: AccountLine[]
  /** The codes of the goods by their ids, and their pictures */
  spidbyspbm: Record<string, string>
  image: { billId: number, url: string }[]
  imgurl: string
}

/** What distributors and the dealer look up about each other */
declare module './index' {
  interface Endpoints {
    /** 查库存, 查套餐 and 查发货 */
    check_inventory: Counted<OfferedStock>
    check_group: Counted<OfferedLine>
    shipments_list: Counted<ShipmentLine>
    /** 分销商余额, with the sum of the balances */
    fenxiao_balance_list: Counted<DistributorBalance> & { zje: number }
    /** 分销对账, with its four totals */
    fenxiao_account_list: Counted<StatementRow> & Record<'hjqc' | 'hjdhje' | 'hjfkje' | 'hjye', number>
    /** The goods of an order or a return on the statement */
    accountorder_mx: AccountGoods
    accountreturn_mx: AccountGoods
  }
}
