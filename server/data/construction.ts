/*
 * Settles building work for every ninth customer from the fifth on, 18 at most, dated three days
 * apart. The teams come from the company's traders, so those must be there first.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { tradersOf } from './traders'
import { submit } from './submit'
import { handledBy } from '../company/people'

/** 施工结算单: what builders have done at some customers' homes, half of it by two teams */
export function sampleConstructions(company: Company) {
  const { bills, customers, staff: [clerk] } = company
  const teams = tradersOf(company).filter(({ wlxz }) => wlxz === '施工班组')
  for (const [index, customer] of customers.filter((_, position) => position % 9 === 4).slice(0, 18).entries()) {
    // Odd positions get two teams, and the remainder wraps round the list: with 3 teams, index 5
    // takes the third and the first.
    const workers = [teams[index % teams.length], ...index % 2 ? [teams[(index + 1) % teams.length]] : []]
    // The remainder applies to the product, so index 15 gives 5550 % 5200 = 350 and a fee of 2750.
    const ssgf = 2400 + index * 370 % 5200
    // At a fee of 2400, sgftc is 120 and fsgf 1680.
    const settlement = bills.add('construction', {
      ...customerOf(customer), kdrq: dayAfter(getNowDay(), -index * 3), lczt: index < 2 ? '制订' : '生效', zbdh: '', ...handledBy(clerk),
      ssgf, sgftc: ssgf * 0.05, fsgf: ssgf * 0.7, fqtf: index % 3 ? '' : 120, sgsf: workers.map(({ wldw }) => wldw).join(','), sfbm: workers.map(({ wlbm }) => wlbm).join(','),
      bz: index % 4 ? '' : '含找平与防水',
    })
    if (index === 1) submit(company, settlement)
  }
}
