import { getuserinfo, type SessionRecord } from '@/core/session'
import { Page } from '@/shell/page'

/** 首页 */
export default class Home extends Page {
  static tab = true

  record: SessionRecord | undefined

  show() {
    this.record = getuserinfo()
  }
}
