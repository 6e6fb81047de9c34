/*
 * Holds the form for adding or changing one employee record. The start values sit in one block,
 * partly spread from label tables, and the base editor gets the record kind and that block.
 * Choosing a post is narrowed by the department in the block.
 */
import { blockOf, type Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { numberOf, rounded } from '@/shared/numbers'
import { recordKinds } from '@/shared/record-kinds'
import { accounts, amounts, flags, personal, workDates, type StaffRecord } from '@/shared/staff'
import { typedFigure } from '@/core/validator'
import { choosePost } from '@/families/choosers/organisation'
import { RecordEditor } from '@/families/record/record-editor'

/**
 * Gives every key of a label table the same start value, so a field added to such a table joins
 * the block by itself.
 */
const filled = <Field extends string, Value>(labels: Record<Field, string>, value: Value) =>
  Object.fromEntries(Object.keys(labels).map((field) => [field, value])) as Record<Field, Value>

/** 新增、编辑员工档案 */
export default class StaffEditor extends RecordEditor {
  kind = recordKinds.staffrecord
  order = blockOf<Entered<StaffRecord>>()({
    employId: '', gh: '', xm: '', xb: '男', bs: '在职', gzdh: '', rzjg: unchosen, rzjgId: '', rzbm: unchosen, rzbmId: '', drzw: unchosen, pyxs: '', csrq: '', bz: '',
    ...filled(flags, 0), ...filled(workDates, ''), ...filled(personal, ''), ...filled(accounts, ''), ...filled(amounts, ''),
  })

  /** The posts of the department, or all of them */
  choosePost() { return choosePost('担任职务', { rzbmId: this.order.rzbmId || undefined }) }

  /**
   * Replaces the typed text by a number with two decimals: '3500.005' becomes 3500.01, '三千' and ''
   * become 0.
   */
  settle(amount: keyof typeof amounts) {
    this.order[amount] = rounded(numberOf(typedFigure(this.order[amount])), 2)
  }
}
