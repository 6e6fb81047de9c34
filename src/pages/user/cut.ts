import type { LinkedAccount } from '@/shared/endpoints/account'
import { forceout } from '@/core/forceout'
import { openHome } from '@/core/home'
import { Paging } from '@/core/paging'
import { change, post, ReplyAccountInUse, replyErrorText, ReplyLinkedAccountRejected, versions } from '@/core/request'
import { getuserinfo, type LoginForm } from '@/core/session'
import type { SessionRecord } from '@/shared/session-record'
import { brand } from '@/phone/device'
import { onIos } from '@/phone/platform'
import { pushClientId } from '@/phone/push'
import { secrets } from '@/phone/secrets'
import { settings } from '@/phone/settings'
import { read, write } from '@/phone/store'
import { alert, confirm, toast } from '@/shell/feedback'
import { Page } from '@/shell/page'

declare module '@/phone/store' {
  interface Stored {
    /** The tokens of the sessions that switches on this phone have begun, by company and user */
    cuttokens: Record<string, string>
  }
}

const keyOf = ({ companySeq, userId }: { companySeq: string, userId: number }) => `${companySeq}/${userId}`

/** By the token of an account's last login on this phone the server knows that the open session is the phone's own. */
function ownToken(account: LinkedAccount): string | undefined {
  const typed = read('logininfo')
  const isTyped = typed?.companySeq === account.companySeq && typed.userName === account.username
  return read('cuttokens')?.[keyOf(account)] ?? (isTyped ? typed.token : undefined)
}

/** The phone's public address and place, from a service that answers with values in double quotes */
async function lookUp(): Promise<{ ip: string, position: string }> {
  const nowhere = { ip: '', position: '' }
  if (!settings.ipURL) return nowhere
  try {
    const told = await (await fetch(settings.ipURL, { method: 'POST' })).text()
    const [, ip, , , , position] = Array.from(told.matchAll(/"([^"]*)"/g), ([, value]) => value)
    return ip && position ? { ip, position } : nowhere
  } catch {
    return nowhere
  }
}

/** 切换账号: the accounts that one person holds */
export default class SwitchAccount extends Page {
  title = '切换账号'

  record: SessionRecord | undefined
  list = new Paging<LinkedAccount>((range) => post('cut_user_list', range), { read: ({ data }) => data as { rows: LinkedAccount[], total: number } })
  showAdd = false
  formData = { companySeq: '', userName: '', password: '' }
  ip = ''
  position = ''

  /** Who is logged in, and where they work */
  get current() {
    const { userinfo, upmsEmployeeFiles } = this.record!
    return { ...userinfo, headshipNames: upmsEmployeeFiles?.drzw ?? '' }
  }

  async load() {
    this.record = getuserinfo()
    if (!this.record) return
    this.formData.companySeq = this.record.userinfo.companySeq
    Object.assign(this, await lookUp())
  }

  show() { return this.list.refresh() }

  reachBottom() { return this.list.more() }

  async toLogin(account: LinkedAccount) {
    if (await confirm('提醒', '确认切换账号吗')) return this.act(() => this.cutLogin(account))
  }

  private async cutLogin(account: LinkedAccount): Promise<unknown> {
    const { companySeq, username, password } = account
    const phone = { ip: this.ip, position: this.position, from: onIos ? 2 : 1, fromPhoneBrand: await brand() } as const
    const reply = await post('cut_user_login', { companySeq, username, password, token: ownToken(account), iscutuser: '1', isSaas: 1, ...phone })
    if (reply.ok) {
      const form = { companySeq, userName: username, isSaas: 1, version: versions, pushid: pushClientId(), openid: '', ...phone } as const
      return this.enter(reply.data, form, password)
    }
    if (reply.code !== ReplyAccountInUse) return toast(reply.error)
    if (await forceout({ companySeq, userName: username, password, isSaas: 1 }, replyErrorText(reply.data))) return this.cutLogin(account)
  }

  /** From now on the switch token renews the session; the login form of the user before stays theirs. */
  private async enter(record: SessionRecord, form: LoginForm, switchToken: string) {
    try {
      await secrets.set('cutinfo', switchToken)
      await write('cutinfo', { ...form, iscutuser: 1, token: record.token, userId: record.userinfo.userId })
      await write('cuttokens', { ...read('cuttokens'), [keyOf(record.userinfo)]: record.token })
      await write('userinfo', record)
      await openHome(record)
    } catch (error) {
      console.error(error)
      toast('用户信息重置失败！')
    }
  }

  removeM({ userId, relId }: LinkedAccount) {
    return this.act(async () => {
      const reply = await change('cut_user_delete', { userId, fromuserid: relId })
      if (reply.ok) toast('删除成功！')
      else toast(reply.code === 0 ? '删除失败！' : reply.error)
      await this.list.refresh()
    })
  }

  /** Why the form can't be sent */
  private get missing(): string {
    const { companySeq, userName, password } = this.formData
    if (!companySeq) return '企业账户不能为空！'
    if (!userName) return '个人账户不能为空！'
    return password ? '' : '登陆密码不能为空！'
  }

  add() {
    if (this.missing) return toast(this.missing)
    return this.act(async () => {
      const { companySeq, userName: username, password } = this.formData
      const reply = await change('cut_user_add', { companySeq, username, password })
      if (reply.code === ReplyLinkedAccountRejected) return void alert('添加失败！', replyErrorText(reply.data))
      if (!reply.ok) return toast(reply.error)
      toast('添加成功！')
      this.showAdd = false
      await this.list.restart()
    })
  }
}
