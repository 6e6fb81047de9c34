import { billEndpoint, billKinds, saveRight, type BillDirectory, type BillOperation } from '../../src/core/bill-kinds'
import { formatDate } from '../../src/core/dates'
import type { Body, Call, Handler } from './backend'
import type { Bill, Row } from './bill-store'
import { Refusal } from './reply'
import { found, idsOf, matches, page, pick, within } from './select'

export interface BillOptions {
  /** Where the header lies in the reply of a loaded bill */
  record?: string
  /** The lists of lines: their key in the saved body, their name in the reply and the field of their ids */
  blocks?: Record<string, { as: string, id: string }>
  /** The fields that a search looks at */
  search?: string[]
  /** Fields that the server alone sets, whatever a saved header says */
  owned?: string[]
  /** What a list says of each bill, beside its header */
  rows?: (call: Call) => (bill: Bill) => Row
  /** Further filters of the list */
  filter?: (row: Row, body: Body) => boolean
  /** What a bill that is about to be saved holds beyond what was sent, or why it is refused; `known` is the bill as it was */
  saving?: (next: Pick<Bill, 'header' | 'blocks'>, call: Call, known?: Bill) => void
  /** What a saved bill is answered with; the header by default */
  saveReply?: (bill: Bill, call: Call) => unknown
  /** What follows a change of state, or why it is refused */
  committed?: (bill: Bill, call: Call) => void
  rolledBack?: (bill: Bill, call: Call) => void
  /** What a loaded bill has beside its header and lines */
  loaded?: (bill: Bill, call: Call) => Row
}

const always = ['lczt', 'xtdh', 'cjr', 'cjrId', 'cjr_id', 'cjsj', 'xgr', 'xgrId', 'xgr_id', 'xgsj']
const dates = ['kdrqFrom', 'kdrqTo', 'kdrqArrive', 'kdstartdate', 'kdenddate', 'kdrqc', 'kdrqd', 'search', 'offset', 'limit']

/** The rows and the removed ids of a block, in each of the forms in which editors send them. */
function sentBlock(slaves: Row, key: string): { items: Row[], removed: number[] } {
  const block = slaves[key]
  if (block && !Array.isArray(block)) return { items: block.items ?? [], removed: idsOf(block.deleteIds) }
  const named = slaves[key.replace(/dets$/i, 'RemoveIds')]
  return { items: block ?? [], removed: idsOf(named ?? slaves.removeIds ?? slaves.deleteIds) }
}

const effects = new Map<BillDirectory, Pick<BillOptions, 'committed' | 'rolledBack'>>()

/** Makes a bill effective, with all that follows from it. */
export function makeEffective(bill: Bill, call: Call) {
  effects.get(bill.kind)?.committed?.(bill, call)
  bill.header.lczt = '生效'
}

const foreign = (directory: BillDirectory) => new Refusal(`您只能处理自己的${billKinds[directory].name}！`)

/** A bill that the user may deal with */
export function billOf({ company, session }: Call, directory: BillDirectory, id: unknown): Bill {
  const known = company.bills.find(directory, id)
  if (!known) throw new Refusal('单据不存在或已被删除！')
  if (!session.owns(known)) throw foreign(directory)
  return known
}

