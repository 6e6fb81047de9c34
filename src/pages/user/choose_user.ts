import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

interface UserRow {
  userId: number
  username: string
  realname: string
  /** 岗位 */
  headshipNames: string
}

/** 选择用户 */
export default class ChooseUser extends Chooser<UserRow> {
  endpoint = 'users_list' as const
  name = '选择用户'
  counted = false
  hint = '搜索姓名、用户名'

  idOf(row: UserRow) { return row.userId }
  card({ realname, headshipNames }: UserRow) { return { title: realname, figure: headshipNames } }

  write({ userId, username, realname }: UserRow): Written {
    if ((this.type) !== '1') return {}
    return { shiftinfo: { cjrId: userId, cjrname: realname, cjr: username } }
  }
}
