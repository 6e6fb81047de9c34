/*
 * Logs a user in by typed name and password, or by an outside account, with one shared form. Both
 * routes end in login, which normalises the form, posts it and hands an accepted reply to enter;
 * enter stores the session and moves on to the awaited page or to home. An outside account that
 * still needs a user only sets userbinding, and the next typed login then does the binding. The
 * agreement has to be ticked before either route starts.
 */
import { forceout } from '@/core/forceout'
import { openHome } from '@/core/home'
import { outsideAccount, type OutsideKind } from '@/core/outside-account'
import { postForm, replyErrorText, ReplyAccountInUse, versions } from '@/core/request'
import { passwordKey, renewalForms, userKey, type LoginForm } from '@/core/session'
import type { SessionRecord } from '@/shared/session-record'
import { quit } from '@/phone/app'
import { setpushnumber } from '@/phone/badge'
import { brand } from '@/phone/device'
import { onIos } from '@/phone/platform'
import { pushClientId } from '@/phone/push'
import { secrets } from '@/phone/secrets'
import { hasApple, hasWeixin, type OutsideAccount } from '@/phone/sign-in'
import { read, remove, write } from '@/phone/store'
import { toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'
import { leave } from '@/shell/stack'

declare module '@/phone/store' {
  interface Stored {
    isremember: boolean
    APP_AGREE_PRIVACY: boolean
  }
}

const agreementHint = '尊敬的用户，你需要详细的阅读并勾选下方的服务协议&隐私政策，才可以进入哦。'

/** The password has changed or the account is gone: what stood for it renews no session any more. */
const forgetPasswords = () => Promise.all(renewalForms.map((name) => secrets.remove(name)))

export default class Login extends Page {
  /**
   * Sent as it stands by login, and without the password kept as logininfo. An outside sign-in
   * adds iscutuser, which marks its password as not typed.
   */
  formData: LoginForm & { password: string } = {
    companySeq: '', userName: '', password: '', isSaas: 1, version: versions, from: onIos ? 2 : 1,
    pushid: '', ip: '', position: '', fromPhoneBrand: '', openid: '',
  }
  /** 记住密码 */
  isremember = false
  agreeprivacy = false
  /** The next login binds an outside account to its user. */
  userbinding = false
  opentype: OutsideKind = 1
  openid = ''
  showweixin = false
  ios = hasApple
  backButtonPress = 0
  /** Whose unsaved work waits below */
  private awaited = ''

  async load({ type, user = '' }: Query) {
    this.awaited = user
    setpushnumber(0)
    if (type === '3') await forgetPasswords()
    this.agreeprivacy = read('APP_AGREE_PRIVACY') ?? false
    this.showweixin = await hasWeixin()
  }

  /**
   * Runs the cleanup first, so that a password from an outside sign-in is gone before the form is
   * looked at. userinfo is kept only while a user is awaited. With no earlier login, or with a
   * company or user already in the form, nothing is filled in, the stored password included.
   */
  async show() {
    this.forgetSignIn()
    if (!this.awaited) await remove('userinfo')
    this.isremember = read('isremember') ?? false
    const known = read('logininfo')
    // What was typed before a look at the agreement stays.
    if (!known || this.formData.companySeq || this.formData.userName) return
    this.formData.companySeq = known.companySeq
    this.formData.userName = known.userName
    // What an outside account signed in with is no password.
    if (this.isremember && !known.iscutuser) this.formData.password = await secrets.get(passwordKey) ?? ''
  }

  onprivacy() {
    this.agreeprivacy = !this.agreeprivacy
    write('APP_AGREE_PRIVACY', this.agreeprivacy)
  }

  onremember() {
    this.isremember = !this.isremember
    write('isremember', this.isremember)
  }

  /** Why the form can't be sent yet. */
  private get missing(): string {
    // The first gap wins, and the agreement comes before the fields. An empty string means that
    // the form may be sent.
    const { companySeq, userName, password } = this.formData
    if (!this.agreeprivacy) return agreementHint
    if (!companySeq.trim()) return '企业账号不为空！'
    if (!userName) return '个人账号不为空！'
    return password ? '' : '登陆密码不能为空！'
  }

  /** By the token of this user's last login here the server knows that the open session is this phone's own. */
  private get lastToken(): string | undefined {
    // Company and user must both match, or no token is given: the token of one user must not go
    // out with the name of another. login reads this after normalising, because logininfo holds
    // the normalised names.
    const { companySeq, userName } = this.formData
    const known = read('logininfo')
    return known?.companySeq === companySeq && known.userName === userName ? known.token : undefined
  }

  denglu() {
    if (this.missing) return toast(this.missing)
    return this.act(this.login)
  }

  private async login(): Promise<unknown> {
    // The form is changed in place, so the page shows the cleaned names too. Full-width '１００１'
    // becomes '1001', for instance, and blanks around it go.
    const form = this.formData
    // A Chinese keyboard may type wide characters, which look the same.
    for (const name of ['companySeq', 'userName'] as const) form[name] = form[name].normalize('NFKC').trim()
    form.fromPhoneBrand = await brand()
    form.pushid = pushClientId()
    // Set anew at each attempt, since the names may have changed since the last one.
    form.token = this.lastToken
    form.openid = this.userbinding ? this.openid : ''
    form.opentype = this.userbinding ? this.opentype : undefined
    const reply = await postForm(this.userbinding ? 'weixin_bindinglogin' : 'login', form)
    // Any reply with a code ends the binding, so a repeat after forceout goes to 'login' with an
    // empty openid. A reply without a code leaves userbinding on, and the next attempt binds
    // again.
    if (reply.code !== undefined) this.userbinding = false
    if (reply.ok) return this.enter(reply.data)
    if (reply.code !== ReplyAccountInUse) {
      this.forgetSignIn()
      return toast(reply.error)
    }
    // The repeat needs the password still in the form, which is why the sign-in is forgotten only
    // once the user has declined.
    if (await forceout(form, replyErrorText(reply.data))) return this.login()
    this.forgetSignIn()
  }

  /** A sign-in that failed must not colour the next typed login. */
  private forgetSignIn() {
    // iscutuser is set by weixinaccredit alone, so a typed password survives a failed login and
    // can be corrected.
    if (!this.formData.iscutuser) return
    Object.assign(this.formData, { password: '', iscutuser: undefined, token: undefined })
  }

  private async enter(record: SessionRecord) {
    try {
      // The password is split off here: it goes to secrets, while logininfo gets the other fields
      // with the new token and user id. Opening the next page is inside the try as well, so its
      // failure ends in the same message.
      const { password, ...form } = this.formData
      await write('userinfo', record)
      await secrets.set(passwordKey, password)
      await write('logininfo', { ...form, token: record.token, userId: record.userinfo.userId })
      await secrets.remove('cutinfo')
      await remove('wllogout', 'cutinfo', 'cuttokens')
      setpushnumber(record.pushNumer)
      // Going back to the unsaved work is right only for the user who left it; anybody else starts
      // at home.
      if (this.awaited === userKey(record)) leave(this)
      else await openHome(record)
    } catch (error) {
      console.error(error)
      toast('用户信息重置失败！')
    }
  }

  /** Signs in with WeChat (1) or Apple (2). */
  handleThirdLoginApp(opentype: OutsideKind) {
    if (!this.agreeprivacy) return toast(agreementHint)
    this.opentype = opentype
    return this.act(async () => {
      const account = await outsideAccount(opentype)
      if (account) await this.weixinaccredit(account)
    })
  }

  private async weixinaccredit(account: OutsideAccount) {
    const reply = await postForm('weixin_accredit', { weixininfo: JSON.stringify(account), type: this.opentype })
    if (!reply.ok) return toast(reply.error)
    this.openid = account.openid
    const { state, user } = reply.data
    // With state the user still has to type a login, which sends openid along. With a user the
    // form is filled and sent at once; with neither, nothing more happens.
    if (state) this.userbinding = true
    else if (user) {
      Object.assign(this.formData, { companySeq: user.companySeq, userName: user.username, password: user.password, iscutuser: 1 })
      await this.login()
    }
  }

  /**
   * The first press only warns. The second writes wllogout and quits once that is stored; the next
   * successful login removes it.
   */
  backPress() {
    if (++this.backButtonPress === 1) toast('再按一次退出应用')
    else write('wllogout', 1).then(quit)
    return true
  }
}
