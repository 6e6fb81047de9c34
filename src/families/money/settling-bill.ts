import { clean } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { upTo, type DocumentRow } from '../bill/document-rows'
import { SettlementAccounts } from '../bill/settlement'
import type { Values } from '../editor/editor'
import { MoneyBill } from './money-bill'
import type { SettledRows } from './settled-rows'
import type { WriteOffRows } from './write-offs'

/** 收款单 and 付款单: the money settles documents, and what was paid in advance is used up for them. */
export abstract class SettlingBill<Settled extends DocumentRow, Advance extends DocumentRow> extends MoneyBill {
  // The document chooser writes into the rows that are being edited.
  abstract verifyys: Settled
  abstract verifys: SettledRows<Settled>
  abstract prepaid: Advance
  abstract prepaids: WriteOffRows<Advance>
  abstract readonly due: [label: string, amount: number]

  /** The page with the documents that can be settled, and whose it lists; nothing, after saying so, until that is known */
  protected abstract readonly documents: string
  protected abstract owner(): Record<string, unknown> | undefined

  account = new SettlementAccounts(this.spread, true)

  /** The money and the advances settle as much as they can of what nobody has typed: a part payment leaves the rest open. */
  protected spread() {
    const { account: { total }, owed } = this
    if (!total || total === owed) return
    this.verifys.spread(clean(total + this.prepaids.summoney))
    if (this.owed !== owed) toast(`已按${this.money[1]}金额核销，单据其余部分仍未结清`)
  }

  /** What the rows ask for, less the advances that are used */
  get owed() { return clean(this.verifys.summoney - this.prepaids.summoney) }
  /** Money that the rows don't ask for, or that they lack: then the bill can't take effect. */
  private get left() { return clean(this.account.total - this.owed) }
  private get isShort() { return this.left * this.owed < 0 }

  /** What is due, where the money goes the other way: more of it would be wrong. Else what is left over, or lacking. */
  get compared(): [string, number] {
    const { account: { total }, owed, left, isShort, due } = this
    return !total || !left || total * owed < 0 ? due : [isShort ? '还差' : '未核销', Math.abs(left)]
  }
  protected get isComplete() { return !this.isShort && Boolean(this.account.total || this.verifys.list.length || this.prepaids.list.length) }

  /** With how much of what is open a new row begins: a document (1) takes the money that is left over, an advance (2) what the documents still ask for. */
  proposed(type: string, open: number): number {
    const { account: { total }, verifys, prepaids } = this
    if (type === '1') return total ? upTo(open, clean(total + prepaids.summoney - verifys.others)) : open
    const wanted = this.lackingBeside(prepaids.others)
    return !verifys.list.length || wanted * open > 0 ? upTo(open, wanted) : 0
  }

  /** What the documents still ask for beside the money and what is used of advances */
  private lackingBeside(used: number): number {
    const { account: { total }, verifys } = this
    return clean((total ? verifys.most : verifys.summoney) - total - used)
  }
  get lacking() { return this.editable && this.maySave ? this.lackingBeside(this.prepaids.summoney) : 0 }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.verifys.fill(data.writeoff as Settled[])
    this.prepaids.fill(data.prepaid as Advance[])
    if (this.isDraft) this.verifys.recall(clean(this.account.total + this.prepaids.summoney))
  }

  protected slaves() {
    return {
      accountDets: this.account.saveinfo, accountRemoveIds: this.account.delinfo,
      writeoffDets: this.verifys.list, writeoffRemoveIds: this.verifys.delid,
      prepaidDets: this.prepaids.list, prepaidRemoveIds: this.prepaids.delid,
    }
  }

  /** The documents are those of one customer or supplier. */
  protected get hanging() { return [...this.verifys.list, ...this.prepaids.list] }
  protected dropHanging() {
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
