import { formatDate } from '../../src/shared/dates'
import type { Endpoint, Endpoints } from '../../src/shared/endpoints'
import { officeEndpoint, officeKinds, officeRight, type OfficeDirectory, type OfficeEndpoint, type OfficeKinds } from '../../src/shared/office-kinds'
import { selfChecked } from '../calls/access'
import { detach, filesOf } from '../company/attachments'
import type { Body, Call, Handler, Handlers } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { mustBeComplete } from './checks'
import { addRecord, isFor, mayRead, recordsOf, recordWith, removeRecord, type Comment, type OfficeRecord } from './office'
import { forbidden, Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { found, idsOf, matches, page, pick, within } from '../calls/select'
import type { User } from '../company/records'
import { pushNumber } from './waiting'

type Loaded<Kind extends OfficeDirectory> = Endpoints[OfficeKinds[Kind]['load']]
/** What a load promises beside the record and its comments */
type Beside<Kind extends OfficeDirectory> = Omit<Loaded<Kind>, OfficeKinds[Kind]['record'] | OfficeKinds[Kind]['comment']['list'] | 'isEdit' | 'pushNumer'>

interface OfficeOptions<Kind extends OfficeDirectory> {
  /** What a save may set beside the people */
  fields: string[]
  /** Where a save holds the record; it is the record itself without it */
  sent?: (body: Body) => Row
  /** What a search looks at */
  search: string[]
  /** The fields by which a list can be narrowed, and the day that its range of dates means */
  filters: string[]
  day?: string
  /** The filters that its page lets people type, though others let them choose */
  typed?: string[]
  /** What a list tells of a record, beside its fields */
  listed?: (record: OfficeRecord, company: Company) => Row
  /** What a record that is about to be saved holds beyond what was sent, or why it is refused */
  saving?: (fields: Row, call: Call, known?: OfficeRecord) => void
  /** The rows of a record after a save */
  rows?: (known: Row[], call: Call) => Row[]
  /** What a load tells beside the record and its comments */
  beside?: (record: OfficeRecord, call: Call) => Beside<Kind>
  /** Why the user can't comment on a record that they may read */
  commenting?: (record: OfficeRecord, call: Call) => void
}

/** A like is a comment with this text. */
const like = '点赞'

/** The photos of comments lie under their ids. */
export const commentPhotos = 350

/** Who has written a record, by all the names under which lists tell them and ask for them */
function authorOf({ author: { userId, realname, employee } }: OfficeRecord): Row {
  const { gh = '', rzjg = '', rzbm = '' } = employee ?? {}
  return { cjr: realname, cjr_id: userId, rel_code: gh, szbm: rzbm, xm: realname, fjr: realname, jgmc: rzjg, bmmc: rzbm }
}

/** Adds a comment. One that comes again with another text takes the place of the first one. */
export function addComment({ company, session: { user }, trace }: Call, record: OfficeRecord, text: string): Comment {
  if (!text) throw new Refusal('请输入评论内容！')
  const known = record.comments.find(({ id }) => id === trace.id)
  if (known) return Object.assign(known, { text })
  const added = { id: company.newId(), user, time: Date.now(), text }
  record.comments.push(added)
  trace.id = added.id
  return added
}

/** A record that the user may read */
export function readable({ company, session }: Call, kind: OfficeDirectory, id: unknown): OfficeRecord {
  const record = recordWith(company, id, kind)
  if (!record || !mayRead(session.user, record)) throw new Refusal(`${officeKinds[kind].name}不存在，或不是发给您的！`)
  return record
}

/** A record that the user has written: nobody else changes it. */
export function ownRecord(call: Call, kind: OfficeDirectory, id: unknown): OfficeRecord {
  const record = readable(call, kind, id)
  if (record.author !== call.session.user) throw forbidden()
  return record
}

/** Rows after a save: those that it doesn't name stay. A save that comes again takes the place of the first one. */
export function mergedRows(known: Row[], sent: Row[], id: string, { company, trace }: Call, removed: number[] = []): Row[] {
  const rows = sent.map((row): Row => ({ ...row, [id]: Number(row[id]) || company.newId() }))
  const gone = new Set([...removed, ...trace.added ?? [], ...rows.map((row) => row[id])])
  trace.added = rows.filter((_, index) => !sent[index][id]).map((row) => row[id])
  return [...known.filter((row) => !gone.has(row[id])), ...rows]
}

/** The colleagues whom a field names by their ids, and their names beside them */
function people({ company }: Call, sent: Row, field: string): Row {
  const users = idsOf(sent[`${field}Id`]).map((id) => company.users.find(({ userId, distributor }) => userId === id && !distributor))
  if (!users.every((user): user is User => Boolean(user))) throw new Refusal('所选人员不存在！')
  return { [field]: users.map(({ realname }) => realname).join(','), [`${field}Id`]: users.map(({ userId }) => userId).join(',') }
}

/** What a load promises beside the record, its module has to say. */
type Options<Kind extends OfficeDirectory> = OfficeOptions<Kind> & (object extends Beside<Kind> ? unknown : Required<Pick<OfficeOptions<Kind>, 'beside'>>)
type OfficeHandlers<Kind extends OfficeDirectory> = { [Name in (OfficeEndpoint<Kind> | OfficeKinds[Kind]['load']) & Endpoint]: Handler<Endpoints[Name]> }

/** What every kind of office record can do: its author writes it, those for whom it is read it and comment on it. */
export function officeModule<Kind extends OfficeDirectory>(directory: Kind, options: Options<Kind>): OfficeHandlers<Kind> {
  const kind = officeKinds[directory]
  const { comment: names, people: audience } = kind
  const { fields, sent = (body) => body, search, filters, day, typed, listed, saving, rows, beside, commenting } = options

  function list({ body, company, session: { user } }: Call) {
    const views: Record<string, (record: OfficeRecord) => boolean> = {
      0: (record) => isFor(user, record, 'itself'), 1: (record) => isFor(user, record, 'copy'), 2: ({ author }) => author === user,
    }
    const inView = views[String(body.gl ?? '')] ?? (() => true)
    const shown = recordsOf(company, directory).filter((record) => mayRead(user, record) && inView(record))
      .map((record): Row => ({ ...record.fields, ...authorOf(record), cjsj: record.created, ...listed?.(record, company) }))
    return page(shown.filter((row) => found(row, body.search, search) && matches(row, pick(body, filters), typed)
      && (!day || within(String(formatDate(row[day], 3)), body.startdate, body.enddate))), body)
  }

  const shownComment = ({ id, user, time, text }: Comment) =>
    ({ [names.id]: id, [names.name]: user.realname, [names.userId]: user.userId, [names.time]: time, [names.text]: text })

  function load(call: Call) {
    const { body, company, session: { user } } = call
    const record = readable(call, directory, body[kind.loadedBy ?? kind.id])
    record.readers.add(user)
    return {
      [kind.record]: { ...record.fields, ...authorOf(record), cjsj: formatDate(record.created) },
      [names.list]: record.comments.map(shownComment), isEdit: record.author === user ? 1 : 0, pushNumer: pushNumber(company, user),
      ...beside?.(record, call),
    }
  }

  function save(call: Call) {
    const { company, session: { user }, trace } = call
    const master = sent(call.body)
    const id = master[kind.id] || trace.id
    const known = id ? ownRecord(call, directory, id) : undefined
    const next: Row = { ...pick(master, fields), ...people(call, master, audience), ...people(call, master, 'cs') }
    mustBeComplete(kind, next, true)
    saving?.(next, call, known)
    if (known) mustHaveSeen(call, id, known.fields)
    const record = known ?? addRecord(company, directory, user, next)
    stamp(Object.assign(record.fields, next), call)
    record.rows = rows?.(record.rows, call) ?? []
    trace.id = record.id
    return { [kind.id]: record.id }
  }

  function remove(call: Call) {
    for (const record of idsOf(call.body.ids).map((id) => ownRecord(call, directory, id))) removeRecord(call.company, record)
  }

  function comment(call: Call) {
    const record = readable(call, directory, call.body[kind.commentedBy ?? kind.id])
    commenting?.(record, call)
    addComment(call, record, call.body[names.text])
  }

  function removeComment({ body, company, session: { user } }: Call) {
    const record = recordsOf(company, directory).find(({ comments }) => comments.some(({ id }) => id === Number(body.id)))
    const position = record?.comments.findIndex(({ id }) => id === Number(body.id)) ?? -1
    if (!record || record.comments[position]?.user !== user) throw new Refusal('只能删除自己的评论！')
    record.comments.splice(position, 1)
    detach(company, filesOf(company, commentPhotos, [Number(body.id)]))
  }

  /** Likes a record, or takes that back. */
  function turnLike(call: Call) {
    const { user } = call.session
    const record = readable(call, directory, call.body[kind.id])
    const others = record.comments.filter((one) => one.user !== user || one.text !== like)
    if (others.length < record.comments.length) record.comments = others
    else addComment(call, record, like)
  }

  return {
    [officeEndpoint(kind, 'list')]: { right: officeRight(kind, 'read'), run: list },
    [kind.load]: selfChecked(load),
    [officeEndpoint(kind, 'save')]: { right: officeRight(kind, kind.saves), run: save },
    [officeEndpoint(kind, 'del')]: { right: officeRight(kind, 'index:delete'), run: remove },
    [officeEndpoint(kind, 'savepl')]: kind.comments ? { right: officeRight(kind, kind.comments), run: comment } : selfChecked(comment),
    [officeEndpoint(kind, 'delpl')]: selfChecked(removeComment),
    ...kind.likes && { [kind.likes]: { right: officeRight(kind, 'index:fabulous'), run: turnLike } },
  } as Handlers as OfficeHandlers<Kind>
}
