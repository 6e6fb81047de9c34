import { isEmpty } from '@/shared/field-maps'
import { sent } from '@/shared/input'
import { countshoopinfo, type GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import { confirm, feedback, toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { Page } from '@/shell/page'
import { isInFront } from '@/shell/stack'
import { offersFor, type Opener } from './offers'

/** A bill whose lines cost what its customer pays */
interface PricedBill extends Page, Opener {
  ordertype: number
  orderdetail: { list: GoodsLine[] }
  /** In bills of quantities nobody sees the prices. */
  showsMoney: boolean
}

type Change = [line: GoodsLine, offer: GoodsLine]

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
    if (!changes.length || !await this.agrees(changes)) return
    for (const [line, { ybzdj, bzdj }] of changes)
      countshoopinfo(Object.assign(line, { ybzdj, bzdj: ybzdj, jhdj: bzdj, jqje: clean(numberOf(ybzdj) * numberOf(line.goods_num)) }), 'jhdj')
  }

  /** The lines that cost the present customer something else than the former one; those of packages have prices of their own. */
  private async changes(): Promise<Change[] | undefined> {
    const { bill: { client, order, ordertype, orderdetail }, buyer } = this
    const lines = orderdetail.list.filter(({ tcmxid }) => !tcmxid)
    const codes = [...new Set(lines.map(({ spbm }) => spbm as string))]
    const [now, before] = await Promise.all([client, buyer].map((one) => Promise.all(codes.map((code) => offersFor({ client: one, order }, ordertype, code)))))
    if (now.includes(undefined) || before.includes(undefined)) return
    return lines.flatMap((line): Change[] => {
      const [offer, former] = [now, before].map((offers) => offers[codes.indexOf(line.spbm)]!(line))
      return !offer || isEmpty(offer.bzdj) || [former?.bzdj, numberOf(line.jhdj)].includes(offer.bzdj) ? [] : [[line, offer]]
    })
  }

  private async agrees({ length }: Change[]) {
    if (!this.bill.showsMoney) return true
    const { toast: covered } = feedback
    const agrees = await confirm('客户已变更，是否更新价格？', `${length}行明细的单价与新客户的执行价格不同，更新后以新客户的价格为准。`, { cancel: '保留原价', confirm: '更新价格' })
    toast(covered)
    return agrees
  }
}
