import type { SalesLine } from '@/shared/goods-line'
import { isEmpty } from '@/shared/field-maps'
import type { GoodsLine } from '@/shared/lines'
import { clean, fixed, numberOf, shareOf } from '@/shared/numbers'
import { LineEditor, noNumber, type LineCheck, type LineField } from './line-editor'

const priceFields = ['jk', 'jhdj', 'jhje'] as const

const [lacksRate, message] = noNumber<SalesLine>('jk', '折扣')
/** 折扣 is a share of the standard price: goods without one cost what is typed. */
export const needsRate: LineCheck<SalesLine> = [(line) => numberOf(line.ybzdj) !== 0 && lacksRate(line), message]

/** Edits a line that a customer pays: its price follows from the standard price of the goods and a discount. */
export abstract class PricedLineEditor<Line extends SalesLine = SalesLine> extends LineEditor<Line> {
  showsStandard = true
  protected sellsFrom?: { fxkc?: 1 } = {}
  private hidesMoney = false
  /** The line as it was opened */
  private whole: GoodsLine = {}

  /** For bills of quantities: the prices are there, but nobody sees them. */
  protected hideMoney() {
    this.hidesMoney = true
    this.showsStandard = false
    this.rows = this.rows.filter(({ field }) => !priceFields.some((price) => price === field))
  }

  load() {
    super.load()
    this.fillHidden()
    this.whole = { ...this.shopinfo }
  }

  /** What the goods cost stands in the bill that they come from. */
  protected isAgreed(_line: Line) { return false }

  /** A part of them costs its share of that: a rounded price would come to something else. */
  protected count(line: Line, field: string): Line {
    const { goods_num, jhje } = this.whole
    const counted: GoodsLine = super.count(line, field)
    const isPart = ['sl', 'xs', 'ps'].includes(field) && this.isAgreed(line) && numberOf(goods_num) && !Number.isNaN(numberOf(counted.goods_num))
    if (isPart) counted.jhje = shareOf(jhje, counted.goods_num, goods_num)
    return line
  }

  /** Nobody could type what is missing. */
  private fillHidden() {
    if (this.hidesMoney) for (const field of priceFields) if (isEmpty(this.shopinfo[field])) this.shopinfo[field] = 0
  }

  /** 折扣, 折后单价, 折后金额 */
  protected prices({ readonly = false } = {}): LineField[] {
    return [
      { field: 'jk', label: '折扣', kind: 'figure', readonly, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
      { field: 'jhdj', label: '折后单价', kind: 'money', readonly, counts: 'jhdj' },
      { field: 'jhje', label: '折后金额', kind: 'money', readonly, counts: 'jhje' },
    ]
  }

  /** New goods begin with the price that the goods list offers, and the discount that follows from it. */
  protected setNew(handed: GoodsLine) {
    const line: GoodsLine = this.shopinfo
    const [standard, quantity] = [numberOf(handed.ybzdj), numberOf(line.goods_num)]
    const price = this.offeredPrice(handed)
    line.jqje = clean(standard * quantity)
    if (isEmpty(price)) return
    if (isEmpty(line.jhdj)) line.jhdj = price
    if (isEmpty(line.jhje)) line.jhje = clean(numberOf(line.jhdj) * quantity)
    if (isEmpty(line.jk)) line.jk = standard ? Number(fixed(numberOf(line.jhdj) / standard, 2)) : 0
  }

  /** A price that was typed stays, as does a discount, and what was agreed in another bill. */
  protected takeOffer(offer: GoodsLine, before: GoodsLine) {
    const line: GoodsLine = this.shopinfo
    if (!isEmpty(line.dhdh) || !isEmpty(line.ckdh)) return
    const keepsRate = this.typedPrice === 'jk' && numberOf(offer.ybzdj)
    if (!keepsRate && this.isAsOffered(before)) line.jhdj = this.offeredPrice(offer) ?? ''
    Object.assign(line, { ybzdj: offer.ybzdj ?? '', jqje: clean(numberOf(offer.ybzdj) * numberOf(line.goods_num)) })
    this.count(this.shopinfo, keepsRate ? 'jk' : 'jhdj')
    this.fillHidden()
  }

  /** The standard price, and what the line costs at it */
  protected finished() {
    const { ybzdj, goods_num } = this.shopinfo
    return { ...this.shopinfo, jqje: clean(numberOf(ybzdj) * numberOf(goods_num)), bzdj: ybzdj }
  }
}
