/** Reminders tell the total of a figure beside their rows, and the count beside the data. */
type Reminder<Total extends string = never> = { rows: unknown[] } & Record<Total, number>

/** What wants to be looked after in the warehouses */
declare module './index' {
  interface Endpoints {
    /** 提醒依据 that the company has settled on: 1 区分色号, 2 不区分色号, 3 最大色号 */
    inventory_outStock_set: { cs?: number }
    /** 缺货, with the missing quantity */
    inventory_outStock: Reminder<'qhsl'>
    /** 安全库存, with the difference to the limits */
    inventory_safetyStock: Reminder<'kccy'>
    /** 小色号 */
    inventory_warning: Reminder
    /** 呆滞 and 保质到期, with the stock */
    inventory_dullGoods: Reminder<'sskc'>
    inventory_expiredGoods: Reminder<'sskc'>
    /** 加工未调拨 */
    inventory_unAllot: Reminder
  }
}

export {}
