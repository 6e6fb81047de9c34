/*
 * Sets up the tile measurement bill on the shared `Measurement`, adding its kind, the action that
 * generates an order and its header block.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import type { Ceramic } from '@/shared/kinds/ceramic'
import { Measurement, newMeasurement } from '@/families/measurements/measurement'

/** 瓷砖测量单 */
export default class AddTileMeasurement extends Measurement {
  kind = billKinds.ceramic
  targets = this.ordersBy('ceramic_generateOrder')
  doorindustry = blockOf<Ceramic>()({ ceramictileId: '', ...newMeasurement() })
}
