/*
 * Lists tile measurements; apart from the bill kind, everything is inherited.
 */
import { billKinds } from '@/shared/bill-kinds'
import { MeasurementList } from '@/families/measurements/measurement-list'

/** 瓷砖测量单列表 */
export default class Ceramics extends MeasurementList {
  kind = billKinds.ceramic
}
