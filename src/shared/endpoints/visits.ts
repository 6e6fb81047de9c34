import type { PictureReply } from '../goods-pictures'
import type { GoodsLine } from '../lines'

/** 回访单 beside what all bills have */
declare module './index' {
  interface Endpoints {
    interview_savedetail: { detailId: number }
    interview_deldetail: unknown
    /** What the customer has got and brought back, at an address or at all of them */
    interview_importtrade: PictureReply & { upmsInterviewTransaction?: GoodsLine[] }
    /** What was done for the customer at an address */
    interview_importserve: Record<string, unknown>
  }
}
