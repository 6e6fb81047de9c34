/*
 * Keeps one list of attachments per company, in which files are looked up, added and removed. The
 * list is built on first use from the goods that already have a url, and later calls get the same
 * array, so pushes and splices last. After each change the url of the goods concerned is worked
 * out anew from it.
 */
import { recordKinds } from '../../src/shared/record-kinds'
import type { Company } from './company'
import { perCompany } from './per-company'

/** Under which record a file lies, and of what kind that is */
interface FilePlace {
  billId: number
  billType: number
}

interface Attachment extends FilePlace {
  attachmentId: number
  url: string
  contentType: string
  fileName: string
}

const ofGoods = recordKinds.goodsrecord.billType!

const attachments = perCompany(({ goods, newId }): Attachment[] => goods.filter(({ url }) => url).map(({ goodsId, url }) => ({
  attachmentId: newId(), billId: goodsId, billType: ofGoods, url, contentType: 'image/svg+xml', fileName: 'picture.svg',
})))

export const attachmentNumbered = (company: Company, id: number) => attachments(company).find(({ attachmentId }) => attachmentId === id)

/** The files of some records of one kind */
export const filesOf = (company: Company, billType: number, ids: readonly number[]) =>
  attachments(company).filter((one) => one.billType === billType && ids.includes(one.billId))

/** Goods show their first picture wherever they stand. */
function showFirst(company: Company, { billId, billType }: FilePlace) {
  const item = billType === ofGoods && company.goods.find(({ goodsId }) => goodsId === billId)
  // The earliest image in the list wins: of images A and B, detaching A shows B, and detaching B
  // as well leaves ''.
  if (item) item.url = filesOf(company, billType, [billId]).find(({ contentType }) => contentType.startsWith('image/'))?.url ?? ''
}

export function attach(company: Company, place: FilePlace, file: File): Attachment {
  const attachment = { attachmentId: company.newId(), ...place, url: company.files.add(file), contentType: file.type, fileName: file.name }
  attachments(company).push(attachment)
  // Reads the list, so it has to follow the push.
  showFirst(company, place)
  return attachment
}

export function detach(company: Company, chosen: readonly Attachment[]) {
  const all = attachments(company)
  // The set drops repeats: on a second turn indexOf would give -1, and splice(-1, 1) would take
  // out the last attachment of the list.
  for (const one of new Set(chosen)) {
    all.splice(all.indexOf(one), 1)
    company.files.remove(one.url)
    showFirst(company, one)
  }
}
