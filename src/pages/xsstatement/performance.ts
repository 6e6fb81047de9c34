import { department, lasting, offeredWhile, organisation, salespeople } from '@/components/filters/declare'
import type { PerformanceCard } from '@/shared/endpoints/daily-reports'
import { formatNum, numberOf } from '@/shared/numbers'
import { BasisFilter, PeriodFilter } from '@/families/report/filters'
import { Report, type Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

/** Whose performance the cards show, under which name, and what the search looks at */
const dimensions = [
  { title: '按机构', id: '按机构分析', field: 'szjg', searched: '分支机构' },
  { title: '按部门', id: '按部门分析', field: 'xsbm', searched: '部门名称' },
  { title: '按业务员', id: '按业务员分析', field: 'ywy', searched: '员工姓名' },
  { title: '按导购员', id: '按导购员分析', field: 'dgy', searched: '员工姓名' },
] as const

type Amount = readonly [label: string, field: 'ckje' | 'thje' | 'skje' | 'fdje' | 'cxje', ledger: string]

const lessened: Amount[] = [['返点金额', 'fdje', 'rebate'], ['冲销金额', 'cxje', 'writeoff']]
/** What 净业绩 is made of in each 分析类型 */
const amounts: Record<string, Amount[]> = {
  按出库: [['出库金额', 'ckje', 'delivery'], ['退货金额', 'thje', 'return'], ...lessened],
  按收款: [['收款金额', 'skje', 'collection'], ...lessened],
}

/** 销售业绩: what branches, departments and people have sold, less what was taken back, given back and written off */
export default class Performance extends Report<PerformanceCard> {
  endpoint = 'performance_list' as const
  name = '销售业绩'
  columns = 2
  list = this.whole()
  private dimension = new BasisFilter('分析维度', 'type', dimensions)
  private people = department('销售部门', 'xsbm')
  filters = [
    ...lasting(this.dimension), new BasisFilter('分析类型', 'fxlx', [{ title: '按出库' }, { title: '按收款' }]), new PeriodFilter('rqc', 'rqd', undefined, '开单日期'),
    ...[organisation('分支机构', 'szjg'), this.people, ...salespeople(this.people)]
      .flatMap((filter) => offeredWhile(() => this.chosen.field === filter.key, filter)),
  ]

  get heading() { return this.name }
  get subject() { return this.asked.rqc ? `${this.asked.rqc}至${this.asked.rqd} · ${this.asked.fxlx}` : '' }
  private get chosen() { return dimensions.find(({ title }) => title === this.dimension.shown)! }

  reload(keepPlace = false) {
    this.hint = `搜索${this.chosen.searched}`
    return super.reload(keepPlace)
  }

  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '净业绩合计:', value: `￥${formatNum(zje ?? 0)}` }] }

  card(row: PerformanceCard) {
    const { field } = dimensions.find(({ id }) => id === this.asked.type)!
    return { title: row[field] ?? '', figure: `净业绩：￥${formatNum(row.jyj)}` }
  }

  figures(row: PerformanceCard): Figure[] {
    return amounts[String(this.asked.fxlx)].map(([label, field, ledger]) => ({
      label, value: `￥${row[field] || 0}`, open: numberOf(row[field]) ? () => this.toLedger(row, field, ledger) : undefined,
    }))
  }

  /** A ledger is asked for by all that has narrowed the card: its own name, and the filters of the other dimensions. */
  private toLedger(row: PerformanceCard, amount: Amount[1], ledger: string) {
    const { rqc, rqd } = this.asked
    const names = Object.fromEntries(dimensions.map(({ field }) => [field, row[field] || this.asked[field]]))
    return open(`/pages/xsstatement/performance_${ledger}`, { rqc, rqd, ...names, [amount]: row[amount] })
  }
}
