/*
 * Lists the operating profit by branch and leads on to the profit of one branch, split further.
 * The filter 下级维度 has no effect on this list: its choice waits on the page until open() hands it
 * to the second level as xj. Period and basis go along as they were asked, together with the
 * branch of the row.
 */
import { lasting, organisation } from '@/components/filters/declare'
import type { OperatingProfit } from '@/shared/endpoints/profits'
import { formatNum, sumOf } from '@/shared/numbers'
import { BasisFilter, PeriodFilter } from '@/families/report/filters'
import { modes, OperatingReport, splitOptions } from '@/families/report/profits'
import type { Option } from '@/components/filters/filter'
import { open } from '@/shell/stack'

/** 经营利润 of each branch */
export default class BranchProfits extends OperatingReport {
  endpoint = 'operate_list' as const
  name = '经营利润'
  hint = ''
  protected level = '一级'
  private split = new BasisFilter('下级维度', 'xj', splitOptions(1, 2, 3, 4) as [Option, ...Option[]])
  filters = [...lasting(new BasisFilter('分析维度', 'type', modes)), new PeriodFilter('rqc', 'rqd', undefined, '分析日期'), organisation('分支机构', 'szjg'), ...lasting(this.split)]

  body() {
    const { type, rqc, rqd, szjg } = super.body()
    // Only these four go out; xj is left behind, as it concerns the next level alone.
    return { type, rqc, rqd, szjg }
  }

  protected sumsOf() {
    const { rows } = this.list
    return [{ label: '毛利润合计:', value: `￥${formatNum(sumOf(rows, ({ mlr }) => mlr))}` }, { label: '净利润合计:', value: `￥${formatNum(sumOf(rows, ({ jlr }) => jlr))}` }]
  }

  protected caption({ szjg }: OperatingProfit) { return szjg! }
  protected ledger({ szjg }: OperatingProfit) { return { type: '1', mc: szjg!, mc2: '' } }
  protected share({ szjg, szjgId }: OperatingProfit) { return { szjg: szjg!, szjgId: String(szjgId) } }

  open(row: OperatingProfit) {
    // Since xj isn't sent, it is read from the filter as it stands at this moment.
    const { rqc, rqd, type } = this.asked
    return open('/pages/xsstatement/operate_second', { rqc, rqd, type, xj: this.split.chosen!.id, ...this.share(row) })
  }
}
