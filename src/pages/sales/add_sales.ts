import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { Id } from '@/shared/id'
import type { SalesTarget, TargetRow } from '@/shared/kinds/sales'
import { newHandler, ownDepartment } from '@/core/session'
import { BillEditor } from '@/families/bill/bill-editor'
import { chooseDepartment } from '@/families/choosers/organisation'
import type { Values } from '@/families/editor/editor'
import { newTargetRow, TargetRows } from './target-rows'

/** 销售目标: what each of some people is to reach in a period */
export default class AddSales extends BillEditor {
  kind = billKinds.sales
  protected replyField = 'salesTarget'
  order = blockOf<SalesTarget>()({
    id: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), mbmc: '', ksrq: '', jsrq: '', bz: '',
    zrbm: ownDepartment().name, zrbmId: ownDepartment().id, zrr: newHandler().jsr,
  })
  saleDetail = newTargetRow()
  /** The rows of each kind of target */
  lists = [1, 2, 3, 4].map((kind) => new TargetRows(this.saleDetail, kind))

  protected fill(record: Values, data: Values) {
    this.take(record, this.order)
    // Only a draft takes over who completes it.
    if (!this.isDraft) for (const field of ['zrbm', 'zrbmId', 'zrr'] as const) this.order[field] = record[field] as string ?? ''
    this.lists.forEach((list, index) => list.fill(data[`list${index + 1}`] as TargetRow[]))
  }

  protected reference(id: Id) { return { id } }

  protected slaves() {
    return { dets: { items: this.lists.flatMap(({ items }) => items), deleteIds: this.lists.flatMap(({ delid }) => delid) } }
  }

  chooseDepartment() { return chooseDepartment('责任部门') }
  /** 责任人 (16), or the 任务成员 of the row in the panel (18) */
}