/** The six operations that every kind of bill has, with the rights and the states in which they are allowed. */
export function billModule(directory: BillDirectory, options: BillOptions = {}): Record<string, Handler> {
  const kind = billKinds[directory]
  const { record = 'bills', blocks = {}, search = ['xtdh', 'zbdh', 'khmc', 'lxdh', 'shdz', 'gysmc', 'bz', 'zy'] } = options
  const owned = [...always, ...options.owned ?? [], kind.id]
  // The module that every kind has comes after that of a single kind, and mustn't take its effects away.
  if (options.committed) effects.set(directory, options)

  const named = (body: Body) => body[kind.id] ?? body.id ?? body.ids

  function inState(call: Call, id: unknown, state: string, action: string): Bill {
    const known = billOf(call, directory, id)
    if (known.header.lczt !== state) throw new Refusal(`只有${state}状态的单据才能${action}！`)
    return known
  }

  function list(call: Call) {
    const { body, company, session } = call
    const bills = company.bills.of(directory).filter((one) => session.owns(one))
    const more = options.rows?.(call)
    const rowOf = (one: Bill): Row => ({ zhzje: one.header.zje, ...one.header, ...more?.(one) })
    // A bill that lacks a field doesn't match a filter by it; what no bill of the kind has is no filter.
    const isField = (key: string) => bills.some(({ header }) => key in header) || bills.slice(0, 1).some((one) => key in rowOf(one))
    const filters = Object.fromEntries(Object.entries(body).filter(([key]) => !dates.includes(key) && isField(key)))
    const rows = bills.filter(({ header }) => found(header, body.search, search)
      && within(header.kdrq, body.kdrqFrom ?? body.kdstartdate ?? body.kdrqc, body.kdrqTo ?? body.kdrqArrive ?? body.kdenddate ?? body.kdrqd))
    return page(rows.map(rowOf).filter((row) => options.filter?.(row, body) ?? matches(row, filters)), body)
  }

  function load(call: Call) {
    const { header, approver, ...one } = billOf(call, directory, named(call.body))
    return { [record]: header, ...one.blocks, approver, ...options.loaded?.({ header, approver, ...one }, call) }
  }

  function save(call: Call) {
    const { body: { master = {}, slaves = {} }, company, session } = call
    const known = master[kind.id] ? inState(call, master[kind.id], '制订', '修改') : undefined
    const user = { id: session.user.userId, name: session.user.realname }
    const kept = known
      ? pick(known.header, owned)
      : { lczt: '制订', cjr: user.name, cjrId: user.id, cjr_id: user.id }
    // A key that is missing in the saved header means that its field was cleared.
    const next: Pick<Bill, 'header' | 'blocks'> = {
      header: { ...master, ...kept, xgr: user.name, xgrId: user.id, xgr_id: user.id, xgsj: formatDate(Date.now()) },
      blocks: { ...known?.blocks },
    }
    for (const [key, { as, id: rowId }] of Object.entries(blocks)) {
      const { items, removed } = sentBlock(slaves, key)
      const sent = new Map(items.map((row) => [Number(row[rowId]) || company.newId(), row]))
      const old = (next.blocks[as] ?? []).filter((row) => !removed.includes(row[rowId]) && !sent.has(row[rowId]))
      next.blocks[as] = [...old, ...[...sent].map(([newId, row]) => ({ ...row, [rowId]: newId }))]
    }
    options.saving?.(next, call, known)
    if (!session.owns(next)) throw foreign(directory)
    const saved = known ? Object.assign(known, next) : company.bills.add(directory, next.header, next.blocks)
    return options.saveReply?.(saved, call) ?? saved.header
  }

  function commit(call: Call) {
    makeEffective(inState(call, named(call.body), '制订', '提交'), call)
  }

  function rollback(call: Call) {
    const known = inState(call, named(call.body), '生效', '回退')
    options.rolledBack?.(known, call)
    known.header.lczt = '制订'
  }

  function del(call: Call) {
    const chosen = idsOf(named(call.body)).map((id) => inState(call, id, '制订', '删除'))
    for (const one of chosen) call.company.bills.remove(one)
  }

  const right = (action: string) => `upms:${kind.rights}:${action}`
  const operations: Record<BillOperation, Handler> = {
    list: { right: right('read'), run: list },
    infobyid: { right: right('read'), run: load },
    save: { right: saveRight(kind), run: save },
    commit: { right: right('index:commit'), run: commit },
    rollback: { right: right('index:rollback'), run: rollback },
    del: { right: right('index:delete'), run: del },
  }
  return Object.fromEntries(Object.entries(operations)
    .map(([operation, handler]) => [billEndpoint(kind, operation as BillOperation), handler]))
}
