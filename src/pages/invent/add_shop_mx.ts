import { newCountLine, ywlxinfo, type CountLine } from '@/families/counts/count-line'
import { LineEditor, missing, noNumber, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { isEmpty } from '@/shared/field-maps'
import { sent } from '@/shared/input'
import { countinventory, type GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'

/** 盘点明细: how much was found of goods in a place; with `type` 2 without money */
export default class CountLineEditor extends LineEditor<CountLine> {
  name = '盘点'
  shopinfo = newCountLine()
  showsMoney = true
  rows: LineField[] = []
  checks: LineCheck<CountLine>[] = []
  protected leading = ['zmsl', 'yksl', 'ckmc', 'cwmc', 'ykyy']
  /** Nothing found is a count as well. */
  protected startQuantity = 0
  /** The question that the book figures answer */
  private booked = ''

  load({ type }: Query = {}) {
    this.showsMoney = type !== '2'
    this.rows = [
      this.quantity('实盘数量'),
      { field: 'zmsl', label: '账面数量', kind: 'figure', readonly: true }, { field: 'yksl', label: '盈亏数量', kind: 'figure', readonly: true },
      ...this.packages(), this.grade(), this.batch(), ...this.place(),
      ...this.showsMoney ? this.costs() : [],
      { field: 'ykyy', label: '盈亏原因', kind: 'choice', options: '盈亏原因' }, this.note(),
    ]
    this.checks = [missing('spdj', '商品等级'), ...this.showsMoney ? [noNumber<CountLine>('jhdj', '成本单价')] : [], missing('ckbm', '仓库编码')]
    super.load()
    if (!this.readonly && !this.isPeriodic) this.shopinfo.ykyy = '期初入库'
  }

  private costs(): LineField[] {
    return [
      { field: 'jhdj', label: '成本单价', kind: 'money', required: true, counts: 'jhdj' },
      { field: 'jhje', label: '成本金额', kind: 'money', readonly: true }, { field: 'ykje', label: '盈亏金额', kind: 'money', readonly: true },
    ]
  }

  /** Goods begin with what they usually cost. */
  protected setNew({ ckjj }: GoodsLine) {
    const line = this.shopinfo
    if (isEmpty(line.jhdj)) line.jhdj = ckjj ?? ''
    if (isEmpty(line.jhje)) line.jhje = clean(numberOf(line.jhdj) * numberOf(line.goods_num))
    this.count(line, 'sl')
  }

  get amount() { return undefined }
  protected count(line: CountLine, field: string) { return countinventory(line, field) }

  /** What lay there before the company began to keep books isn't in them. */
  private get isPeriodic() { return this.bill?.inventory?.ywlx === ywlxinfo[0] }

  private get question() {
    const { spbm, ckbm, spdj, pc, cwmc } = this.shopinfo
    return { spbm, ckbm: sent(ckbm), spdj: sent(spdj), pc, cwmc: sent(cwmc), kdrq: this.bill?.inventory.kdrq }
  }
  private get isBooked() { return !this.isPeriodic || this.booked === JSON.stringify(this.question) }

  show() { return this.initializejs() }
  changed() { return this.initializejs() }

  /** Asks what the books say of the place, unless they have said it. What has changed meanwhile is asked for anew. */
  async initializejs() {
    if (this.readonly || this.isBooked) return
    const asked = JSON.stringify(this.question)
    const reply = await post('adjustment_ycbje', this.question)
    if (!reply.ok || asked !== JSON.stringify(this.question)) return
    this.booked = asked
    if (!reply.data) return
    const { zmsl, ycbdj } = reply.data
    this.shopinfo.zmsl = zmsl || 0
    if (numberOf(ycbdj)) this.shopinfo.jhdj = ycbdj!
    this.count(this.shopinfo, 'sl')
  }

  /** What was found means nothing without what the books say. */
  save() {
    return this.act(async () => {
      await this.initializejs()
      if (this.isBooked) super.save()
      else toast('账面数量还没有读到，请检查网络后重试！')
    })
  }
}
