import { formatDate } from '../../src/shared/dates'
import { holdsId, officeKinds, officeRight, type OfficeDirectory } from '../../src/shared/office-kinds'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import type { User } from '../company/records'

/** A comment by the names of this server; each kind of record has names of its own for them. */
export interface Comment {
  id: number
  user: User
  time: number
  text: string
}

/** 任务交办, 公告, 工作计划 or 工作日志 */
export interface OfficeRecord {
  id: number
  kind: OfficeDirectory
  author: User
  created: number
  /** What the record says, by the names of its kind */
  fields: Row
  /** 子任务 of a task, 工作明细 of a log */
  rows: Row[]
  comments: Comment[]
  /** Who has opened it */
  readers: Set<User>
}

const records = perCompany(() => ({ all: [] as OfficeRecord[], counts: new Map<string, number>() }))

/** An announcement counts from when it was published. */
const timeOf = ({ fields, created }: OfficeRecord): number => fields.fjsj ?? created

/** The records of some kinds, the newest first */
export const recordsOf = (company: Company, ...kinds: OfficeDirectory[]) =>
  records(company).all.filter(({ kind }) => kinds.includes(kind)).toSorted((one, other) => timeOf(other) - timeOf(one))

export const recordWith = (company: Company, id: unknown, ...kinds: OfficeDirectory[]) =>
  recordsOf(company, ...kinds).find((record) => record.id === Number(id))

/** The task that a comment belongs to */
export const commented = (company: Company, id: unknown) => records(company).all.find(({ comments }) => comments.some((comment) => comment.id === Number(id)))

export function addRecord(company: Company, kind: OfficeDirectory, author: User, fields: Row, { rows = [] as Row[], created = Date.now() } = {}): OfficeRecord {
  const { all, counts } = records(company)
  const { prefix, id: idField } = officeKinds[kind]
  const start = prefix + String(formatDate(created, 3)).replaceAll('-', '')
  const count = (counts.get(start) ?? 0) + 1
  counts.set(start, count)
  const id = company.newId()
  const record: OfficeRecord = {
    id, kind, author, created, rows, comments: [], readers: new Set(),
    fields: { ...fields, [idField]: id, xtdh: start + String(count).padStart(3, '0') },
  }
  all.push(record)
  return record
}

export function removeRecord(company: Company, record: OfficeRecord) {
  const { all } = records(company)
  all.splice(all.indexOf(record), 1)
}

const isPublic = ({ fields: { fbzt } }: OfficeRecord) => fbzt !== '未发布'

/** Whether a record is for someone, themselves (收件人, 任务成员) or as a copy */
export const isFor = ({ userId }: User, record: OfficeRecord, as: 'itself' | 'copy' | 'either' = 'either') => isPublic(record)
  && (as !== 'copy' && holdsId(record.fields[`${officeKinds[record.kind].people}Id`], userId) || as !== 'itself' && holdsId(record.fields.csId, userId))

/** Who holds the right to the list of these reads all of them. */
const openKinds: OfficeDirectory[] = ['plan', 'journal']

/** Who may read a record: its author, and whom it is for. That holds for the owner of the company too. */
export const mayRead = (user: User, record: OfficeRecord): boolean => record.author === user || isFor(user, record)
  || (openKinds.includes(record.kind) && user.rights.some(({ permissionValue }) => permissionValue === officeRight(officeKinds[record.kind], 'read')))

/** What is for a user and hasn't been opened yet */
export const unopened = (company: Company, user: User, ...kinds: OfficeDirectory[]) =>
  recordsOf(company, ...kinds).filter((record) => isFor(user, record) && !record.readers.has(user))
