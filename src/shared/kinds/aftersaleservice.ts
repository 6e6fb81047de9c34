/*
 * Ties the service bill's settings to the shapes of its data. The constant is checked against
 * BillKind yet keeps its literal values, so its type still says 29 for bType and not just number.
 * The declarations at the end enter that type, the header and the rows under one key in the
 * interfaces of './index'.
 */
import type { RecordPhoto, ServiceRecord } from '../endpoints/after-sales'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { CustomerIds, HomeParties, ServedCustomer } from '../parties'
import type { BillKind } from './kind'

/** 服务单 */
const aftersaleservice = {
  name: '服务单', prefix: 'FW', editor: '/pages/aftersaleservice/add_aftersaleservice', header: 'aftersaleservice', id: 'aftersaleserviceId',
  record: 'upmsAftersaleserviceSheet',
  blocks: { records: { id: 'detailId', as: 'upmsAftersaleserviceDetail' } },
  endpoint: 'aftersaleservice', rights: 'aftersaleService', bType: 29, billType: 420, reminder: '售后服务提醒',
  required: 'fwzy 服务专员, khbm 客户编码, shdz 送货地址',
} as const satisfies BillKind

export default aftersaleservice

export interface AfterSaleService extends BillHeader, ServedCustomer, CustomerIds, HomeParties {
  aftersaleserviceId: Id
  /** The same, in lists and in loads */
  serviceId?: number
  /**
   * Optional like serviceId, so only aftersaleserviceId can be read without a check for undefined.
   */
  id?: number
  /** 服务专员 */
  fwzy: string
  fwzyId: Id
  /** 服务进度 and 进度更新, as the latest record says, and 下次服务 */
  fwjd: string
  jdgx: string
  xcfwrq: string
  /** 驻店设计师 with their number */
  zdsjs: string
  zdsjsId: Id
  sjsgh: string
  /** 安装师傅 with their codes */
  azsf: string
  azsfbm: string
}

declare module './index' {
  interface BillKinds { aftersaleservice: typeof aftersaleservice }
  interface Headers { aftersaleservice: AfterSaleService }
  interface Rows { aftersaleservice: { records: ServiceRecord } }
  // Photos stand here and not in Rows, because blocks names records alone.
  interface Extras { aftersaleservice: { image: RecordPhoto[], imgurl: string } }
}
