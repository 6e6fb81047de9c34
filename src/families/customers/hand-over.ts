import type { Id } from '@/shared/id'
import { sent, unchosen } from '@/shared/input'
import type { Reply } from '@/core/request'
import { chooseDepartment } from '../choosers/organisation'
import { chooseStaff } from '../choosers/staff'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { TickList } from '../list/tick-list'

/**
 * 交接: the ticked customers or leads of a list go to other people. Choosers write here: the page holds it as `shiftinfo`,
 * opens it with `show` and draws it with `HandOverPanel`.
 */
export abstract class HandOver extends Model {
  shown = false
  bbbmId: Id = ''
  bbbm = unchosen
  bbywyId: Id = ''
  ywygh = ''
  bbywy = unchosen
  bbdgyId: Id = ''
  dgygh = ''
  bbdgy = unchosen
  protected list: TickList<unknown>

  constructor(list: TickList<unknown>) {
    super()
    this.list = list
  }

  /** What is still to be chosen, as a message */
  protected abstract readonly problem: string
  protected abstract send(ids: string): Promise<Reply<unknown>>
  protected told(reply: Reply<unknown>): string { return reply.ok ? '交接成功！' : '交接失败！' }

  /** What was chosen, as it is sent */
  protected get people() {
    const { bbywyId, ywygh, bbywy, bbdgyId, dgygh, bbdgy } = this
    return { bbywyId, ywygh, bbywy: sent(bbywy), bbdgyId, dgygh, bbdgy: sent(bbdgy) }
  }

  show() {
    if (!this.list.selection.size) return toast('请选择一条记录！')
    this.shown = true
  }

  chooseDepartment() { return chooseDepartment('接手部门') }
  /** Someone of the chosen department */
  choose(role: '接手业务员' | '接手导购员') { return chooseStaff(role, { deptId: this.bbbmId }) }

  save() {
    if (this.problem) return toast(this.problem)
    return this.list.act(async () => {
      const reply = await this.send(this.list.selection.ids.join('-'))
      this.shown = false
      toast(this.told(reply))
      if (reply.ok) await this.list.reload(true)
    })
  }
}
