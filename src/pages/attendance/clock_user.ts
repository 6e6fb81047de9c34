/*
 * Leaves loading and logging out to one OwnAccount, picks three entries for the list and runs the
 * log-out through act.
 */
import { accountEntries, OwnAccount } from '@/components/account/own-account'
import { AttendancePage } from './attendance-page'

/** 我的, for an account for attendance only */
export default class ClockUser extends AttendancePage {
  title = '我的'
  account = new OwnAccount()

  get entries() { return accountEntries('切换账号', '系统设置', '联系筑邦') }

  show() { return this.account.load() }
  onlogout() { return this.act(this.account.logOut) }
}
