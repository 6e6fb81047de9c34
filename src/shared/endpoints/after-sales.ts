import type { GoodsLine } from '../lines'
import type { PictureReply } from '../goods-pictures'

/** 服务单 beside what all bills have */
declare module './index' {
  interface Endpoints {
    aftersaleservice_savedetail: unknown
    /** A service record with its new photos */
    aftersaleservice_savedetailfj: unknown
    aftersaleservice_deldetail: unknown
    /** What the customer has got at an address, for reference */
    aftersaleservice_importtrade: PictureReply & { upmsAftersaleserviceTransaction?: GoodsLine[] }
    /** The service bills whose next service is due */
    aftersaleservice_servicewarn: unknown[]
  }
}
