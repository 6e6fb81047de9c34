/*
 * Shows payments as the inherited paid list does, with `fkje` as the amount on each card.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { Payment } from '@/shared/kinds/payment'
import { PaidList } from '@/families/money/paid-list'

/** 付款单列表 */
export default class Payments extends PaidList<Payment> {
  kind = billKinds.payment

  card(row: Payment) { return { ...super.card(row), amount: row.fkje } }
}
