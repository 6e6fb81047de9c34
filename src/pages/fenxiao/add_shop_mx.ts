import { newSalesLine, type SalesLine } from '@/shared/goods-line'
import type { GoodsLine } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { missing, type LineCheck } from '@/families/goods/line-editor'
import { jurisdiction } from '@/core/session'
import { OrderLine } from '@/families/orders/order-line'
import type { Page } from '@/shell/page'
import { below, isInFront, open } from '@/shell/stack'
import type AddDistributionOrder from './add_fenxiao'
import { seesPrices } from './money'

const isOrder = (page?: Page): page is AddDistributionOrder => Boolean(page && 'pricestate' in page)

/** 订货明细 of a distribution order */
export default class DistributionLine extends OrderLine {
  shopinfo: SalesLine = { ...newSalesLine(), jyj: false, az: false }
  toggles: [field: string, label: string][] = []
  checks: LineCheck<SalesLine>[] = [
    missing('spdj', '商品等级'),
    [(line) => numberOf(line.goods_num) === 0, '订购数量不能为0！'], [(line) => numberOf(line.goods_num) < 0, '订购数量必须大于0！'],
  ]
  showsStandard = seesPrices()
  /** Some may order without seeing how much there is. */
  protected sellsFrom = jurisdiction('upms:distributionOrder:info') ? undefined : { fxkc: 1 as const }

  /** The order that the line belongs to: right below, or below the goods chooser */
  private get order() { return [below(this), below(this, 2)].find(isOrder) }

  load() {
    const readonly = Number(this.order?.pricestate ?? 1) === 0
    this.rows = [
      this.quantity('订购数量'), ...this.packages(),
      { field: 'ts', label: '套数', kind: 'figure' },
      ...this.showsStandard ? this.prices({ readonly }).map((row) => row.field === 'jhje' ? { ...row, readonly: true } : row) : [],
      this.usage(), this.grade(), this.batch(), this.note(),
    ]
    super.load()
  }

  /** New goods cost what distributors pay; those without a price stay without one. */
  protected offeredPrice({ bzdj, fxdj }: GoodsLine) { return numberOf(bzdj) ? fxdj : '' }

  clickpc() { return open('/pages/goods/fx_shop_color', { spbm: this.shopinfo.spbm, dw: this.shopinfo.dw, fxkc: 1 }) }

  async save() {
    const mayStore = await this.act(async () => this.order?.isOpen('保存') ?? true)
    if (mayStore && isInFront(this)) super.save()
  }
}
