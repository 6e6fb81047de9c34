/*
 * Groups the effective deliveries and returns by customer and address and makes a finish bill for
 * each home that has been quiet for over 30 days, 24 at most. The first bill of a group is taken
 * as its latest, so the grouping relies on the store giving the newest first.
 */
import { completed } from '../../src/shared/completion'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { rounded, sumOf } from '../../src/shared/numbers'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { deliveries, returns } from '../../src/shared/sales'
import { groupBy, pick } from '../calls/select'
import { tripBill } from '../goods/trips'
import { submit } from './submit'

const count = 24

/** 完工单: homes to which nothing has been brought for a month are finished, the latest ones as of the last days. */
export function sampleCompletions(company: Company) {
  const { bills, customers: [someone], newId } = company
  // The field names of any one customer serve as the list of what to copy from a bill's header.
  const customer = Object.keys(customerOf(someone))
  const homes = groupBy(bills.effective(...deliveries, ...returns), ({ header }) => `${header.khbm} ${header.shdz}`)
    .filter(([latest]) => latest.header.kdrq < dayAfter(getNowDay(), -30)).slice(0, count)
  for (const [index, all] of homes.entries()) {
    // The one that is being entered still lacks a delivery.
    const home = index || all.length < 2 ? all : all.slice(1)
    const detail = home.map((bill, row) => ({ ...completed(tripBill(company, bill), row + 1), mxid: newId() }))
    const isDraft = index < 2
    const { header } = home[0]
    // Dates go back two days per home: index 3 is dated six days ago.
    const completion = bills.add('finish', {
      ...pick(header, [...customer, 'jsr', 'jsrId', 'cjr']), kdrq: dayAfter(getNowDay(), -index * 2), lczt: isDraft ? '制订' : '生效', zbdh: '', qfdz: true,
      zje: rounded(sumOf(detail, ({ je }) => je), 2), bz: index % 5 ? '' : '业主已验收，钥匙已交还',
    }, { detail })
    if (index === 1) submit(company, completion)
    // Changes the headers of the bills in the store; those of the two drafts stay as they are.
    if (!isDraft) for (const bill of home) bill.header.wgzt = 2
  }
}
