import type { Component } from 'vue'
import type { newMoneyHeader } from '@/shared/money'
import { newHandler } from '@/core/session'
import { open } from '@/shell/stack'
import { BillEditor } from '../bill/bill-editor'
import type { DocumentRow } from '../bill/document-rows'
import type { Values } from '../editor/editor'
import OffsetBillView from './OffsetBillView.vue'
import type { WriteOffRows } from './write-offs'

/** 应收冲销单 and 应付冲销单: writes off what is open of documents, whoever they are with. No money moves. */
export abstract class OffsetBill<Row extends DocumentRow> extends BillEditor {
  static view: Component = OffsetBillView
  savedText = '保存成功!'

  abstract order: ReturnType<typeof newMoneyHeader>
  client = newHandler()
  // The document chooser writes into the row that is being edited.
  abstract verifyys: Row
  abstract verifys: WriteOffRows<Row>
  /** The page with the documents that are open */
  protected abstract readonly documents: string

  protected fill(record: Values, { writeoff }: { writeoff?: Row[] }) {
    this.takeHeader(record)
    this.verifys.fill(writeoff)
  }

  protected get isComplete() { return this.verifys.list.length > 0 }
  protected master(): Values { return { ...this.header, ...this.client } }
  protected slaves() { return { writeoffDets: this.verifys.list, writeoffRemoveIds: this.verifys.delid } }

  /** Begins a new row with the choice of its document. */
  addRow() {
    this.verifys.add()
    return this.chooseBill()
  }

  chooseBill() { return open(this.documents, { type: 3 }) }
}
