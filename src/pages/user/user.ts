/*
 * Backs the tab for one's own account.
 */
import { accountEntries, OwnAccount } from '@/components/account/own-account'
import { countToDos } from '@/core/push-number'
import { Page } from '@/shell/page'

/** 我的 */
export default class Me extends Page {
  static tab = true
  title = '我的'
  account = new OwnAccount()

  get entries() { return accountEntries('账套管理', '切换账号', '系统设置', '联系筑邦') }

  show() {
    const loading = this.account.load()
    // Checked without waiting for load; the returned promise covers the loading, not the counting.
    if (this.account.record) countToDos()
    return loading
  }
  onlogout() { return this.act(this.account.logOut) }
}
