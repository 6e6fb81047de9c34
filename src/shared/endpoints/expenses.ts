import type { ApportionedRow } from '../apportioned'
import type { CommissionedDeal, CommissionedGoods } from '../kinds/expense'
import type { CustomerFacts } from '../parties'
import type { TreeReply } from '../trees'

/** An amount of another bill, with the fields of its type: see `relatedBills` */
export interface OpenAmount extends Record<string, unknown>, Partial<Pick<CustomerFacts, 'lxr' | 'lxdh' | 'shdz'>> {
  xtdh: string
  zbdh?: string
  /** 单据类型 */
  djlx?: string
}

/** A part of a deferred expense that a department bears in a month */
export type Instalment = Pick<ApportionedRow, 'mxid' | 'zfzt' | 'txje' | 'dtrq' | 'ftbm' | 'ftbmId' | 'ftpp'>

declare module './index' {
  interface Endpoints {
    /** The enabled categories of a class (`szlb`) */
    costtype_list: TreeReply[]
    /** Amounts of other bills that can be taken over, of one type of related bills */
    expend_gldjinfo: OpenAmount[]
    /** The instalments that a deferred expense (`master`) comes to */
    prepaid_share: Instalment[]
    /** The deals behind a business expense, and their goods */
    expense_achieve: CommissionedDeal[]
    expense_goods: CommissionedGoods[]
  }
}
