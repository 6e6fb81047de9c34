import type { Id } from '../id'
import type { SourceLines } from './source-lines'

/** 请购单、采购单、采购退货单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Orders and requisitions of which something can still be bought or requested, and their lines */
    requisition_chooseOrder: unknown[]
    requisition_chooseOrderDetail: SourceLines
    purchase_chooseRequisition: unknown[]
    purchase_chooseRequisitionDetail: SourceLines
    /** Whether lines can be cancelled, and which */
    purchase_cancelverify: unknown
    purchase_cancel: unknown
    requisition_cancelverify: unknown
    requisition_chooseCancelDetail: SourceLines
    requisition_cancel: unknown
    /** 智能采购: what the company should buy of a supplier */
    gooszncg_list: unknown[]
    /** Whom to write to about a purchase */
    purchase_gldhd: { lxr: string, lxdh: string }
    purchase_generateStorage: { storageId: Id }
    purchase_generatePrepayment: { prepaymentId: Id }
    purchase_generateOrder: { orderId: Id }
    purchase_return_generatePayment: { paymentId: Id }
  }
}
