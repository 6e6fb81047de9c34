import type { Id } from './id'
import type { TripBill } from './trips'

/** A delivery or a return as it is offered to a completion bill */
export interface CompletableBill extends TripBill {
  /** 派车状态, and how much of it is paid: 收款状态 of a delivery, 退款状态 of a return */
  pczt: string
  skzt?: string
  tkzt?: string
}

/** A delivery or a return on a completion bill */
export interface CompletedBill extends Record<string, unknown> {
  /** The saved row */
  mxid: Id
  rowno: number | string
  /** The bill: 业务单号, 单据类型 and 自编单号 */
  ydid: Id
  ywdh: string
  djlx: string
  zbdh: string
  kdrq: string | number
  lxr: string
  shdz: string
  /** 单据金额: below 0 for a return */
  je: number | string
  /** 套数, 数量, 重量 and 平方 */
  ts: number | string
  sl: number | string
  zl: number | string
  pf: number | string
  /** 说明 */
  sm: string
}

export const newCompletedBill = (): CompletedBill =>
  ({ mxid: '', rowno: '', ydid: '', ywdh: '', djlx: '', zbdh: '', kdrq: '', lxr: '', shdz: '', je: '', ts: '', sl: '', zl: '', pf: '', sm: '' })

/** The row that a bill makes; what came back counts against what was delivered. */
export function completed(bill: TripBill, rowno: number): CompletedBill {
  const { deliveryId, returnId, xtdh: ywdh, djlx, zbdh, kdrq, lxr, shdz, zje, zts: ts, zsl: sl, zzl: zl, zpf: pf = '', bz: sm } = bill
  return { mxid: '', rowno, ydid: (deliveryId ?? returnId)!, ywdh, djlx, zbdh, kdrq, lxr, shdz, je: returnId ? -zje : zje, ts, sl, zl, pf, sm }
}
