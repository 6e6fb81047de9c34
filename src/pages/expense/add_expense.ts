/*
 * Shows a business expense that can't be edited here. fill spreads the loaded record over the
 * header, the commissions owed and two counts. The sum is worked out from the commissions, and the
 * counts decide whether the pages behind the bill open.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { newServedCustomer } from '@/shared/parties'
import { formatDate } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { BusinessExpense, OwedCommission } from '@/shared/kinds/expense'
import { numberOf, sumOf } from '@/shared/numbers'
import { BillEditor } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { open } from '@/shell/stack'

/** 业务费用单: what partners get for their deals. The server makes it; here it is looked through and takes effect. */
export default class ShowExpense extends BillEditor {
  kind = billKinds.expense

  order = blockOf<BusinessExpense>()({
    id: '', xtdh: '', zbdh: '', kdrq: '', lczt: '制订', bbdh: '', bblx: '', hbbm: '', hbmc: '', hsyj: '', hsrqc: '', hsrqd: '', bz: '',
  })
  client = { ...newServedCustomer(), jsr: '' }
  verifys: OwedCommission[] = []
  achieveTotal = 0
  goodsTotal = 0

  get summoney() { return sumOf(this.verifys, ({ yfje }) => yfje) }

  protected get isChangeable() { return false }
  protected get maySave() { return false }
  /**
   * maySave is false on this page, so attachments follow the inherited rule instead, and only on a
   * draft.
   */
  get mayAttach() { return this.isDraft && super.maySave }

  protected fill(record: Values, { cope, achieveTotal, goodsTotal }: Partial<LoadedBill<'expense'>>) {
    this.takeHeader(record)
    // Works on the header just taken over, so takeHeader must run before it.
    for (const day of ['hsrqc', 'hsrqd'] as const) this.order[day] = formatDate(this.order[day], 3)
    // A record without commissions gives an empty list, over which summoney can still add up.
    Object.assign(this, { verifys: cope ?? [], achieveTotal: numberOf(achieveTotal), goodsTotal: numberOf(goodsTotal) })
  }

  protected slaves() { return {} }

  private explain(page: 'achieve' | 'goods', count: number) {
    const { hsyj, hsrqc: rqc, hsrqd: rqd, id } = this.order
    // With a count of 0 no page opens; otherwise it gets the partner, the period and the bill's
    // id.
    return count ? open(`/pages/expense/${page}`, { hsyj, rqc, rqd, id }) : undefined
  }
  toAchieve() { return this.explain('achieve', this.achieveTotal) }
  toGoods() { return this.explain('goods', this.goodsTotal) }
}
