import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { BillEditor, type SaveBody } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { open } from '@/shell/stack'

/** 施工结算单: what a customer owes for work at their home, and what is owed to those who did it */
export default class AddConstruction extends BillEditor {
  kind = billKinds.construction
  savedText = '保存成功!'
  protected replyField = 'construction'

  order = {
    id: '' as Id, xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), bz: '',
    /** 应收施工费, 施工费提成, 应付施工费 and 应付其他费 */
    ssgf: '', sgftc: '', fsgf: '', fqtf: '',
    /** 施工师傅: their names and their codes */
    sgsf: '', sfbm: '',
  }
  client = { ...newCustomer(), khId: '' as Id, ssxqId: '' as Id }

  protected fill(record: Values) {
    this.takeHeader(record)
    this.completeHandler(record.jsr)
  }

  protected slaves() { return {} }
  protected send({ master }: SaveBody) { return super.send({ master }) }

  /** What it needs is for the server to say. */
  protected check() { return true }

  sfClick() { return open('/pages/construction/sf_choice', { qy: true, type: 2 }) }
}
