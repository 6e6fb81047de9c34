import { sent } from '@/shared/input'
import { sharedOut, sumOf } from '@/shared/numbers'
import type { Reply } from '@/core/request'
import { Model } from '@/shell/model'
import type { DocumentRow } from '../bill/document-rows'
import type { WriteOffRows } from './write-offs'

/** Whose a bill is, and where. Without 区分地址 the address doesn't matter. */
interface Party {
  khbm?: string
  gysbm?: string
  shdz?: string
  qfdz?: boolean
}

/** A bill that can use what was paid in advance */
interface Taker {
  client: object
  /** How much it could still use, as far as the user may change that */
  lacking: number
  reading: boolean
  /** The order that it is for */
  linked: unknown
}

interface Offered<Row, Advance> {
  /** 预收款 or 预付款 */
  name: string
  /** Asks what a customer or a supplier has there that no bill holds yet. */
  list: (code: string) => Promise<Reply<Advance[]>>
  /** What a row says that uses all of it */
  rowOf: (advance: Advance) => Partial<Row>
}

/** What was paid in advance is offered where a bill can use it: one tap takes as much as is lacking and is there. */
export class AdvanceOffer<Row extends DocumentRow, Advance extends { xtdh: string, shdz?: string }> extends Model {
  private bill: Taker
  private rows: WriteOffRows<Row>
  private offered: Offered<Row, Advance>
  private open: Advance[] = []
  /** Whose they are */
  private owner = ''

  constructor(bill: Taker, rows: WriteOffRows<Row>, offered: Offered<Row, Advance>) {
    super()
    this.bill = bill
    this.rows = rows
    this.offered = offered
  }

  get name() { return this.offered.name }
  private get party() { return this.bill.client as Party }

  /** Who is to be asked about, as long as the bill lacks money: once for each of them, and anew when it was read again */
  get asked(): string {
    const { bill: { lacking, reading }, party: { khbm, gysbm = khbm } } = this
    return reading || lacking <= 0 ? '' : String(sent(gysbm))
  }

  /** Whoever may not know it is offered nothing. */
  async ask() {
    const { asked } = this
    if (!asked) return
    if (asked !== this.owner) Object.assign(this, { owner: asked, open: [] })
    const reply = await this.offered.list(asked)
    if (asked === this.asked) this.open = reply.ok ? reply.data : []
  }

  private amountOf = (row: Partial<Row>) => Number(row[this.rows.rules.amount])

  /** What the bill could use, beside what it does; the deposit of its own order first. */
  private get free(): Partial<Row>[] {
    const { bill: { linked }, party: { shdz, qfdz = true }, rows: { list, rules } } = this
    const address = qfdz && sent(shdz)
    const used = new Set<unknown>(list.map((row) => row[rules.document]))
    const free = this.open.filter((one) => !used.has(one.xtdh) && (!address || one.shdz === address))
    return [...free.filter(({ xtdh }) => xtdh === linked), ...free.filter(({ xtdh }) => xtdh !== linked)].map(this.offered.rowOf)
  }

  /** As much of it as is lacking, and no more than is left when something was paid back */
  private get parts(): Partial<Row>[] {
    return sharedOut(Math.min(this.bill.lacking, this.there), this.free.map((row) => [row, this.amountOf(row)]))
      .flatMap(([row, part]) => row ? [{ ...row, [this.rows.rules.amount]: part }] : [])
  }

  /** How much is there, and how much of it a tap takes */
  get there() { return sumOf(this.free, this.amountOf) }
  get taken() { return sumOf(this.parts, this.amountOf) }

  take() { return this.rows.take(this.parts) }
}
