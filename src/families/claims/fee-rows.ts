import { inCents, numberOf, rounded, sumOf, withoutCommas } from '@/shared/numbers'
import { typedFigure } from '@/core/validator'
import { FormRows, type DocumentRow, type FormRules } from '../bill/document-rows'

type Labelled<T> = readonly [field: keyof T & string, label: string]

interface FeeRowRules<T> extends Omit<FormRules<T>, 'noAmount'> {
  /** When the money was spent: a day, or the first and the last one */
  days: Labelled<T>[]
  fees: Labelled<T>[]
}

/** What staff have spent or want to spend: dated rows, each with fees that add up to its amount */
export class FeeRows<T extends DocumentRow> extends FormRows<T, FeeRowRules<T> & FormRules<T>> {
  constructor(form: T, rules: FeeRowRules<T>) {
    super(form, { ...rules, noAmount: '请输入金额！' })
  }

  protected get hasAmount() { return Boolean(numberOf(this.form[this.rules.amount])) }

  /** 金额小计, with the fee that is being typed */
  get sum() { return rounded(sumOf(this.rules.fees, ([field]) => withoutCommas(this.form[field])), 2) }

  /** A fee was typed: the row comes to the sum of all. */
  jeChange(fee: keyof T) {
    this.form[fee] = typedFigure(inCents(this.form[fee])) as T[keyof T]
    this.form[this.rules.amount] = this.sum as T[keyof T & string]
  }
}
