import type { Id } from '../id'
import type { Order } from '../kinds/dinhuo'
import type { Requisition } from '../kinds/requisition'
import type { Price } from '../prices'
import type { Suggestion } from './purchase-reports'
import type { SourceLines } from './source-lines'

/** 智能采购, as goods are chosen for a purchase: the figures behind the suggestion have names of their own. */
export interface SuggestedGoods extends Omit<Suggestion, 'ylsl' | 'zhsl' | 'cgzt' | 'sskc'> {
  /** The address before the path of the picture */
  imgurl: string
  /** 建议采购, as the quantity of a new line */
  goods_num: number
  /** 预留数量, 占货数量, 采购在途 and 实时库存 */
  sumylsl: number
  sumzhsl: number
  sumcgzt: number
  sumsskc: number
  /** 标准进价, 参考进价 and 厂装费单价 */
  bzjj: Price
  ckjj: Price
  czdj: number
}

/** 请购单、采购单、采购退货单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Orders and requisitions of which something can still be bought or requested, and their lines */
    requisition_chooseOrder: Order[]
    requisition_chooseOrderDetail: SourceLines
    purchase_chooseRequisition: Requisition[]
    purchase_chooseRequisitionDetail: SourceLines
    /** Whether lines can be cancelled, and which */
    purchase_cancelverify: null
    purchase_cancel: null
    requisition_cancelverify: null
    requisition_chooseCancelDetail: SourceLines
    requisition_cancel: null
    /** 智能采购: what the company should buy of a supplier */
    gooszncg_list: SuggestedGoods[]
    /** Whom to write to about a purchase */
    purchase_gldhd: { lxr: string, lxdh: string }
    purchase_generateStorage: { storageId: Id }
    purchase_generatePrepayment: { prepaymentId: Id }
    purchase_generateOrder: { orderId: Id }
    purchase_return_generatePayment: { paymentId: Id }
  }
}
