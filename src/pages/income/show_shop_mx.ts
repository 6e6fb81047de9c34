import EditRow from './add_shop_mx'

/** Shows a row of 收入明细. */
export default class ShowRow extends EditRow {
  readonly = true
}
