import { remindinfo } from '@/shared/config/texts'
import { change, post, Wish } from '@/core/request'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { open } from '@/shell/stack'
import type { BillHost } from './host'

/** Someone chosen to approve, or to be told */
export interface ApprovalPerson {
  realname: string
  userId: number
}

/** What the user has to do with a bill that awaits approval */
export interface ApproverRecord {
  ccUserId?: number
  /** 发起: asked for it; 审批: decides; 抄送: is told */
  czlx: '' | '发起' | '审批' | '抄送'
}

const chooser = '/pages/approver/add_shenpi'
const idsOf = (people: ApprovalPerson[]) => people.map(({ userId }) => userId)

/** 申请: sends a bill for approval. The approver chooser writes into `shenp` and `cs`. */
export class ApprovalRequest extends Model {
  /** 审批人 */
  shenp: ApprovalPerson[] = []
  /** 抄送人 */
  cs: ApprovalPerson[] = []
  /** 申请事由 */
  yjnr = ''
  shown = false
  private host: BillHost
  private keeps: boolean

  /** With `keeps`, whoever is suggested joins those who were chosen before. */
  constructor(host: BillHost, { keeps = false } = {}) {
    super()
    this.host = host
    this.keeps = keeps
  }

  private get target() { return { bType: this.host.kind.bType, bId: this.host.id } }

  onapply() {
    if (this.host.mustSave()) return
    return this.host.act(async () => {
      const reply = await post('examine_apply_before', this.target)
      if (!reply.ok) return toast(reply.error)
      const userId = Number(reply.data?.sprId)
      if (userId) this.shenp = [...this.keeps ? this.shenp.filter((one) => one.userId !== userId) : [], { realname: reply.data!.spr!, userId }]
      this.yjnr = ''
      this.shown = true
    })
  }

  /** Chooses approvers (1) or whom to tell (2). */
  add_person(type: 1 | 2) { return open(chooser, { type }) }

  save_apply() {
    if (!this.shenp.length) return toast(remindinfo.saveapplyhit)
    const body = { ...this.target, spr: idsOf(this.shenp), csr: idsOf(this.cs), yjnr: this.yjnr }
    return this.host.act(async () => {
      const reply = await change('examine_apply_save', body, new Wish())
      toast(reply.ok ? remindinfo.saveapplysucceed : reply.error)
      this.shown = !reply.ok
      await this.host.initialize(this.host.id)
    })
  }

  repeal_apply() {
    return this.host.act(async () => {
      const reply = await change('examine_apply_repeal', this.target, new Wish())
      toast(reply.ok ? remindinfo.repealappsucceed : reply.error)
      await this.host.initialize(this.host.id)
    })
  }
}

/** 审批处理: decides on a bill that others have sent for approval. */
export class ApprovalDecision extends Model {
  /** 下一步审批人 */
  shenp: ApprovalPerson[] = []
  /** 审批意见 */
  yjnr = ''
  /** 申请事由 */
  sqyy = ''
  shown = false
  private host: BillHost
  private checked: boolean

  constructor(host: BillHost, { checked = true } = {}) {
    super()
    this.host = host
    this.checked = checked
  }

  private get target() { return { bType: this.host.kind.bType, bId: this.host.id } }

  onapprover() {
    if (!this.checked) {
      this.shown = true
      return
    }
    return this.host.act(async () => {
      const reply = await post('examine_approve_check', this.target)
      if (!reply.ok) return toast(reply.error || remindinfo.approvecheckfailing)
      const { nextSprId, nextSpr, sqyy } = reply.data ?? {}
      if (nextSprId) this.shenp = [{ realname: nextSpr!, userId: Number(nextSprId) }]
      this.sqyy = sqyy ?? ''
      this.shown = true
    })
  }

  add_person() { return open(chooser, { type: 8 }) }

  save_approve(zxyj: '同意' | '不同意') {
    return this.host.act(async () => {
      const body = { ...this.target, zxyj, yjnr: this.yjnr, sqyy: this.sqyy, spr: idsOf(this.shenp) }
      const reply = await change('examine_approve_save', body, new Wish())
      toast(reply.ok ? remindinfo.saveapprovesucced : reply.error)
      if (reply.ok) Object.assign(this, { shown: false, shenp: [], yjnr: '' })
      await this.host.initialize(this.host.id)
    })
  }
}
