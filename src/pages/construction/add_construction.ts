import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { Construction } from '@/shared/kinds/construction'
import { BillEditor, type SaveBody } from '@/families/bill/bill-editor'
import { chooseBuilders } from '@/families/choosers/counterparts'
import type { Values } from '@/families/editor/editor'

/** 施工结算单: what a customer owes for work at their home, and what is owed to those who did it */
export default class AddConstruction extends BillEditor {
  kind = billKinds.construction
  protected fillsHandler = true
  savedText = '保存成功!'

  order = blockOf<Construction>()({
    id: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), bz: '', ssgf: '', sgftc: '', fsgf: '', fqtf: '', sgsf: '', sfbm: '',
  })
  client = newCustomer()

  protected fill(record: Values) {
    this.takeHeader(record)
  }

  protected slaves() { return {} }
  protected send({ master }: SaveBody) { return super.send({ master }) }

  /** What it needs is for the server to say. */
  protected check() { return true }

  sfClick() { return chooseBuilders('施工师傅', { qy: true }) }
}
