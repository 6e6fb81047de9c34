import type { Account } from '@/shared/endpoints/people'
import { Chooser } from '@/families/chooser/chooser'
import { chooseUser } from '@/families/choosers/staff'

/** 选择用户 */
export default class ChooseUser extends Chooser<Account> {
  endpoint = 'users_list' as const
  name = '选择用户'
  counted = false
  hint = '搜索姓名、用户名'

  get role() { return chooseUser.roleOf(this.given.type) }

  idOf(row: Account) { return row.userId }
  card({ realname, headshipNames }: Account) { return { title: realname, figure: headshipNames } }
}
