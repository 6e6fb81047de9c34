/*
 * Adds sample receipts, puts freight, unloading and market fees on all receipts of the kind
 * entrybank, and then pays the fees and the goods. Control starts in sampleStorageFees and the
 * order counts: charge writes the fees into the bill headers, from which the debts are read
 * afterwards. Payments are dated relative to today, and those that would lie in the future are
 * left out. Headers and lines of the bills are changed in place.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { clean, inShares, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Account } from '../company/records'
import { fundMovements } from '../money/funds'
import { purchaseLine } from '../goods/purchasing'
import { groupBy } from '../calls/select'
import { makerOf } from './brands'
import { Random } from './random'
import { settle } from './settle'
import { tradersOf } from './traders'

/** Shares a fee among the lines by their amounts. */
function spread(lines: Row[], field: 'yf' | 'zxf' | 'qtfy', fee: number) {
  for (const [index, part] of inShares(fee, lines.map(({ je }) => numberOf(je))).entries()) lines[index][field] = part
}

/** Samples of new patterns, which nobody had ordered */
function receiveSamples(company: Company) {
  const { bills, goods, staff, stock } = company
  const bought = purchaseLine(company)
  const places = stock.filter(({ opening, pc }) => pc && opening >= 60)
  for (const [index, place] of places.slice(0, 9).entries()) {
    // Left out so that the opening quantity, date and cost of the place don't end up on the bill
    // line.
    const { opening: _, rkrq: __, cbdj: ___, ...where } = place
    const item = goods.find(({ spbm }) => spbm === place.spbm)!
    const { gysbm, gysmc } = makerOf(company, item.ppmc)
    const sl = item.bzgg * item.fzgg
    const line: Row = bought({ ...item, ...where, ckid: place.warehouseId, sl })
    // The receipt adds sl to the stock, so the opening gives it up: 80 with a receipt of 12
    // becomes 68, and the place still holds 80.
    place.opening = clean(place.opening - sl)
    // The first lies 3 days back and each further one 11 more, so the ninth is 91 days old. The
    // line gets cgje here because charge builds the cost on it.
    bills.add('entrybank', {
      kdrq: dayAfter(getNowDay(), -3 - index * 11), lczt: '生效', rkyj: '手工录入', gysbm, gysmc, zje: line.je, bz: '样品', cjr: staff[0].xm,
    }, { detail: [{ ...line, cgdj: line.dj, cgje: line.je }] })
  }
}

/** Who took the goods in, who brought and unloaded them, and what that cost */
function charge(company: Company, { header, blocks: { detail = [] } }: Bill, random: Random) {
  const { suppliers, staff: [clerk] } = company
  const carrier = random.pick(suppliers.filter(({ wlxz }) => wlxz === '运输'))
  const unloader = suppliers.find(({ wlxz }) => wlxz === '装卸')!
  const market = tradersOf(company).find(({ wldw }) => wldw.includes('装饰城'))!
  const weight = sumOf(detail, ({ dz, sl }) => numberOf(dz) * sl)
  // A weight of 1000 costs 120 for freight and 25 for unloading; 2400 costs 246, 60 and 50 for the
  // market. Exactly 500 is still unloaded for nothing, and exactly 2000 has no market fee.
  const [zyf, zzxf, qtzfy] = [rounded(30 + weight * 0.09, 1), weight > 500 ? rounded(weight * 0.025, 1) : 0, weight > 2000 ? 50 : 0]
  // A fee of 0 spreads nothing, so the header then has neither the firm nor the amount.
  Object.assign(header, {
    jsr: clerk.xm, jsrId: clerk.employId,
    ysbm: carrier.gysbm, ysgs: carrier.gysmc, zyf,
    ...zzxf && { bybm: unloader.gysbm, bygs: unloader.gysmc, zzxf },
    ...qtzfy && { qtbm: market.wlbm, qtdw: market.wldw, qtzfy },
  })
  // Spread even when a fee is 0, since the sum below needs a number in all three fields.
  spread(detail, 'yf', zyf)
  spread(detail, 'zxf', zzxf)
  spread(detail, 'qtfy', qtzfy)
  for (const line of detail) {
    // Cost is the purchase amount plus the line's shares: 1000 with 40, 10 and 0 makes 1050, and
    // for a quantity of 20 a unit cost of 52.5.
    line.rkje = rounded(line.cgje + line.yf + line.zxf + line.qtfy, 4)
    line.rkdj = rounded(line.rkje / line.sl, 6)
  }
}

