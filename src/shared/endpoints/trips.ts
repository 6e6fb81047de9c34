import type { DeliveryCategory, TripBill } from '../trips'

/** 派车送货单: what it can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Effective bills that ride on no trip yet */
    dispatch_chooseOrder: TripBill[]
    /** 送货类别 of a basis */
    dispatch_type_list: { list: DeliveryCategory[] }[]
    /** A message to the driver of a trip, or to everybody whom it visits */
    sms_dispatch_send: null
    /** 未派车提醒 */
    not_dispatch: { rows: TripBill[] }
  }
}
