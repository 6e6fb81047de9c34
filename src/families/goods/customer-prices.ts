import { isEmpty } from '@/shared/field-maps'
import { sent, unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { confirm, feedback, toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { Page } from '@/shell/page'
import { isInFront } from '@/shell/stack'
import { offersForAll, takePrice, type Opener } from './offers'
import { lostPackages } from './packages'

/** A bill whose lines cost what its customer pays */
interface PricedBill extends Page, Opener {
  ordertype: number
  orderdetail: { list: GoodsLine[] }
  /** In bills of quantities nobody sees the prices. */
  showsMoney: boolean
}

/** A line, what its goods cost the present customer, and the package in which they can't have it any more */
type Change = [line: GoodsLine, offer?: GoodsLine, lost?: string]

/** Another customer may pay other prices: the lines of a bill take them, if the user says so. */
export class CustomerPrices extends Model {
  /** The customer whose prices the lines have */
  private buyer: NonNullable<Opener['client']> = {}
  private bill: PricedBill

  constructor(bill: PricedBill) {
    super()
    this.bill = bill
  }

  /** The prices are as they should be. */
  settle() { this.buyer = { ...this.bill.client } }

  async follow() {
    const { khbm } = this.bill.client!
    if (!sent(khbm) || khbm === this.buyer.khbm) return
    if (!('khbm' in this.buyer)) return this.settle()
    const changes = await this.bill.act(this.changes)
    // Who has gone elsewhere meanwhile is asked once they are back.
    if (!changes || !isInFront(this.bill)) return
    this.settle()
    if (changes.length && await this.agrees(changes)) this.take(changes)
  }

  /** The lines that cost the present customer something else than the former one. Those of packages have prices of their own, if they can have these. */
  private async changes(): Promise<Change[] | undefined> {
    const { bill: { client, order, ordertype, orderdetail: { list } }, buyer } = this
    const [bill, former] = [client, buyer].map((one): Opener => ({ client: one, order }))
    const lost = list.some(({ tcmxid }) => tcmxid) ? await lostPackages(bill, former) : new Map<string, string>()
    if (!lost) return
    const lines = list.filter(({ tcmxid }) => !tcmxid || lost.has(String(tcmxid)))
    const [now, before] = await Promise.all([bill, former].map((one) => offersForAll(one, ordertype, lines)))
    if (!now || !before) return
    return lines.flatMap((line): Change[] => {
      const [offer, name] = [now(line), lost.get(String(line.tcmxid))]
      const isSame = !offer || isEmpty(offer.bzdj) || [before(line)?.bzdj, numberOf(line.jhdj)].includes(offer.bzdj)
      return isSame && !name ? [] : [[line, offer, name]]
    })
  }

  private async agrees(changes: Change[]) {
    if (!this.bill.showsMoney) return true
    const { toast: covered } = feedback
    const packages = [...new Set(changes.flatMap(([, , name]) => name ?? []))]
    const reason = packages.length ? `新客户不能购买套餐“${packages.join('”、“')}”。` : ''
    const agrees = await confirm('客户已变更，是否更新价格？', `${reason}${changes.length}行明细的单价与新客户的执行价格不同，更新后以新客户的价格为准。`, { cancel: '保留原价', confirm: '更新价格' })
    toast(covered)
    return agrees
  }

  /** What came with a package that the customer can't have is sold as all other goods. */
  private take(changes: Change[]) {
    const { order } = this.bill
    for (const [line, offer, name] of changes) {
      if (name) Object.assign(line, { tcmxid: '', xslb: unchosen, sm: line.sm === name ? '' : line.sm })
      if (name && name === order!.tcsp) order!.tcsp = ''
      if (offer && !isEmpty(offer.bzdj)) takePrice(line, offer.ybzdj, offer.bzdj)
    }
  }
}
