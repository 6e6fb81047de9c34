/*
 * Offers accounts to choose from, each told apart by its `accountId`; the `type` given on opening
 * decides, through `chooseAccount`, which role the choice has.
 */
import type { Endpoints } from '@/shared/endpoints'
import { Chooser } from '@/families/chooser/chooser'
import { chooseAccount } from '@/families/choosers/money'

type Account = Endpoints['closeanaccount_list'][number]

/** 选择账户 */
export default class ChooseAccount extends Chooser<Account> {
  endpoint = 'closeanaccount_list' as const
  name = '选择账户'
  hint = ''
  counted = false

  idOf(row: Account) { return row.accountId }
  card(row: Account) { return { title: row.zhmc, subtitle: row.zhbm } }
  get role() { return chooseAccount.roleOf(this.given.type) }
}
