/*
 * Builds the task module on the shared office module and adds the calls to finish and reopen a
 * task, delete a sub-task and comment with photos. A task's state wczt passes between 未完成 and 已完成
 * through turn; saving sets it to 未完成 and is refused once the task is finished. What the user may
 * do comes from standing, which both turn and the loaded task use.
 */
import { isDeepStrictEqual } from 'node:util'
import type { SubTask } from '../../src/shared/endpoints/office'
import { formatDate } from '../../src/shared/dates'
import { holdsId } from '../../src/shared/office-kinds'
import { selfChecked } from '../calls/access'
import { attach, detach, filesOf } from '../company/attachments'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { customerOf } from '../company/customers'
import { declareFiles } from '../calls/file-kinds'
import { commented, mayRead, recordsOf, type OfficeRecord } from '../kinds/office'
import { addComment, commentPhotos, mergedRows, officeModule, ownRecord, readable } from '../kinds/office-module'
import { forbidden, Refusal } from '../calls/reply'
import type { User } from '../company/records'
import { domain } from '../company/file-store'

/** What a user may do with a task: 0 change it, 1 finish it, 2 only look at it. Who has given a task to themselves alone finishes it, or nobody could. */
function standing({ userId }: User, { author, fields: { rwcyId } }: OfficeRecord): 0 | 1 | 2 {
  // The whole of rwcyId is compared: author 7 gets 1 for "7", but 0 as soon as others are listed
  // too, even if the author is among them.
  if (author.userId === userId) return rwcyId === String(userId) ? 1 : 0
  return holdsId(rwcyId, userId) ? 1 : 2
}

/** 完成 and 取消完成 */
const turn = (from: string, to: string) => (call: Call) => {
  // The task must be readable, then the user must be one who finishes it, then it must be in the
  // state from; a second click is therefore refused. The time wcsj is set on finishing and emptied
  // on reopening.
  const task = readable(call, 'task', call.body.ids)
  if (standing(call.session.user, task) !== 1) throw new Refusal('只有任务成员才能完成任务！')
  if (task.fields.wczt !== from) throw new Refusal(`任务已经是${task.fields.wczt}状态！`)
  Object.assign(task.fields, { wczt: to, wcsj: to === '已完成' ? Date.now() : '' })
}

declareFiles(commentPhotos, ({ company, session: { user } }, id, changes) => {
  const record = commented(company, id)
  // Photos can be read by those who may read the commented record. Changes by this way are refused
  // to everybody, and a missing record gets the same answer.
  if (changes || !record || !mayRead(user, record)) throw forbidden()
})

export default {
  ...officeModule('task', {
    fields: ['rwlx', 'rwzt', 'rwxq', 'glkh', 'yxj', 'jhkssj', 'jhgq', 'jzsj', 'gqbs'],
    sent: ({ master }) => master ?? {},
    search: ['rwlx', 'rwzt', 'rwxq'],
    filters: ['wczt', 'yxj', 'rwlx', 'rwzt', 'rwxq', 'glkh', 'rwcy', 'cs'],
    listed: ({ fields: { glkh } }, { customers }) => ({ khmc: customers.find(({ khbm }) => khbm === glkh)?.khmc }),
    saving(fields, { company }, known) {
      // A finished task has to be reopened with task_rollback before it can be saved again.
      if (known?.fields.wczt === '已完成') throw new Refusal('已完成的任务不能修改！')
      if (fields.glkh && !company.customers.some(({ khbm }) => khbm === fields.glkh)) throw new Refusal('关联客户不存在！')
      fields.wczt = '未完成'
    },
    rows(known, call) {
      const { realname } = call.session.user
      const now = formatDate(Date.now())
      // A row equal to the known one keeps its stamps. Otherwise cjr and cjsj stand before the
      // row, so values it already has win and a new row gets them filled in, while xgr and xgsj
      // stand after it and are always renewed.
      const edited = (row: Row): Row => isDeepStrictEqual(row, known.find(({ mxid }) => mxid === row.mxid)) ? row : { cjr: realname, cjsj: now, ...row, xgr: realname, xgsj: now }
      return mergedRows(known, (call.body.slaves?.sub?.items ?? []).map(edited), 'mxid', call)
    },
    beside: (task, { company, session: { user } }) => {
      const customer = company.customers.find(({ khbm }) => khbm === task.fields.glkh)
      return {
        upmsTaskSub: task.rows as SubTask[], checkstate: standing(user, task), upmsCustomerFile: customer && { ...customerOf(customer), customerId: customer.customerId },
        plimage: filesOf(company, commentPhotos, task.comments.map(({ id }) => id)), domain,
      }
    },
  }),
  task_commit: { right: 'upms:task:index:commit', run: turn('未完成', '已完成') },
  task_rollback: { right: 'upms:task:index:rollback', run: turn('已完成', '未完成') },
  task_delsub: {
    right: 'upms:task:index:save',
    run(call) {
      const id = Number(call.body.tasksubId)
      // The call names just the sub-task, so its task is found by looking through the rows of all
      // tasks.
      const task = recordsOf(call.company, 'task').find(({ rows }) => rows.some(({ mxid }) => mxid === id))
      if (!task) throw new Refusal('子任务不存在！')
      // The result isn't used; the call stands here for its check, before any row is removed.
      ownRecord(call, 'task', task.id)
      task.rows = task.rows.filter(({ mxid }) => mxid !== id)
    },
  },
  task_saveplimage: selfChecked((call) => {
    const { body, company, files } = call
    // The comment is made first because the photos are filed under its id. Files already under
    // that id are detached, so that those sent now are the ones it has.
    const { id } = addComment(call, readable(call, 'task', body.billId), body.plnr)
    detach(company, filesOf(company, commentPhotos, [id]))
    for (const file of Object.values(files)) attach(company, { billId: id, billType: commentPhotos }, file)
  }),
} satisfies Module
