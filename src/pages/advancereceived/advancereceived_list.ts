import { choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { CustomerBlock } from '@/shared/parties'
import { dhlcztinfo, skyjinfoxz } from '@/shared/config/options'
import { BillList, customerCard, type BillRow } from '@/families/list/bill-list'

interface Advance extends BillRow, CustomerBlock {
  /** 预收金额 */
  ysje: number
  /** 预收依据 */
  skyj: string
  /** 摘要 */
  zy: string
}

/** 预收款单列表 */
export default class Advances extends BillList<Advance> {
  kind = billKinds.advancereceived
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqFrom', 'kdrqTo', { control: 'wheels' }), state('lczt', dhlcztinfo), choice('依据', 'skyj', skyjinfoxz)]
  filters = [...customerFilters(this.client, { handler: true }), text('摘要', 'zy')]

  card(row: Advance) { return customerCard(row, { subtitle: '', amount: row.ysje, tags: [row.skyj], note: row.zy }) }
}
