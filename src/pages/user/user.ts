import { OwnAccount } from '@/components/account/own-account'
import { jurisdiction } from '@/core/session'
import { Page } from '@/shell/page'

/** 我的 */
export default class Me extends Page {
  static tab = true
  title = '我的'
  account = new OwnAccount()

  get entries() {
    const maySwitch = jurisdiction('upms:usercut:create')
    return [
      ...maySwitch ? [
        { title: '账套管理', icon: 'cluster-o', page: '/pages/user/account' },
        { title: '切换账号', icon: 'exchange', page: '/pages/user/cut' },
      ] : [],
      { title: '系统设置', icon: 'setting-o', page: '/pages/user/system' },
      { title: '联系筑邦', icon: 'service-o', page: '/pages/user/call' },
    ]
  }

  show() { return this.account.load() }
  onlogout() { return this.act(this.account.logOut) }
}
