import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import DistributionLine from './add_shop_mx'
import { seesTotal } from './money'

/** 订货明细 of a distribution order that can't be changed, and what has become of it */
export default class ShowDistributionLine extends DistributionLine {
  showsStandard = seesTotal()

  constructor() {
    super()
    Object.assign(this.shopinfo, { dhsl: 0, dhqx: 0, cksl: 0, wcksl: 0 })
  }

  load() {
    super.load()
    const { dhsl, dhqx, cksl, pf } = this.shopinfo
    if (pf) this.shopinfo.pf = clean(numberOf(pf))
    this.shopinfo.wcksl = clean(numberOf(dhsl) - numberOf(dhqx) - numberOf(cksl)) || 0
    this.rows.push(
      { field: 'pf', label: '平方', kind: 'figure' },
      { field: 'dz', label: '重量', kind: 'figure' },
      { field: 'dhsl', label: '订货数量', kind: 'figure' },
      { field: 'dhqx', label: '订货取消', kind: 'figure' },
      { field: 'cksl', label: '出库数量', kind: 'figure' },
      { field: 'wcksl', label: '未出库数量', kind: 'figure' },
    )
  }

  /** A line that was never saved shows the standard price. */
  protected setNew({ bzdj, ybzdj }: GoodsLine) {
    const quantity = numberOf(this.shopinfo.goods_num)
    Object.assign(this.shopinfo, { jhdj: bzdj, jqje: clean(numberOf(ybzdj) * quantity), jhje: clean(numberOf(bzdj) * quantity) })
  }
}
