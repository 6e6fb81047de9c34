/*
 * Edits a sales target whose rows are kept in four lists, one for each kind, all typed through one
 * shared form. `fill` spreads a loaded record over the header and the lists, and `slaves` joins
 * the lists again for a save.
 */
import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import type { SalesTarget } from '@/shared/kinds/sales'
import { newHandler, ownDepartment } from '@/core/session'
import { BillEditor } from '@/families/bill/bill-editor'
import { chooseDepartment } from '@/families/choosers/organisation'
import type { Values } from '@/families/editor/editor'
import { newTargetRow, TargetRows } from './target-rows'

/** 销售目标: what each of some people is to reach in a period */
export default class AddSales extends BillEditor {
  kind = billKinds.sales
  order = blockOf<SalesTarget>()({
    id: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), mbmc: '', ksrq: '', jsrq: '', bz: '',
    zrbm: ownDepartment().name, zrbmId: ownDepartment().id, zrr: newHandler().jsr,
  })
  /**
   * Has to stand before `lists`: fields are initialised in order, and each `TargetRows` is handed
   * this same object.
   */
  saleDetail = newTargetRow()
  /** The rows of each kind of target */
  lists = [1, 2, 3, 4].map((kind) => new TargetRows(this.saleDetail, kind))

  protected fill(record: Values, { list1, list2, list3, list4 }: Partial<LoadedBill<'sales'>>) {
    this.take(record, this.order)
    // Only a draft takes over who completes it.
    if (!this.isDraft) for (const field of ['zrbm', 'zrbmId', 'zrr'] as const) this.order[field] = record[field] as string ?? ''
    // The place in this array decides the kind: `list3` goes to `lists[2]`, which was built with
    // kind 3.
    const told = [list1, list2, list3, list4]
    this.lists.forEach((list, index) => list.fill(told[index]))
  }

  protected slaves() {
    return { dets: { items: this.lists.flatMap(({ items }) => items), deleteIds: this.lists.flatMap(({ delid }) => delid) } }
  }

  chooseDepartment() { return chooseDepartment('责任部门') }
}
