/*
 * Moves the takings of two tills to the bank week by week, from the payments that were already
 * booked, and tops up the petty cash. Receipts therefore have to be in the books before this runs.
 */
import { daysAgo } from '../../src/shared/days'
import { sumOf } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import { paymentsInto } from '../money/collections'
import type { Company } from '../company/company'
import { within } from '../calls/select'
import { handledBy } from '../company/people'

/** 资金调拨单: every week the cashier hands in what came into the tills, and now and then the petty cash is filled up. */
export function sampleTransfers(company: Company) {
  const { accounts, bills, newId, staff } = company
  const account = (name: string) => accounts.find(({ zhmc }) => zhmc === name)!
  const cashier = staff.find(({ drzw }) => drzw === '出纳')!
  const [bank, pettyCash] = [account('对公账户'), account('备用金')]
  const tills = ['现金', '微信收款码'].map(account).map((till) => ({ till, payments: paymentsInto(company, till.zhbm) }))

  // Since more is spread last, it replaces defaults such as zy and the two period days. Transfers
  // of the last seven days stay 制订.
  function transfer(ago: number, from: typeof bank, to: typeof bank, more: Row, detail: Row[] = []) {
    const kdrq = daysAgo(ago)
    bills.add('allocation', {
      kdrq, lczt: ago > 7 ? '生效' : '制订', zbdh: '', zy: '', skrqc: kdrq, skrqd: kdrq, cjsj: `${kdrq} 17:40:00`,
      dcbh: from.zhbm, dczh: from.zhmc, drbh: to.zhbm, drzh: to.zhmc, ...handledBy(cashier), ...more,
    }, { detail })
  }

  // Runs from 227 down to 3. Round 227 covers days 234 to 228 ago and round 220 days 227 to 221,
  // so no payment is handed in twice.
  for (let ago = 227; ago > 0; ago -= 7) {
    const [skrqc, skrqd] = [daysAgo(ago + 7), daysAgo(ago + 1)]
    for (const { till, payments } of tills) {
      const detail = payments.filter(({ kdrq }) => within(kdrq, skrqc, skrqd)).map((row, index): Row => ({ ...row, rowno: index + 1, mxid: newId() }))
      if (detail.length) transfer(ago, till, bank, { dblx: '收银交款', skrqc, skrqd, doje: sumOf(detail, ({ jsje }) => jsje) }, detail)
    }
    // Steps of 7 meet a multiple of 4 every fourth round: 220, 192 and so on to 24.
    if (ago % 4 === 0) transfer(ago - 1, bank, pettyCash, { dblx: '资金调拨', doje: 3000, zy: '补充门店备用金' })
  }
}
