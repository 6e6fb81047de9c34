/*
 * Shows the profits within one branch, split in the way that the query's `xj` names. `load` keeps
 * the query in `given`, and the title, the request and the links to further pages all draw on it.
 */
import type { OperatingProfit } from '@/shared/endpoints/profits'
import { formatNum } from '@/shared/numbers'
import type { Query } from '@/shell/page'
import { back } from '@/shell/stack'
import { OperatingReport, splits, type Split } from './profits'

/** 经营利润 within a branch, for the days and the kind that the page above has shown */
export abstract class SplitProfits extends OperatingReport {
  endpoint = 'operate_second_list' as const
  name = '经营利润'
  hint = ''
  given: Query = {}

  load(query: Query): unknown {
    // Without a query there is no branch to show, so the page goes back.
    if (!Object.keys(query).length) return back()
    // Has to come before the name and the reload, which read it: type '2' with `xj` 3 gives
    // 预期利润_按品牌.
    this.given = query
    this.name = `${this.given.type === '2' ? '预期利润' : '实际利润'}_${splits[this.split]}`
    return this.reload()
  }

  show() { return }

  /** By what the rows are split */
  protected get split() { return Number(this.given.xj) as Split }
  protected get branch(): Query { return { szjg: this.given.szjg ?? '', szjgId: this.given.szjgId ?? '' } }

  body(): Record<string, unknown> {
    const { rqc, rqd, type, szjgId } = this.given
    return { rqc, rqd, type: Number(type), szjgId: Number(szjgId), xj: this.split }
  }

  protected sumsOf({ mje, zje }: Record<string, unknown>) {
    return [
      { label: '毛利润合计:', value: `￥${formatNum(mje ?? 0)}` },
      ...this.hasExpenses ? [{ label: '净利润合计:', value: `￥${formatNum(zje ?? 0)}` }] : [],
    ]
  }

  protected share(row: OperatingProfit): Query {
    // Fields that the row lacks go out as empty texts, beside the branch.
    const { xsqd = '', xsbm = '', ppmc = '' } = row
    return { ...this.branch, xsqd, xsbm, ppmc }
  }
}
