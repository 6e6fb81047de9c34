import type { PictureReply } from '../goods-pictures'
import type { RecordPhoto, ServiceRecord, Trade } from './after-sales'

/** 回访记录: a talk with the customer */
export interface VisitRecord {
  detailId: number
  /** 回访时间 and 进度更新 */
  hfrq: string
  gxrq: string
  /** 联系人 and 联系方式 */
  lxr: string
  lxfs: string
  /** 回访内容 and 回访进度 */
  hfnr: string
  hfjd: string
  /** 下次回访 */
  cxhfrq: string
  /** 经手人 */
  jsr: string
  /** When it was last changed */
  xgsj: string
}

/** 回访单 beside what all bills have */
declare module './index' {
  interface Endpoints {
    interview_savedetail: VisitRecord
    interview_deldetail: null
    /** What the customer has got and brought back, at an address or at all of them */
    interview_importtrade: PictureReply & { upmsInterviewTransaction?: Trade[] }
    /** What was done for the customer at an address, with the photos of it */
    interview_importserve: { upmsAftersaleserviceDetail: ServiceRecord[], image: RecordPhoto[], imgurl: string }
  }
}
