/** An amount or a count; some servers send it as text. */
export type Figure = number | string

/** How many there are of each name */
type Counts = { name: string, value: Figure }[]

/** Whether the user wants to see a home panel: `sort` 1 shows it */
export interface PanelChoice {
  permissionId: number
  sort: number
}

/** One of the user's 常用功能 */
export interface CommonFunction {
  /** The menu entry's permission */
  permissionId: number
  customId: number
}

/** 收款排行: a salesman with the receipts of this month */
export interface RankedSeller {
  number: Figure
  /** 业务员 */
  ywy: string
}

interface FoundGoods {
  /** 商品编码 */
  spbm: string
  /** 商品名称, which not every server tells */
  spmc?: string
}

/** 销售目标: amounts in units of 10,000. The rate of the receipts is a share of 1, all others are percentages. */
export type SalesTargetFigures = Record<`${'amount' | 'customer' | 'orderMoney' | 'orderNum'}${'Target' | 'Reach' | 'Rate'}`, Figure>

declare module './index' {
  interface Endpoints {
    /** How far the user's targets of a period have been reached */
    sales_target: SalesTargetFigures
    custom: { sortList: PanelChoice[], custom: CommonFunction[] }
    customsave: null
    custom_common_save: null
    salesKanban_skje: { skje: Figure }
    salesKanban_dhje: { dhje: Figure }
    salesKanban_ckje: Figure
    salesKanban_thje: Figure
    /** 新订, 补货 and 取消 */
    dealOrderform: Counts
    /** 当日跟踪, 当月新增, 当月成交 and 当月失败 */
    clients: Counts
    receipt: RankedSeller[]
    standard_price_search: FoundGoods[]
    search_summary_list: { rows: FoundGoods[] }
    check_inventory_search: { rows: FoundGoods[] }
  }
}
