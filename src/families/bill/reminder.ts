import { underReview, type BillKind } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { confirm } from '@/shell/feedback'

const reached: Record<string, string> = { 生效: '已生效', 待审批: '已提交审批', [underReview]: '待财务审核' }

/** What is said of a bill that has come into a state: back where it can be changed, unless it went on */
export const cameTo = (lczt: string) => reached[lczt] ?? `已退回${lczt}`

/** Whether a bill may take effect: the user is asked where that ends a reminder. */
export const agreesToCommit = async ({ reminder }: BillKind) =>
  !reminder || confirm(remindinfo.title, `提交成功后，单据的流程状态将从制订更新为生效。同时，${reminder}将不再执行提醒。`)

/** Whether a bill may be taken back: the user is asked where something of it was cancelled. */
export const agreesToRollback = async ({ restores }: BillKind, cancelled: readonly unknown[] = []) => !restores || !cancelled.length
  || confirm('确认要回退选中的单据？', '回退单据后，系统将将自动清空取消明细记录，单据的流程状态将从生效更新为制订。')

/** Whether the lines of a bill may go for others; `linked` is the bill that 关联单号 shows. */
export const agreesToReplace = (lines: readonly unknown[], linked?: unknown) =>
  confirm(remindinfo.title, `现有的${lines.length}行明细${linked ? `（关联单号${linked}）` : ''}将被清除，是否继续？`)
