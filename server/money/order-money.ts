import { isOfKind } from '../../src/shared/bill-kinds'
import { clean, numberOf, shareOf, sumOf } from '../../src/shared/numbers'
import { deliveries, orders } from '../../src/shared/sales'
import { Refusal } from '../calls/reply'
import { isEffective, linesOf, nameOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { moneyOf } from './funds'
import { advanceBalance, advances, receivables, type OpenDocument } from './receivables'

const left = ({ ysje, hxje }: OpenDocument) => clean(numberOf(ysje) - numberOf(hxje))

/** What orders need of an advance, and one of them: rather one that isn't effective, as it may be forgotten */
interface Claim { amount: number, holder: string }

/**
 * How much of an advance an order can take over (`whxje`): what nobody has used, and no other order needs, be it its own deposit or
 * what was paid for it later. `holder` is an order that needs the rest. `except` is the order itself.
 */
export function free({ bills }: Company, except?: Bill): (advance: OpenDocument) => { whxje: number, holder?: string } {
  const [needed, owed] = [new Map<unknown, Claim>(), new Map<unknown, Claim>()]
  for (const order of bills.of(...orders)) {
    if (order === except) continue
    const { xtdh, gldh, zje, qxje, ysje, yysje } = order.header
    let due = clean(numberOf(zje) - numberOf(qxje))
    for (const [number, paid] of [[xtdh, ysje], [gldh, yysje]]) {
      const part = Math.min(numberOf(paid), due)
      if (part <= 0) continue
      const known = needed.get(number)
      needed.set(number, { amount: clean((known?.amount ?? 0) + part), holder: known && isEffective(order) ? known.holder : nameOf(order) })
      due = clean(due - part)
    }
    if (due) owed.set(xtdh, { amount: due, holder: nameOf(order) })
  }
  return (advance) => {
    const claims = [needed.get(advance.xtdh), owed.get(advance.gydh)].flatMap((claim) => claim ?? [])
    const [open, whxje] = [left(advance), clean(numberOf(advance.ysje) - sumOf(claims, ({ amount }) => amount))]
    return whxje < open ? { whxje: Math.max(0, whxje), holder: claims[0]?.holder } : { whxje: Math.max(0, open) }
  }
}

/** What is paid with an order (`ysje`), and what it takes over of an advance (`yysje`): only what the customer has paid. `known` is the order as it was saved. */
export function paidWith({ header, blocks }: Content, company: Company, known?: Bill): Row {
  const { dhyj, gldh, khbm } = header
  const takesOver = isOfKind(dhyj, 'advancereceived') && gldh
  const advance = takesOver && advances(company).find((one) => one.xtdh === gldh && one.khbm === khbm)
  if (takesOver && !advance) throw new Refusal('预收款单已回退，或不属于此客户，请重新选择！')
  return { ysje: moneyOf({ blocks }), yysje: advance ? free(company, known)(advance).whxje : 0 }
}

/** What an order costs, what its customer has left of earlier advances, and how much of the order that leaves to be paid */
export function dueOf({ header: { khbm, shdz, zje, qxje } }: Bill, company: Company): Row {
  const { lsys, lshx } = advanceBalance(company, khbm, shdz)
  const [dhje, ysye] = [clean(numberOf(zje) - numberOf(qxje)), clean(lsys - lshx)]
  return { dhje, ysye, hkye: clean(dhje - ysye) }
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
