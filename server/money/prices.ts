import { getNowDay } from '../../src/shared/dates'
import { isEmpty } from '../../src/shared/field-maps'
import { unchosen } from '../../src/shared/input'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Price } from '../../src/shared/prices'
import type { SalesHeader } from '../../src/shared/sales'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { valuesOf } from '../company/parameters'
import { allDepartments, branchesOf } from '../company/people'
import { groupBy, groupsBy, within } from '../calls/select'
import type { StandardPrice } from '../company/records'

/** Who buys, and from where it is delivered, as the header of a bill says it */
export type Buyer = Partial<Pick<SalesHeader, 'khbm' | 'khdj' | 'xsqd' | 'xsbm' | 'fhdd'>>

/** What goods of a grade and batch cost a buyer */
export interface GoodsPrices {
  /** 标准单价 */
  ybzdj: Price
  /** 执行单价: what the buyer pays */
  bzdj: Price
  /** 分销单价 */
  fxdj: Price
  /** 促销单价, where it is the one that counts */
  cxdj?: number
  /** 参考进价 */
  ckjj: Price
  /** 标准进价 */
  bzjj: Price
  /** 发货地点, where the price holds for one only */
  fhdd: string
}

/** What the grades of customers pay of the standard price */
const rates: Record<string, number> = { 会员: 0.95, VIP: 0.92, 分销商: 0.75 }

/** The channels with prices of their own */
const channels: Record<string, 'jzdj' | 'gcdj' | 'fxdja'> = { 家装公司: 'jzdj', 工程: 'gcdj', 分销: 'fxdja' }

/** What names no grades or channels is for all; so is a bill that has none. */
export const isFor = (meant: string, given: unknown) => !meant || !given || given === unchosen || meant.split(',').includes(String(given))

/** What is meant for a department holds for all below it. */
export function departmentsFor({ departments }: Company, names: string): string {
  const meant = allDepartments(departments).filter(({ name }) => names.split(',').includes(name))
  return meant.flatMap(allDepartments).map(({ name }) => name).join(',')
}

/** 促销价格: the lines of the promotions that are on today for a buyer */
function offersTo(company: Company, { khbm, xsqd, xsbm }: Buyer): Row[] {
  if (!khbm && !xsqd) return []
  const today = getNowDay()
  const isMeant = (header: Row, customers: Row[] = []) => header.cxyj === '指定客户'
    ? customers.some((customer) => customer.khbm === khbm)
    : isFor(header.cxqd, xsqd) && isFor(departmentsFor(company, header.cxbm), xsbm)
  return company.bills.effective('promotion')
    .filter(({ header, blocks }) => within(today, header.cxrqc, header.cxrqd) && isMeant(header, blocks.customerDetail))
    .flatMap(linesOf)
}

/** The prices that hold for a buyer by the codes of their goods, those first that count before the others */
function holdingFor(company: Company, { khbm, xsbm, fhdd }: Buyer): Map<string, StandardPrice[]> {
  const whole = company.departments.name
  const shop = branchesOf(company.departments).find(({ name }) => name !== whole && departmentsFor(company, name).split(',').includes(xsbm!))?.name
  const isNarrowed = ({ zxjg }: StandardPrice) => Boolean(zxjg) && zxjg !== whole
  const narrowness = (price: StandardPrice) => [price.shhkj, isNarrowed(price), price.fhdd].filter(Boolean).length
  // The buyer's own price goes first, that of another customer last.
  const distance = (price: StandardPrice) => !price.khbm ? 1 : price.khbm === khbm ? 0 : 2
  const holding = company.prices.filter((price) => (!isNarrowed(price) || price.zxjg === shop) && (!price.fhdd || price.fhdd === fhdd))
    .toSorted((one, other) => distance(one) - distance(other) || narrowness(other) - narrowness(one) || other.saved - one.saved)
  return groupsBy(holding, ({ spbm }) => spbm)
}

/** What everything costs a buyer; without one, what it costs at all. Every list, bill and report asks here. */
export function pricesFor(company: Company, buyer: Buyer = {}) {
  const holding = holdingFor(company, buyer)
  const offers = offersTo(company, buyer)
  const channel = channels[buyer.xsqd ?? '']
  const grades = valuesOf(company, '商品等级')

  /** The prices of goods, of any grade and batch if the line doesn't say which */
  function of({ spbm, spdj, pc }: Row): GoodsPrices {
    const price = holding.get(spbm)?.find((one) => (!spdj || one.spdj === spdj) && (!one.shhkj || one.shhkj === pc))
    const { bzdj: ybzdj = '', fxdja: fxdj = '', ckjj = '', bzjj = '', fhdd = '' } = price ?? {}
    const isOwn = price?.khbm && price.khbm === buyer.khbm
    const agreed = [isOwn ? price.khdj : '', channel && price?.[channel]].find((one) => !isEmpty(one))
    const usual = agreed ?? (ybzdj === '' ? '' : rounded(ybzdj * (rates[buyer.khdj ?? ''] ?? 1), 2))
    const fitting = offers.filter((offer) => offer.spbm === spbm && offer.spdj === spdj && (!offer.pc || offer.pc === pc))
    const cxdj = Math.min(...fitting.map((offer) => Number(offer.cxdj)))
    // A promotion makes nothing dearer.
    const isOffered = fitting.length > 0 && (usual === '' || cxdj < usual)
    return { ybzdj, bzdj: isOffered ? cxdj : usual, fxdj, ...isOffered && { cxdj }, ckjj, bzjj: bzjj === '' ? ckjj : bzjj, fhdd }
  }

  /** The grades of goods, and their batches, that have a price of their own */
  function kinds(spbm: string): { spdj: string, pc: string }[] {
    const promoted = offers.filter((offer) => offer.spbm === spbm && offer.pc).map(({ spdj, pc }) => ({ spdj, pc }))
    const known = [...(holding.get(spbm) ?? []).map(({ spdj, shhkj }) => ({ spdj, pc: shhkj })), ...promoted]
    return groupBy(known, ({ spdj, pc }) => `${spdj}/${pc}`).map(([first]) => first)
      .toSorted((one, other) => grades.indexOf(one.spdj) - grades.indexOf(other.spdj) || one.pc.localeCompare(other.pc))
  }

  return { of, kinds }
}

/** What the lines of an order cost together */
export const amountOf = (lines: Row[]) => rounded(sumOf(lines, ({ jhje }) => jhje), 2)

/** Sends the goods of a bill from another place: each line keeps its discount on what they cost there. */
export function reprice(company: Company, { header, blocks: { detail = [] } }: Bill, fhdd: string) {
  header.fhdd = fhdd
  const { of } = pricesFor(company, header)
  for (const line of detail) {
    const [before, standard, quantity] = [numberOf(line.bzdj), of(line).ybzdj, numberOf(line.sl)]
    if (!before || standard === '' || standard === before) continue
    const jhdj = rounded(numberOf(line.jhdj) * standard / before, 2)
    Object.assign(line, { bzdj: standard, jhdj, jqje: rounded(standard * quantity, 2), jhje: rounded(jhdj * quantity, 2) })
  }
  header.zje = rounded(sumOf(detail, ({ jhje }) => jhje), 2)
}
