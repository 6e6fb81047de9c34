/*
 * Holds the two panels of an approval: asking for one, and deciding on one. Both work on a host
 * bill, whose kind and id name it in every request. Opening a panel first asks the server for a
 * suggested approver, unless a decision is set up without that check. Sending reads the bill again
 * afterwards, whether the server agreed or refused, so the page shows the state that the server
 * has.
 */
import { remindinfo } from '@/shared/config/texts'
import { change, isOutdated, post, Wish } from '@/core/request'
import { choosePeople } from '../choosers/staff'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { BillHost } from './host'

/** Someone chosen to approve, or to be told */
export interface ApprovalPerson {
  realname: string
  userId: number
}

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

  /**
   * Read at each request, not in the constructor: `BillEditor` creates this model before its
   * subclass has set `kind`, and a new bill has no id yet.
   */
  private get target() { return { bType: this.host.kind.bType, bId: this.host.id } }

  onapply() {
    if (this.host.mustSave()) return
    return this.host.act(async () => {
      const reply = await post('examine_apply_before', this.target)
      if (!reply.ok) return toast(reply.error)
      const userId = Number(reply.data?.sprId)
      // A missing id becomes `NaN` and an empty one 0; both leave the approvers alone. With
      // `keeps`, the suggested person goes last and stands there once: 3 and 5 with 3 suggested
      // become 5 and 3.
      if (userId) this.shenp = [...this.keeps ? this.shenp.filter((one) => one.userId !== userId) : [], { realname: reply.data!.spr!, userId }]
      this.yjnr = ''
      this.shown = true
    })
  }

  add_person(role: '审批人' | '抄送') { return choosePeople(role) }

  save_apply() {
    if (!this.shenp.length) return toast(remindinfo.saveapplyhit)
    const body = { ...this.target, spr: idsOf(this.shenp), csr: idsOf(this.cs), yjnr: this.yjnr }
    return this.host.act(async () => {
      const reply = await change('examine_apply_save', body, new Wish(this.host))
      toast(reply.ok ? remindinfo.saveapplysucceed : reply.error)
      // Stays open only after a refusal that another try could change; what was entered is kept
      // for it.
      this.shown = !reply.ok && !isOutdated(reply)
      await this.host.initialize(this.host.id)
    })
  }

  repeal_apply() {
    return this.host.act(async () => {
      const reply = await change('examine_apply_repeal', this.target, new Wish(this.host))
      toast(reply.ok ? remindinfo.repealappsucceed : reply.error)
      await this.host.initialize(this.host.id)
    })
  }
}

/** A bill that is decided on says where the decision has brought it. */
interface DecidedBill extends BillHost {
  arrive(told: string): Promise<unknown>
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
  private host: DecidedBill
  private checked: boolean

  constructor(host: DecidedBill, { checked = true } = {}) {
    super()
    this.host = host
    this.checked = checked
  }

  private get target() { return { bType: this.host.kind.bType, bId: this.host.id } }

  onapprover() {
    // Without the check the panel opens at once, and neither approver nor reason is fetched.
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

  add_person() { return choosePeople('加签') }

  save_approve(zxyj: '同意' | '不同意') {
    return this.host.act(async () => {
      // `isLatest` is optional. A host without it gives `undefined`, which must not stop the
      // decision; only a plain `false` does.
      if (await this.host.isLatest?.() === false) return
      const body = { ...this.target, zxyj, yjnr: this.yjnr, sqyy: this.sqyy, spr: idsOf(this.shenp) }
      const reply = await change('examine_approve_save', body, new Wish(this.host))
      if (reply.ok) {
        // Cleared before the bill is read again, so the opinion and the people of this decision
        // don't turn up in the next one.
        Object.assign(this, { shown: false, shenp: [], yjnr: '' })
        return this.host.arrive(remindinfo.saveapprovesucced)
      }
      toast(reply.error)
      // The panel lies over what the user has yet to see.
      this.shown = !isOutdated(reply)
      await this.host.initialize(this.host.id)
    })
  }
}
