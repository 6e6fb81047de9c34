/*
 * Lists the bills that offset receivables, filtered by customer and summary. Tapping a row opens
 * the editor of its kind with the id that `idOf` takes from the row.
 */
import { customerFilters, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { OffsetHeader } from '@/shared/money'
import { OffsetList } from '@/families/money/offset-list'
import { open } from '@/shell/stack'

/** 应收冲销单列表 */
export default class Charges extends OffsetList {
  kind = billKinds.charge
  hint = '搜索单号、客户、摘要'
  filters = [...customerFilters(this.client, { handler: true }), text('摘要', 'zy')]

  /** Whoever sees the list may open its bills. */
  edit(row: OffsetHeader) { return open(this.kind.editor, { id: this.idOf(row) }) }
}
