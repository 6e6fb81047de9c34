import { Page } from '@/shell/page'
import { back } from '@/shell/stack'

export const rowUnsaved = '这行明细还没有保存，离开后所填内容会丢失！'

/** A page that edits a copy of a row of the bill below, until that is saved. */
export abstract class RowPage extends Page {
  /** The copy */
  protected abstract get row(): object
  /** The copy as it was taken, as text */
  private taken = ''

  /** Whether the copy differs from the row. One that was only looked at stays as the server has it. */
  protected get isTyped() { return JSON.stringify(this.row) !== this.taken }
  get unsaved() { return this.isTyped ? rowUnsaved : '' }

  /** Call it once the row has been copied. Opened by its address alone, there is none. */
  protected begin() {
    this.taken = JSON.stringify(this.row)
    if (!this.below?.orderdetail) back()
  }
}
