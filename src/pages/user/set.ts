/*
 * Lets the signed-in user change avatar and sex, and bind or unbind an outside account. The
 * getters read the record that load fetches, so load must come first. Avatar and sex go through
 * the method change, which shows the new value before the server has answered; bindings go through
 * keep, and only after the server has agreed. Both ways end in amendSession, so the stored session
 * follows the page.
 */
import { compress } from '@/components/attachments/compress'
import { outsideAccount, type OutsideKind } from '@/core/outside-account'
import { change, upload, type Reply } from '@/core/request'
import { amendSession, getuserinfo } from '@/core/session'
import type { SessionRecord, SessionUser } from '@/shared/session-record'
import { pickPictures } from '@/phone/files'
import { hasApple, hasWeixin } from '@/phone/sign-in'
import { choose, confirm, toast } from '@/shell/feedback'
import { Page } from '@/shell/page'

/**
 * The stored value is the index plus one: 1 is 男, 2 is 女.
 */
const sexes = ['男', '女']

/** 个人设置 */
export default class PersonalSettings extends Page {
  title = '个人设置'

  record: SessionRecord | undefined
  showweixin = false
  ios = hasApple

  load() {
    this.record = getuserinfo()
  }

  async show() {
    // Asks again at each show until the answer is yes; after that the right side isn't evaluated.
    this.showweixin ||= await hasWeixin()
  }

  /**
   * A sex of 0 looks up index -1, finds undefined and shows as ''.
   */
  get sex() { return sexes[this.record!.userinfo.sex - 1] ?? '' }
  get weixin() { return this.record!.weixin || undefined }
  get apple() { return this.record!.apple || undefined }

  private keep(change: Partial<SessionRecord>) {
    Object.assign(this.record!, change)
    return amendSession(change)
  }

  /** Shows a change at once; one that was refused or got no answer is taken back. */
  private async change<T>(shown: Partial<SessionUser>, sent: Promise<Reply<T>>, accepted: (data: T) => Partial<SessionUser>) {
    const before = this.record!.userinfo
    // Whatever stands here is what finally writes back: the old values, unless an accepted reply
    // has replaced them.
    let userinfo = before
    this.record!.userinfo = { ...before, ...shown }
    try {
      const reply = await sent
      if (!reply.ok) return toast(reply.error)
      // Built on before, not on what was shown, so the server's avatar replaces the preview's
      // temporary address.
      userinfo = { ...before, ...accepted(reply.data) }
      await amendSession({ userinfo })
      toast('修改成功')
    } finally {
      this.record!.userinfo = userinfo
    }
  }

  changeAvatar() {
    return this.act(async () => {
      const [picture] = await pickPictures(1)
      if (!picture) return
      const file = await compress(picture)
      const preview = URL.createObjectURL(file)
      // The preview is released after change has settled, when the record no longer points to it.
      await this.change({ avatar: preview }, upload('attachment_avatar', { file }, {}), (avatar) => ({ avatar }))
        .finally(() => URL.revokeObjectURL(preview))
    })
  }

  async changeSex() {
    const chosen = await choose(sexes, '性别')
    // Compared with undefined because choosing 男 gives index 0.
    if (chosen === undefined) return
    const sex = chosen + 1
    // The inner change sends the request, this.change shows and settles it.
    return this.act(() => this.change({ sex }, change('user_sex', { sex }), () => ({ sex })))
  }

  /** Binds WeChat (1) or Apple (2) for signing in, or ends the binding. */
  tobinding(opentype: OutsideKind) {
    const bound = opentype === 1 ? this.weixin?.openid : this.apple?.user
    return bound ? this.unbind(opentype, bound) : this.act(() => this.bind(opentype))
  }

  private async bind(opentype: OutsideKind) {
    const account = await outsideAccount(opentype)
    if (!account) return
    const weixininfo = JSON.stringify({ ...account, userid: this.record!.sysuserinfo.userId })
    const reply = await change('weixin_binding', { opentype, weixininfo })
    toast(reply.ok ? reply.data : reply.error)
    // The provider's proof has done its work: only the id is kept.
    if (reply.ok) await this.keep(opentype === 1 ? { weixin: { openid: account.openid } } : { apple: { user: account.openid } })
  }

  private async unbind(opentype: OutsideKind, openid: string) {
    if (!await confirm(`确定解除绑定${opentype === 1 ? '微信' : 'Apple'}？`, undefined, { confirm: '解除' })) return
    return this.act(async () => {
      const reply = await change('weixin_unbundle', { openid, opentype })
      toast(reply.ok ? reply.data : reply.error)
      if (reply.ok) await this.keep(opentype === 1 ? { weixin: '' } : { apple: '' })
    })
  }
}
