/*
 * Fits the shared measurement page to doors, with their own header block, the endpoint given to
 * `ordersBy`, and lines that take the measured size `clcc` as their size.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { DoorIndustry } from '@/shared/kinds/doorindustry'
import type { GoodsLine } from '@/shared/lines'
import { Measurement, newMeasurement } from '@/families/measurements/measurement'

/** 门业测量单 */
export default class AddDoorMeasurement extends Measurement {
  kind = billKinds.doorindustry
  targets = this.ordersBy('params_generateOrder')
  /**
   * Standing after the spread, `yyrq` and `clrq` override whatever `newMeasurement` gives for
   * them.
   */
  doorindustry = blockOf<DoorIndustry>()({ measurementId: '', ...newMeasurement(), yyrq: unchosen, clrq: unchosen })

  protected reference(measurementId: string | number) { return { measurementId } }

  /** A door is as large as it was measured, whatever size the goods have. */
  protected lineOf(row: GoodsLine): GoodsLine { return { ...super.lineOf(row), spgg: row.clcc } }
}
