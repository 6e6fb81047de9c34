/*
 * Fills the history with bills from the last 120 days, each for a random customer, address and
 * clerk. Every bill holds one to four lines of older purchases, whose dates are counted back from
 * the day of the bill itself. Lines carry invented numbers of old documents and link to no bill
 * here.
 */
import { daysAgo } from '../../src/shared/days'
import { rounded } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { pricedGoods } from './prices'
import { Random } from './random'
import { handledBy } from '../company/people'

/** 历史单据: what some customers had bought before the company kept its sales here */
export function sampleHistory(company: Company) {
  const { bills, customers, newId, staff } = company
  const goods = pricedGoods(company)
  const random = new Random(30003)
  const clerks = staff.filter(({ xs }) => xs)

  function line(rowno: number, earliest: number): Row {
    const { spbm, spmc, ppmc, spgg, dw, bzdj } = random.pick(goods)
    // The purchase lies 200 to 900 days before the bill, as earliest is the bill's own age in
    // days. The price is 90% of the standard: 138 gives 124.2.
    const [sl, dj, kdrq] = [random.whole(1, 40), rounded(bzdj * 0.9, 2), daysAgo(earliest + random.whole(200, 900))]
    return {
      rowno, detailId: newId(), ydlx: random.pick(['订货单', '出库单']), yddh: `OLD${kdrq.replaceAll('-', '')}${random.whole(10, 99)}`, kdrq,
      sywz: random.pick(['客厅', '厨房', '卫生间', '']), spbm, spmc, ppmc, spgg, spdj: '优等品', pc: '', sl, dw, dj, je: rounded(sl * dj, 2), sm: '',
    }
  }

  // A step of 0 is possible and puts several bills on one day.
  for (let ago = 120; ago >= 0; ago -= random.whole(0, 3)) {
    const customer = random.pick(customers)
    const clerk = random.pick(clerks)
    // Bills older than five days are effective without exception; of the newer ones about 40% are,
    // and the rest stay drafts.
    bills.add('history', {
      ...customerOf(customer, random.pick(customer.addresses)), kdrq: daysAgo(ago), lczt: ago > 5 || random.chance(0.4) ? '生效' : '制订',
      ...handledBy(clerk), zbdh: '', bz: random.chance(0.3) ? '由旧账簿补录' : '',
    }, { detail: Array.from({ length: random.whole(1, 4) }, (_, index) => line(index + 1, ago)) })
  }
}
