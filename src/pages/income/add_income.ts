import { billKinds } from '@/shared/bill-kinds'
import { ApportionedRows } from '@/families/apportioned/apportioned-rows'
import { newShare, rowKinds } from '@/families/apportioned/row'
import { newHeader, SettledBill } from '@/families/apportioned/settled-bill'

/** 其他收入单: money that no sale has brought */
export default class AddIncome extends SettledBill {
  kind = billKinds.income
  protected replyField = 'upmsIncomeSheet'
  protected rowsField = 'upmsIncomeDetail'
  money: [string, string] = ['srje', '收入']

  order = { incomeId: '', ...newHeader() }
  share = newShare(rowKinds.income)
  orderdetail = new ApportionedRows(rowKinds.income, this.share)
}
