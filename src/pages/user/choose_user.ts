import type { Account } from '@/shared/endpoints/people'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

/** 选择用户 */
export default class ChooseUser extends Chooser<Account> {
  endpoint = 'users_list' as const
  name = '选择用户'
  counted = false
  hint = '搜索姓名、用户名'

  idOf(row: Account) { return row.userId }
  card({ realname, headshipNames }: Account) { return { title: realname, figure: headshipNames } }

  write({ userId, username, realname }: Account): Written {
    if ((this.type) !== '1') return {}
    return { shiftinfo: { cjrId: userId, cjrname: realname, cjr: username } }
  }
}
