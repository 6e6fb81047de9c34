import type { Endpoint } from '@/shared/endpoints'
import { unchosen } from '@/shared/input'
import { change, post } from '@/core/request'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { open } from '@/shell/stack'
import type { TickList } from '../list/tick-list'

/** What `SharePanel` needs to know of a choice of members */
export interface MemberChoice {
  shown: boolean
  /** Who was chosen */
  readonly names: string
  choose(): unknown
  clear(): void
  save(): unknown
}

/**
 * 共享: members of the alliance get to know the ticked customers or leads of a list. The member chooser writes here:
 * the page holds it as `memberinfo`, opens it with `show` and draws it with `SharePanel`.
 */
export class Sharing extends Model implements MemberChoice {
  shown = false
  list: { member_id: number }[] = []
  name = unchosen
  private page: TickList<unknown>
  private terms: { check: Endpoint, khtype: 1 | 2 }

  /** `check` asks the server whether the rows may be shared; `khtype` is 1 for leads, 2 for customers. */
  constructor(page: TickList<unknown>, terms: { check: Endpoint, khtype: 1 | 2 }) {
    super()
    this.page = page
    this.terms = terms
  }

  get names() { return this.name }
  private get ids() { return this.page.selection.ids.join('-') }

  show() {
    if (!this.page.selection.size) return toast('请选择一条记录！')
    return this.page.act(async () => {
      this.clear()
      const reply = await post(this.terms.check, { ids: this.ids })
      if (reply.ok) this.shown = true
      else toast(reply.error)
    })
  }

  choose() { return open('/pages/yixiang/choose_member') }
  clear() { Object.assign(this, { list: [], name: unchosen }) }

  save() {
    const ids = this.list.map(({ member_id }) => member_id)
    if (!ids.length) return toast('请选择授权成员！')
    return this.page.act(async () => {
      const reply = await change('yixiang_erprotunion', { khtype: this.terms.khtype, clientids: this.ids, memberids: { ids } })
      if (!reply.ok) return toast(reply.error)
      this.shown = false
      this.page.selection.clear()
      toast(reply.data.message)
      await this.page.reload(true)
    })
  }
}
