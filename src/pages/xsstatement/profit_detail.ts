/*
 * Lists the bills and postings that make up one figure of a profit report. load turns the `money`
 * code into a figure and its label, and name, sums, amounts and cards depend on those, so it has
 * to run first. body turns the row's names into filters for the report's dimension, and a bill
 * opens its goods through openBillLedger.
 */
import { profitFigures, type ProfitBill, type ProfitFigure, type ProfitPosting } from '@/shared/endpoints/profits'
import { formatNum } from '@/shared/numbers'
import { postingCard } from '@/families/apportioned/posting'
import { CustomerDocuments } from '@/families/customers/customer-documents'
import { openBillLedger } from '@/families/report/profits'
import type { Query } from '@/shell/page'

type ProfitDocument = ProfitBill & ProfitPosting

/** What the names of a row are, by the dimension of the report */
const names: Record<number, string[]> = {
  1: ['szjg'], 2: ['xsbm'], 3: ['ywy'], 4: ['dgy'], 5: ['xsqd'], 6: ['khbm', 'khmc'], 8: ['ppmc'], 10: ['ppmc', 'xsbm'], 11: ['szjg', 'ppmc'],
}
/** And those that follow them within a branch, by the split of its profit */
const further: Record<number, Record<number, string[]>> = { 1: { 1: ['xsqd'], 2: ['xsbm'], 3: ['xsqd', 'xsbm'], 5: ['xsbm', 'yg'] }, 11: { 2: ['xsqd'], 3: ['xsbm'] } }

/** The bills and postings behind a figure of a profit */
export default class ProfitLedger extends CustomerDocuments<ProfitDocument> {
  endpoint = 'profit_detail' as const
  name = ''
  private field: ProfitFigure = 'ckje'
  private label = ''

  load(query: Query) {
    const code = Number(query.money || 1);
    // The code counts from 1 in the key order of profitFigures, so reordering those keys changes
    // what a code means. Without a code the first figure is taken.
    [this.field, this.label] = Object.entries(profitFigures)[code - 1] as [ProfitFigure, string]
    this.name = `${this.label}_明细账本`
    // Setting the instance property hides the method of the class, so rows of later figures have
    // nothing to open.
    if (code > 4) this.open = undefined
    return super.load(query)
  }

  body() {
    const { rqc, rqd, money, type, xj, mc = '', mc2 = '', mc3 = '', wgzt = '', je: _, ...more } = this.given
    const keys = [...names[Number(type)] ?? [], ...further[Number(type)]?.[Number(xj)] ?? []]
    // Names are paired with keys by position: type 11 with xj 2 gives szjg, ppmc and xsqd the
    // values of mc, mc2 and mc3.
    const asked = Object.fromEntries(keys.map((key, index) => [key, [mc, mc2, mc3][index]]))
    return { rqc, rqd, money: Number(money), type: Number(type), ...['1', '5'].includes(type) && { fxlx: wgzt }, ...more, ...asked }
  }

  get subject() {
    const { rqc, rqd, mc, mc2, mc3, type, wgzt } = this.given
    return [`${rqc}至${rqd}`, mc, mc2, mc3, ['1', '5'].includes(type) && wgzt && '按完工'].filter(Boolean).join(' ')
  }

  get sums() { return [{ label: `${this.label}合计:`, value: `￥${formatNum(this.given.je)}` }] }

  /**
   * A figure of zero is kept; je steps in where the row has no value for the field.
   */
  protected amountOf(row: ProfitDocument) { return row[this.field] ?? row.je }

  card(row: ProfitDocument) {
    if (['ckje', 'ckcb', 'thje', 'thcb', 'cxje'].includes(this.field)) return super.card(row)
    return { ...postingCard(row, row.je), tags: [row.zclb, row.srlb] }
  }

  open?(row: ProfitDocument): unknown { return openBillLedger(row, Number(this.given.money) + 1, this.amountOf(row), this.asked) }
}
