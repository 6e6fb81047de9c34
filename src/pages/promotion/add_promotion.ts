/*
 * Edits a promotion, which is a price bill with a basis: either departments and channels, or a
 * list of customers. The shared price bill loads and saves the rest, while the customers are
 * filled and sent here as a block of their own. Switching the basis clears what belongs to the
 * other one, so that a bill doesn't carry both.
 */
import { agreesToReplace } from '@/families/bill/reminder'
import { billKinds } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { BillLines } from '@/core/bill-lines'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import type { Promotion, PromotionCustomer } from '@/shared/kinds/promotion'
import { chooseCustomers } from '@/families/choosers/customers'
import type { Values } from '@/families/editor/editor'
import { newPriceHeader, PriceBill } from '@/families/prices/price-bill'
import { confirm } from '@/shell/feedback'

/** 促销依据: whom a promotion is for */
export const cxyj_info = ['部门渠道', '指定客户']

/** 促销价格 */
export default class AddPromotion extends PriceBill {
  kind = billKinds.promotion

  order = blockOf<Promotion>()({ ...newPriceHeader(), priceId: '', cxyj: cxyj_info[0], cxqd: '' })
  /** 促销客户; the customer chooser adds to them. */
  prepaids = new BillLines<PromotionCustomer>()

  /**
   * Compares with the text itself, so it must stay the same as the second entry of cxyj_info.
   */
  get isForCustomers() { return this.order.cxyj === '指定客户' }

  protected fill(record: Values, data: Partial<LoadedBill<'promotion'>>) {
    super.fill(record, data)
    this.prepaids.fill(data.customerDetail ?? [])
  }

  protected slaves() {
    const { list, delid } = this.prepaids
    // rowno is counted anew from 1, and the ids of removed customers go along so that the server
    // can drop them.
    return { ...super.slaves(), customerDets: { items: list.map((row, index) => ({ ...row, rowno: index + 1 })), deleteIds: delid } }
  }

  /** Departments and channels don't go together with customers. */
  async changeBasis(basis: string) {
    const { list } = this.prepaids
    // The same basis changes nothing, and the question is put only if there are customers to lose;
    // a refusal leaves the basis as it was.
    if (basis === this.order.cxyj || (list.length && !await agreesToReplace(list))) return
    // Must be set before the next step, because isForCustomers reads it to decide which side is
    // cleared.
    this.order.cxyj = basis
    if (this.isForCustomers) Object.assign(this.order, { cxqd: '', cxbm: '', cxbmId: '' })
    else for (const row of this.prepaids.list) this.prepaids.remove(row)
  }

  chooseCustomers() { return chooseCustomers('促销客户', { qy: true }) }

  async removeCustomer(row: PromotionCustomer) {
    if (await confirm(remindinfo.title, remindinfo.del)) this.prepaids.remove(row)
  }
}
