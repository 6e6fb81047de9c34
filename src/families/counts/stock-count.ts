import type { Component } from 'vue'
import { billKinds, billRight } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { GoodsLine } from '@/shared/lines'
import { numberOf, rounded, sumOf } from '@/shared/numbers'
import { jurisdiction, newHandler, ownDepartment } from '@/core/session'
import { open } from '@/shell/stack'
import { GoodsBill } from '../bill/goods-bill'
import type { Values } from '../editor/editor'
import { ywlxinfo, type CountLine } from './count-line'
import StockCountView from './StockCountView.vue'

/** 盘点单 and 数量盘点单: what was found in the warehouse, against what the books say. The second shows no money. */
export abstract class StockCount extends GoodsBill<CountLine> {
  static view: Component = StockCountView

  protected replyField = 'upmsInventorySheet'
  protected lineNames = { loaded: 'upmsInventoryDetail', saved: 'inventoryDets' }
  protected twins = { sl: 'goods_num', spsl: 'goods_num', cbdj: 'jhdj' }
  /** By which the server tells the two apart */
  abstract type: 0 | 1

  inventory = {
    inventoryId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(),
    /** 业务类型 */
    ywlx: ywlxinfo[0] as string,
    bz: '',
  }
  /** 责任部门, and who counts */
  client = { zrbm: ownDepartment().name, zrbmId: ownDepartment().id, ...newHandler() }

  /** Both are called the same once they are open. */
  get name() { return billKinds.invent.name }
  get showsMoney() { return !this.type }
  get mayImport() { return this.editable && jurisdiction(billRight(this.kind, 'create:imp_xls')) }
  get yksl() { return sumOf(this.orderdetail.list, (line) => line.yksl) }
  get ykje() { return sumOf(this.orderdetail.list, (line) => line.ykje) }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.completeHandler(record.jsr)
  }

  protected lineOf(row: GoodsLine): GoodsLine {
    return { ...super.lineOf(row), jhje: rounded(numberOf(row.spsl) * numberOf(row.cbdj), 4) }
  }

  protected reference(id: string | number): Values { return { ...super.reference(id), type: this.type } }
  body() { return { ...super.body(), type: this.type } }

  /** 导入: what lies in the warehouse, as lines to be counted */
  importStock() { return open('/pages/invent/zmkc_mx') }
}
