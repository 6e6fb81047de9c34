import { formatDate } from '@/shared/dates'
import type { UsableAdvance } from '@/shared/endpoints/order-lists'
import type { OpenPrepayment, SupplierDocument } from '@/shared/endpoints/payments'
import type { OpenAdvance, OpenDocument } from '@/shared/endpoints/receivables'
import { numberOf, rounded } from '@/shared/numbers'

/** What was paid in advance, as choosers list it */
type CustomerAdvance = OpenDocument & Partial<OpenAdvance>

/** What a row says of the amount of its document, what is settled of that, and what is left */
export function figures(whole: unknown, settled: unknown): [number, number, number] {
  const [amount, part] = [numberOf(whole), numberOf(settled)]
  return [amount, part, rounded(amount - part, 2)]
}

// What a row says of the advance that it uses: it begins with all that no bill holds yet. Where the advance has no note, the row keeps its own.

/** 使用预收款 of a receipt */
export function usedByReceipt({ xtdh, zbdh, djlx, shdz, kdrq, zy, hxwglje, ...row }: CustomerAdvance) {
  const [ysje, yhxje, whxje] = figures(row.ysje, row.hxje)
  const note = zy && { sm: zbdh ? `自编单号: ${zbdh};${zy}` : zy }
  return { ysdh: xtdh, djlx, shdz, kdrq: formatDate(kdrq, 3), ysje, yhxje, whxje, bchxje: numberOf(hxwglje), ...note }
}

/** 使用预付款 of a payment */
export function usedByPayment({ xtdh, zbdh, djlx, zy, wglje, ...row }: SupplierDocument & Partial<OpenPrepayment>) {
  const [yfje, yhxje, whxje] = figures(row.yfje, row.hxje)
  const sm = zy ? [zbdh && `自编单号: ${zbdh}`, zy].filter(Boolean).join(';') : zbdh
  return { yfdh: xtdh, djlx, kdrq: formatDate(row.kdrq, 3), yfje, yhxje, whxje, bchxje: numberOf(wglje), ...sm && { sm } }
}

/** 预收核销 of a delivery */
export function usedByDelivery({ colleId, xtdh, kdrq, xsbm, xsbmId, zy, hxwglje, ...row }: UsableAdvance) {
  const [ysje, yhxje, whxje] = figures(row.ysje, row.hxje)
  return { yskdhId: colleId, yskdh: xtdh, ysrq: kdrq, xsbm, xsbmId, ysje, yhxje, whxje, bchxje: numberOf(hxwglje), sm: zy }
}
