/*
 * Declares what the inherited editor needs for an expense bill: its header, its rows and the
 * fields shared out over them.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import type { Expense } from '@/shared/kinds/expend'
import { newMoneyHeader } from '@/shared/money'
import { ApportionedRows } from '@/families/apportioned/apportioned-rows'
import { newShare, rowKinds } from '@/families/apportioned/row'
import { SettledBill } from '@/families/apportioned/settled-bill'

/** 其他支出单: running costs, with who bears them and from which accounts they were paid */
export default class AddExpense extends SettledBill {
  kind = billKinds.expend
  money: [string, string] = ['zcje', '支出']

  order = blockOf<Expense>()({ expendId: '', ...newMoneyHeader() })
  share = newShare(rowKinds.expend)
  /**
   * The rows hold the very object in share, which must therefore be initialised first. What is set
   * there is what plftsave spreads.
   */
  orderdetail = new ApportionedRows(rowKinds.expend, this.share)
}
