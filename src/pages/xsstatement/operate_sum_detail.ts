/*
 * Lists the single postings behind the amount of a category, taking the day from each posting's
 * kdrq and the amount from its je.
 */
import { formatDate } from '@/shared/dates'
import type { ProfitPosting } from '@/shared/endpoints/profits'
import { postingCard } from '@/families/apportioned/posting'
import { ExpenseReport } from '@/families/report/expense-report'

/** The postings of a category of 待摊费用, 其他支出 or 其他收入 */
export default class ExpenseLedger extends ExpenseReport<ProfitPosting> {
  /**
   * The summary by category has 1 here.
   */
  protected xq = 2
  protected suffix = '_明细账本'
  protected sum = '金额合计:'

  day({ kdrq }: ProfitPosting) { return formatDate(kdrq, 3) }
  card(row: ProfitPosting) { return postingCard(row, row.je) }
}
