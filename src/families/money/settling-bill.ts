import { clean } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { DocumentRow } from '../bill/document-rows'
import { SettlementAccounts } from '../bill/settlement'
import type { Values } from '../editor/editor'
import { MoneyBill } from './money-bill'
import type { WriteOffRows } from './write-offs'

/** 收款单 and 付款单: the money settles documents, and what was paid in advance is used up for them. */
export abstract class SettlingBill<Settled extends DocumentRow, Advance extends DocumentRow> extends MoneyBill {
  // The document chooser writes into the rows that are being edited.
  abstract verifyys: Settled
  abstract verifys: WriteOffRows<Settled>
  abstract prepaid: Advance
  abstract prepaids: WriteOffRows<Advance>

  /** The page with the documents that can be settled, and whose it lists; nothing, after saying so, until that is known */
  protected abstract readonly documents: string
  protected abstract owner(): Record<string, unknown> | undefined

  account = new SettlementAccounts(this.spread)

  /** Other money than the documents ask for settles as much of them as it can: a part payment leaves the rest open. */
  private spread() {
    const { account: { total }, owed } = this
    if (!this.verifys.list.length || total <= 0 || total === owed) return
    this.verifys.spread(total + this.prepaids.summoney)
    if (this.owed !== owed) toast(`已按${this.money[1]}金额核销，单据其余部分仍未结清`)
  }

  /** What the rows ask for, less the advances that are used */
  get owed() { return clean(this.verifys.summoney - this.prepaids.summoney) }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.verifys.fill(data.writeoff as Settled[])
    this.prepaids.fill(data.prepaid as Advance[])
  }

  protected slaves() {
    return {
      accountDets: this.account.saveinfo, accountRemoveIds: this.account.delinfo,
      writeoffDets: this.verifys.list, writeoffRemoveIds: this.verifys.delid,
      prepaidDets: this.prepaids.list, prepaidRemoveIds: this.prepaids.delid,
    }
  }

  /** The documents were those of somebody else. */
  protected counterpartChanged() {
    this.verifys.drop()
    this.prepaids.drop()
  }

  /** Begins a new row with the choice of its document: one to be settled (1) or an advance (2). */
  addRow(type: 1 | 2) {
    if (!this.owner()) return
    const rows = type === 1 ? this.verifys : this.prepaids
    rows.add()
    return this.chooseBill(type)
  }

  chooseBill(type: 1 | 2) { return open(this.documents, { type, ...this.owner() }) }
}
