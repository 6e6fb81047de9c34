/*
 * Edits a work log: its texts, the plan it is linked to and the lines of work done that day. The
 * shared office editor loads and saves; this class adds to its fill and check, and keeps the
 * plan's text in a block beside the log. Lines come in through importinfo and go out through
 * removeM, which notes the saved ones for deletion.
 */
import { remindinfo } from '@/shared/config/texts'
import { formatDate, getNowDay } from '@/shared/dates'
import type { Journal, WorkLine } from '@/shared/endpoints/office'
import { blockOf } from '@/shared/header'
import type { Id } from '@/shared/id'
import { hasSymbols, unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { post } from '@/core/request'
import { session } from '@/core/session'
import type { Values } from '@/families/editor/editor'
import { newAudience, OfficeEditor } from '@/families/office/office-editor'
import { confirm, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** What can be imported, by the kind of record, and what is said when there was none that day */
export const imports = { 1: ['意向客户', '客户跟踪'], 3: ['服务单', '客户服务'], 2: ['回访单', '客户回访'] } as const

/** 新增、编辑工作日志 */
export default class AddJournal extends OfficeEditor {
  kind = officeKinds.journal
  teaminfo = {
    ...blockOf<Journal>()({
      journalId: '', gzrq: getNowDay(), cjr: '', planId: '', planXtdh: unchosen, jrwcgz: '', wwcgz: '', xxtgz: '', bz: '', xtdh: '', ...newAudience(),
    }),
    /** 工作明细, and the saved lines that were removed */
    workmx: [] as WorkLine[], delworkmx: [] as Id[],
  }
  /** 原工作计划 */
  plan = { gzjh: '' }

  /**
   * The plan's text stands in a block of its own, since it belongs to the plan and not to the log.
   */
  protected get blocks() { return [this.teaminfo, this.plan] }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    // Lines and plan arrive beside the record, not in it. A log without lines gets an empty list,
    // one without a plan an empty text.
    this.teaminfo.workmx = data.upmsJournalWork as WorkLine[] ?? []
    this.plan.gzjh = (data.upmsPlan as { gzjh?: string } | null)?.gzjh ?? ''
  }

  protected check() {
    const { jrwcgz, wwcgz, xxtgz } = this.teaminfo
    // With jrwcgz empty the inherited check runs at once and can name what is missing. Otherwise
    // signs in any of the three texts are refused before the inherited check gets to look at the
    // rest.
    if (!jrwcgz || ![jrwcgz, wwcgz, xxtgz].some(hasSymbols)) return super.check()
    toast('保存信息含有特殊字符！')
    return false
  }

  relevancyPlan() { return open('/pages/journal/plan_choice') }

  /** What was taken over from the plan stays. */
  leavePlan() {
    // Leaves jrwcgz alone, though it may hold the text of that plan.
    Object.assign(this.teaminfo, { planId: '', planXtdh: unchosen })
    this.plan.gzjh = ''
  }

  /** Adds what the user has done that day: the tracks of leads (1), visits (2) or services (3). */
  importinfo(importtype: keyof typeof imports) {
    return this.act(async () => {
      const { gzrq, cjr, workmx } = this.teaminfo
      // A log that has no cjr yet is taken to be that of the user who is signed in.
      const reply = await post('journal_importlist', { gzrq: formatDate(gzrq, 3), importtype, cjr: cjr || session()!.userinfo.realname })
      if (!reply.ok) return toast(reply.error)
      if (!reply.data?.length) return toast(`当天无${imports[importtype][1]}记录！`)
      // An id is unique only within its kind, so both are compared: a visit with id 5 doesn't keep
      // out a service with id 5. Importing the same day twice therefore adds nothing new.
      const isKnown = (line: WorkLine) => workmx.some(({ gzxm, detailId }) => gzxm === line.gzxm && detailId === line.detailId)
      workmx.push(...reply.data.filter((line) => !isKnown(line)))
      toast('导入成功！')
    })
  }

  async removeM(index: number) {
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    const [line] = this.teaminfo.workmx.splice(index, 1)
    // Only a line with a workId is known to the server and has to be deleted there; one just
    // imported simply leaves the list.
    if (line?.workId) this.teaminfo.delworkmx.push(line.workId)
  }
}
