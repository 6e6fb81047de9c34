import type { OpenPrepayment } from '../../src/shared/endpoints/payments'
import { clean, numberOf, rounded, shareOf, sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { handlerNamed } from '../company/people'
import { groupBy } from '../calls/select'
import { usedBy } from './receivables'

/** 预付: opening balances and prepayments, the newest first, each with what payments have used of it and what none holds yet */
export function prepayments(company: Company, except?: Bill): (Row & OpenPrepayment)[] {
  const used = usedBy(company, [{ by: ['payment'], block: 'prepaid', of: ({ yfdh }) => yfdh, amount: ({ bchxje }) => numberOf(bchxje) }], except)
  const openings = company.suppliers.map(({ gysbm, gysmc, qcyf, yerq = '' }) => ({ djlx: '期初预付', xtdh: `QF${gysbm}`, kdrq: yerq, gysbm, gysmc, yfje: qcyf }))
  const bills = company.bills.effective('prepayment').map(({ header: { xtdh, zbdh, kdrq, zy, gysbm, gysmc, yfje } }) =>
    ({ djlx: '预付款单', xtdh, zbdh, kdrq, zy, gysbm, gysmc, yfje }))
  return [...bills, ...openings].filter(({ yfje }) => numberOf(yfje)).map((document) => {
    const { linked, settled, holder } = used.get(document.xtdh) ?? { linked: 0, settled: 0 }
    const je = numberOf(document.yfje)
    return { ...document, je, yfje: je, hxje: rounded(settled, 2), glje: rounded(linked, 2), wglje: rounded(je - linked, 2), holder }
  })
}

/** 折前金额 of a purchase, without what was cancelled */
const beforeDiscount = (purchase: Bill) => sumOf(linesOf(purchase), ({ zqje, sl, qxsl }) => clean(numberOf(zqje) - shareOf(zqje, qxsl, sl)))

/** What purchases cost by now, as nobody pays for what was cancelled, and what was paid in advance for them already */
export function purchaseCosts({ bills }: Company) {
  const paid = new Map(groupBy(bills.effective('prepayment'), ({ header }) => header.cgdh).map((own) => [own[0].header.cgdh, sumOf(own, ({ header }) => header.yfje)]))
  return (purchase: Bill) => {
    const { xtdh, zje, qxje } = purchase.header
    return { cgje: clean(numberOf(zje) - numberOf(qxje)), zqzje: beforeDiscount(purchase), yyfje: paid.get(xtdh) ?? 0 }
  }
}

/** A prepayment for a purchase; the money is still to be named. */
export function prepaymentFor(purchase: Bill, { company }: Pick<Call, 'company'>): Content {
  const { xtdh: cgdh, gysbm, gysmc, cgy } = purchase.header
  return { header: { yfyj: '采购单号', cgdh, ...purchaseCosts(company)(purchase), gysbm, gysmc, ...handlerNamed(company.staff, cgy), yfje: 0, zy: '' }, blocks: { settlement: [] } }
}
