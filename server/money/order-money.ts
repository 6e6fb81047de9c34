import { isOfKind } from '../../src/shared/bill-kinds'
import { clean, numberOf, shareOf, sumOf } from '../../src/shared/numbers'
import { deliveries } from '../../src/shared/sales'
import { Refusal } from '../calls/reply'
import { isEffective, linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { moneyOf } from './funds'
import { advances, receivables, type OpenDocument } from './receivables'

const left = ({ ysje, hxje }: OpenDocument) => clean(numberOf(ysje) - numberOf(hxje))

/** What is paid with an order (`ysje`), and what it takes over of an advance (`yysje`): only what the customer has paid, and nobody has used. */
export function paidWith({ header, blocks }: Pick<Bill, 'header' | 'blocks'>, company: Company): Row {
  const { dhyj, gldh, khbm } = header
  const takesOver = isOfKind(dhyj, 'advancereceived') && gldh
  const advance = takesOver && advances(company).find((one) => one.xtdh === gldh && one.khbm === khbm)
  if (takesOver && !advance) throw new Refusal('预收款单已回退，或不属于此客户，请重新选择！')
  return { ysje: moneyOf({ blocks }), yysje: advance ? left(advance) : 0 }
}

/**
 * What has been received for an effective order since (`hkje`), beside what was paid with it or taken over: what has settled its
 * deliveries, and what still lies there of the advances for it. An advance that has paid for something else is gone.
 */
export function paidSince(order: Bill, company: Company): { hkje?: number } {
  if (!isEffective(order)) return {}
  const { id, header } = order
  const settled = new Map(receivables(company).map(({ ybid, jsysje }) => [ybid, jsysje]))
  const delivered = company.bills.effective(...deliveries).map((delivery) => {
    const own = linesOf(delivery).filter(({ dhdid }) => Number(dhdid) === id)
    return own.length ? shareOf(settled.get(delivery.id), sumOf(own, ({ jhje }) => jhje), sumOf(linesOf(delivery), ({ jhje }) => jhje)) : 0
  })
  const { xtdh, gldh, ysje, yysje } = header
  const lying = advances(company).map((advance) => {
    if (advance.xtdh === gldh) return Math.min(left(advance), numberOf(yysje))
    return advance.xtdh === xtdh || advance.gydh === xtdh ? left(advance) : 0
  })
  return { hkje: clean(sumOf([...delivered, ...lying], (amount) => amount) - numberOf(ysje) - numberOf(yysje)) }
}
