import type { CustomerIds, HomeParties, ServedCustomer } from '../parties'
import type { TreeReply } from '../trees'

/** A customer at one of their addresses */
export interface CustomerRow extends ServedCustomer, CustomerIds, HomeParties {
  customerId: number
  addressId: number
}

/** Customers and categories, as filters and choosers list them. */
declare module './index' {
  interface Endpoints {
    /** One row for each delivery address */
    choiceclient_list: Counted<CustomerRow>
    /** The same, but each customer once */
    choiceclientMulti_list: Counted<CustomerRow>
    /** Those who wait for a visit */
    choice_interview_list: Counted<CustomerRow>
    /** 商品类别 and 使用位置 */
    goodstype_list: TreeReply[]
    position_tree: TreeReply[]
  }
}
