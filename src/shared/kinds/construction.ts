/*
 * Describes the settlement of construction work, a bill whose fees stand in the header itself. It
 * has no blocks, and so the declarations at the end add a kind and a header but no rows.
 */
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { CustomerBlock, CustomerIds } from '../parties'
import type { BillKind } from './kind'

/** 施工结算单 */
const construction = {
  name: '施工结算单', prefix: 'SG', editor: '/pages/construction/add_construction', header: 'order', id: 'id',
  record: 'construction',
  endpoint: 'construction', rights: 'construction', bType: 28, asks: 'sendAudit', decides: 'approve', saves: 'save', moves: '', edits: 'edit',
  billType: 480,
  required: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, ssgf 应收施工费, sgftc 施工费提成, fsgf 应付施工费, sgsf 施工师傅',
  numbers: 'ssgf 应收施工费, sgftc 施工费提成, fsgf 应付施工费, fqtf 应付其他费',
} as const satisfies BillKind

export default construction

export interface Construction extends BillHeader, CustomerBlock, CustomerIds {
  id: Id
  /** 应收施工费 and 施工费提成 */
  ssgf: number | string
  sgftc: number | string
  /** 应付施工费 and 应付其他费 */
  fsgf: number | string
  /**
   * Listed under numbers but not under required, unlike the other three fees.
   */
  fqtf: number | string
  /** 施工师傅 and their codes */
  sgsf: string
  sfbm: string
}

declare module './index' {
  interface BillKinds { construction: typeof construction }
  // Code that looks up Rows by kind can't count on a construction key.
  interface Headers { construction: Construction }
}
