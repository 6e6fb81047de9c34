import { ordertype } from '@/shared/config/lines'
import { AreaLineEditor, newAreaLine, type AreaLine } from '@/families/measurements/measured-area'

interface FlooringLine extends AreaLine {
  /** 建议面积: the measured area with what is lost in cutting */
  jymj: number | string
  /** The area of a piece in square metres */
  dppf: number | string
}

/** 测量明细 of flooring */
export default class FlooringLineEditor extends AreaLineEditor<FlooringLine> {
  // The arithmetic takes all other lines for tiles.
  shopinfo: FlooringLine = { ...newAreaLine(), jymj: '', dppf: '', ordertype: ordertype.floor }
  rows = this.rowsFor(this.area('clmj', '测量面积'), this.area('jymj', '建议面积'))
}
