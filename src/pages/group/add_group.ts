import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import type { Package } from '@/shared/kinds/group'
import { countshoopinfo } from '@/shared/lines'
import { fixed, numberOf, withoutCommas } from '@/shared/numbers'
import { newPriceHeader, PriceBill } from '@/families/prices/price-bill'
import { toast } from '@/shell/feedback'

/** 套餐价格: goods that are sold together for one price */
export default class AddGroup extends PriceBill {
  kind = billKinds.group

  order = blockOf<Package>()({ ...newPriceHeader(), groupId: '', tcmc: '', xsqd: '', khdj: '', tcdj: '' })

  /** 原价总金额 */
  get yjzje() { return this.orderdetail.totals.zqzje }
  /** 促销总金额: what the lines cost, which may be some cents more or less than 套餐定价 */
  get cxzje() { return Number(this.orderdetail.totals.shopsum) }

  protected master() { return { ...super.master(), yjzje: this.yjzje, cxzje: this.cxzje } }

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
  }
}
