import type { PackageRow as OfferedPackage } from '../../src/shared/endpoints/catalogue'
import { clean, sumOf } from '../../src/shared/numbers'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Goods } from '../company/records'
import { departmentsFor, isFor } from './prices'

interface Package extends OfferedPackage {
  cxbm: string
  lines: {
    detailId: number
    goods: Goods
    spdj: string
    sl: number
    cxdj: number
    xslb: string
    /** The batch and where it lies, if the package names one */
    batch: Row
  }[]
}

const batchFields = ['pc', 'spdj', 'ckid', 'ckbm', 'ckmc', 'cwid', 'cwmc']
const timeOf = (day: string) => new Date(`${day}T00:00`).getTime()

/** The packages that are in force, with those of their goods that are still sold */
export function packagesOf({ bills, goods }: Company): Package[] {
  const sold = new Map(goods.filter(({ qy }) => qy).map((item) => [item.spbm, item]))
  return bills.effective('group').map((bill) => {
    const [{ header }, lines] = [bill, linesOf(bill).filter(({ spbm }) => sold.has(spbm))]
    return {
      ...header, cxrqc: timeOf(header.cxrqc), cxrqd: timeOf(header.cxrqd), cxzje: sumOf(lines, ({ cxje }) => cxje),
      lines: lines.map((line) => ({
        detailId: line.detailId, goods: sold.get(line.spbm)!, spdj: line.spdj, sl: clean(Number(line.sl)), cxdj: Number(line.cxdj), xslb: line.xslb,
        batch: Object.fromEntries(batchFields.filter((field) => line.pc && line[field]).map((field) => [field, line[field]])),
      })),
    }
  }).filter(({ lines }) => lines.length)
}

/** The packages that are on for a customer on the day of a bill, or on that of its advance */
export function packagesFor(company: Company, { kdrq, ysrq, khdj, xsqd, xsbm }: Row) {
  const days = [kdrq, ysrq].filter(Boolean).map((day: string) => new Date(`${day}T12:00`).getTime())
  return packagesOf(company).filter((one) => isFor(one.khdj, khdj) && isFor(one.xsqd, xsqd) && isFor(departmentsFor(company, one.cxbm), xsbm)
    && days.some((day) => day >= one.cxrqc && day <= one.cxrqd + 86_400_000))
}
