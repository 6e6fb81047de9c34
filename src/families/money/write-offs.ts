import { numberOf, rounded, sumOf } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { DocumentRows, exceeds, typedAmount, type DocumentRow, type DocumentRules } from '../bill/document-rows'

/** Fields of a row with their labels */
type Labelled<T> = [field: keyof T & string, label: string]

export interface WriteOffRules<T> extends Omit<DocumentRules<T>, 'noDocument' | 'noAmount'> {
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
  constructor(form: T, rules: WriteOffRules<T>) {
    super(form, { noDocument: `请选择${rules.documentLabel}！`, noAmount: `请输入${rules.amountLabel}！`, ...rules })
  }

  private amountOf(field: keyof T | undefined): number { return field ? numberOf(this.form[field]) : 0 }
  private set(field: keyof T, amount: number) { this.form[field] = amount as T[keyof T] }

  /** Settles the documents in their order with some money, each as far as it is open. What counts the other way, such as a return, keeps its amount. */
  spread(money: number) {
    const { amount, open, offset } = this.rules
    const figure = (row: T, field?: keyof T) => field ? numberOf(row[field]) : 0
    const isOpen = (row: T) => figure(row, open) > 0
    let rest = money - sumOf(this.list.filter((row) => !isOpen(row)), (row) => figure(row, amount))
    for (const row of this.list.filter(isOpen)) {
      const taken = rounded(Math.max(0, Math.min(rest, figure(row, open) - figure(row, offset))), 2)
      row[amount] = taken as T[keyof T & string]
      rest -= taken
    }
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
