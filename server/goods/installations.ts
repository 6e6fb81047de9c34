import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import { isEffective, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { usedBy } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { deliveries, returns } from '../../src/shared/sales'
import { groupBy } from '../calls/select'
import { doneBy, openOf } from './stock'

/** How much of delivered lines is installed, by the ids of those lines: on effective bills (`azsl`), on any saved one (`azglsl`), and what is left (`azwglsl`) */
export function installedOf(company: Company, except?: Bill): (line: Row) => { azsl: number, azglsl: number, azwglsl: number } {
  const installed = usedBy(company, [{ by: ['installation'], block: 'detail', of: ({ ckid }) => Number(ckid), amount: ({ bcazsl }) => numberOf(bcazsl) }], except)
  const returned = doneBy(company, returns, 'ckmxid', isEffective)
  return (line) => {
    const { linked = 0, settled = 0 } = installed.get(Number(line.mxid)) ?? {}
    return { azsl: clean(settled), azglsl: clean(linked), azwglsl: Math.max(0, clean(openOf(line, returned) - linked)) }
  }
}

/** The lines of a delivery, each with how much of it is installed */
export function withInstalled(company: Company, { blocks: { detail = [] } }: Bill): Row[] {
  const installed = installedOf(company)
  return detail.map((line) => ({ ...line, ...installed(line) }))
}

/** What a customer got: each line with its bill */
export const deliveredTo = ({ bills }: Company, khbm: unknown): { bill: Bill, line: Row }[] => bills.effective(...deliveries)
  .filter(({ header }) => header.khbm === khbm).flatMap((bill) => (bill.blocks.detail ?? []).map((line) => ({ bill, line })))

/** Nobody installs what the customer hasn't got or has given back, or what is installed already. Other bills count once they are effective. */
export function checkInstalled(bill: Bill, company: Company) {
  const { header, blocks: { detail = [] } } = bill
  const delivered = new Map(deliveredTo(company, header.khbm).map(({ line }) => [Number(line.mxid), line]))
  const [installed, returned] = [installedOf(company, bill), doneBy(company, returns, 'ckmxid', isEffective)]
  for (const lines of groupBy(detail.filter(({ ckid }) => ckid), ({ ckid }) => Number(ckid))) {
    const [{ ckid, spmc, dw = '' }] = lines as [Row]
    const source = delivered.get(Number(ckid))
    if (!source) throw new Refusal(`${spmc}的出库单已回退或不属于此客户，请重新选择！`)
    const left = Math.max(0, clean(openOf(source, returned) - installed(source).azsl))
    if (sumOf(lines, ({ bcazsl }) => bcazsl) > left) throw new Refusal(`${spmc}的本次安装数量超过未安装数量${left}${dw}！`)
  }
}
