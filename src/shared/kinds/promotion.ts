import type { Id } from '../id'
import type { CustomerFacts } from '../parties'
import type { PriceHeader, PriceLine } from '../prices'
import type { BillKind } from './kind'

/** 促销价格 */
const promotion = {
  name: '促销价格', prefix: 'CJ', editor: '/pages/promotion/add_promotion', header: 'order', id: 'priceId',
  record: 'upmsPromotion', askedBy: 'id',
  blocks: { dets: { id: 'detailId', reply: 'upmsPromotionDetail', names: { sl: 'goods_num', cxjk: 'jk', cxdj: 'jhdj' } }, customerDets: { id: 'mxid', as: 'customerDetail' } },
  endpoint: 'promotion', rights: 'promotionPrice',
  lines: { type: 28, price: 'ybzdj', amount: false, stock: 'none' },
} as const satisfies BillKind

export default promotion

export interface Promotion extends PriceHeader {
  priceId: Id
  /** 促销依据: whom it is for */
  cxyj: string
  /** 促销渠道 */
  cxqd: string
  /** 促销客户, in lists; not every server tells them */
  khmc?: string
}

/** A customer for whom a promotion is meant */
export interface PromotionCustomer extends Omit<CustomerFacts, 'ywy' | 'dgy'> {
  /** The saved row; empty for one that was never saved */
  mxid: Id
  rowno: number
}

declare module './index' {
  interface BillKinds { promotion: typeof promotion }
  interface Headers { promotion: Promotion }
  interface Rows { promotion: { dets: PriceLine, customerDets: PromotionCustomer } }
}
