import type { Requisition } from '@/shared/kinds/requisition'
import { requisitionCard } from '@/families/purchases/requisitions'
import { SourceBills } from '@/families/source-lines/source-bills'

/** 选择请购单: what others have asked for, as far as the supplier has it */
export default class ChooseRequisition extends SourceBills<Requisition> {
  endpoint = 'purchase_chooseRequisition' as const
  name = '请购单'
  hint = '搜索单号、请购部门、请购人'
  lines = '/pages/purchase/choose_req_mx'

  body() { return { ...super.body(), gysbm: this.given.gysbm } }
  protected about() { return { gysbm: this.given.gysbm } }
  idOf({ xtdh }: Requisition) { return xtdh }
  card(row: Requisition) { return requisitionCard(row) }
}
