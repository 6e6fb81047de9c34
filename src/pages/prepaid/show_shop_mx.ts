import EditRow from './add_shop_mx'

/** Shows a row of 摊销明细. */
export default class ShowRow extends EditRow {
  readonly = true
}
