import { billKinds, draftOf, type BillDirectory } from '../../src/shared/bill-kinds'
import type { HeaderOf } from '../../src/shared/kinds'
import { formatDate, getNowDay } from '../../src/shared/dates'

// oxlint-disable-next-line typescript/no-explicit-any -- every kind has fields of its own
export type Row = Record<string, any>

// oxlint-disable-next-line typescript/no-explicit-any -- a bill of any kind
export interface Bill<Kind extends BillDirectory = any> {
  id: number
  kind: BillDirectory
  /** The fields of the bill, and of its customer or supplier; those that a kind declares have their types. */
  header: Row & HeaderOf<Kind>
  /** Its lists of rows; those of goods are `detail`, and the stock reads nothing else. */
  blocks: Record<string, Row[]>
  /** Who has to do with its approval */
  approver: Row[]
  /** What was made of it last, by the kind of that */
  made?: Partial<Record<BillDirectory, number>>
  /** The goods that it has moved, place by place, of bills that note it as they take effect */
  moved?: Row[]
}

/** What a bill says, be it saved or not */
export type Content = Pick<Bill, 'header' | 'blocks'>

export const isEffective = ({ header }: Bill) => header.lczt === '生效'

/** A bill as refusals name it */
export const nameOf = ({ kind, header }: Bill) => billKinds[kind].name + header.xtdh

/** The lines of a bill: its goods, or what else it lists */
export const linesOf = ({ blocks }: Pick<Bill, 'blocks'>): Row[] => blocks.detail ?? []

/** The id of a line, whichever name its bill has for it */
export const idOf = (line: Row) => Number(line.detailId || line.mxid)

/** All bills of the company. */
export class BillStore {
  private bills = new Map<BillDirectory, Map<number, Bill>>()
  private counts = new Map<string, number>()
  private newId: () => number

  constructor(newId: () => number) {
    this.newId = newId
  }

  /** A number such as DH20260301007: kind, day and a count of that day. */
  private number(kind: BillDirectory, day: string): string {
    const start = billKinds[kind].prefix + day.replaceAll('-', '')
    const count = (this.counts.get(start) ?? 0) + 1
    this.counts.set(start, count)
    return start + String(count).padStart(3, '0')
  }

  add<Kind extends BillDirectory>(kind: Kind, header: Row, blocks: Record<string, Row[]> = {}): Bill<Kind> {
    const id = this.newId()
    const day = header.kdrq ?? getNowDay()
    const cjsj = formatDate(Date.now())
    const bill: Bill = {
      id, kind, blocks, approver: [],
      header: { lczt: draftOf(billKinds[kind]), kdrq: day, cjsj, xgsj: cjsj, ...header, xtdh: this.number(kind, day), [billKinds[kind].id]: id },
    }
    const ofKind = this.bills.get(kind)
    if (ofKind) ofKind.set(id, bill)
    else this.bills.set(kind, new Map([[id, bill]]))
    return bill
  }

  find<Kind extends BillDirectory>(kind: Kind, id: unknown): Bill<Kind> | undefined {
    return this.bills.get(kind)?.get(Number(id))
  }

  /** The same for either of two kinds that are entered in two ways */
  findEither(kind: BillDirectory, id: unknown): Bill | undefined {
    const { twin } = billKinds[kind]
    return this.find(kind, id) ?? (twin ? this.find(twin as BillDirectory, id) : undefined)
  }

  private get all(): Bill[] { return [...this.bills.values()].flatMap((ofKind) => [...ofKind.values()]) }

  /** The bill with a system number */
  numbered(xtdh: unknown): Bill | undefined {
    return this.all.find(({ header }) => header.xtdh === xtdh)
  }

  /** Every header and every line */
  get rows(): Row[] { return this.all.flatMap(({ header, blocks, moved = [] }) => [header, ...Object.values(blocks).flat(), ...moved]) }

  /** Whether a bill names the code of a record, alone or among others */
  names(code: string): boolean {
    return this.rows.some((row) => Object.values(row).some((value) => typeof value === 'string' && value.split(',').includes(code)))
  }

  /** The bills of some kinds, the newest first. */
  of<Kind extends BillDirectory>(...kinds: Kind[]): Bill<Kind>[] {
    return kinds.flatMap((kind) => [...this.bills.get(kind)?.values() ?? []].toReversed())
      .toSorted((a, b) => b.header.kdrq.localeCompare(a.header.kdrq))
  }

  /** Those of them that are in force */
  effective<Kind extends BillDirectory>(...kinds: Kind[]): Bill<Kind>[] {
    return this.of(...kinds).filter(isEffective)
  }

  remove(bill: Bill) {
    this.bills.get(bill.kind)?.delete(bill.id)
  }
}
