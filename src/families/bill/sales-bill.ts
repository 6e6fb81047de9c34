import type { Endpoint } from '@/shared/endpoints'
import { fromServer } from '@/shared/field-maps'
import { sent } from '@/shared/input'
import { numberOf } from '@/shared/numbers'
import { change, done, Wish } from '@/core/request'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { Values } from '../editor/editor'
import { CustomerPrices } from '../goods/customer-prices'
import { CustomerGoodsBill } from './customer-goods-bill'
import type { GoodsMaps } from './goods-bill'
import { outOfStockPrompt } from './out-of-stock'
import { ProcessingLines, type ProcessedLine } from './processing'

/** Goods for a customer, ordered or delivered: some are processed or come in packages, and the stock may be reserved for them. */
export abstract class SalesBill extends CustomerGoodsBill {
  abstract maps: Required<GoodsMaps>
  /** What reserves stock for the bill, and what gives it free */
  protected abstract reserving: [reserve: Endpoint, release: Endpoint]
  /** What is said when something is missing after a save, and which list shows it */
  protected abstract shortage: [text: string, type: 1 | 2]

  machininginfo = new ProcessingLines(() => this.orderdetail.list)
  private prices = new CustomerPrices(this)

  /** Whether the lines cost what the goods list says; what came from another bill was agreed there. */
  protected get isPricedByList() { return !this.tied.length }

  show() {
    super.show()
    if (this.isDraft && this.isPricedByList) this.prices.follow()
  }

  protected loaded(data: Values) {
    super.loaded(data)
    this.prices.settle()
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.machininginfo.fill(this.processed(data.machining as Values[] ?? []))
  }

  /** Each saved entry, hung on a copy of its line: also where 加工 has been switched off since, or nobody could remove it */
  private processed(entries: Values[]): ProcessedLine[] {
    const lines = new Map(this.orderdetail.list.map((line) => [String(line.mxid), line]))
    return entries.filter(({ detailId }) => lines.has(String(detailId)))
      .map((entry) => ({ ...lines.get(String(entry.detailId)), machining: fromServer(this.maps.machininginfo, entry) as ProcessedLine['machining'] }))
  }

  protected slaves(): Values {
    return { orderDets: { items: this.lineItems(), deleteIds: this.orderdetail.delid }, machines: this.machininginfo.sent(this.maps.machininginfo) }
  }

  protected saved(data: Values) {
    if (numberOf(data.outOfStockCnt) > 0) outOfStockPrompt(this, ...this.shortage)
    else super.saved(data)
  }

  /** 套餐商品, unless the bill has a `problem` with them. The `type` says how its lines are called. */
  protected openPackages(type: 1 | 3, dates: Values, problem: string) {
    const { xsbm, khdj, xsqd } = this.client
    if (problem || !sent(xsbm)) return toast(problem || '销售部门不能为空！')
    return open('/pages/delivery/choose_group', { ...dates, xsbm, khdj, xsqd, type })
  }

  /** Reserves stock for the bill (1) or gives it free again (2). */
  onkczh(type: 1 | 2) {
    if (this.mustSave('请先保存信息！')) return
    return this.act(async () => {
      const reply = await change(this.reserving[type - 1], { [this.kind.id]: this.id }, new Wish(this))
      toast(done(reply) ? (reply.data as { message?: string } | undefined)?.message ?? '' : reply.error)
      await this.initialize(this.id)
    })
  }

  showMsg() { this.sms.showMsg({ jsr: this.client.lxr, lxdh: this.client.lxdh }) }
}
