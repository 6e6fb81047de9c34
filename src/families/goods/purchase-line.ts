import type { PurchaseLine } from '@/shared/goods-line'
import { newLine } from '@/shared/goods-line'
import { isEmpty } from '@/shared/field-maps'
import { countjhshoopinfo, type GoodsLine } from '@/shared/lines'
import { fixed, formatJhNum, numberOf } from '@/shared/numbers'
import { LineEditor, missing, type LineCheck, type LineField } from './line-editor'

export const newPurchaseLine = (): PurchaseLine => ({ ...newLine(), ts: '', bzjj: '', ckjj: '', zqje: '', jk: '' })

/** Edits a line that a supplier is paid for. New goods begin with what they last cost, in the default warehouse. */
export abstract class PurchaseLineEditor<Line extends PurchaseLine = PurchaseLine> extends LineEditor<Line> {
  showsStandard = true
  standards: [field: string, label: string][] = [['bzjj', '标准进价'], ['zqje', '折前金额']]
  protected startsInDefault = true
  /** Where such goods lie already says nothing of those that are bought. */
  protected get hasPlace() { return false }

  money(amount: unknown): unknown { return formatJhNum(amount) }
  protected count(line: Line, field: string): Line { return countjhshoopinfo(line, field) }

  /** The price that new goods begin with */
  protected offeredPrice({ zhdj, ckjj }: GoodsLine): unknown { return numberOf(zhdj) ? zhdj : ckjj }

  protected setNew(handed: GoodsLine) {
    const { priceField } = this
    const line: GoodsLine = this.shopinfo
    if (isEmpty(line[priceField])) line[priceField] = this.offeredPrice(handed) ?? ''
    this.countPrices()
    // Boxes take the place of a quantity that was only offered: its pieces don't come on top of them.
    if (!numberOf(handed.goods_num)) Object.assign(line, { xs: '', ps: '', dzxj: '' })
  }

  /** Amounts and discount follow from the price. */
  private countPrices() {
    const { priceField, amountField } = this
    const line: GoodsLine = this.shopinfo
    this.count(this.shopinfo, 'sl')
    if (isEmpty(line[priceField])) line[amountField] = ''
    line.jk = numberOf(line.bzjj) ? fixed(numberOf(line[priceField]) / numberOf(line.bzjj), 2) : 0
  }

  /** A price that was typed stays, as does a discount. */
  protected takeOffer(offer: GoodsLine, before: GoodsLine) {
    const line: GoodsLine = this.shopinfo
    const { jk } = line
    if (this.isAsOffered(before)) line[this.priceField] = this.offeredPrice(offer) ?? ''
    Object.assign(line, { bzjj: offer.bzjj ?? '', ckjj: offer.ckjj ?? '' })
    this.countPrices()
    if (this.typedPrice === 'jk') this.count(Object.assign(this.shopinfo, { jk }), 'jk')
  }

  protected sets(): LineField { return { field: 'ts', label: '套数', kind: 'figure' } }

  /** 折扣, 采购单价, 采购金额 */
  protected prices(): LineField[] {
    const { priceField, amountField } = this
    return [
      { field: 'jk', label: '折扣', kind: 'figure', starred: true, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
      { field: priceField, label: '采购单价', kind: 'money', counts: priceField },
      { field: amountField, label: '采购金额', kind: 'money', counts: amountField },
    ]
  }

  protected category(): LineField { return { field: 'cglb', label: '采购类别', kind: 'choice', options: '采购类别' } }

  /** What such a line must have. Its quantity and price are called differently; without a name no price is asked for. */
  protected needs(quantity: string, price?: string): LineCheck<Line>[] {
    return [
      missing('spdj', '商品等级'),
      [(line) => numberOf(line.goods_num) === 0, `${quantity}不能为0！`],
      ...price ? [missing<Line>(this.priceField, price)] : [],
      missing('ckbm', '仓库编码'),
    ]
  }
}
