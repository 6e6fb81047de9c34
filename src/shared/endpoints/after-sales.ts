import type { PictureReply } from '../goods-pictures'
import type { AfterSaleService } from '../kinds/aftersaleservice'
import type { GoodsLine } from '../lines'
import type { AttachmentFile } from './blocks'

/** A service that is due */
export interface DueService extends AfterSaleService {
  id: number
  /** 超期天数 since 下次服务 */
  cqts: number
}

/** 服务记录: each time that somebody was there */
export interface ServiceRecord {
  detailId: number
  /** 服务日期, and who was there */
  fwrq: string
  fwzy: string
  /** 联系人 and 联系方式 */
  lxr: string
  lxfs: string
  /** 服务内容 and 服务进度 */
  fwnr: string
  fwjd: string
  /** 下次服务 */
  xcfwrq: string
  /** Who has saved it last */
  jsr: string
  /** When it was last changed */
  xgsj: string
}

/** A photo of a record, whose id is its `billId` */
export type RecordPhoto = AttachmentFile & { billId: number }

/** A goods line that a customer has got or brought back */
export interface Trade extends GoodsLine {
  /** 单据类型, 系统单号 and 开单日期 of the bill in which it stands */
  djlx: string
  xtdh: string
  kdrq: string | number
}

/** 服务单 beside what all bills have */
declare module './index' {
  interface Endpoints {
    aftersaleservice_savedetail: ServiceRecord
    /** A service record with its new photos */
    aftersaleservice_savedetailfj: ServiceRecord
    aftersaleservice_deldetail: null
    /** What the customer has got at an address, for reference */
    aftersaleservice_importtrade: PictureReply & { upmsAftersaleserviceTransaction?: Trade[] }
    /** The service bills whose next service is due */
    aftersaleservice_servicewarn: DueService[]
  }
}
