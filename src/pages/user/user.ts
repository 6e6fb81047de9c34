import { accountEntries, OwnAccount } from '@/components/account/own-account'
import { Page } from '@/shell/page'

/** 我的 */
export default class Me extends Page {
  static tab = true
  title = '我的'
  account = new OwnAccount()

  get entries() { return accountEntries('账套管理', '切换账号', '系统设置', '联系筑邦') }

  show() { return this.account.load() }
  onlogout() { return this.act(this.account.logOut) }
}
