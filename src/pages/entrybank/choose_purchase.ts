import { choice, dates, department, employee, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { rkztinfo } from '@/core/config/options'
import type { BillRow } from '@/families/list/bill-list'
import { SourceBills } from '@/families/source-lines/source-bills'

interface Purchase extends BillRow {
  purchase_id: number
  gysbm: string
  gysmc: string
  /** 总金额 */
  zje: number
  /** 采购依据 */
  cgyj: string
  /** 入库状态 */
  rkzt: string
  /** 采购员 */
  cgy: string
  /** 需求部门 */
  xqbm: string
  /** 内部采购 */
  nbcg: number
  bz: string
}

/** 采购单, whose goods a stock-in takes over: those of the bill's supplier */
export default class ChoosePurchase extends SourceBills<Purchase> {
  endpoint = 'entrepot_choosepurchase' as const
  name = '采购单'
  hint = '搜索单号、供应商编码、供应商名称、备注'
  lines = '/pages/entrybank/choose_purchase_mx'
  private department = department('需求部门', 'xqbm')
  tabs = [dates('kdstartdate', 'kdenddate'), choice('入库', 'rkzt', rkztinfo)]
  filters = [
    choice('采购依据', 'cgyj', ['手工录入', '订货单号', '请购单号']), text('关联单号', 'gldh'), this.department,
    choice('采购类型', 'nbcg', [{ title: '内部采购', id: 1 }, { title: '外部采购', id: 0 }]),
    employee('采购员', 'cgy', { within: this.department }), text('备注', 'bz'),
  ]

  body() { return { ...super.body(), gysbm: this.given.gysbm } }
  about() { return { gysbm: this.given.gysbm } }
  idOf({ purchase_id }: Purchase) { return purchase_id }

  card({ gysmc, gysbm, zje, cgyj, rkzt, lczt, xtdh, cgy, xqbm, nbcg, bz }: Purchase): Card {
    return {
      title: gysmc, subtitle: gysbm, amount: zje, tags: [cgyj, rkzt], state: lczt, note: bz,
      details: [['系统单号', xtdh], ['采购员', cgy], ['需求部门', xqbm], ['采购类型', Number(nbcg) === 1 ? '内部采购' : '外部采购']],
    }
  }
}
