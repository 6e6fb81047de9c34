/** 分销订单: what there is beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** What the user may change: `KdrqEdit` the date of an order, `priceEdit` discounts and prices */
    fenxiao_kdrqedit: { KdrqEdit: 0 | 1, priceEdit: 0 | 1 }
    /** Accepts an order; gives the id of the sales order that it becomes */
    fenxiao_generateOrder: { id: number }
  }
}

export {}
