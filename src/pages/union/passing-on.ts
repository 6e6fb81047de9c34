import { remindinfo } from '@/shared/config/texts'
import { change, done } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { chooseAlly } from '@/families/choosers/counterparts'
import type { MemberChoice } from '@/families/customers/sharing'
import { confirm, toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { Page } from '@/shell/page'
import { open } from '@/shell/stack'

export const mayPassOn = 'upms:unionSheet:index:erprotUnion'

/** Opens a shared customer, for those who may. */
export function openShared(id: number) {
  if (jurisdiction('upms:unionSheet:index:edit')) return open('/pages/union/sheet_mx', { id })
}

/** 共享 of customers whom the alliance knows already: more members get to know them. The member chooser writes here, so a page holds it as `param`. */
export class PassingOn extends Model implements MemberChoice {
  shown = false
  ids: number[] = []
  /** 授权成员 */
  sqcy = ''
  private page: Page
  private customers: () => (string | number)[]
  private shared: () => unknown

  /** `customers` are meant; once they are shared, `shared` shows it. */
  constructor(page: Page, customers: () => (string | number)[], shared: () => unknown) {
    super()
    this.page = page
    this.customers = customers
    this.shared = shared
  }

  get names() { return this.sqcy }
  choose() { return chooseAlly('授权成员') }
  clear() { Object.assign(this, { ids: [], sqcy: '' }) }

  async show() {
    if (!this.customers().length) return toast('请选择一条记录！')
    if (!await confirm(remindinfo.title, '确认共享到联盟吗？')) return
    this.clear()
    this.shown = true
  }

  save() {
    if (!this.sqcy) return toast('请选择授权成员！')
    return this.page.act(async () => {
      const reply = await change('union_share', { ids: this.customers().join('-'), approval: { ids: this.ids } })
      if (!done(reply)) return toast(reply.error)
      this.shown = false
      if ('message' in reply) toast(reply.message ?? '')
      await this.shared()
    })
  }
}
