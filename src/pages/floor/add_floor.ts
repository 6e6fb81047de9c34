import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import type { Floor } from '@/shared/kinds/floor'
import { Measurement, newMeasurement } from '@/families/measurements/measurement'

/** 地板测量单 */
export default class AddFlooringMeasurement extends Measurement {
  kind = billKinds.floor
  protected replyField = 'upmsFloorMeasurement'
  protected lineNames = { loaded: 'upmsFloorDetail', saved: 'floorDets' }
  targets = this.ordersBy('floor_generateOrder')
  measurer = '地板测量员' as const
  order = blockOf<Floor>()({ measurementId: '', ...newMeasurement() })
}
