import type { SalesLine } from '../goods-line'
import type { Id } from '../id'
import type { FeeLine, JobHeader } from '../jobs'
import { measuredNames } from '../measurements'
import { served, type BillKind } from './kind'

/** 维修单 */
const maintenance = {
  name: '维修单', prefix: 'WX', editor: '/pages/maintenance/add_maintenance', header: 'maintenance', id: 'maintenanceId',
  record: 'upmsMaintenanceSheet', saved: 'upmsMaintenanceSheet',
  blocks: {
    items: { id: 'detailId', reply: 'upmsMaintenanceDetail', names: { jfsl: 'goods_num', wxfdj: 'jhdj', wxfje: 'jhje' } },
    partDets: { id: 'mxid', as: 'parts', reply: 'upmsMaintenanceParts', names: measuredNames },
  },
  endpoint: 'maintenance', rights: 'maintenance', bType: 13, billType: 110, ywdj: 10, required: served,
  lines: { type: 13, price: 'ybzdj', amount: true, stock: 'none' },
  parts: { type: 27, price: 'ybzdj', amount: true, block: 'partdetail', stock: 'none', pages: ['/pages/maintenance/add_part_mx', '/pages/maintenance/show_part_mx'] },
} as const satisfies BillKind

export default maintenance

export interface Maintenance extends JobHeader {
  maintenanceId: Id
  /** 维修依据 */
  wxyj: string
  /** 关联单号: the earlier work */
  gldh: string
  /** 原服务日期, 原服务师傅 and their phones */
  yfwrq: string
  yfwsf: string
  ysfdh: string
  /** 维修师傅 with their phones and codes */
  wxsf: string
  sfdh: string
  sfgh: string
  /** 更换配件 */
  ghpj: boolean
  /** An order was made of the parts: they are closed. */
  sfxd: boolean
  /** 维修费总额, as the server adds it up */
  wxfze: number
}

/** 维修明细; `goods_num` is 计费数量. On the wire that is `jfsl`, `jhdj` `wxfdj` and `jhje` `wxfje`. */
export interface RepairedLine extends FeeLine {
  /** 本次维修数量 */
  wxsl: number | string
  /** 维修类别 */
  wxlb: string
  /** The installed or repaired line that it was made from: 原单据类型, 原系统单号 and 原开单日期 */
  azid: Id
  ydjlx: string
  yxtdh: string
  ykdrq: string
}

declare module './index' {
  interface BillKinds { maintenance: typeof maintenance }
  interface Headers { maintenance: Maintenance }
  interface Rows { maintenance: { items: RepairedLine, partDets: SalesLine } }
}
