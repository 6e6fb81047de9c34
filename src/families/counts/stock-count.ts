import type { Component } from 'vue'
import { billKinds, billRight } from '@/shared/bill-kinds'
import { isCounted, notCounted } from '@/shared/counts'
import { getNowDay } from '@/shared/dates'
import { isEmpty } from '@/shared/field-maps'
import { blockOf } from '@/shared/header'
import type { Count, CountLine } from '@/shared/kinds/invent'
import { countinventory, type GoodsLine } from '@/shared/lines'
import { numberOf, rounded, sumOf } from '@/shared/numbers'
import { jurisdiction, newHandler, ownDepartment } from '@/core/session'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { GoodsBill } from '../bill/goods-bill'
import type { Values } from '../editor/editor'
import { agreesToLeave, askBooks, book, unbooked, ywlxinfo } from './count-line'
import StockCountView from './StockCountView.vue'

/** 盘点单 and 数量盘点单: what was found in the warehouse, against what the books say. The second shows no money. */
export abstract class StockCount extends GoodsBill<CountLine> {
  static view: Component = StockCountView
  protected fillsHandler = true

  /** By which the server tells the two apart */
  abstract type: 0 | 1

  inventory = blockOf<Count>()({ inventoryId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), ywlx: ywlxinfo[0], bz: '' })
  client = blockOf<Count>()({ zrbm: ownDepartment().name, zrbmId: ownDepartment().id, ...newHandler() })
  /** The day of which the lines have their book figures */
  private bookedDay = this.inventory.kdrq

  /** Both are called the same once they are open. */
  get name() { return billKinds.invent.name }
  get showsMoney() { return !this.type && jurisdiction(billRight(billKinds.invent, 'read')) }
  get mayImport() { return this.editable && jurisdiction(billRight(this.kind, 'create:imp_xls')) }
  get counted() { return this.orderdetail.list.filter(({ goods_num }) => !isEmpty(goods_num)) }
  get uncounted() { return this.orderdetail.list.length - this.counted.length }
  protected get isComplete() { return super.isComplete && !this.uncounted }
  get yksl() { return sumOf(this.orderdetail.list, (line) => line.yksl) }
  get ykje() { return sumOf(this.orderdetail.list, (line) => line.ykje) }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.bookedDay = this.inventory.kdrq
  }

  protected lineOf(row: GoodsLine): GoodsLine {
    const line = { ...super.lineOf(row), ykyy: row.ykyy === notCounted ? '' : row.ykyy, jhje: rounded(numberOf(row.spsl) * numberOf(row.cbdj), 4) }
    return isCounted(row) ? line : countinventory({ ...line, goods_num: '' }, 'sl')
  }

  protected itemOf(line: GoodsLine): Values {
    if (!isEmpty(line.goods_num)) return super.itemOf(line)
    return super.itemOf({ ...countinventory({ ...line, goods_num: numberOf(line.zmsl) }, 'sl'), ykyy: notCounted })
  }

  protected reference(id: string | number): Values { return { ...super.reference(id), type: this.type } }
  body() { return { ...super.body(), type: this.type } }

  /** Another 开单日期 has other book figures. It is taken with these, or not at all. */
  async changeDay(): Promise<boolean> {
    const { counted, inventory, bookedDay } = this
    const { kdrq, ywlx } = inventory
    if (kdrq === bookedDay) return true
    const lines = ywlx === ywlxinfo[0] ? counted : []
    const figures = await this.act(() => Promise.all(lines.map((line) => askBooks(line, kdrq))))
    const isAnswered = figures?.every(Boolean) ?? false
    if (isAnswered) lines.forEach((line, index) => book(line, figures![index]!))
    else toast(unbooked)
    this.bookedDay = inventory.kdrq = isAnswered ? kdrq : bookedDay
    return isAnswered
  }

  async save() { if (await this.changeDay()) return super.save() }

  async commit() { if (this.verify_alter() || await agreesToLeave(this.uncounted)) return super.commit() }

  /** 导入: what lies in the warehouse, as lines to be counted */
  importStock() { return open('/pages/invent/zmkc_mx') }
}
