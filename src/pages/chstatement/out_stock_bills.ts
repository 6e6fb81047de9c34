/*
 * Lists the goods that one saved order or delivery is short of, with their missing quantities
 * added up. The id and kind of the bill are taken out of the query in load, before the base class
 * goes on with the rest, and body adds both to what the server is asked. The kind also decides
 * which figures a row shows and whether reaching the bottom may ask for more.
 */
import type { LineShortage } from '@/shared/endpoints/stock'
import { sumOf } from '@/shared/numbers'
import { placeOf, Report, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'

/** 缺货提醒: what is missing for one saved order or delivery */
export default class OutStockBills extends Report<LineShortage> {
  endpoint = 'inventory_outStockBills' as const
  name = '缺货提醒'
  columns = 2
  billsId = ''
  /** 1 an order, 2 a delivery */
  billsType = ''

  load({ id = '', type = '', ...query }: Query) {
    this.billsId = id
    this.billsType = type
    return super.load(query)
  }

  body() { return { ...super.body(), billsId: this.billsId, billsType: this.billsType } }

  /** The list of a delivery comes in one piece. */
  async reachBottom() {
    // A list that has no rows, or isn't idle, keeps its state.
    if (this.billsType === '1') await super.reachBottom()
    else if (this.list.state === 'idle' && this.list.rows.length) this.list.state = 'done'
  }

  place(row: LineShortage) { return placeOf(row) }

  figures({ sskc, ylsl, zhsl, bfsl, sl, qhsl }: LineShortage): Figure[] {
    const isOrder = this.billsType === '1'
    return [
      { label: '实时库存', value: sskc }, isOrder ? { label: '预留数量', value: ylsl } : { label: '本次出库', value: sl },
      { label: '占货数量', value: zhsl }, ...isOrder ? [] : [{ label: '待报废数量', value: bfsl }],
      { label: '缺货数量', value: qhsl, tone: 'bad' },
    ]
  }

  protected sumsOf() { return [{ label: '缺货合计数量:', value: sumOf(this.list.rows, ({ qhsl }) => qhsl) }] }
}
