/*
 * Offers amounts of other bills for ticking and turns the chosen ones into rows of the bill below.
 * The type the page was opened with selects an entry of relatedBills, which supplies the label, id
 * field, amounts, card texts and kind of row. Amounts that the bill below holds already are shown
 * but kept out of the selection.
 */
import { dates } from '@/components/filters/declare'
import type { Card, Detail } from '@/components/list/card'
import type { ApportionedRow } from '@/shared/apportioned'
import { formatDate } from '@/shared/dates'
import type { OpenAmount } from '@/shared/endpoints/expenses'
import { clean, formatNum, numberOf, sumOf } from '@/shared/numbers'
import { relatedBills, takenRow } from '@/shared/related-bills'
import type { Written } from '@/core/write-back'
import { newRow, rowKinds } from '@/families/apportioned/row'
import { Chooser } from '@/families/chooser/chooser'
import { toast } from '@/shell/feedback'

/** 关联单据: amounts of other bills that the bill below can take over */
export default class ChooseAmounts extends Chooser<OpenAmount> {
  endpoint = 'expend_gldjinfo' as const
  hint = '搜索单号、往来单位、备注'
  unit = '张单据'
  required = '请选择一条记录！'
  multiple = true
  selectsAll = true
  tabs = [dates('kdrqc', 'kdrqd')]

  private get kind() { return relatedBills[this.type] }
  get name() { return this.kind.label }
  get total() { return sumOf(this.chosen, this.openOf) }

  body() { return { ...super.body(), type: this.type, bz: '' } }

  /**
   * The map pairs a source field with a row field. The pair that ends in ydid names the id, so an
   * entry without one would throw here.
   */
  idOf(row: OpenAmount) { return row[this.kind.map.find(([, field]) => field === 'ydid')![0]] as number }
  /**
   * amounts has a fixed order: card reads the first two as whole and paid, and the third is what
   * is still open.
   */
  openOf(row: OpenAmount) { return row[this.kind.amounts[2][0]] }
  day(row: OpenAmount) { return formatDate(row[this.kind.day], 3) as string }

  /**
   * Without a bill below the list is empty, and no amount counts as held.
   */
  private get billRows(): ApportionedRow[] { return this.below?.orderdetail?.list ?? [] }
  /** The bill has taken it already, but isn't saved yet. */
  isHeld(row: OpenAmount) { return this.billRows.some(({ fylb, ydid }) => fylb === this.kind.fylb && String(ydid) === String(this.idOf(row))) }

  card(row: OpenAmount): Card {
    const { party, code, note, facts, amounts, unpaid, hasContact } = this.kind
    const [[whole], [paid]] = amounts
    // An amount with an empty label gets no detail. The unpaid one is worked out: a whole of 300
    // with 100 paid shows 200.
    const details: Detail[] = [
      ['系统单号', row.xtdh], ['自编单号', row.zbdh], ...facts.map(([field, label]): Detail => [label, row[field]]),
      ...amounts.flatMap(([field, label]): Detail[] => label ? [[label, formatNum(row[field])]] : []),
      ...unpaid ? [[unpaid, formatNum(clean(numberOf(row[whole]) - numberOf(row[paid])))] as Detail] : [],
    ]
    return {
      title: String(row[party] || '未指定'), subtitle: String(row[code] ?? ''), amount: this.openOf(row), tags: [this.isHeld(row) ? '已在本单' : '', this.kind.fixed.ydjlx ?? row.djlx],
      ...hasContact && { contact: [row.lxr], phone: row.lxdh, address: row.shdz }, details, note: String(row[note] ?? ''),
    }
  }

  nameOf(row: OpenAmount) { return `${row[this.kind.party] || row.xtdh} ${formatNum(this.openOf(row))}` }

  tap(row: OpenAmount) { return this.isHeld(row) ? toast('此单据已在本单的明细中！') : super.tap(row) }

  /**
   * Held rows are left out of the count, and a list with nothing else in it is not all ticked.
   */
  get allTicked() {
    const rows = this.list.rows.filter((row) => !this.isHeld(row))
    return rows.length > 0 && rows.every((row) => this.selection.has(this.idOf(row)))
  }

  all() {
    super.all()
    // Drops the held rows that ticking everything may have included; otherwise they would be taken
    // twice.
    for (const row of this.list.rows) if (this.isHeld(row)) this.selection.rows.delete(this.idOf(row))
  }

  /**
   * The bill's present rows go first, followed by the new ones, in which the taken values win over
   * the defaults.
   */
  writeAll(rows: OpenAmount[]): Written {
    const taken = rows.map((row) => ({ ...newRow(rowKinds[this.kind.into]), ...takenRow(this.type, row) }))
    return { orderdetail: { list: [...this.billRows, ...taken] } }
  }
}
