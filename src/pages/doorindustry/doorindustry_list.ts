/*
 * Lists door measurements; everything but the bill kind is inherited.
 */
import { billKinds } from '@/shared/bill-kinds'
import { MeasurementList } from '@/families/measurements/measurement-list'

/** 门业测量单列表 */
export default class Doors extends MeasurementList {
  kind = billKinds.doorindustry
}
