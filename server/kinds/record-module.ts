import { formatDate } from '../../src/shared/dates'
import type { Endpoint, Endpoints } from '../../src/shared/endpoints'
import type { Records } from '../../src/shared/endpoints/master-records'
import { enableRight, recordEndpoint, recordKinds, recordRight, saveRight, type RecordDirectory, type RecordEndpoint, type RecordKinds } from '../../src/shared/record-kinds'
import { numberOf } from '../../src/shared/numbers'
import { readersOf, selfChecked } from '../calls/access'
import type { Body, Call, Handler, Handlers } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { rename } from '../company/names'
import { declareFiles } from '../calls/file-kinds'
import { mustBeComplete } from './checks'
import { Refusal } from '../calls/reply'
import { dated, mustHaveSeen, stamp } from '../calls/seen'
import { found, idsOf, isTrue, matches, nextNumber, page, pick } from '../calls/select'

type Loaded<Kind extends RecordDirectory> = Endpoints[`${RecordKinds[Kind]['endpoint']}_infobyid` & Endpoint]
/** What a load promises beside the record itself */
type Beside<Kind extends RecordDirectory> = Omit<Loaded<Kind>, RecordKinds[Kind]['record']>

// oxlint-disable-next-line typescript/no-explicit-any -- what all kinds share
interface RecordOptions<Kind extends RecordDirectory = any, Kept = any> {
  /** Where the company keeps the records; some lack what nobody has filled in. */
  rows: (company: Company) => Kept[]
  /** What the numbers begin with that the server gives */
  prefix?: string
  /** What its users tell it by, where that isn't its name */
  name?: string
  /** No two records have the same name. */
  unique?: true
  /** The fields that a search looks at */
  search: string[]
  /** Everyone may look at their files. */
  showsFiles?: true
  /** The fields by which a list can be narrowed */
  filters?: string[]
  /** Those of them that its page lets people type, though others let them choose */
  typed?: string[]
  /** By what name a list asks for a field, where it isn't the field's own */
  asked?: Record<string, string>
  /** Whether a record is the user's own: then they need no right to read and save it. */
  isOwn?: (row: Row & Kept, call: Call) => boolean
  /** The pages whose choosers list the records too, as `readersOf` takes them */
  choosers?: string[]
  /** Fields that only the holders of a right may fill, by the action of that right, with what a new record has in them otherwise */
  guarded?: Record<string, Row>
  /** The fields that a list tells; all of them without it */
  listed?: string[]
  /** What a list and a load say of a record, beside its own fields */
  shown?: (row: Row & Kept, call: Call) => Partial<Records[Kind]>
  /** What a load tells beside the record */
  beside?: (row: Row & Kept, call: Call) => Beside<Kind>
  /** What a record that is about to be saved holds beyond what was sent, or why it is refused */
  saving?: (next: Row & Kept, call: Call, known?: Row & Kept) => void
  /** Whether bills name the record: then it can only be disabled. */
  isUsed?: (row: Row & Kept, call: Call) => boolean
  /** What a saved record is answered with; the record by default */
  saveReply?: (row: Row & Kept, call: Call) => unknown
}

/** 期初余额, 期初预付 and 期初应付 are in the reports, whether or not a bill has followed. */
const openings = ['qcye', 'qcyf', 'qcyfk']

/** 状态 as lists ask for it: 2 enabled, 1 disabled, 0 both */
const inState = ({ qy }: Row, enable: unknown) => !Number(enable) || qy === (Number(enable) === 2)

/** What a load promises beside the record, its module has to say. */
type Options<Kind extends RecordDirectory, Kept> = RecordOptions<Kind, Kept> & (object extends Beside<Kind> ? unknown : Required<Pick<RecordOptions<Kind, Kept>, 'beside'>>)
/** The operations of a kind, each of which answers what its endpoint promises */
type RecordHandlers<Kind extends RecordDirectory> = { [Name in RecordEndpoint<Kind> & Endpoint]: Handler<Endpoints[Name]> }

