/*
 * Lists settlements for building work with their filters, cards and deletion of the ticked ones.
 */
import { chooser, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billEndpoint, billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import type { Construction } from '@/shared/kinds/construction'
import { BillList, customerCard } from '@/families/list/bill-list'

/** 施工结算单列表 */
export default class Settlements extends BillList<Construction> {
  kind = billKinds.construction
  hint = '搜索单号、客户、施工师傅、备注'
  /**
   * Shared by the customer filters and the builder chooser, which writes comma-separated names
   * into `sgsf`.
   */
  client = { khbm: unchosen, sgsf: '' }
  tabs = [dates('kdrqc', 'kdrqd'), state()]
  filters = [
    ...customerFilters(this.client, { handler: true }), chooser('施工师傅', 'sgsf', '/pages/construction/sf_choice', this.client), text('备注', 'zy'),
  ]

  card(row: Construction) { return customerCard(row, { amount: row.ssgf, subtitle: row.sgsf, note: row.bz }) }

  /**
   * This endpoint takes the ticked ones under `id`, whereas committing uses `ids`.
   */
  del() { return this.deleteTicked(billEndpoint(this.kind, 'del'), 'id') }
}
