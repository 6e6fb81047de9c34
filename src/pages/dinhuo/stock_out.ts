import type { SourceLines } from '@/shared/endpoints/source-lines'
import { isEmpty } from '@/shared/field-maps'
import delivery from '@/shared/field-maps/delivery'
import dinhuo from '@/shared/field-maps/dinhuo'
import fenxiao from '@/shared/field-maps/fenxiao'
import { sent } from '@/shared/input'
import type { Range } from '@/core/paging'
import type { Reply } from '@/core/request'
import { session } from '@/core/session'
import type { Values } from '@/families/editor/editor'
import { offersForAll, takePrice } from '@/families/goods/offers'
import { SourceLinePicker } from '@/families/source-lines/source-lines'

/** The lines of each kind of bill that can be replenished, by the `type` of the address */
const maps = { 1: dinhuo, 2: delivery, 3: fenxiao }

/** 选择出库明细: replenishes a customer with what they got before. */
export default class StockOut extends SourceLinePicker {
  name = '选择出库明细'
  unit = '张单据'

  column = ['当前出库', '历史出库']
  tabind = 0

  private get source() { return Number(this.type) as keyof typeof maps }
  get map() { return maps[this.source].orderdetail }
  get endpoint() { return this.tabind ? 'dihou_subsidyhistory' as const : 'dihou_subsidypresent' as const }

  body() {
    const { khbm, shdz } = this.below?.client ?? {}
    return { type: this.source, ...super.body(), khbm: sent(khbm), shdz: sent(shdz) }
  }

  /** Distributors pay what the goods cost them today, at the place from which their order is delivered: only the order knows that. */
  protected async ask(range: Range, asked: Values): Promise<Reply<unknown>> {
    const reply = await super.ask(range, asked)
    const { below: order } = this
    if (!reply.ok || !order || !session()?.distributor) return reply
    const { rows = [] } = reply.data as SourceLines
    const offers = await offersForAll(order, order.ordertype, rows)
    if (!offers) return { ok: false, error: '加载失败' }
    for (const row of rows) {
      const { ybzdj, fxdj } = offers(row) ?? {}
      if (!isEmpty(fxdj)) takePrice(Object.assign(row, { goods_num: row.sl }), ybzdj, fxdj)
    }
    return reply
  }

  tabchane(index: number) {
    this.tabind = index
    return this.reload()
  }
}
