import { getNowDay } from '../../src/core/dates'
import { unchosen } from '../../src/core/input'
import { rounded } from '../../src/core/numbers'
import type { Row } from './bill-store'
import type { Company, Goods } from './company'
import type { Customer } from './customers'
import { allDepartments } from './people'
import { within } from './select'

/** What the grades of customers pay of the standard price */
export const rates: Record<string, number> = { 会员: 0.95, VIP: 0.92, 分销商: 0.75 }

/** Goods that leave from the factory are 2% cheaper. */
export const placeRate = (fhdd: unknown) => fhdd === '厂家直发' ? 0.98 : 1

/** What names no grades or channels is for all; so is a bill that has none. */
export const isFor = (meant: string, given: unknown) => !meant || !given || given === unchosen || meant.split(',').includes(String(given))

/** What is meant for a department holds for all below it. */
export function departmentsFor({ departments }: Company, names: string): string {
  const meant = allDepartments(departments).filter(({ name }) => names.split(',').includes(name))
  return meant.flatMap(allDepartments).map(({ name }) => name).join(',')
}

/** 促销价格: the lines of the promotions that are on today for a distributor, or for distributors at all */
function offersTo(company: Company, distributor?: Customer): Row[] {
  const today = getNowDay()
  const isMeant = (header: Row, customers: Row[] = []) => header.cxyj === '指定客户'
    ? customers.some(({ khbm }) => khbm === distributor?.khbm)
    : isFor(header.cxqd, '分销') && isFor(departmentsFor(company, header.cxbm), distributor?.xsbm)
  return company.bills.effective('promotion')
    .filter(({ header, blocks }) => within(today, header.cxrqc, header.cxrqd) && isMeant(header, blocks.customerDetail))
    .flatMap(({ blocks }) => blocks.upmsPromotionDetail ?? [])
}

/** What distributors pay for goods of a grade and batch: 分销单价 `fxdj`, or 促销单价 `cxdj` where an offer is better. `price` is the one that counts. */
export function distributorPrices(company: Company, distributor?: Customer, fhdd?: unknown) {
  const offers = offersTo(company, distributor)
  return ({ spbm, bzdj }: Goods, { spdj, pc }: Row): { fxdj: number, cxdj?: number, price: number } => {
    const fxdj = rounded(bzdj * rates.分销商! * placeRate(fhdd), 2)
    const fitting = offers.filter((offer) => offer.spbm === spbm && offer.spdj === spdj && (!offer.pc || offer.pc === pc))
    const cxdj = Math.min(...fitting.map((offer) => Number(offer.cxdj)))
    return cxdj < fxdj ? { fxdj, cxdj, price: cxdj } : { fxdj, price: fxdj }
  }
}
