import { everyone, selfChecked } from '../core/access'
import type { Module } from '../core/backend'
import { checkFiles, declareFiles } from '../core/file-kinds'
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

// Pictures of goods show wherever there are goods.
declareFiles(ofGoods, ({ session }, _id, changes) => { if (changes) session.need('upms:goods:create:save') })

export default {
  attachment_upload: selfChecked((call) => {
    const { body, company, files: { file } } = call
    if (!file || !body.billId) throw new Refusal('请先保存信息！')
    const record = { billId: Number(body.billId), billType: Number(body.billType) }
    checkFiles(call, record, true)
    const attachmentId = company.newId()
    const attachment = {
      attachmentId, ...record, url: company.files.add(file),
      contentType: file.type, fileName: file.name,
    }
    attachments(company).push(attachment)
    return { ...attachment, domain }
  }),
  attachment_lilst: selfChecked((call) => {
    const record = { billId: Number(call.body.billId), billType: Number(call.body.billType) }
    checkFiles(call, record, false)
    const info = attachments(call.company).filter(({ billId, billType }) => billId === record.billId && billType === record.billType)
    return { info, domain }
  }),
  attachment_remove: selfChecked((call) => {
    const { body, company } = call
    const all = attachments(company)
    const chosen = idsOf(body.ids).map((id) => {
      const one = all.find(({ attachmentId }) => attachmentId === id)
      if (!one) throw new Refusal('附件不存在！')
      checkFiles(call, one, true)
      return one
    })
    for (const one of chosen) {
      all.splice(all.indexOf(one), 1)
      company.files.remove(one.url)
    }
  }),
  /** Whether editors let the delivery address be typed */
  shdz_eidt: everyone(() => ({ shdzEdit: false })),
} satisfies Module
