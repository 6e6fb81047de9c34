import type { Order } from '@/shared/kinds/dinhuo'
import { clean, numberOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { customerOf, OrderPicker } from '@/families/orders/order-picker'

/** 选择订货单 for a delivery, which goes on to its lines, or for an advance receipt */
export default class ChooseOrder extends OrderPicker {
  endpoint = 'delivery_chooseorder' as const
  lines = '/pages/delivery/choose_dinhuo_mx'

  /** Advance receipts have no goods: they say so by a number that means historical bills elsewhere. */
  tap(row: Order) { return this.given.ordertype === '7' ? this.payFor(row) : super.tap(row) }

  /** An advance receipt takes the order itself, and what the customer has left of earlier advances. */
  private payFor(row: Order) {
    return this.act(async () => {
      const { khbm, shdz, xtdh: gydh, zhzje, qxje } = row
      const dhje = clean(numberOf(zhzje) - numberOf(qxje))
      const reply = await post('advancereceived_receivable', { khbm, shdz })
      const { lsys, lshx } = reply.ok && reply.data || {}
      const known = [lsys, lshx].every((amount) => amount !== undefined && amount !== null)
      const ysye = known ? clean(numberOf(lsys) - numberOf(lshx)) : ''
      const hkye = known ? clean(dhje - numberOf(ysye)) : ''
      this.finish({ order: { gydh, dhje, ysye, hkye }, client: customerOf(row) })
    })
  }
}
