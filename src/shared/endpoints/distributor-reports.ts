interface Counted { rows: unknown[], total: number }
interface Lines { detail: object[], spidbyspbm: Record<string, string>, image: { billId: number, url: string }[], imgurl: string }

/** What distributors and the dealer look up about each other */
declare module './index' {
  interface Endpoints {
    /** 查库存, 查套餐 and 查发货 */
    check_inventory: Counted
    check_group: Counted
    shipments_list: Counted
    /** 分销商余额, with the sum of the balances */
    fenxiao_balance_list: Counted & { zje: number }
    /** 分销对账, with its four totals */
    fenxiao_account_list: Counted & Record<'hjqc' | 'hjdhje' | 'hjfkje' | 'hjye', number>
    /** The goods of an order or a return on the statement */
    accountorder_mx: Lines
    accountreturn_mx: Lines
  }
}

export {}
