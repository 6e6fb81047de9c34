import type { LineOrigin, PurchaseLine } from '../goods-line'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { Carriers, SupplierBlock } from '../parties'
import type { BillKind } from './kind'

/** 入库单 */
const entrybank = {
  name: '入库单', twin: 'amountentrybank', prefix: 'RK', editor: '/pages/entrybank/add_entrybank', header: 'bills', id: 'storageId',
  blocks: { storageDets: { id: 'detailId' } },
  endpoint: 'entrepot', del: 'delete', rights: 'storage', billType: 70,
  reviews: { wlsh: 'create:logisticsAudit', cwsh: 'create:financeAudit', wlht: 'create:logisticsBack', cwht: 'create:financeBack' },
  required: 'kdrq 开单日期, gysbm 供应商编码, rkyj 入库依据',
  lines: { type: 20, price: 'ckjj', amount: true, stock: 'in' },
} as const satisfies BillKind

export default entrybank

export interface StockIn extends BillHeader, SupplierBlock, Carriers {
  storageId: Id
  /** 入库依据 */
  rkyj: string
  /** 关联单号: the purchase whose goods have come in */
  gldh: string
  /** 其他单位 */
  qtdw: string
  /** 总运费, 总装卸费 and 其他总费用 */
  zyf: number | string
  zzxf: number | string
  qtzfy: number | string
  /** 付款状态 */
  fkzt: string
  /** 采购总金额, and as lists tell it */
  zje: number
  cgzje: number
}

/** A line of goods that come in, as pages and choosers name its fields */
export interface StorageLine extends PurchaseLine, LineOrigin {
  /** 采购单价 and 采购金额 */
  cgdj: number | string
  cgje: number | string
  /** 采购类别 */
  cglb: string
  /** 运费, 装卸费 and 其他费用: the line's share of each */
  yf: number | string
  zxf: number | string
  qtfy: number | string
  /** 入库单价 and 入库金额: with these shares */
  rkdj: number | string
  rkje: number | string
}

declare module './index' {
  interface BillKinds { entrybank: typeof entrybank }
  interface Headers { entrybank: StockIn }
  interface Rows { entrybank: { storageDets: StorageLine } }
}
