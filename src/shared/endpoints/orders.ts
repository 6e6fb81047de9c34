/** 订货单、成本订货单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** `ssyj`: how a whole-order amount is spread; `jszhEdit`: the settlement may be changed */
    shdz_order_edit: { shdzEdit: boolean, ssyj: number, jszhEdit: boolean }
    /** Reprices the lines for another place of delivery */
    dihuo_update_dj: null
    dihuo_reserve: { message: string }
    dihuo_cancelreserve: { message: string }
    /** Whether lines of the order can be cancelled */
    dihou_cancelverify: null
    dihou_generatePurchase: { purchaseId: number }
    dihou_generateDelivery: { deliveryId: number }
    dihou_generateRequisition: { requisitionId: number }
    dihou_generatePaymentForm: { paymentId: number }
    dihou_generateAllot: { allotId: number }
    dihou_generateDistribution: { distributionId: number }
  }
}

export {}
