import type { ServedCustomer } from '../parties'

interface Reserved { message: string }

/** 出库单、数量出库单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    delivery_occupy: Reserved
    delivery_canceloccupy: Reserved
    amountdelivery_occupy: Reserved
    amountdelivery_canceloccupy: Reserved
    /** The advances that a delivery uses, saved apart from it */
    delivery_saveverifys: { deliveryOrder: { deliveryId: number } }
    /** The fields of a new service bill */
    delivery_generateAftersale: ServedCustomer
    delivery_generateReceivables: { receivablesId: number }
    delivery_generateDispatch: { dispatchId: number }
  }
}
