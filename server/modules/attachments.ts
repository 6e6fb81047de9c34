/*
 * Uploads, lists and removes the files kept for a bill, which is named by the pair billId and
 * billType. checkFiles gets that pair before attach, filesOf or detach is reached, so a throw
 * there leaves the files as they were.
 */
import { everyone, selfChecked } from '../calls/access'
import { attach, attachmentNumbered, detach, filesOf } from '../company/attachments'
import type { Module } from '../calls/call'
import { checkFiles } from '../calls/file-kinds'
import { Refusal } from '../calls/reply'
import { idsOf } from '../calls/select'
import { domain } from '../company/file-store'

export default {
  attachment_upload: selfChecked((call) => {
    const { body, company, files: { file } } = call
    if (!file || !body.billId) throw new Refusal('请先保存信息！')
    const record = { billId: Number(body.billId), billType: Number(body.billType) }
    checkFiles(call, record, true)
    return { ...attach(company, record, file), domain }
  }),
  attachment_lilst: selfChecked((call) => {
    const record = { billId: Number(call.body.billId), billType: Number(call.body.billType) }
    checkFiles(call, record, false)
    return { info: filesOf(call.company, record.billType, [record.billId]), domain }
  }),
  attachment_remove: selfChecked((call) => {
    // Looks up and checks the ids one after another before detach runs: with ids 4 and 5, where 5
    // is unknown, the refusal leaves 4 attached too.
    const chosen = idsOf(call.body.ids).map((id) => {
      const one = attachmentNumbered(call.company, id)
      if (!one) throw new Refusal('附件不存在！')
      checkFiles(call, one, true, true)
      return one
    })
    detach(call.company, chosen)
  }),
  /** Whether editors let the delivery address be typed */
  shdz_eidt: everyone(() => ({ shdzEdit: false })),
} satisfies Module
