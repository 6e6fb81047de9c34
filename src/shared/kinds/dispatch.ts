/*
 * Describes a delivery trip: the header has the driver, the vehicle and the freight totals, and
 * each row under det is a stop. The constant gives the settings, and the declarations at the end
 * register them with the two types.
 */
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { Carriers } from '../parties'
import type { Stop } from '../trips'
import type { BillKind } from './kind'

/** 派车送货单 */
const dispatch = {
  name: '派车送货单', prefix: 'PC', editor: '/pages/dispatch/add_dispatch', header: 'order', id: 'dispatchId',
  record: 'upmsDispatchForm', askedBy: 'id',
  blocks: { det: { id: 'detailsId' } },
  endpoint: 'dispatch', rights: 'dispatchForm', bType: 27, billType: 470, ywdj: 8,
  required: 'yyrq 预约日期, sjbm 司机编码',
} as const satisfies BillKind

export default dispatch

export interface Trip extends BillHeader, Handler, Carriers {
  dispatchId: Id
  /** 派车依据 */
  pcyj: string
  /** 预约日期 */
  yyrq: string
  /** 司机编码, 司机姓名 and 司机电话 */
  sjbm: string
  sjxm: string
  /**
   * Of the three driver fields only the code, sjbm, is required, so name and phone may be empty.
   */
  sjdh: string
  /** 车牌号 */
  cph: string
  /** 计费方式: freight goes by weight (1) or by amount (2) */
  jffs: number | string
  /** 其他公司 */
  qtgs: string
  /** 总运费, 总装卸费 and 其他总费用 */
  sfyf: number | string
  sfbyf: number | string
  /**
   * May be a string like the other totals, so convert before adding: "5" + 3 gives "53", not 8.
   */
  sfqtfy: number | string
}

declare module './index' {
  interface BillKinds { dispatch: typeof dispatch }
  interface Headers { dispatch: Trip }
  interface Rows { dispatch: { det: Stop } }
}
