/*
 * Describes an order to a supplier, with the goods bought in one list and what was cancelled of
 * them in another. It moves no stock itself, and a rollback gives the cancelled quantities back.
 */
import type { CancelledLine, PurchaseLine } from '../goods-line'
import type { BillHeader, Cancelled } from '../header'
import type { Id } from '../id'
import type { SupplierFacts } from '../parties'
import type { BillKind } from './kind'

/** 采购单 */
const purchase = {
  name: '采购单', prefix: 'CG', editor: '/pages/purchase/add_purchase', header: 'purchase', id: 'purchaseId',
  record: 'upmsPurchase',
  blocks: { purchaseDets: { id: 'detailId', reply: 'upmsPurchaseDetail', names: { sl: 'goods_num', dj: 'jhdj', zk: 'jk', je: 'jhje' } }, cancels: { id: 'detailId', as: 'cancel' } },
  endpoint: 'purchase', rights: 'purchase', bType: 3, billType: 60, ywdj: 5, restores: true,
  required: 'gysbm 供应商编码',
  lines: { type: 4, price: 'ckjj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default purchase

export interface Purchase extends BillHeader, Cancelled, SupplierFacts {
  purchaseId: Id
  /** The same, as lists tell it */
  purchase_id: number
  /** 采购依据 */
  cgyj: string
  /** 关联单号: the order or the requisition whose goods are bought */
  gldh: string
  /** 需求部门 */
  xqbm: string
  /** 采购员 */
  cgy: string
  /** 内部采购: 0 or 1 */
  nbcg: number
  /** 入库状态 */
  rkzt: string
  /** 总金额 */
  zje: number
}

declare module './index' {
  interface BillKinds { purchase: typeof purchase }
  interface Headers { purchase: Purchase }
  // The `names` in `blocks` link server and pages: a row with `sl` 3, `dj` 20 and `je` 60 has
  // `goods_num` 3, `jhdj` 20 and `jhje` 60 as a `PurchaseLine`. Both lists use `detailId`, so an
  // id says nothing without its list.
  interface Rows { purchase: { purchaseDets: PurchaseLine, cancels: CancelledLine } }
}
