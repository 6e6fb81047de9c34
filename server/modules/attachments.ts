import { billKinds, type BillDirectory } from '../../src/core/bill-kinds'
import { recordKinds, recordRight, saveRight } from '../../src/core/record-kinds'
import type { Call, Module } from '../core/backend'
import { perCompany } from '../core/per-company'
import { megabyte, quotasOf } from '../core/quotas'
import { forbidden, Refusal } from '../core/reply'
import { idsOf } from '../core/select'

interface Attachment {
  attachmentId: number
  billId: number
  billType: number
  url: string
  contentType: string
  fileName: string
}

const ofGoods = 120
const domain = '/api/files/'

const attachments = perCompany(({ goods, newId }): Attachment[] => goods.map(({ goodsId, url }) => ({
  attachmentId: newId(), billId: goodsId, billType: ofGoods, url, contentType: 'image/svg+xml', fileName: 'picture.svg',
})))

/** Files are for those who may read the record that they belong to. Those of a bill change only while the bill can. */
function allow({ company, session }: Call, { billId, billType }: Pick<Attachment, 'billId' | 'billType'>, changes: boolean) {
  const record = Object.values(recordKinds).find((kind) => kind.billType === billType)
  if (record) session.need(changes ? saveRight(record, false) : recordRight(record, 'read'))
  const kinds = (Object.keys(billKinds) as BillDirectory[]).filter((kind) => billKinds[kind].billType === billType)
  const bill = kinds.map((kind) => company.bills.find(kind, billId)).find(Boolean)
  if (!bill) return
  if (!session.mayRead(bill)) throw forbidden()
  if (changes && ['生效', '待审批'].includes(bill.header.lczt)) throw new Refusal(`${bill.header.lczt}状态的单据不能修改附件！`)
}

export default {
  attachment_upload(call) {
    const { body, company, files: { file } } = call
    if (!file || !body.billId) throw new Refusal('请先保存信息！')
    const record = { billId: Number(body.billId), billType: Number(body.billType) }
    allow(call, record, true)
    if (file.size > quotasOf(company).attachment.useableSize * megabyte) throw new Refusal('附件空间不足！')
    const attachmentId = company.newId()
    const attachment = {
      attachmentId, ...record, url: company.files.add(attachmentId, file),
      contentType: file.type, fileName: file.name,
    }
    attachments(company).push(attachment)
    return { ...attachment, domain }
  },
  attachment_lilst(call) {
    const record = { billId: Number(call.body.billId), billType: Number(call.body.billType) }
    allow(call, record, false)
    const info = attachments(call.company).filter(({ billId, billType }) => billId === record.billId && billType === record.billType)
    return { info, domain }
  },
  attachment_remove(call) {
    const { body, company } = call
    const all = attachments(company)
    for (const id of idsOf(body.ids)) {
      const position = all.findIndex(({ attachmentId }) => attachmentId === id)
      if (position < 0) throw new Refusal('附件不存在！')
      allow(call, all[position]!, true)
      company.files.remove(all.splice(position, 1)[0]!.url)
    }
  },
  /** Whether editors let the delivery address be typed */
  shdz_eidt: () => ({ shdzEdit: false }),
} satisfies Module
