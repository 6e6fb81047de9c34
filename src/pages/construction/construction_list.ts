import { chooser, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billEndpoint, billKinds } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { unchosen } from '@/shared/input'
import { BillList, customerCard, type BillRow } from '@/families/list/bill-list'

interface Settlement extends BillRow, CustomerBlock {
  /** 应收施工费 */
  ssgf: number | string
  /** 施工师傅 */
  sgsf: string
  bz: string
}

/** 施工结算单列表 */
export default class Settlements extends BillList<Settlement> {
  kind = billKinds.construction
  hint = '搜索单号、客户、施工师傅、备注'
  client = { khbm: unchosen, sgsf: '' }
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [
    ...customerFilters(this.client, { handler: true }), chooser('施工师傅', 'sgsf', '/pages/construction/sf_choice', this.client), text('备注', 'zy'),
  ]

  card(row: Settlement) { return customerCard(row, { amount: row.ssgf, subtitle: row.sgsf, note: row.bz }) }

  del() { return this.deleteTicked(billEndpoint(this.kind, 'del'), 'id') }
}
