import { dictionary } from '@/components/filters/declare'
import { billKinds, billRight } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { getfenxiaokhfo } from '@/core/distributor'
import { withoutZeros } from '@/shared/field-maps'
import maps from '@/shared/field-maps/fenxiao'
import type { SalesLine } from '@/shared/goods-line'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { DistributionOrder } from '@/shared/kinds/fenxiao'
import { numberOf } from '@/shared/numbers'
import { newServedCustomer } from '@/shared/parties'
import { post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { generate } from '@/families/bill/generate'
import { GoodsBill } from '@/families/bill/goods-bill'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { leaveFront, open, replace, stack } from '@/shell/stack'
import { seesPrices, seesTotal } from './money'

const orders = '/pages/fenxiao/fenxiao_list'

/** 分销订单: what a distributor orders from the dealer. Once the dealer has accepted it, it can only be looked at. */
export default class AddDistributionOrder extends GoodsBill<SalesLine> {
  kind = billKinds.fenxiao
  maps = maps
  repricedAs = 3 as const

  order = blockOf<DistributionOrder>()({
    distributionId: '', lczt: '制订', slzt: 0, xtdh: '', zbdh: '', kdrq: getNowDay(), ddlx: '新订', jsr: '', jsrId: '', bz: '', tcsp: '',
  })
  client = { ...newServedCustomer(), ...blockOf<DistributionOrder>()({ xsqd: unchosen, khdj: unchosen, sxxqId: '', fhdd: '' }) }
  fhdd_info: string[] = []
  /** Whether the date may be changed, and the prices of the lines */
  kdrqstate = 0
  pricestate = 0
  seesTotal = seesTotal()
  seesPrices = seesPrices()

  get isAccepted() { return Number(this.order.slzt) === 1 }
  protected get isChangeable() { return super.isChangeable && !this.isAccepted }

  load(query: Query) {
    if (!query.id) this.take({ ...getfenxiaokhfo() }, this.client)
    this.selectinfo(!query.id)
    return super.load(query)
  }

  /** A new order leaves from the first place of delivery. */
  private async selectinfo(isNew: boolean) {
    this.fhdd_info = await dictionary('发货地点')()
    if (isNew) this.adjust(() => { this.client.fhdd = this.fhdd_info[0] ?? this.client.fhdd })
  }

  protected async loadSettings() {
    const reply = await post('fenxiao_kdrqedit')
    if (reply.ok) Object.assign(this, { kdrqstate: reply.data.KdrqEdit, pricestate: reply.data.priceEdit })
  }

  protected emptyLineValue = () => undefined
  protected master() { return withoutZeros(super.master()) }
  protected slaves() { return { orderDets: { items: this.lineItems().map(withoutZeros), deleteIds: this.orderdetail.delid } } }

  /** Asks whether the dealer has accepted the order meanwhile, and says so: then nothing can be changed any more. */
  async isOpen(action: '保存' | '添加'): Promise<boolean> {
    if (!this.id) return true
    const reply = await post('fenxiao_infobyid', { distributionId: this.id, type: 1 })
    const header = reply.ok && reply.data.bills
    if (!header) {
      toast(reply.ok ? '加载失败' : reply.error)
      return false
    }
    this.order.slzt = numberOf(header.slzt)
    if (this.isAccepted) toast(`${action}失败！当前分销订单已受理，不允许添加。`)
    return !this.isAccepted
  }

  async save() {
    if (await this.act(() => this.isOpen('保存'))) return super.save()
  }

  async addGoods() {
    if (this.order.ddlx === '补货') return open('/pages/dinhuo/stock_out', { type: 3 })
    if (await this.act(() => this.isOpen('添加'))) return this.openGoods()
  }

  /** 套餐商品 */
  groupPrice() {
    const { kdrq } = this.order
    const { xsbm, khdj, xsqd } = this.client
    if (!kdrq) return toast('开单日期为空！')
    if (!sent(xsbm)) return toast('销售部门不能为空！')
    return open('/pages/delivery/choose_group', { kdrq, xsbm, khdj, xsqd, type: 5 })
  }

  /** Makes the order a sales order, by which the dealer accepts it. */
  onGenerateOrder() {
    return generate(this, { name: '订货单', endpoint: 'fenxiao_generateOrder', id: 'id', page: billKinds.dinhuo.editor, body: { id: this.id }, rereads: true })
  }

  get actions() {
    if (!this.isDraft || this.isAccepted) return []
    return this.withSaving(jurisdiction(billRight(this.kind, 'index:createOrderForms')) ? [{ label: '生成订货单', run: this.onGenerateOrder, later: true }] : [])
  }

  /** The way back leads to the orders, wherever this one was begun. */
  backPress() {
    if (stack.at(-2)?.path === orders) return false
    leaveFront(() => replace(orders))
    return true
  }
}
