import type { Card } from '@/components/list/card'
import { remindinfo } from '@/shared/config/texts'
import type { OnlineSessionRow } from '@/shared/endpoints/company'
import { jurisdiction, session } from '@/core/session'
import { TickList } from '@/families/list/tick-list'
import { confirm, toast } from '@/shell/feedback'

const right = 'upms:session:forceout'

/** 会话管理: who is signed in */
export default class Sessions extends TickList<OnlineSessionRow> {
  endpoint = 'user_session_list' as const
  name = '会话管理'
  hint = '搜索账号、姓名、角色、电话、部门'
  unit = '个用户'

  get actions() { return [{ label: '下线', right, danger: true, run: this.del }] }
  get mayForce() { return jurisdiction(right) }

  idOf(row: OnlineSessionRow) { return row.username }

  card({ realname, username, phone, loginForm, organizationFullName, roleNames }: OnlineSessionRow): Card {
    return {
      title: realname, subtitle: username, contact: ['电话'], phone,
      details: [['设备', loginForm], ['角色', roleNames]], note: `部门：${organizationFullName.replaceAll('.', ' / ')}`,
    }
  }

  /** Forces one user offline. */
  removeM({ username }: OnlineSessionRow) { return this.force([username]) }

  /** Forces the ticked users offline. */
  async del() {
    const { ids } = this.selection
    if (!ids.length) return toast('请选择用户！')
    if (await confirm(remindinfo.title, remindinfo.forcesession)) return this.force(ids)
  }

  private force(names: (string | number)[]) {
    // With the own account among them nobody is sent: the reply would come back to a dead session.
    if (names.includes(session()?.userinfo.username ?? '')) return toast('不能强制下线自己')
    return this.change('user_force_offline', { ids: names.join(',') }, this.counted(remindinfo.forcesucceed, names.length))
  }
}
