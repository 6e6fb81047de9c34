import { billKinds } from '@/core/bill-kinds'
import { BillFieldMaps } from '@/core/field-maps'
import { countshoopinfo } from '@/core/lines'
import { fixed, numberOf, withoutCommas } from '@/core/numbers'
import { toast } from '@/shell/feedback'
import { newPriceHeader, PriceBill } from './price-bill'
import type { PriceLine } from './price-line'

/** 套餐价格: goods that are sold together for one price */
export default class AddGroup extends PriceBill {
  kind = billKinds.group
  maps = BillFieldMaps.group
  record = 'upmsGroup'

  order = {
    ...newPriceHeader(), groupId: '',
    /** 套餐名称 */
    tcmc: '',
    /** 促销渠道 */
    xsqd: '',
    /** 客户等级 */
    khdj: '',
    /** 套餐定价, as typed */
    tcdj: '',
  }
  /** The package price that was just spread. Its rounded shares may come to some cents more or less. */
  private spread = 0

  /** 原价总金额 */
  get yjzje() { return this.orderdetail.totals.zqzje }
  /** 促销总金额 */
  get cxzje() { return this.spread || Number(this.orderdetail.totals.shopsum) }

  protected fill(data: Record<string, unknown>) {
    super.fill(data)
    this.spread = 0
  }

  protected master() { return { ...super.master(), yjzje: this.yjzje, cxzje: this.cxzje } }

  show() {
    super.show()
    this.spread = 0
  }

  removeLine(line: PriceLine) {
    super.removeLine(line)
    this.spread = 0
  }

  /** 套餐定价 was typed: each line gets its share, by what it costs outside the package. */
  jeChange(typed: string) {
    const price = withoutCommas(typed)
    if (Number.isNaN(numberOf(price))) return toast('请输入数字！')
    this.order.tcdj = price
    const { yjzje } = this
    if (!yjzje || numberOf(price) <= 0) return
    for (const line of this.orderdetail.list) {
      line.jhje = Number(fixed(numberOf(line.jqje) / yjzje * Number(price), 2))
      if (numberOf(line.jqje)) countshoopinfo(line, 'jhje')
    }
    this.spread = Number(price)
  }
}
