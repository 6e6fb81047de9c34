import { billKinds } from '@/shared/bill-kinds'
import { PaidList, type PaidRow } from '@/families/money/paid-list'

interface Payment extends PaidRow {
  /** 付款金额 */
  fkje: number
}

/** 付款单列表 */
export default class Payments extends PaidList<Payment> {
  kind = billKinds.payment

  card(row: Payment) { return { ...super.card(row), amount: row.fkje } }
}
