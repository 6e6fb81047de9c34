/*
 * Describes the sales return: a constant with the settings that generic bill code reads, and the
 * types of its header and rows. The constant is checked against `BillKind` but keeps its literal
 * types. The module declaration at the end enters constant and types under the one key
 * `returndetail`.
 */
import type { SalesLine } from '../goods-line'
import type { Id } from '../id'
import type { SalesHeader } from '../sales'
import type { BillKind } from './kind'

/** 销售退货单 */
const returndetail = {
  name: '销售退货单', twin: 'amountreturndetail', prefix: 'TH', editor: '/pages/returndetail/add_returndetail', header: 'order', id: 'returnId',
  saved: 'returnForm',
  blocks: { returnDets: { id: 'mxid' } },
  endpoint: 'returndetail', del: 'delete', rights: 'returnForm', bType: 6, billType: 210,
  required: 'kdrq 开单日期, thyj 退货依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?, xsbm 销售部门',
  lines: { type: 6, price: 'ybzdj', amount: true, place: true, stock: 'in' },
} as const satisfies BillKind

export default returndetail

export interface ReturnNote extends SalesHeader {
  returnId: Id
  /** 退货依据 */
  thyj: string
  /** 退款状态, 派车状态 and 完工状态 */
  tkzt: string
  pczt: string
  wgzt: number
}

/** 退货明细 */
export interface ReturnedLine extends SalesLine {
  /** 退货类别 */
  thlb: string
  /** The delivery with which the goods had left, and its line; 出库单号 and 出库日期 */
  ckdid: Id
  /**
   * May be absent, unlike the fields around it, so code that uses it has to handle undefined.
   */
  ckmxid?: Id
  ckdh: string
  ckrq: string
}

declare module './index' {
  interface BillKinds { returndetail: typeof returndetail }
  interface Headers { returndetail: ReturnNote }
  // `returnDets` has to stay the same key as in `blocks` above.
  interface Rows { returndetail: { returnDets: ReturnedLine } }
}
