import { isEmpty } from '../../src/shared/field-maps'
import { trim } from '../../src/shared/input'
import type { Endpoints } from '../../src/shared/endpoints'
import { sheetRight, type SheetKind } from '../../src/shared/sheet-kinds'
import type { Call, Handler, Handlers } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'
import { dated, mustHaveSeen, stamp } from '../calls/seen'
import { found, idsOf, nextNumber, page } from '../calls/select'
import { branchOf, checkPlace, treeOf } from './trees'
import type { TreeRecord } from '../company/records'

/** The operations of a kind, each of which answers what its endpoint promises */
type SheetHandlers<Kind extends SheetKind> = { [Name in Kind['list' | 'save' | 'delete']]: Handler<Endpoints[Name]> }

// oxlint-disable-next-line typescript/no-explicit-any -- what all kinds share
interface SheetOptions<Kept = any> {
  /** Where the company keeps the records, the first one first */
  rows: (company: Company) => Kept[]
  /** The field of their ids, where it isn't that of the sheet */
  id?: string
  /** The fields that a search looks at */
  search: string[]
  /** What their numbers begin with; without it the user types them */
  prefix?: string
  /** What a record that is about to be saved holds beyond what was sent, or why it is refused */
  saving?: (next: Kept, call: Call, known?: Kept) => void
  /** Why some records can't be removed */
  removing?: (rows: Kept[], call: Call) => void
}

function operations(kind: SheetKind, { rows: all, id = kind.id, search, prefix, saving, removing }: SheetOptions): Handlers {
  const rows = (company: Company) => dated(all(company))

  function named(company: Company, ids: unknown): Row[] {
    const wanted = idsOf(ids)
    const known = rows(company).filter((row) => wanted.includes(row[id]))
    if (!wanted.length || known.length < wanted.length) throw new Refusal(`${kind.name}不存在或已被删除！`)
    return known
  }

  function save(call: Call) {
    const { body, company, trace } = call
    const { [kind.id]: sentId, ...fields }: Row = body.master ?? {}
    const missing = Object.entries(kind.required).find(([field]) => isEmpty(trim(fields[field])))
    if (missing) throw new Refusal(missing[1])
    const knownId = sentId || trace.id
    const known = knownId ? named(company, knownId)[0] : undefined
    if (known) mustHaveSeen(call, known[id], known)
    const next: Row = { ...fields, [id]: known?.[id] ?? company.newId(), xgsj: known?.xgsj }
    if (prefix) next.bh = known?.bh ?? nextNumber(rows(company).map(({ bh }) => bh), prefix)
    saving?.(next, call, known)
    if (known) Object.assign(known, next)
    else rows(company).push(next)
    stamp(known ?? next, call)
    trace.id = next[id]
    return { [kind.id]: next[id] }
  }

  function remove(call: Call) {
    const chosen = named(call.company, call.body.ids)
    for (const row of chosen) mustHaveSeen(call, row[id], row)
    removing?.(chosen, call)
    const kept = rows(call.company)
    for (const row of chosen) kept.splice(kept.indexOf(row), 1)
  }

  return {
    [kind.list]: {
      right: sheetRight(kind, 'read'),
      run: ({ body, company }) => page(rows(company).filter((row) => found(row, body.search, search)).toReversed(), body),
    },
    [kind.save]: { right: sheetRight(kind, 'save'), run: save },
    [kind.delete]: { right: sheetRight(kind, 'delete'), run: remove },
  }
}

/** What every kind of records in a sheet does: list them with the latest first, save one and remove some. They are told as they are kept. */
export const sheetModule = <Kind extends SheetKind>(kind: Kind, options: SheetOptions<Endpoints[Kind['list']] extends (infer Told)[] ? Told : never>) => operations(kind, options) as SheetHandlers<Kind>

interface TreeOptions<Node extends TreeRecord> {
  rows: (company: Company) => Node[]
  /** The field by which a saved node names the one above it */
  above?: string
  saving?: (next: Node, call: Call, known?: Node) => void
  removing?: (nodes: Node[], call: Call) => void
}

/** The same for records that form a tree */
export function treeModule<Kind extends SheetKind, Node extends TreeRecord>(kind: Kind, { rows, above = 'pid', saving, removing }: TreeOptions<Node>): SheetHandlers<Kind> {
  const saved = (sent: Row, call: Call, known?: Row) => {
    const pid = Number(sent[above]) || ''
    // What the node above is called is told anew in every reply.
    for (const field of [above, 'sjbh', 'sjmc']) delete sent[field]
    const next = Object.assign(sent, { pid }) as Node
    checkPlace(rows(call.company), next, known as Node | undefined)
    saving?.(next, call, known as Node | undefined)
  }

  const removed = (chosen: Row[], call: Call) => {
    const left = (chosen as Node[]).flatMap((node) => branchOf(rows(call.company), node)).find((node) => !chosen.includes(node))
    if (left) throw new Refusal(`请先删除下级：${left.mc}`)
    removing?.(chosen as Node[], call)
  }

  return {
    ...operations(kind, { rows, id: 'id', search: ['mc'], saving: saved, removing: removed }),
    [kind.list]: { right: sheetRight(kind, 'read'), run: ({ body, company }: Call) => treeOf(dated(rows(company)), body.search) },
  } as SheetHandlers<Kind>
}
