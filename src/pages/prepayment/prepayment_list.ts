/*
 * Lists prepayment bills, each card showing the amount with two tags: its basis, and how far
 * payments have used it up.
 */
import { choice, dates, state } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { hexiaoinfo, yfyjinfo } from '@/shared/config/options'
import type { Prepayment } from '@/shared/kinds/prepayment'
import { numberOf } from '@/shared/numbers'
import { paidFilters, PaidList } from '@/families/money/paid-list'

/** 核销: how much of it payments have used */
function hexiao({ payyfje, payhxje }: Prepayment): string {
  const [paid, used] = [numberOf(payyfje), numberOf(payhxje)]
  // Taken by position, so the order of hexiaoinfo must stay none, partly, wholly.
  const [none, partly, wholly] = hexiaoinfo
  // Without the check on payyfje, a row with nothing paid and nothing used would count as wholly
  // used, as 0 equals 0.
  if (payyfje && used === paid) return wholly
  return used > 0 && used < paid ? partly : none
}

/** 预付款单列表 */
export default class Prepayments extends PaidList<Prepayment> {
  kind = billKinds.prepayment
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('核销', 'hexiao', hexiaoinfo)]
  filters = [choice('预付款依据', 'yfyj', yfyjinfo), ...paidFilters(this.client)]

  idOf({ prepayment_id }: Prepayment) { return prepayment_id }
  card(row: Prepayment) { return { ...super.card(row), amount: row.yfje, tags: [row.yfyj, hexiao(row)] } }
}
