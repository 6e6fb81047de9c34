/*
 * Sets up the bill for other income: its header, and the rows over which the amount is
 * apportioned.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import type { Income } from '@/shared/kinds/income'
import { newMoneyHeader } from '@/shared/money'
import { ApportionedRows } from '@/families/apportioned/apportioned-rows'
import { newShare, rowKinds } from '@/families/apportioned/row'
import { SettledBill } from '@/families/apportioned/settled-bill'

/** 其他收入单: money that no sale has brought */
export default class AddIncome extends SettledBill {
  kind = billKinds.income
  money: [string, string] = ['srje', '收入']

  order = blockOf<Income>()({ incomeId: '', ...newMoneyHeader() })
  share = newShare(rowKinds.income)
  /**
   * Must stay below share: fields are set in the order they are written, and the rows are built on
   * that object.
   */
  orderdetail = new ApportionedRows(rowKinds.income, this.share)
}
