/*
 * Lists goods that are short in stock, judged by a basis that the company sets and the user can
 * change. `load` starts the report at once and fetches the company's basis beside it; `body` tells
 * the server through `sfsc` whether that basis is known yet.
 */
import { brand, category, resetting } from '@/components/filters/declare'
import type { BatchBasis, ShortStock } from '@/shared/endpoints/stock-reminders'
import { post } from '@/core/request'
import { BasisFilter, WarehouseSwitch } from '@/families/report/filters'
import { goodsFilters, placeOf, StockReport, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { linesBehind } from './lines-behind'

/**
 * The order counts: the first one is the fallback when the setting can't be read.
 */
const bases: [Basis, Basis, Basis] = [{ title: '区分色号', id: 1 }, { title: '不区分色号', id: 2 }, { title: '最大色号', id: 3 }]
interface Basis { title: string, id: BatchBasis }

/** 仓库缺货提醒 */
export default class OutStock extends StockReport<ShortStock> {
  endpoint = 'inventory_outStock' as const
  name = '仓库缺货提醒'
  columns = 4
  totals = { qhsl: '缺货合计数量:' }

  basis = new BasisFilter('提醒依据', 'qfsh', bases)
  byWarehouse = new WarehouseSwitch()
  tabs = [category(), ...resetting(brand(), this.warehouse)]
  filters = [this.basis, this.byWarehouse, ...goodsFilters(this.shoop)]

  /** The company's basis. `sfsc` is 1 once it is known; before that the server goes by it whatever is sent. */
  sfsc = 0
  private own: BatchBasis = 1
  /**
   * The request body as it stood when the basis was learnt. While `body()` still equals it,
   * `asksAnew` stays false.
   */
  private learnt = ''

  /** To know the company's basis changes what is sent, but not what is asked. */
  protected get asksAnew() { return super.asksAnew && this.learnt !== JSON.stringify(this.body()) }

  body() { return { ...super.body(), sfsc: this.sfsc } }

  async load(query: Query) {
    // Not awaited, so the list doesn't wait for the setting.
    super.load(query)
    const reply = await post('inventory_outStock_set')
    // A reply without a code leaves `sfsc` at 0, and the server goes on using its own basis.
    if (reply.code === undefined) return
    const own = bases.find(({ id }) => reply.ok && id === Number(reply.data?.cs)) ?? bases[0]
    this.basis.begin(own)
    this.own = own.id
    this.sfsc = 1
    // Taken last, since the body contains both the basis and `sfsc` set above.
    this.learnt = JSON.stringify(this.body())
  }

  place({ ckbm, ckmc }: ShortStock) { return this.byWarehouse.on ? placeOf({ ckbm, ckmc }) : '' }

  figures(row: ShortStock): Figure[] {
    const { cgsl, ztsl, ylsl, zhsl, zxkc, sskc, qhsl } = row
    return [
      { label: '采购数量', value: cgsl }, { label: '在途数量', value: ztsl },
      this.promised('预留数量', ylsl, 'inventory_reserve', row), this.promised('占货数量', zhsl, 'inventory_occupy', row),
      { label: '最小库存', value: zxkc }, { label: '实时库存', value: sskc }, { label: '缺货数量', value: qhsl, tone: 'bad' },
    ]
  }

  private promised(label: string, value: number, page: 'inventory_reserve' | 'inventory_occupy', row: ShortStock): Figure {
    // The lines are opened by the basis the rows were asked with: the chosen one if `sfsc` was
    // sent as 1, else the company's. Without the split by warehouse the figure opens nothing.
    return this.byWarehouse.on ? linesBehind(label, value, page, row, this.asked.sfsc ? this.asked.qfsh as BatchBasis : this.own) : { label, value }
  }
}
