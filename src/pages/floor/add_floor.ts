import { billKinds } from '@/shared/bill-kinds'
import { Measurement, newMeasurement } from '@/families/measurements/measurement'

/** 地板测量单 */
export default class AddFlooringMeasurement extends Measurement {
  kind = billKinds.floor
  protected replyField = 'upmsFloorMeasurement'
  protected lineNames = { loaded: 'upmsFloorDetail', saved: 'floorDets' }
  targets = this.ordersBy('floor_generateOrder')
  staffType = 21 as const
  order = { measurementId: '', ...newMeasurement() }
}
