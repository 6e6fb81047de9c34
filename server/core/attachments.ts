/*
 * Keeps one list per company that ties files to records by kind and id, while the content of
 * uploads goes to the company's file store. Goods start with one picture each. Attaching and
 * detaching change that list in place, so both rely on `perCompany` handing back the same array
 * each time.
 */
import type { Company } from './company'
import { perCompany } from './per-company'

/** Under which record a file lies, and of what kind that is */
export interface FilePlace {
  billId: number
  billType: number
}

export interface Attachment extends FilePlace {
  attachmentId: number
  url: string
  contentType: string
  fileName: string
}

export const ofGoods = 120
/** What stands before the paths of files */
export const domain = '/api/files/'

const attachments = perCompany(({ goods, newId }): Attachment[] => goods.map(({ goodsId, url }) => ({
  attachmentId: newId(), billId: goodsId, billType: ofGoods, url, contentType: 'image/svg+xml', fileName: 'picture.svg',
})))

export const attachmentNumbered = (company: Company, id: number) => attachments(company).find(({ attachmentId }) => attachmentId === id)

/** The files of some records of one kind */
export const filesOf = (company: Company, billType: number, ids: readonly number[]) =>
  attachments(company).filter((one) => one.billType === billType && ids.includes(one.billId))

export function attach(company: Company, place: FilePlace, file: File): Attachment {
  const attachment = { attachmentId: company.newId(), ...place, url: company.files.add(file), contentType: file.type, fileName: file.name }
  attachments(company).push(attachment)
  return attachment
}

export function detach(company: Company, chosen: readonly Attachment[]) {
  const all = attachments(company)
  // The set drops repeats: a second round for the same attachment would get -1 from `indexOf`, and
  // `splice(-1, 1)` takes the last entry of the list. Entries are found by identity, so pass the
  // objects of the list, not copies.
  for (const one of new Set(chosen)) {
    all.splice(all.indexOf(one), 1)
    company.files.remove(one.url)
  }
}
