import type { StaffRow } from '@/shared/endpoints/records'
import type { Written } from '@/core/write-back'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import type { WriteTable } from '@/families/chooser/write-table'
import type { Query } from '@/shell/page'

const titles: Record<string, string> = { 2: '选择抄送', 3: '选择收件人', 4: '选择抄送', 5: '选择任务成员', 6: '选择抄送', 7: '选择负责人' }

/** 选择审批人, and the other people who have to do with a bill or an office record */
export default class ChooseApprover extends JoinedChooser<StaffRow> {
  list = this.paged(15)
  unit = '个'
  selectsAll = false
  names = 'realname' as const

  /** Office records hold people as joined texts. */
  targets: WriteTable<'realname' | 'userId'> = {
    3: { teaminfo: { sjr: 'realname', sjrId: 'userId' } },
    4: { teaminfo: { cs: 'realname', csId: 'userId' } },
    5: { task: { rwcy: 'realname', rwcyId: 'userId' } },
    6: { task: { cs: 'realname', csId: 'userId' } },
    7: { sub: { fzr: 'realname' } },
  }

  get name() { return titles[this.type] ?? '选择审批人' }
  get endpoint() { return ['1', '8'].includes(this.type) ? 'examine_approved_list' as const : 'examine_copy_list' as const }

  load(query: Query) {
    super.load(query)
    this.hint = query.hint ?? '请输入审批人姓名'
  }

  /** Whom to tell is chosen anew each time, approvers are added to those who are there. */
  protected get held(): StaffRow[] { return this.type === '2' ? this.below?.apply?.cs ?? [] : super.held }

  /** 负责人 are known by their names alone. */
  idOf({ userId, realname }: StaffRow) { return this.type === '7' ? realname : String(userId) }
  card({ realname, organizationFullName, headshipNames }: StaffRow) {
    return { title: realname, contact: [organizationFullName, headshipNames] }
  }

  writeAll(people: StaffRow[]): Written {
    const { type, below } = this
    const stays = { isscreen: undefined }
    if (type === '1') return { ...stays, apply: { shenp: [...below.apply.shenp, ...people] } }
    if (type === '8') return { ...stays, approve: { shenp: [...below.approve.shenp, ...people] } }
    if (type === '2') return { ...stays, apply: { cs: people } }
    return { ...super.writeAll(people), isscreen: type in this.targets ? 1 : undefined }
  }
}
