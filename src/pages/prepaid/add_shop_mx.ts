import { rowKinds } from '@/families/apportioned/row'
import { RowEditor } from '@/families/apportioned/row-editor'

/** Edits a row of 摊销明细. */
export default class EditRow extends RowEditor {
  kind = rowKinds.prepaid
}
