/*
 * Points the shared measurement list at the flooring kind.
 */
import { billKinds } from '@/shared/bill-kinds'
import { MeasurementList } from '@/families/measurements/measurement-list'

/** 地板测量单列表 */
export default class Floors extends MeasurementList {
  kind = billKinds.floor
}
