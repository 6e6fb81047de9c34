import type { ApportionedRow, Share } from '@/shared/apportioned'
import { billKinds } from '@/shared/bill-kinds'
import { BillLines } from '@/core/bill-lines'
import { sent } from '@/shared/input'
import { rounded, sumOf, withoutCommas } from '@/shared/numbers'
import { relatedBills, typesInto } from '@/shared/related-bills'
import { choose, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { RowKind } from './row'

/** The rows of an expense, an income or a deferred expense. `share` is the apportionment that all of them can be given at once. */
export class ApportionedRows extends BillLines<ApportionedRow> {
  kind: RowKind
  share: Share
  /** The panel with the apportionment is open. */
  shown = false

  constructor(kind: RowKind, share: Share) {
    super()
    this.kind = kind
    this.share = share
  }

  /** 总金额 */
  get shopsum() { return rounded(sumOf(this.list, (row) => withoutCommas(row[this.kind.amount[0]])), 4) }

  /** The rows as a save sends them */
  get sent() {
    const { directory } = this.kind
    return {
      dets: this.list.map((row, index) => (
        { ...Object.fromEntries(Object.entries(row).map(([field, value]) => [field, sent(value)])), rowno: index + 1, ordertype: billKinds[directory].lines.type })),
      removeIds: this.delid,
    }
  }

  /** Whether every row has its category; says which doesn't. */
  check(): boolean {
    const [field, label] = this.kind.category
    const missing = this.list.findIndex((row) => !sent(row[field]))
    if (missing >= 0) toast(`第[${missing + 1}]行，${label}不能为空！`)
    return missing < 0
  }

  /** 手工新增 */
  add() { return open(`/pages/${this.kind.directory}/add_shop_mx`) }

  edit(index: number, isEditable: boolean) { return open(`/pages/${this.kind.directory}/${isEditable ? 'add' : 'show'}_shop_mx`, { type: 2, index }) }

  /** 关联单据: chooses of which kind, then the amounts. */
  async relate() {
    const types = typesInto(this.kind.directory)
    const groups = [...new Set(types.map((type) => relatedBills[type].group))]
    const ordered = groups.flatMap((group) => types.filter((type) => relatedBills[type].group === group))
    const chosen = await choose(ordered.map((type) => relatedBills[type].label), '关联单据', groups.length > 1 ? ordered.map((type) => relatedBills[type].group) : undefined)
    if (chosen !== undefined) return open('/pages/expend/choose_gldj', { type: ordered[chosen] })
  }

  /** 批量分摊, 批量修改: every row gets all of it, what is empty as well. */
  plftsave() {
    const { day: [day, label] } = this.kind
    if (!this.share[day]) return toast(`请先选择${label}！`)
    for (const row of this.list) Object.assign(row, this.share)
    this.shown = false
  }
}
