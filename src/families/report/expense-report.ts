import { formatNum } from '@/shared/numbers'
import type { Query } from '@/shell/page'
import { DetailReport } from './drill-down'

const kinds = ['待摊费用', '其他支出', '其他收入']

/** What stands behind an expense or an income of 经营利润; the figure that was tapped stands below. */
export abstract class ExpenseReport<Row extends object> extends DetailReport<Row> {
  endpoint = 'operate_summary' as const
  name = ''
  isNumbered = true
  /** 1 for the categories, 2 for the postings of one */
  protected abstract xq: number
  protected abstract suffix: string
  protected abstract sum: string

  load(query: Query) {
    this.name = kinds[Number(query.type) - 1] + this.suffix
    return super.load(query)
  }

  get subject() {
    const { rqc, rqd, szjg, xsqd, xsbm, ppmc, yg, lb } = this.given
    return [`${rqc}至${rqd}`, szjg, xsqd, xsbm, ppmc, yg, lb].filter(Boolean).join(' ')
  }

  get sums() { return [{ label: this.sum, value: `￥${formatNum(this.given.je)}` }] }

  body() {
    const { rqc, rqd, type, szjgId, xsqd = '', xsbm = '', ppmc = '', yg = '', lb } = this.given
    return { rqc, rqd, type: Number(type), szjgId, xsqd, xsbm, ppmc, yg, ...lb && { lb }, xq: this.xq }
  }
}
