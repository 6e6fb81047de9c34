import type { Colleague } from '@/shared/endpoints/records'
import type { Written } from '@/core/write-back'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { choosePeople } from '@/families/choosers/staff'
import type { Query } from '@/shell/page'

/** 选择审批人, and the other people who have to do with a bill or an office record */
export default class ChooseApprover extends JoinedChooser<Colleague> {
  list = this.paged(15)
  unit = '个'
  selectsAll = false
  names = 'realname' as const

  get role() { return choosePeople.roleOf(this.given.type) }
  get name() { return this.role?.title ?? '选择审批人' }
  get endpoint() { return ['1', '8'].includes(this.type) ? 'examine_approved_list' as const : 'examine_copy_list' as const }

  load(query: Query) {
    super.load(query)
    this.hint = query.hint ?? this.role?.hint ?? '请输入审批人姓名'
  }

  /** Whom to tell is chosen anew each time, approvers are added to those who are there. */
  protected get held(): Colleague[] { return this.type === '2' ? this.below?.apply?.cs ?? [] : super.held }

  /** 负责人 are known by their names alone. */
  idOf({ userId, realname }: Colleague) { return this.type === '7' ? realname : String(userId) }
  card({ realname, organizationFullName, headshipNames }: Colleague) {
    return { title: realname, contact: [organizationFullName, headshipNames] }
  }

  writeAll(people: Colleague[]): Written {
    const { type, below } = this
    if (type === '1') return { apply: { shenp: [...below.apply.shenp, ...people] } }
    if (type === '8') return { approve: { shenp: [...below.approve.shenp, ...people] } }
    return type === '2' ? { apply: { cs: people } } : super.writeAll(people)
  }
}
