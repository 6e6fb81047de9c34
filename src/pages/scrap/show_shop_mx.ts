import ScrapLineEditor from './add_shop_mx'

/** 报废明细 of a bill that can't be changed */
export default class ShowScrapLine extends ScrapLineEditor {
  readonly = true
}
