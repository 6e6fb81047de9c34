import { OwnAccount } from '@/components/account/own-account'
import { jurisdiction } from '@/core/session'
import { AttendancePage } from './attendance-page'

/** 我的, for an account for attendance only */
export default class ClockUser extends AttendancePage {
  title = '我的'
  account = new OwnAccount()

  get entries() {
    return [
      ...jurisdiction('upms:usercut:create') ? [{ title: '切换账号', icon: 'exchange', page: '/pages/user/cut' }] : [],
      { title: '系统设置', icon: 'setting-o', page: '/pages/user/system' },
      { title: '联系筑邦', icon: 'service-o', page: '/pages/user/call' },
    ]
  }

  show() { return this.account.load() }
  onlogout() { return this.act(this.account.logOut) }
}
