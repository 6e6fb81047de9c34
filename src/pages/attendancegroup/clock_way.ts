import { remindinfo } from '@/shared/config/texts'
import type { ClockMethod } from '@/shared/endpoints/attendance'
import { isEmpty } from '@/shared/field-maps'
import { change, post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'

type Method = ClockMethod['fwmc']

/** What each method needs to know of the company, in the order of `bdid`, `appkey` and `secret` */
const prompts: Record<Method, [string, string, string] | undefined> = {
  筑邦打卡: undefined,
  企业微信打卡: ['请输入企业微信的企业ID', '请输入企业微信的通讯录ID', '请输入企业微信的打卡应用ID'],
  钉钉打卡: ['请输入钉钉打卡应用的Agentid', '请输入钉钉打卡应用的AppKey', '请输入钉钉打卡应用的AppSecret'],
}

/** 打卡方式: with this app or through an outside service */
export default class ClockWay extends Page {
  title = '打卡方式'
  order: ClockMethod = { id: '', fwmc: '筑邦打卡', bdid: '', appkey: '', secret: '', sm: '' }
  /** What isn't read can't be saved: it would replace the company's method. */
  state: 'loading' | 'error' | 'done' = 'loading'

  wlxz_info = Object.keys(prompts) as Method[]
  private stored: Method | undefined
  /** The method as it was read */
  private opened = ''

  get prompts() { return prompts[this.order.fwmc] }
  /** The server keeps an AppSecret to itself, until another one is typed. */
  get secretPrompt() {
    return this.stored === '钉钉打卡' && this.order.fwmc === this.stored ? '已保存，重新输入可更换' : this.prompts?.[2]
  }

  get maySave() { return jurisdiction('upms:attendanceGroup:holiday') }

  get unsaved() { return this.maySave && this.state === 'done' && JSON.stringify(this.order) !== this.opened ? '打卡方式还没有保存，离开后所填内容会丢失！' : '' }

  load() { return this.initialize() }

  async initialize() {
    const reply = await post('clock_info')
    this.state = reply.ok ? 'done' : 'error'
    if (!reply.ok) return toast(reply.error)
    const known = Object.entries(reply.data.purchaseService ?? {}).filter(([field, value]) => field in this.order && !isEmpty(value))
    Object.assign(this.order, { secret: '' }, Object.fromEntries(known))
    this.stored = reply.data.purchaseService?.fwmc
    this.opened = JSON.stringify(this.order)
  }

  /** The ids of one service mean nothing to another. */
  wlxzchange(fwmc: Method) {
    if (fwmc !== this.order.fwmc) Object.assign(this.order, { fwmc, bdid: '', appkey: '', secret: '' })
  }

  save() {
    return this.act(async () => {
      const reply = await change('clock_save', { master: this.order })
      if (!reply.ok) return toast(reply.error)
      toast(remindinfo.savesucceed)
      await this.initialize()
    })
  }
}
