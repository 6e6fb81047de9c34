import { numberOf, rounded } from '../../src/shared/numbers'
import { idOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { fits } from './places'
import { pricesFor } from '../money/prices'
import { deliveries } from '../../src/shared/sales'

/**
 * Notes on the lines of a bill that takes effect what its goods have cost, since that changes with the next purchase.
 * What comes back costs what it did when it went out.
 */
export function noteCosts(company: Company, lines: Row[] = []) {
  const prices = pricesFor(company)
  const left = lines.some(({ ckmxid }) => ckmxid)
    ? new Map(company.bills.effective(...deliveries).flatMap(({ blocks: { detail = [] } }) => detail.map((line) => [idOf(line), line])))
    : undefined
  for (const line of lines) {
    const cost = left?.get(Number(line.ckmxid))?.cbdj ?? company.stock.find((place) => fits(place, line))?.cbdj ?? numberOf(prices.of(line).bzjj)
    Object.assign(line, { cbdj: cost, cbje: rounded(numberOf(line.sl) * numberOf(cost), 2) })
  }
}