/** The operations that every kind of master record has. What the company keeps otherwise than it is told needs `shown`. */
export function recordModule<Kind extends RecordDirectory, Kept extends Partial<Records[Kind]>>(directory: Kind, options: Options<Kind, Kept>): RecordHandlers<Kind>
export function recordModule<Kind extends RecordDirectory, Kept>(directory: Kind, options: Options<Kind, Kept> & Required<Pick<RecordOptions<Kind, Kept>, 'shown'>>): RecordHandlers<Kind>
export function recordModule(directory: RecordDirectory, options: RecordOptions): Handlers {
  const kind = recordKinds[directory]
  const {
    rows: all, prefix = '', name = kind.named!, unique, showsFiles, search, filters = [], typed, asked = {}, choosers = [], listed, isOwn, guarded = {}, shown = (row) => row, beside, saving, isUsed, saveReply = (row) => row,
  }: RecordOptions = options

  const rows = (company: Company): Row[] => dated(all(company))

  function named({ company }: Call, ids: unknown): Row[] {
    const wanted = idsOf(ids)
    const known = rows(company).filter((row) => wanted.includes(row[kind.id]))
    if (!wanted.length || known.length < wanted.length) throw new Refusal(`${kind.name}不存在！`)
    return known
  }

  function list(call: Call) {
    const { body, company } = call
    const wanted = Object.fromEntries(filters.map((field) => [field, body[asked[field] ?? field]]))
    const chosen = rows(company).map((row) => shown(row, call))
      .filter((row) => inState(row, body.enable) && (!isTrue(body.qy) || row.qy) && found(row, body.search, search) && matches(row, wanted, typed))
    return page(listed ? chosen.map((row) => pick(row, listed)) : chosen, body)
  }

  /** A record for its own user, or for those who have the right */
  function allowed(call: Call, id: unknown, right: string): Row {
    const [row] = named(call, id)
    if (!isOwn?.(row, call)) call.session.need(right)
    return row
  }

  if (kind.billType) declareFiles(kind.billType, (call, id, changes) => {
    if (changes || !showsFiles) allowed(call, id, changes ? saveRight(kind, false) : recordRight(kind, 'read'))
  })

  function load(call: Call) {
    const row = allowed(call, call.body[kind.askedBy ?? kind.id], recordRight(kind, 'read'))
    return { [kind.record]: shown(row, call), ...beside?.(row, call) }
  }

  /** The fields of a save; switches may come as texts. */
  const sentFields = (body: Body): Row => Object.fromEntries(Object.entries(kind.flat ? body : body.master ?? {})
    .map(([field, value]) => [field, value === 'true' ? true : value === 'false' ? false : value]))

  function save(call: Call) {
    const { company, session } = call
    const sent = sentFields(call.body)
    mustBeComplete(kind, sent)
    const id = sent[kind.id] || call.trace.id
    const known = id ? named(call, id)[0] : undefined
    if (!(known && isOwn?.(known, call))) session.need(saveRight(kind, !known))
    const isSame = (row: Row) => row !== known && row[name] === sent[name]
    if (unique && rows(company).some(isSame)) throw new Refusal(`${sent[name]}已经存在！`)
    const { userId, realname } = session.user
    const now = formatDate(Date.now())
    for (const [action, fresh] of Object.entries(guarded))
      if (!session.can(recordRight(kind, action))) for (const field of Object.keys(fresh)) sent[field] = (known ?? fresh)[field]
    if (known) mustHaveSeen(call, id, known)
    const next: Row = { ...sent, [kind.id]: known?.[kind.id] ?? company.newId(), xgsj: known?.xgsj }
    if (!known) Object.assign(next, { cjr: realname, cjr_id: userId, cjsj: now })
    // The number, and whether the record is enabled, aren't the editor's to say.
    const { code } = kind
    next.qy = known?.qy ?? true
    if (code) next[code] = known?.[code] ?? nextNumber(rows(company).map((row) => row[code]), prefix)
    saving?.(next, call, known)
    if (known && code && known[name] !== next[name]) rename(company, [known[code], id], next[name])
    const saved = known ? Object.assign(known, next) : next
    stamp(saved, call)
    if (!known) rows(company).unshift(saved)
    call.trace.id = saved[kind.id]
    return saveReply(saved, call)
  }

  function using(call: Call) {
    const chosen = named(call, call.body.ids)
    for (const row of chosen) mustHaveSeen(call, row[kind.id], row)
    for (const row of chosen) {
      row.qy = isTrue(call.body.qy)
      stamp(row, call)
    }
  }

  function remove(call: Call) {
    const chosen = named(call, call.body[kind.removedBy ?? 'ids'])
    for (const row of chosen) mustHaveSeen(call, row[kind.id], row)
    const used = chosen.find((row) => openings.some((field) => numberOf(row[field])) || isUsed?.(row, call))
    if (used) throw new Refusal(`${used[name]}已被使用，不能删除，可以停用。`)
    const kept = rows(call.company)
    for (const row of chosen) kept.splice(kept.indexOf(row), 1)
  }

  /** Whoever has a record of their own may see and change it without a right. */
  const guardedBy = (right: string[], run: Handler['run']) => isOwn ? selfChecked(run) : { right, run }
  const saves = [saveRight(kind, true), saveRight(kind, false)]
  return {
    [recordEndpoint(kind, 'list')]: { right: [recordRight(kind, 'read'), ...readersOf(...choosers)], run: list },
    [recordEndpoint(kind, 'infobyid')]: guardedBy([recordRight(kind, 'read')], load),
    [recordEndpoint(kind, 'create')]: guardedBy(saves, save),
    [recordEndpoint(kind, 'update')]: guardedBy(saves, save),
    ...!kind.alwaysEnabled && { [recordEndpoint(kind, 'using')]: { right: enableRight(kind), run: using } },
    [recordEndpoint(kind, 'delete')]: { right: recordRight(kind, 'index:delete'), run: remove },
  }
}