/**
 * What one firm is owed for one receipt; `storage` is the header of that bill, not the bill.
 */
interface Debt { code: string, name: string, amount: number, storage: Row }

/** Pays a firm for what it did or sent on one day; `share` is how much of it. */
function pay(company: Company, account: Account, debts: Debt[], paidOn: string, zy: string, share = 1) {
  const { bills, newId, staff } = company
  // Firm and date are taken from the first debt and hold for all rows, so the debts must not be
  // empty and must share both.
  const [{ code: gysbm, name: gysmc, storage: { kdrq } }] = debts
  const writeoff = debts.map(({ amount, storage }, index): Row => ({
    rowno: index + 1, writeoffId: newId(), ydId: storage.storageId, ywdh: storage.xtdh, djlx: '入库单', kdrq, djje: amount, yfkje: 0, wfkje: amount,
    bcfkje: rounded(amount * share, 2), cxje: 0, sm: '',
  }))
  // Summed from the rounded rows, so that the payment equals its rows to the cent even when only
  // half is paid.
  const fkje = sumOf(writeoff, ({ bcfkje }) => bcfkje)
  const [{ xm: jsr, employId: jsrId }] = staff
  const { jszh, settlement } = settle(company, account, fkje)
  bills.add('payment', { kdrq: paidOn, lczt: '生效', gysbm, gysmc, fkje, jszh, jsr, jsrId, cjr: jsr, zy }, { writeoff, prepaid: [], settlement })
}

/** Makers are paid after a month, each time from the bank account that has most. */
function payGoods(company: Company, received: Bill[]) {
  // The balances are read once, before the loop, which is why each payment below has to be booked
  // here by hand as well.
  const moved = new Map<string, number>()
  for (const { zhbm, amount } of fundMovements(company)) moved.set(zhbm, (moved.get(zhbm) ?? 0) + amount)
  // The first two accounts are passed over; at least one must remain, or the reduce below throws.
  const [, , ...banks] = company.accounts
  const left = (account: Account) => numberOf(account.qcye) + (moved.get(account.zhbm) ?? 0)
  for (const { header } of received) {
    const paidOn = dayAfter(header.kdrq, 30)
    if (paidOn > getNowDay()) continue
    // With equal balances the earlier account is kept.
    const account = banks.reduce((richest, one) => left(one) > left(richest) ? one : richest)
    pay(company, account, [{ code: header.gysbm, name: header.gysmc, amount: rounded(header.zje, 2), storage: header }], paidOn, '货款')
    moved.set(account.zhbm, (moved.get(account.zhbm) ?? 0) - header.zje)
  }
}

/** 入库费用: freight, unloading and the market's charge for what the company has received, most of it paid */
export function sampleStorageFees(company: Company) {
  const random = new Random(20031)
  // Must come before the receipts are listed, so that the samples are charged and paid for too.
  receiveSamples(company)
  const received = company.bills.of('entrybank').toReversed()
  for (const bill of received) charge(company, bill, random)
  const fees = received.flatMap(({ header }): Debt[] => [
    { code: header.ysbm, name: header.ysgs, amount: numberOf(header.zyf), storage: header },
    { code: header.bybm, name: header.bygs, amount: numberOf(header.zzxf), storage: header },
    { code: header.qtbm, name: header.qtdw, amount: numberOf(header.qtzfy), storage: header },
  ]).filter(({ amount }) => amount)
  // Grouping by firm and day gives pay the debts of one firm and one date that it relies on.
  for (const together of groupBy(fees, ({ code, storage }) => `${code}/${storage.kdrq}`)) {
    const { kdrq } = together[0].storage
    // Receipts younger than 5 days stay unpaid, those of 5 to 19 days are half paid, and from 20
    // days on the fee is paid in full.
    const paidOn = dayAfter(kdrq, 5)
    // Half of it is paid until everything was looked through.
    if (paidOn <= getNowDay()) pay(company, company.accounts[0], together, paidOn, '入库费用', dayAfter(kdrq, 20) > getNowDay() ? 0.5 : 1)
  }
  // Pays header.zje, the price of the goods alone, which charge has left as it was.
  payGoods(company, received)
}
