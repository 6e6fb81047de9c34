import {
  billEndpoint, billKinds, draftOf, editRight, moveRight, reviewsOf, saveRight, underReview, withTwin, type BillDirectory, type BillEndpoint, type BillKind, type BillOperation, type ReviewStep,
} from '../../src/shared/bill-kinds'
import { formatDate, getNowDay } from '../../src/shared/dates'
import type { Endpoints } from '../../src/shared/endpoints'
import type { LoadedBill, SavedBill } from '../../src/shared/endpoints/bills'
import type { Extras, ExtrasOf, HeaderOf } from '../../src/shared/kinds'
import { unseenCosts } from '../calls/amounts'
import type { Body, Call, Handler } from '../calls/call'
import { mustHaveSeen, stamp } from '../calls/seen'
import type { Bill, Content, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { picturesOf } from '../company/goods-pictures'
import { mustBeComplete } from './checks'
import { checkTakes, mustBeFree, mustStillTake } from './takes'
import { Refusal } from '../calls/reply'
import { customerTexts, found, idsOf, matches, page, pick, within } from '../calls/select'

/** What a load tells of a kind that isn't stored as it is told */
type Told<Kind extends BillDirectory> = ExtrasOf<Kind> & { [Name in keyof LoadedBill<Kind>]?: LoadedBill<Kind>[Name] extends unknown[] ? unknown : Partial<LoadedBill<Kind>[Name]> }

// oxlint-disable-next-line typescript/no-explicit-any -- what several kinds share
export interface BillOptions<Kind extends BillDirectory = any> {
  /** Of two kinds with the same endpoints, the one that a list or a new bill means */
  kindOf?: (body: Body) => BillDirectory
  /** The bills of its twin that its list shows as well */
  shares?: (bill: Bill<Kind>) => boolean
  /** The fields of a row of the list that a search looks at */
  search?: string[]
  /** Fields that its list lets people type, though others let them choose */
  typed?: string[]
  /** By what name a list asks for a field, where it isn't the field's own */
  asked?: Record<string, string>
  /** Fields that the server alone sets, whatever a saved header says */
  owned?: string[]
  /** The same for states that follow from other bills, such as 收款状态: how each is found out */
  states?: { [Field in keyof HeaderOf<Kind>]?: (company: Company) => (bill: Bill<Kind>) => HeaderOf<Kind>[Field] }
  /** What lists and loads say of a bill beside that and what was saved */
  facts?: (call: Call) => (bill: Bill<Kind>) => Partial<HeaderOf<Kind>>
  /** Further filters of the list */
  filter?: (row: Row, body: Body) => boolean
  /** Why a bill can't be saved as it is, nor take effect later on, when others may have been faster; `known` is the bill as it was */
  check?: (next: Content, call: Call, known?: Bill<Kind>) => void
  /** What a bill that is about to be saved holds beyond what was sent, or why it is refused */
  saving?: (next: Pick<Bill<Kind>, 'header' | 'blocks'>, call: Call, known?: Bill<Kind>) => void
  /** What a saved bill is answered with, where that isn't its header alone */
  saveReply?: (bill: Bill<Kind>, call: Call) => SavedBill<Kind> & Row
  /** Why a bill can't take effect as it is. Whoever sends it for approval is told as well: those who decide can't mend it. */
  ready?: (bill: Bill<Kind>, call: Call) => void
  /** What follows a change of state, or why it is refused */
  committed?: (bill: Bill<Kind>, call: Call) => void
  rolledBack?: (bill: Bill<Kind>, call: Call) => void
  /** What a deleted bill leaves open again */
  removed?: (bill: Bill<Kind>, call: Call) => void
  /** Why a bill may not take a step of its reviews */
  reviewed?: (bill: Bill<Kind>, call: Call, step: ReviewStep) => void
  /** What a load alone says of a bill, of its header too, and what hangs on it */
  loaded?: (bill: Bill<Kind>, call: Call) => Told<Kind>
}

/** What a kind promises to tell beside its header and its rows, its module has to say. */
export type Options<Kind extends BillDirectory> = BillOptions<Kind> & ([Kind] extends [keyof Extras] ? Required<Pick<BillOptions<Kind>, 'loaded'>> : unknown)

/** The operations of a kind, each of which answers what its endpoint promises */
type BillHandlers<Kind extends BillDirectory> = { [Name in BillEndpoint<Kind> & keyof Endpoints]: Handler<Endpoints[Name]> }

type Operation = Handler & { right: string }

const always = ['lczt', 'xtdh', 'cjr', 'cjrId', 'cjr_id', 'cjsj', 'xgr', 'xgrId', 'xgr_id', 'xgsj']
const dates = ['kdrqFrom', 'kdrqTo', 'kdrqArrive', 'kdstartdate', 'kdenddate', 'startdate', 'enddate', 'kdrqc', 'kdrqd', 'search', 'offset', 'limit']

/** The rows and the removed ids of a block, in each of the forms in which editors send them: a set, two lists side by side, or apart as `jsslaves`. */
function sentBlock({ slaves = {}, jsslaves }: Body, key: string): { items: Row[], removed: number[] } {
  if (key === 'jsslaves') return sentBlock({ slaves: jsslaves ?? {} }, 'dets')
  if (key === 'items') return { items: slaves.items ?? [], removed: idsOf(slaves.deleteIds) }
  const block = slaves[key]
  if (block && !Array.isArray(block)) return { items: block.items ?? [], removed: idsOf(block.deleteIds) }
  const named = slaves[key.replace(/dets$/i, 'RemoveIds')]
  return { items: block ?? [], removed: idsOf(named ?? slaves.removeIds ?? slaves.deleteIds) }
}

const effects = new Map<BillDirectory, Pick<BillOptions, 'check' | 'ready' | 'committed'>>()

/** Refuses a bill that lacks what it needs to take effect, as one that was made from others may, or that names what others have taken meanwhile. */
export function mustBeReady(bill: Bill, call: Call) {
  mustBeComplete(billKinds[bill.kind], bill.header)
  const { check, ready } = effects.get(bill.kind) ?? {}
  check?.(bill, call, bill)
  ready?.(bill, call)
  mustStillTake(bill, call.company)
}

/** Takes a bill into another state. */
export function turn(bill: Bill, lczt: string, call: Call) {
  bill.header.lczt = lczt
  stamp(bill.header, call)
}

/** Makes a bill effective, with all that follows from it. */
export function makeEffective(bill: Bill, call: Call) {
  mustBeReady(bill, call)
  effects.get(bill.kind)?.committed?.(bill, call)
  turn(bill, '生效', call)
}

/** Moves several bills on, each of which finds what has become of those before it. A refusal leaves all as they were. */
function inTurn(bills: Bill[], move: (bill: Bill) => void) {
  const before = bills.map(({ header, moved }) => ({ header: { ...header }, moved }))
  try {
    for (const bill of new Set(bills)) move(bill)
  } catch (error) {
    for (const [index, bill] of bills.entries()) Object.assign(bill, { moved: before[index].moved, header: Object.assign(bill.header, before[index].header) })
    throw error
  }
}

const foreign = (directory: BillDirectory) => new Refusal(`您只能处理自己的${billKinds[directory].name}！`)

/** A bill that the user may deal with */
export function billOf({ company, session }: Call, directory: BillDirectory, id: unknown): Bill {
  const known = company.bills.findEither(directory, id)
  if (!known) throw new Refusal('单据不存在或已被删除！')
  if (!session.owns(known)) throw foreign(directory)
  return known
}

/** Refuses rows whose goods were deleted, or have got another code, while somebody had them on the screen. */
function mustKnowGoods({ goods }: Company, rows: Row[]) {
  const codes = new Set(goods.map(({ spbm }) => spbm))
  const unknown = rows.find(({ spbm }) => spbm && !codes.has(spbm))
  if (unknown) throw new Refusal(`商品${unknown.spbm}不存在，请重新选择！`)
}

/** The six operations that every kind of bill has, with the rights and the states in which they are allowed. */
export function billModule<Kind extends BillDirectory>(directory: Kind, options: Options<Kind>): BillHandlers<Kind> {
  const kind: BillKind = billKinds[directory]
  const { record = 'bills', blocks = {} } = kind
  const { typed, asked = {}, states = {}, search = ['xtdh', 'zbdh', ...customerTexts, 'gysbm', 'gysmc', 'bz', 'zy'] }: BillOptions = options
  const draft = draftOf(kind)
  const kindOf = options.kindOf ?? (() => directory)
  const owned = [...always, ...Object.keys(states), ...options.owned ?? [], kind.id]
  effects.set(directory, options)

  const named = (body: Body) => body[kind.id] ?? body.id ?? body.ids

  function inState(call: Call, id: unknown, state: string, action: string): Bill {
    const known = billOf(call, directory, id)
    mustHaveSeen(call, known.id, known.header)
    if (known.header.lczt !== state) throw new Refusal(`只有${state}状态的单据才能${action}！`)
    return known
  }

  /** A bill that may be saved. Who takes one under review for a draft would change what is closed by now. */
  function savable(call: Call, id: unknown, state: unknown): Bill {
    const isUnderReview = kind.reviews && state === underReview
    return inState(call, id, isUnderReview ? underReview : draft, '修改')
  }

  function factsFor(call: Call): (bill: Bill) => Row {
    const stateOf = Object.entries(states).map(([field, from]) => [field, from!(call.company)] as const)
    const factsOf = options.facts?.(call)
    return (bill) => ({ ...Object.fromEntries(stateOf.map(([field, of]) => [field, of(bill)])), ...factsOf?.(bill) })
  }

  function list(call: Call) {
    const { body, company, session } = call
    const own = kindOf(body)
    const twins = options.shares ? [kind.twin as BillDirectory] : []
    const bills = company.bills.of(own, ...twins).filter((one: Bill) => session.owns(one) && (one.kind === own || options.shares?.(one)))
    const factsOf = factsFor(call)
    const rowOf = (one: Bill): Row => ({ zhzje: one.header.zje, ...one.header, ...factsOf(one) })
    // A bill that lacks a field doesn't match a filter by it; what no bill of the kind has is no filter.
    const isField = (key: string) => bills.some(({ header }) => key in header) || bills.slice(0, 1).some((one) => key in rowOf(one))
    const fields = new Map(Object.entries(asked).map(([field, name]) => [name, field]))
    const filters = Object.fromEntries(Object.entries(body).map(([name, value]) => [fields.get(name) ?? name, value] as const).filter(([field]) => !dates.includes(field) && isField(field)))
    const rows = bills.filter(({ header }) =>
      within(header.kdrq, body.kdrqFrom ?? body.kdstartdate ?? body.startdate ?? body.kdrqc, body.kdrqTo ?? body.kdrqArrive ?? body.kdenddate ?? body.enddate ?? body.kdrqd))
    return page(rows.map(rowOf).filter((row) => found(row, body.search, search) && (options.filter?.(row, body) ?? matches(row, filters, typed))), body)
  }

  function load(call: Call) {
    const bill = billOf(call, directory, named(call.body))
    const names = new Map(Object.values(blocks).map(({ as = 'detail', reply = as }) => [as, reply]))
    const lists = Object.fromEntries(Object.entries(bill.blocks).map(([as, rows]) => [names.get(as) ?? as, rows]))
    const { [record]: more, ...beside }: Row = options.loaded?.(bill, call) ?? {}
    return {
      [record]: { ...bill.header, ...factsFor(call)(bill), ...more }, ...lists, approver: bill.approver,
      ...kind.lines && picturesOf(call.company, Object.values(bill.blocks).flat()), ...beside,
    }
  }

  function save(call: Call) {
    const { body, company, session, trace } = call
    const { master = {} } = body
    const id = master[kind.id] || trace.id
    const known = id ? savable(call, id, master.lczt) : undefined
    mustBeComplete(kind, master)
    const { userId, realname } = session.user
    const kept = pick(known?.header ?? { lczt: draft, cjr: realname, cjrId: userId, cjr_id: userId, cjsj: formatDate(Date.now()) }, owned)
    // A key that is missing in the saved header means that its field was cleared.
    const next: Content = {
      header: { ...master, ...kept },
      blocks: { ...known?.blocks },
    }
    // Kinds without a date of their own are listed by the day on which they were made.
    next.header.kdrq = formatDate(next.header.kdrq || known?.header.kdrq || getNowDay(), 3)
    const replaced: number[] = trace.added ?? []
    trace.added = []
    for (const [key, { as = 'detail', id: rowId }] of Object.entries(blocks)) {
      const { items, removed } = sentBlock(body, key)
      const sent = new Map(items.map((row) => [Number(row[rowId]) || company.newId(), row]))
      trace.added.push(...[...sent].filter(([, row]) => !row[rowId]).map(([newId]) => newId))
      const gone = new Set([...removed, ...replaced])
      const stored = next.blocks[as] ?? []
      const old = stored.filter((row) => !gone.has(row[rowId]) && !sent.has(row[rowId]))
      next.blocks[as] = [...old, ...[...sent].map(([newId, row]) => ({ ...row, ...unseenCosts(row, stored.find((one) => one[rowId] === newId), session), [rowId]: newId }))]
    }
    mustKnowGoods(company, Object.values(next.blocks).flat())
    options.check?.(next, call, known)
    options.saving?.(next, call, known)
    checkTakes(known?.kind ?? kindOf(body), next, company, known)
    if (!session.owns(next)) throw foreign(directory)
    stamp(next.header, call)
    const saved = known ? Object.assign(known, next) : company.bills.add(kindOf(body), next.header, next.blocks)
    trace.id = saved.id
    return options.saveReply?.(saved, call) ?? (kind.saved ? { [kind.saved]: saved.header } : saved.header)
  }

  function commit(call: Call) {
    makeEffective(inState(call, named(call.body), draft, '提交'), call)
  }

  function rollback(call: Call) {
    const known = inState(call, named(call.body), '生效', '回退')
    mustBeFree(call.company, known, '回退')
    options.rolledBack?.(known, call)
    turn(known, draft, call)
  }

  /** Takes all of the named bills a step further, or none. */
  const review = (step: ReviewStep) => (call: Call) => inTurn(idsOf(call.body.ids).map((id) => inState(call, id, step.from, step.label)), (one) => {
    if (step.takesBack) mustBeFree(call.company, one, '回退')
    options.reviewed?.(one, call, step)
    if (!step.takesBack) mustStillTake(one, call.company)
    turn(one, step.to, call)
  })

  function del(call: Call) {
    const chosen = idsOf(named(call.body)).map((id) => inState(call, id, draft, '删除'))
    for (const one of chosen) mustBeFree(call.company, one, '删除')
    for (const one of chosen) {
      call.company.bills.remove(one)
      options.removed?.(one, call)
    }
  }

  const right = (action: string) => `upms:${kind.rights}:${action}`
  /** Twins may share their endpoints: the right to deal with either of them opens these. */
  const sharers = withTwin(kind).filter(({ endpoint }) => endpoint === kind.endpoint)
  const moves: Record<string, Operation> = kind.reviews
    ? Object.fromEntries(reviewsOf(kind).map((step) => [step.operation, { right: step.right, run: review(step) }]))
    : { commit: { right: moveRight(kind, 'commit'), run: commit }, rollback: { right: moveRight(kind, 'rollback'), run: rollback } }
  const operations: Record<string, Operation> = {
    list: { right: right('read'), run: list },
    infobyid: { right: right('read'), run: load },
    save: { right: saveRight(kind), run: save },
    ...moves,
    del: { right: editRight(kind, 'delete'), run: del },
  }
  return Object.fromEntries(Object.entries(operations).map(([operation, { right: own, run }]) => [
    billEndpoint(kind, operation as BillOperation), { right: sharers.map(({ rights }) => own.replace(`:${kind.rights}:`, `:${rights}:`)), run },
  ])) as BillHandlers<Kind>
}
