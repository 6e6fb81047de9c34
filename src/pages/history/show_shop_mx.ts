import HistoricalLineEditor from './add_shop_mx'

/** 历史明细 of a bill that can't be changed */
export default class ShowHistoricalLine extends HistoricalLineEditor {
  readonly = true
}
