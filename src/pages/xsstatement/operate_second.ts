import { lasting } from '@/components/filters/declare'
import type { Option } from '@/components/filters/filter'
import type { OperatingProfit } from '@/shared/endpoints/profits'
import { SplitProfits } from '@/families/report/branch-profits'
import { BasisFilter } from '@/families/report/filters'
import { splitFields, splitOptions, type Split } from '@/families/report/profits'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** By what each split can be split further, the first unless the user says otherwise */
const further: Partial<Record<Split, [Split, Split]>> = { 1: [2, 3], 2: [3, 5], 3: [1, 2] }

/** 经营利润 of a branch by channels, departments or brands, or by all three at once */
export default class BranchProfitsSplit extends SplitProfits {
  protected level = '二级'
  private next?: BasisFilter

  load(query: Query) {
    const offered = further[Number(query.xj) as Split]
    this.hasExpenses = Boolean(offered)
    if (offered) this.filters = lasting(this.next = new BasisFilter('下级维度', 'xj', splitOptions(...offered) as [Option, ...Option[]]))
    else this.open = undefined
    return super.load(query)
  }

  /** The name of a row; one that is split in every way has three. */
  private nameOf(row: OperatingProfit) { return this.split === 4 ? '' : row[splitFields[this.split]] ?? '' }

  protected caption(row: OperatingProfit) {
    return (this.split === 4 ? [row.xsqd, row.xsbm, row.ppmc] : [this.given.szjg, this.nameOf(row)]).join('_')
  }

  protected ledger(row: OperatingProfit) {
    if (this.split === 4) return
    return { type: this.split === 3 ? '11' : '1', xj: String(this.split), mc: this.given.szjg, mc2: this.nameOf(row) }
  }

  open?(row: OperatingProfit): unknown {
    const { rqc, rqd, type, xj } = this.given
    return open('/pages/xsstatement/operate_three', { rqc, rqd, type, xj: this.next!.chosen!.id, ...this.branch, mc: this.nameOf(row), lx: xj })
  }
}
