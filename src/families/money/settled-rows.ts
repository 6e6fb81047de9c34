import { clean, rounded, sumOf } from '@/shared/numbers'
import { upTo, type DocumentRow } from '../bill/document-rows'
import { WriteOffRows } from './write-offs'

/** Documents that money settles. What somebody has typed stays; the other rows follow the money. */
export class SettledRows<T extends DocumentRow> extends WriteOffRows<T> {
  /** The documents whose amounts were typed; that in the form, if it is one of them */
  private typed = new Set<unknown>()
  private typing: unknown

  private get document() { return this.form[this.rules.document] }
  private isTyped(row: T) { return this.typed.has(row[this.rules.document]) }
  /** All that a row can settle */
  private mostOf(row: T) { return rounded(this.amountOf(this.rules.open, row) - this.amountOf(this.rules.offset, row), 2) }
  /** What the rows could settle: what was typed, and of all other documents what is open */
  get most() { return sumOf(this.list, (row) => this.isTyped(row) ? row[this.rules.amount] : this.mostOf(row)) }

  edit(position: number) {
    super.edit(position)
    this.typing = this.typed.has(this.document) && this.document
  }

  amountChange() {
    super.amountChange()
    this.typing = this.document
  }

  /** The amount becomes what the offset leaves. */
  offsetChange() {
    super.offsetChange()
    this.typing = undefined
  }

  store() {
    const isStored = super.store()
    if (!isStored) return false
    if (this.typing === this.document) this.typed.add(this.document)
    else this.typed.delete(this.document)
    return isStored
  }

  /**
   * How some money settles the documents in their order, each as far as it is open. What counts the other way, such as a
   * return, keeps its amount, and so does what `stays`.
   */
  private shares(money: number, stays: (row: T) => boolean): Map<T, number> {
    const free = this.list.filter((row) => this.mostOf(row) * money > 0 && !stays(row))
    let rest = clean(money - sumOf(this.list.filter((row) => !free.includes(row)), (row) => row[this.rules.amount]))
    return new Map(free.map((row) => {
      const share = rest * money > 0 ? upTo(this.mostOf(row), rest) : 0
      rest = clean(rest - share)
      return [row, share]
    }))
  }

  /** Settles what nobody has typed with some money. */
  spread(money: number) {
    for (const [row, share] of this.shares(money, this.isTyped)) row[this.rules.amount] = share as T[keyof T & string]
  }

  /** Saved rows don't say what was typed: it is what their money wouldn't have settled by itself. */
  recall(money: number) {
    const shares = this.shares(money, () => false)
    const isTyped = (row: T) => ![shares.get(row), this.mostOf(row)].includes(this.amountOf(this.rules.amount, row))
    for (const row of this.list.filter(isTyped)) this.typed.add(row[this.rules.document])
  }
}
