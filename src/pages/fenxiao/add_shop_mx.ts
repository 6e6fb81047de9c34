import { newSalesLine, type SalesLine } from '@/core/goods-line'
import type { GoodsLine } from '@/core/lines'
import { numberOf } from '@/core/numbers'
import { missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import type { Page } from '@/shell/page'
import { below, isInFront, open } from '@/shell/stack'
import OrderLine from '../dinhuo/add_shop_mx'
import type AddDistributionOrder from './add_fenxiao'
import { seesPrices } from './money'

const isOrder = (page?: Page): page is AddDistributionOrder => Boolean(page && 'pricestate' in page)

/** 订货明细 of a distribution order */
export default class DistributionLine extends OrderLine {
  shopinfo: SalesLine = { ...newSalesLine(), jyj: false, az: false }
  toggles: [field: string, label: string][] = []
  checks: LineCheck<SalesLine>[] = [missing('spdj', '商品等级'), [(line) => numberOf(line.goods_num) === 0, '订购数量不能为0！']]
  showsStandard = seesPrices()

  /** The order that the line belongs to: right below, or below the goods chooser */
  private get order() { return [below(this), below(this, 2)].find(isOrder) }

  load() {
    const readonly = Number(this.order?.pricestate ?? 1) === 0
    const prices: LineField[] = [
      { field: 'jk', label: '折扣', kind: 'figure', counts: 'jk', readonly, placeholder: '输入0.8表示所有商品打8折' },
      { field: 'jhdj', label: '折后单价', kind: 'money', counts: 'jhdj', readonly },
      { field: 'jhje', label: '折后金额', kind: 'money', readonly: true },
    ]
    this.rows = [
      { field: 'goods_num', label: '订购数量', kind: 'quantity', required: true },
      { field: 'xs', label: '箱数', kind: 'figure', counts: 'xs' },
      { field: 'ps', label: '片数', kind: 'figure', counts: 'ps' },
      { field: 'ts', label: '套数', kind: 'figure' },
      ...this.showsStandard ? prices : [],
      { field: 'sywz', label: '使用位置', kind: 'text', placeholder: '请输入或选择', pick: this.clickoffset },
      { field: 'spdj', label: '商品等级', kind: 'choice', required: true, options: '商品等级' },
      { field: 'pc', label: '批次色号', kind: 'text', placeholder: '请输入或选择', pick: this.clickpc },
      { field: 'sm', label: '说明', kind: 'remark', placeholder: '请输入说明信息' },
    ]
    super.load()
  }

  /** New goods cost what distributors pay; those without a price stay without one. */
  protected setNew(handed: GoodsLine) {
    super.setNew({ ...handed, bzdj: numberOf(handed.bzdj) ? handed.fxdj : '' })
  }

  clickpc() { return open('/pages/goods/fx_shop_color', { spbm: this.shopinfo.spbm, dw: this.shopinfo.dw, fxkc: 1 }) }

  async save() {
    const mayStore = await this.act(async () => this.order?.isOpen('保存') ?? true)
    if (mayStore && isInFront(this)) super.save()
  }
}
