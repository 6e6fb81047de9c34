/*
 * Makes expense bills that share out a part of delivered sales. Each effective report is matched
 * with the effective deliveries to the same customer, and reports without any are dropped. A bill
 * lists the goods with their shares, sums them for each delivery and splits the total between the
 * partner and the reporting employee. Afterwards the first bill is submitted and older ones are
 * passed on for payment.
 */
import { dayAfter } from '../../src/shared/dates'
import { clean, rounded, sumOf } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { pick } from '../calls/select'
import { ago, pay } from './expenses'
import { submit } from './submit'
import { servedCustomer } from '../company/customers'

/** 业务费用单: partners get a part of what was delivered to the customers whom they have reported, and some of it goes to the one who dealt with them. */
export function sampleRebates(company: Company) {
  const { bills, newId, staff } = company
  const deliveries = bills.effective('delivery')

  function rebate({ header: report }: Bill, deals: Bill[], index: number): Bill {
    // The rate goes round 1, 2 and 3 percent; at 2 percent, 1500 yields 30.
    const tcl = 1 + index % 3
    const share = (amount: number) => rounded(amount * tcl / 100, 2)
    const told = ({ header: { kdrq, xtdh } }: Bill) => ({ kdrq, xtdh, djlx: '出库单', tcl })
    const goods = deals.flatMap((deal) => linesOf(deal).map(({ jhdj: zhdj, jhje: zhje, ...line }): Row => (
      { ...told(deal), ...pick(line, ['spbm', 'spmc', 'spgg', 'spdj', 'pc', 'sl', 'dw']), zhdj, zhje, tcje: share(zhje) })))
    // Each delivery adds up its rounded line shares instead of taking a percentage of its own
    // total, so both lists agree to the cent.
    const achieve = deals.map((deal): Row => {
      const { xtdh, zje, xsbm, ywy, dgy } = deal.header
      return { ...told(deal), xsbm, ywy, dgy, je: zje, skje: zje, tcje: sumOf(goods.filter((line) => line.xtdh === xtdh), ({ tcje }) => tcje) }
    })
    const seller = staff.find(({ xm }) => xm === report.bbr)!
    const total = sumOf(achieve, ({ tcje }) => tcje)
    // Bills with an even index give the employee a fifth: of 150, 30 go to the employee and 120 to
    // the partner. With an odd index the partner gets everything, and the empty row is dropped
    // before numbering.
    const own = index % 2 ? 0 : rounded(total * 0.2, 2)
    const cope = [{ wlbm: report.hbbm, wlmc: report.hbmc, wlxz: '往来单位', yfje: clean(total - own) }, { wlbm: seller.gh, wlmc: seller.xm, wlxz: '员工', yfje: own }]
    // The period starts at the last deal and ends at the first, which relies on deliveries being
    // listed newest first.
    return bills.add('expense', {
      ...pick(report, [...servedCustomer, 'bblx', 'hbbm', 'hbmc']), kdrq: dayAfter(report.kdrq, 3), lczt: index > 1 ? '生效' : '制订', zbdh: '', bbdh: report.xtdh, fyyj: '按单据',
      hsyj: '按出库', hsrqc: deals.at(-1)!.header.kdrq, hsrqd: deals[0].header.kdrq, jsr: seller.xm, jsrId: seller.employId, bz: '', cjr: '系统',
    }, { achieve, goods, cope: cope.filter(({ yfje }) => yfje).map((row, position) => ({ ...row, mxid: newId(), rowno: position + 1, sm: '' })) })
  }

  const reported = bills.effective('report').map((report) => ({ report, deals: deliveries.filter(({ header }) => header.khbm === report.header.khbm) })).filter(({ deals }) => deals.length)
  // All bills are created here, although just the first is kept. It is still a draft, as is the
  // second, and so can be submitted.
  const [newest] = reported.map(({ report, deals }, index) => rebate(report, deals, index))
  if (newest) submit(company, newest, '伙伴催款')
  pay(company, '24', '伙伴返点', ({ kdrq }) => kdrq < ago(30) ? dayAfter(kdrq, 10) : '')
}
