import type { Module } from '../core/backend'
import { perCompany } from '../core/per-company'
import { Refusal } from '../core/reply'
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

export default {
  attachment_upload({ body, company, files }) {
    const file = files.file
    if (!file || !body.billId) throw new Refusal('请先保存信息！')
    const attachmentId = company.newId()
    const attachment = {
      attachmentId, billId: Number(body.billId), billType: Number(body.billType), url: company.files.add(attachmentId, file),
      contentType: file.type, fileName: file.name,
    }
    attachments(company).push(attachment)
    return { ...attachment, domain }
  },
  attachment_lilst({ body, company }) {
    const info = attachments(company).filter(({ billId, billType }) => billId === Number(body.billId) && billType === Number(body.billType))
    return { info, domain }
  },
  attachment_remove({ body, company }) {
    const all = attachments(company)
    for (const id of idsOf(body.ids)) {
      const position = all.findIndex(({ attachmentId }) => attachmentId === id)
      if (position < 0) throw new Refusal('附件不存在！')
      company.files.remove(all.splice(position, 1)[0]!.url)
    }
  },
  /** Whether editors let the delivery address be typed */
  shdz_eidt: () => ({ shdzEdit: false }),
} satisfies Module
