/*
 * Fits the shared measurement page to flooring: its kind of bill, the endpoint that generates
 * orders, the measurer's role and a blank header.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import type { Floor } from '@/shared/kinds/floor'
import { Measurement, newMeasurement } from '@/families/measurements/measurement'

/** 地板测量单 */
export default class AddFlooringMeasurement extends Measurement {
  kind = billKinds.floor
  targets = this.ordersBy('floor_generateOrder')
  measurer = '地板测量员' as const
  order = blockOf<Floor>()({ measurementId: '', ...newMeasurement() })
}
