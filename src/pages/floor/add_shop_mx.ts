import { billKinds } from '@/shared/bill-kinds'
import type { FlooringLine } from '@/shared/kinds/floor'
import { AreaLineEditor, newAreaLine } from '@/families/measurements/measured-area'

/** 测量明细 of flooring */
export default class FlooringLineEditor extends AreaLineEditor<FlooringLine> {
  // The arithmetic takes all other lines for tiles.
  shopinfo: FlooringLine = { ...newAreaLine(), jymj: '', dppf: '', ordertype: billKinds.floor.lines.type }
  rows = this.rowsFor(this.area('clmj', '测量面积'), this.area('jymj', '建议面积'))
}
