import type { Component } from 'vue'
import { billKinds } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { getNowDay } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import maps from '@/shared/field-maps/delivery'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { DeliveryNote } from '@/shared/kinds/delivery'
import type { GoodsLine } from '@/shared/lines'
import { open } from '@/shell/stack'
import type { MenuAction } from '../bill/bill-editor'
import type { FollowUp } from '../bill/generate'
import { SalesBill } from '../bill/sales-bill'
import type { EditorAction, Values } from '../editor/editor'
import DeliveryView from './DeliveryView.vue'

const { aftersaleservice } = billKinds

/** 服务单 for what was delivered, with money (1) or by quantities (2) */
export const serviceBill = (deliverytype: 1 | 2): FollowUp => ({
  name: aftersaleservice.name, endpoint: 'delivery_generateAftersale', draft: 'aftersaledata', page: aftersaleservice.editor, body: { deliverytype }, quiet: true,
})

/** A delivery that is linked to no order */
const noOrder = blockOf<DeliveryNote>()({ dhdId: '', dhdh: '', dhzbdh: '', dhrq: '', ddlx: '' })

/** 出库单 and 数量出库单: goods leave the warehouse for a customer. The second shows no money. */
export abstract class Delivery extends SalesBill {
  static view: Component = DeliveryView
  protected fillsHandler = true

  maps = maps
  protected shortage: [string, 1 | 2] = ['保存成功！但有出库商品缺货，请确认。', 2]
  protected noGoods = remindinfo.deliverydetail
  protected basisField = 'ckyj'

  order = blockOf<DeliveryNote>()({
    deliveryId: '', lczt: '制订', skzt: '未收款', zhzt: '未占货', pczt: '未派车', wgzt: 0, xtdh: '', zbdh: '', kdrq: getNowDay(),
    ckyj: '订货出库', ...noOrder, tcsp: '', bz: '', dnbz: '', hkye: 0, shfs: unchosen, sjfs: '',
  })

  protected get reserving(): [Endpoint, Endpoint] {
    const endpoint = this.kind.endpoint as 'delivery' | 'amountdelivery'
    return [`${endpoint}_occupy`, `${endpoint}_canceloccupy`]
  }

  /** Its goods are set aside: it stays as it is until they are given free. */
  get isReserved() { return this.order.zhzt === '已占货' }
  protected get isChangeable() { return super.isChangeable && !this.isReserved }
  /** 完工: the job that the goods were for is done. */
  get isFinished() { return Number(this.order.wgzt) === 2 }
  get fromOrder() { return this.order.ckyj === '订货出库' }

  load(query: Record<string, string>) {
    this.selectinfo()
    return super.load(query)
  }

  /** 送货日期 was agreed in the order: it only shows. */
  protected lineOf(row: GoodsLine): GoodsLine { return { ...super.lineOf(row), shrq: row.shrq ?? '' } }

  protected slaves(): Values { return { ...super.slaves(), verifys: { items: [], deleteIds: [] } } }
  get linked() { return this.order.dhdh }
  /** What came from an order was for its customer, at its address. */
  protected get tied() { return this.fromOrder ? ['khbm', 'shdz'] : [] }

  protected dropHanging() {
    super.dropHanging()
    Object.assign(this.order, noOrder)
  }

  /** The order whose goods take the place of all that the delivery has */
  chooseOrder() {
    const { khbm, shdz } = this.client
    return open('/pages/delivery/choose_dinhuo', { khbm, shdz })
  }

  /** More goods of the linked order, or of any that the customer has at the address */
  protected openGoods(): unknown {
    const { dhdId: id, dhdh: xtdh, dhrq: kdrq } = this.order
    const { khbm, shdz } = this.client
    return this.fromOrder ? open('/pages/delivery/choose_dinhuo_mx', { id, xtdh, kdrq, khbm, shdz: sent(shdz), type: 2, enterindex: 2 }) : super.openGoods()
  }

  /** 套餐商品 */
  groupPrice() {
    const { kdrq } = this.order
    return this.openPackages(3, { kdrq }, !kdrq ? '开单日期为空！' : this.fromOrder ? '出库依据为订货出库时，不能选择套餐商品！' : '')
  }

  private get mayReserve() { return this.isDraft && this.maySave }

  /** While the goods are set aside there is nothing to save, and they can be released instead. */
  get actions(): EditorAction[] {
    if (!this.isDraft || !this.isReserved) return super.actions
    return super.actions.map((action) => action.run === this.save ? { label: '取消占货', run: () => this.onkczh(2) } : action)
  }

  get more(): MenuAction[] {
    const reserves = this.id && this.mayReserve && !this.isReserved
    return [...super.more, ...reserves ? [{ label: '占货', group: '库存' as const, run: () => this.onkczh(1) }] : []]
  }
}
