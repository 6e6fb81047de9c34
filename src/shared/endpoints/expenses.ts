declare module './index' {
  interface Endpoints {
    /** The enabled categories of a class (`szlb`) as a tree */
    costtype_list: unknown[]
    /** Amounts of other bills that can be taken over, of one type of related bills */
    expend_gldjinfo: unknown[]
    /** The instalments that a deferred expense (`master`) comes to */
    prepaid_share: Record<string, unknown>[]
    /** The deals behind a business expense, and their goods */
    expense_achieve: unknown[]
    expense_goods: unknown[]
  }
}

export {}
