/*
 * Lists the categories behind one amount of expenses or income, and opens the postings of a
 * category.
 */
import type { ExpenseCategory } from '@/shared/endpoints/profits'
import { numberOf } from '@/shared/numbers'
import { ExpenseReport } from '@/families/report/expense-report'
import { open } from '@/shell/stack'

/** 待摊费用, 其他支出 or 其他收入 of a card of 经营利润, by their categories */
export default class ExpenseSummary extends ExpenseReport<ExpenseCategory & { number?: number }> {
  protected xq = 1
  protected suffix = '汇总'
  protected sum = '合计金额:'

  card({ number, lb, je, sjlb }: ExpenseCategory & { number?: number }) {
    return { title: `${number}. ${lb}`, amount: je, subtitle: sjlb && `上级类别：${sjlb}` }
  }

  open({ lb, je }: ExpenseCategory) {
    // A category that comes to 0 opens nothing. The row's je and lb stand after the spread, so
    // they replace those given to this page.
    if (numberOf(je)) return open('/pages/xsstatement/operate_sum_detail', { ...this.given, je, lb })
  }
}
