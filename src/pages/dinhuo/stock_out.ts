import delivery from '@/shared/field-maps/delivery'
import dinhuo from '@/shared/field-maps/dinhuo'
import fenxiao from '@/shared/field-maps/fenxiao'
import { sent } from '@/shared/input'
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

  tabchane(index: number) {
    this.tabind = index
    return this.reload()
  }
}
