import { numberOf, rounded, sumOf } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { DocumentRows, exceeds, typedAmount, type DocumentRow, type DocumentRules } from '../bill/document-rows'

/** Fields of a row with their labels */
type Labelled<T> = [field: keyof T & string, label: string]

interface WriteOffRules<T> extends Omit<DocumentRules<T>, 'noDocument' | 'noAmount'> {
  /** The number of the document, as the form calls it */
  documentLabel: string
  /** What kind the documents are, where the rows don't say it */
  kind?: string
  /** The field with their dates, where it isn't `kdrq` */
  day?: keyof T & string
  noDocument?: string
  noAmount?: string
  /** What is known of the document, and its amounts */
  facts: Labelled<T>[]
  figures: Labelled<T>[]
  amountLabel: string
  /** 冲销金额: a part that is settled without money */
  offset?: keyof T & string
  /** An offset that is too much becomes what the amount leaves; otherwise it takes the place of the amount. */
  offsetYields?: boolean
  /** What is open of the document, and what is said when more is settled */
  open?: keyof T & string
  tooMuch?: string
  /** A row may stand there without an amount. */
  mayBeZero?: boolean
}

/** Rows that settle documents or use them up: they are entered in one form, whoever the documents are with. */
export class WriteOffRows<T extends DocumentRow> extends DocumentRows<T, WriteOffRules<T> & DocumentRules<T>> {
  private changed: () => void

  /** `changed` is told when a row was stored or removed. */
  constructor(form: T, rules: WriteOffRules<T>, changed = () => {}) {
    super(form, { noDocument: `请选择${rules.documentLabel}！`, noAmount: `请输入${rules.amountLabel}！`, ...rules })
    this.changed = changed
  }

  protected amountOf(field: keyof T | undefined, row: T = this.form): number { return field ? numberOf(row[field]) : 0 }
  private set(field: keyof T, amount: number) { this.form[field] = amount as T[keyof T] }

  /** What the rows come to without the one in the form */
  get others() { return sumOf(this.list.filter((_, position) => position !== this.position), (row) => row[this.rules.amount]) }

  store() {
    const isStored = super.store()
    if (isStored === true) this.changed()
    return isStored
  }

  /** Adds rows that nobody has typed. */
  take(rows: Partial<T>[]): unknown {
    this.list.push(...this.begun(rows))
    return this.changed()
  }

  protected forget(rows: T[]) {
    super.forget(rows)
    this.changed()
  }

  protected get hasAmount() {
    const { amount, offset, mayBeZero } = this.rules
    return mayBeZero ? super.hasAmount : Boolean(this.amountOf(amount) || this.amountOf(offset))
  }

  /** The amount was typed: with the offset it can't be more than is open. */
  amountChange() {
    const { amount, offset, open, tooMuch = '' } = this.rules
    const typed = typedAmount(this.form[amount])
    this.set(amount, typed)
    if (!exceeds(typed + this.amountOf(offset), this.amountOf(open))) return
    toast(tooMuch)
    this.set(amount, rounded(this.amountOf(open) - this.amountOf(offset), 2))
  }

  /** The offset was typed: what is written off needn't be paid. */
  offsetChange() {
    const { amount, offset, offsetYields, tooMuch = '' } = this.rules
    const open = this.amountOf(this.rules.open)
    const typed = typedAmount(this.form[offset!])
    const isTooMuch = exceeds(typed, open)
    if (isTooMuch) toast(tooMuch)
    const most = offsetYields ? rounded(open - this.amountOf(amount), 2) : open
    this.set(offset!, isTooMuch ? most : typed)
    if (open) this.set(amount, rounded(open - this.amountOf(offset), 2))
  }
}
