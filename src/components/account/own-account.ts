import { remindinfo } from '@/shared/config/texts'
import type { Quotas } from '@/shared/endpoints/account'
import { endSession, forgetSession } from '@/core/logout'
import { post } from '@/core/request'
import { getuserinfo, jurisdiction, toLogin } from '@/core/session'
import type { SessionRecord } from '@/shared/session-record'
import { confirm } from '@/shell/feedback'
import { Model } from '@/shell/model'

const entries = {
  账套管理: { icon: 'cluster-o', page: '/pages/user/account', right: 'upms:usercut:create' },
  切换账号: { icon: 'exchange', page: '/pages/user/cut', right: 'upms:usercut:create' },
  系统设置: { icon: 'setting-o', page: '/pages/user/system', right: '' },
  联系筑邦: { icon: 'service-o', page: '/pages/user/call', right: '' },
}

/** Where 我的 leads, as far as the user may go there */
export const accountEntries = (...titles: (keyof typeof entries)[]) =>
  titles.map((title) => ({ title, ...entries[title] })).filter(({ right }) => !right || jurisdiction(right))

/** How much of a quota is left, as the width of its bar; nothing of nothing */
const share = (left = 0, total = 0) => `${(total > 0 ? left / total * 100 : 0).toFixed(2)}%`

/** 我的: the user, and what is left of the company's quotas */
export class OwnAccount extends Model {
  record: SessionRecord | undefined
  /** Unknown until the server has answered */
  quotas: Quotas | undefined

  get userinfo() {
    const { userinfo, projectinfo } = this.record!
    return { realname: userinfo.realname, khmc: projectinfo.qyjc || projectinfo.gszh }
  }

  get smspercen() { return share(this.quotas?.sms.msgUsable, this.quotas?.sms.msgTotal) }
  get attachmentpercen() { return share(this.quotas?.attachment.useableSize, this.quotas?.attachment.totalSize) }

  async load() {
    this.record = getuserinfo()
    if (!this.record) return
    const reply = await post('smsattachmentsize')
    if (reply.ok) this.quotas = reply.data
  }

  async logOut() {
    if (!await confirm(remindinfo.logout) || !await endSession()) return
    await forgetSession()
    toLogin()
  }
}
