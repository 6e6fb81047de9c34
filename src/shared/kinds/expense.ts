import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { GoodsLine } from '../lines'
import type { CustomerBlock } from '../parties'
import type { BillKind } from './kind'

/** 业务费用单 */
const expense = {
  name: '业务费用单', prefix: 'YW', editor: '/pages/expense/add_expense', header: 'order', id: 'id',
  record: 'expense', askedBy: 'id',
  endpoint: 'expense', del: 'delete', rights: 'expense', bType: 32, asks: 'update:sendAudit', decides: 'approve:audit',
  // Nobody enters these bills: who may open one from its list keeps its files.
  saves: 'index:edit', billType: 500,
} as const satisfies BillKind

export default expense

export interface BusinessExpense extends BillHeader, CustomerBlock {
  id: Id
  /** 报备单号 and 报备类型 */
  bbdh: string
  bblx: string
  /** 伙伴编码 and 伙伴名称 */
  hbbm: string
  hbmc: string
  /** 核算依据, and the days between which deals count */
  hsyj: string
  hsrqc: string
  hsrqd: string
  /** 费用依据 */
  fyyj: string
  /** 应付总金额 and 支付状态, in lists */
  yfzje: number
  zfzt: string
}

/** 应付明细: what somebody gets for a deal */
export interface OwedCommission {
  mxid: Id
  rowno: number
  /** 往来编码, 往来名称 and 往来性质 */
  wlbm: string
  wlmc: string
  wlxz: string
  /** 应付金额, 已付金额 and 未付金额 */
  yfje: number | string
  fkje: number | string
  wfje: number | string
  /** 说明 */
  sm: string
}

/** What a partner gets for one deal, or for goods of it */
export interface Commission {
  /** 开单日期, 单据类型 and 系统单号 of the deal */
  kdrq: string
  djlx: string
  xtdh: string
  /** 提成率 and 提成金额 */
  tcl: number | string
  tcje: number | string
}

/** 单据明细: a deal that counts */
export interface CommissionedDeal extends Commission {
  /** 销售部门, 业务员 and 导购员 */
  xsbm: string
  ywy: string
  dgy: string
  /** 单据金额 and 收款金额 */
  je: number | string
  skje: number | string
}

/** 商品明细: goods of such a deal */
export interface CommissionedGoods extends GoodsLine, Commission {
  /** 数量 and 单位 */
  sl: number | string
  dw: string
  /** 折后单价 and 折后金额 */
  zhdj: number | string
  zhje: number | string
}

declare module './index' {
  interface BillKinds { expense: typeof expense }
  interface Headers { expense: BusinessExpense }
  interface Extras { expense: { cope: OwedCommission[], /** How many deals and goods it counts */ achieveTotal: number, goodsTotal: number } }
}
