import { remindinfo } from '@/shared/config/texts'
import type { Id } from '@/shared/id'
import { sent } from '@/shared/input'
import { clean, inCents, numberOf, sumOf, withoutCommas } from '@/shared/numbers'
import { EditedRows } from '@/core/edited-rows'
import { typedFigure } from '@/core/validator'
import { confirm, toast } from '@/shell/feedback'

export type DocumentRow = { rowno: number | string } & Record<string, unknown>

interface AmountRules<T> {
  /** The id of a saved row */
  id: keyof T & string
  /** The amount that counts in the total */
  amount: keyof T & string
}

export interface FormRules<T> extends AmountRules<T> {
  /** What is said without an amount */
  noAmount: string
}

export interface DocumentRules<T> extends FormRules<T> {
  /** The number of the chosen document, and what is said without one */
  document: keyof T & string
  noDocument: string
}

/** Rows of a bill that carry amounts of other documents */
export class AmountRows<T extends object, Rules extends AmountRules<T> = AmountRules<T>> extends EditedRows<T> {
  rules: Rules

  constructor(rules: Rules) {
    super()
    this.rules = rules
  }

  protected idOf(row: T) { return row[this.rules.id] as Id }

  get summoney() { return sumOf(this.list, (row) => withoutCommas(row[this.rules.amount])) }

  async remove(position: number) {
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    this.forget(this.list.splice(position, 1))
  }

  /** Removes everything: other documents take the place of these. */
  drop() { this.forget(this.list.splice(0)) }

  protected forget(rows: T[]) {
    this.delid.push(...rows.map(this.idOf).filter(Boolean))
  }
}

/** Rows that are entered in a panel. The one being edited lies in `form`, where choosers write. */
export class FormRows<T extends DocumentRow, Rules extends FormRules<T> = FormRules<T>> extends AmountRows<T, Rules> {
  shown = false
  form: T
  private blank: T
  /** Which row the form is a copy of; none for a new one */
  protected position = -1
  /** The form as it was opened, as text */
  private opened = ''

  constructor(form: T, rules: Rules) {
    super(rules)
    this.form = form
    this.blank = { ...form }
  }

  add() { this.edit(-1) }

  edit(position: number) {
    this.position = position
    const row = this.list[position]
    // Only the form's own fields: what else a saved row holds must not stay for the next one.
    for (const field of Object.keys(this.blank) as (keyof T)[]) this.form[field] = row?.[field] ?? this.blank[field]
    this.opened = JSON.stringify(this.form)
    this.shown = true
  }

  protected get hasAmount() { return this.form[this.rules.amount] !== '' }

  /** What is said of the first thing that the form lacks */
  protected get missing() { return this.hasAmount ? '' : this.rules.noAmount }

  /** Whether the form has all that it needs; says what it lacks. */
  protected check(): boolean {
    if (this.missing) toast(this.missing)
    return !this.missing
  }

  /** New rows that nobody has typed, after those that are there */
  protected begun(rows: Partial<T>[]): T[] { return rows.map((row, index) => ({ ...this.blank, ...row, rowno: this.list.length + index + 1 })) }

  /** Puts the form into the list, unless it lacks something. */
  store(): boolean | Promise<boolean> {
    if (!this.check()) return false
    if (this.position < 0) this.list.push({ ...this.form, rowno: this.list.length + 1 })
    // A row that was only looked at stays as the server has it.
    else if (JSON.stringify(this.form) !== this.opened) this.list[this.position] = { ...this.list[this.position], ...this.form }
    this.shown = false
    return true
  }
}

/** Rows that settle other documents: each names one and how much of it. */
export class DocumentRows<T extends DocumentRow, Rules extends DocumentRules<T> = DocumentRules<T>> extends FormRows<T, Rules> {
  protected get missing() {
    const { document, noDocument } = this.rules
    return sent(this.form[document]) ? super.missing : noDocument
  }
}

/** A typed amount with 2 decimals; what is no number counts as 0, after saying so. */
export const typedAmount = (typed: unknown): number => numberOf(typedFigure(inCents(typed)))

/** Whether an amount goes beyond what is open, on the side of its sign. Nothing open means no bound. */
export const exceeds = (amount: number, open: number) => open > 0 ? clean(amount) > open : open < 0 && clean(amount) < open

/** So much of an amount as there is of another one on its side */
export const upTo = (amount: number, most: number) => exceeds(amount, most) ? most : amount
