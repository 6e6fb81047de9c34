import type { StaffRow } from '@/core/endpoints/records'
import { unchosen } from '@/core/input'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import type { Query } from '@/shell/page'

const titles: Record<string, string> = { 2: '选择抄送', 3: '选择收件人', 4: '选择抄送', 5: '选择任务成员', 6: '选择抄送', 7: '选择负责人' }

/** Where the names of the chosen go, and their ids: office records hold both as joined texts. */
const texts: Record<string, [block: string, names: string, ids?: string]> = {
  3: ['teaminfo', 'sjr', 'sjrId'], 4: ['teaminfo', 'cs', 'csId'], 5: ['task', 'rwcy', 'rwcyId'], 6: ['task', 'cs', 'csId'], 7: ['sub', 'fzr'],
}

/** 选择审批人, and the other people who have to do with a bill or an office record */
export default class ChooseApprover extends Chooser<StaffRow> {
  list = this.paged(15)
  counted = false
  multiple = true
  unit = '个'
  keepsTicks = false
  inListOrder = true

  get name() { return titles[this.type] ?? '选择审批人' }
  get endpoint() { return ['1', '8'].includes(this.type) ? 'examine_approved_list' as const : 'examine_copy_list' as const }

  load(query: Query) {
    super.load(query)
    this.hint = query.hint ?? '请输入审批人姓名'
  }

  idOf(row: StaffRow) { return row.userId }
  card({ realname, organizationFullName, headshipNames }: StaffRow) {
    return { title: realname, contact: [organizationFullName, headshipNames] }
  }

  writeAll(people: StaffRow[]): Written {
    const { type, below } = this
    const stays = { isscreen: undefined }
    if (type === '1') return { ...stays, apply: { shenp: [...below.apply.shenp, ...people] } }
    if (type === '8') return { ...stays, approve: { shenp: [...below.approve.shenp, ...people] } }
    if (type === '2') return { ...stays, apply: { cs: people } }
    const target = texts[type]
    if (!target) return stays
    const [block, names, ids] = target
    return {
      [block]: {
        [names]: people.map(({ realname }) => realname).join(',') || unchosen,
        ...ids && { [ids]: people.map(({ userId }) => userId).join(',') },
      },
    }
  }
}
