import type { Query } from '@/shell/page'
import { BillEditor } from '../bill/bill-editor'
import type { DocumentRow } from '../bill/document-rows'
import type { Values } from '../editor/editor'
import type { FeeRows } from './fee-rows'

/** 费用申请单 and 报销单: what staff want to spend, or have laid out */
export abstract class ClaimBill<Row extends DocumentRow> extends BillEditor {
  abstract order: object
  /** The row in the panel */
  abstract verifyys: Row
  abstract verifys: FeeRows<Row>

  /** What only a new bill begins with: who enters it */
  protected abstract begin(): object

  load(query: Query): unknown {
    const loading = super.load(query)
    if (!query.id) this.adjust(() => Object.assign(this.order, this.begin()))
    return loading
  }

  protected fill(record: Values, data: Values) {
    this.takeHeader(record)
    this.verifys.fill(this.linesIn(data) as Row[])
  }

  protected slaves() { return { dets: this.verifys.list, deleteIds: this.verifys.delid } }
}
