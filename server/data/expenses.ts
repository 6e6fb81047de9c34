/*
 * Books a year of running costs and other income through one function, enter, which builds header,
 * rows and settlement for expenses, income and deferred expenses alike. Costs that stem from other
 * bills, such as rent, freight and wages, go through pay, which groups open amounts by day of
 * payment and hands each group to enter. Rent must be entered as a deferred expense before pay can
 * find its monthly parts. A few drafts are left over, one of them submitted.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { rounded, sumOf } from '../../src/shared/numbers'
import { rowFields, takenRow, type TakingKind } from '../../src/shared/related-bills'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { relatedAmounts } from '../money/related-amounts'
import { groupBy } from '../calls/select'
import { settle } from './settle'
import { tradersOf } from './traders'
import { submit } from './submit'
import { handledBy } from '../company/people'

const year = new Date().getFullYear()
/**
 * First days of the months as text with leading zeros, so that they can be compared and sorted as
 * strings.
 */
const months = Array.from({ length: 12 }, (_, month) => `${year}-${String(month + 1).padStart(2, '0')}-01`)
const shops = ['红旗路店', '建材城店', '开发区店'] as const

export const ago = (days: number) => dayAfter(getNowDay(), -days)

/**
 * Finds the id of a department through somebody who works there; one without staff gets ''.
 */
const place = ({ staff }: Company, name: string) => ({ ftbm: name, ftbmId: staff.find(({ rzbm }) => rzbm === name)?.rzbmId ?? '' })

/** Enters an expense, an income or a deferred expense; rows without a day count on that of the bill. A draft has no money yet, unless it names an account. */
function enter(company: Company, kind: TakingKind, kdrq: string, zy: string, rows: Row[], { lczt = '生效', account = lczt === '生效' ? '对公账户' : '', ...more }: Row = {}): Bill {
  // The default account hangs on lczt: an effective bill uses 对公账户, a draft none. Passing
  // undefined has the same effect as leaving it out, which pay relies on.
  const { accounts, bills, newId, staff } = company
  const { amount, day } = rowFields(kind)
  const clerk = staff.find(({ drzw }) => drzw === '会计')!
  const header = { kdrq, lczt, zbdh: '', ...handledBy(clerk), ...more }
  // A row may replace the defaults in front of it, its day included, but not mxid and rowno, which
  // are set last.
  const detail = rows.map((row, index): Row => ({ [day]: kdrq, xm: '', wlbm: '', wlmc: '', sm: '', ydid: '', ...row, mxid: newId(), rowno: index + 1 }))
  // A deferred expense moves no money itself, so it returns before any total or settlement is
  // made.
  if (kind === 'prepaid') return bills.add(kind, { ...header, bz: zy }, { detail })
  const zje = rounded(sumOf(detail, (row) => row[amount]), 2)
  // Without an account there is neither settlement nor number, and the empty number then makes the
  // paid or received amount 0 while zje keeps the total.
  const { settlement, jszh } = account ? settle(company, accounts.find(({ zhmc }) => zhmc === account)!, zje) : { settlement: [], jszh: '' }
  return bills.add(kind, { ...header, zy, zje, jszh, [kind === 'expend' ? 'zcje' : 'srje']: jszh ? zje : 0 }, { detail, settlement })
}

/** Pays amounts of one type of related bills, those with the same day of payment together; without one they stay open. */
export function pay(company: Company, type: string, zy: string, paidOn: (row: Row) => string, account?: string) {
  // paidOn gives both the key of the group and the day of payment. For freight it adds 15 less the
  // weekday, with Sunday as 7: a Wednesday gets 12 days and a Sunday 8, so deliveries of one week
  // all fall on the same Monday and are paid with one bill.
  for (const together of groupBy(relatedAmounts(company, type), paidOn)) {
    const kdrq = paidOn(together[0])
    // An empty day means not to be paid yet, and a day still to come is left out too; such amounts
    // stay open.
    if (kdrq && kdrq <= getNowDay()) enter(company, 'expend', kdrq, zy, together.map((row) => takenRow(type, row)), { account })
  }
}

/**
 * Whether a month is paid is decided by comparing text: a first day such as YYYY-03-01 is longer
 * than YYYY-03 and sorts after it, so in March the rent of March counts as not yet due, while that
 * of February is paid on the 5th of its month.
 */
function rent(company: Company) {
  const { wlbm, wldw: wlmc } = tradersOf(company).find(({ wldw }) => wldw.includes('装饰城'))!
  // One row for each shop and month, 36 in all. The shops pay 9000, 10,500 and 12,000, together
  // 31,500 a month, which makes the 378,000 of dtje over 12 months; change one and the other must
  // follow.
  enter(company, 'prepaid', months[0], '三家门店全年房租，按月支付', months.flatMap((dtrq) => shops.map((shop, index) => (
    { dtrq, txje: 9000 + index * 1500, zfzt: '未支付', sm: shop, wlbm, wlmc, ...place(company, shop) }))), { fymc: '房租', dtje: 378_000, dtqs: 12, dtrqc: months[0], dtbm: shops.join(','), dtbmId: shops.map((shop) => place(company, shop).ftbmId).join(',') })
  // That of this month is still to be paid.
  pay(company, '1', '门店房租', ({ dtrq }) => dtrq < getNowDay().slice(0, 7) ? dayAfter(dtrq, 4) : '')
  const { ftbm: dtbm, ftbmId: dtbmId } = place(company, shops[1])
  enter(company, 'prepaid', ago(1), '展厅翻新，待确认', [], { lczt: '制订', fymc: '装修费', dtje: 48_000, dtqs: 24, dtrqc: getNowDay(), dtbm, dtbmId })
}

function runShops(company: Company) {
  // The bill is dated seven days after the first, so only months that began at least eight days
  // ago are taken and no bill lies in the future. The remainders merely vary the amounts: month
  // index 6 adds 222 % 200 = 22.
  for (const [month, first] of months.filter((day) => day <= ago(8)).entries()) enter(company, 'expend', dayAfter(first, 7), '水电、网络与办公用品', [
    ...shops.map((shop, index): Row => ({ zclb: '水电物业费', je: 1180 + index * 240 + month * 37 % 200, ...place(company, shop) })),
    { zclb: '电话网络费', je: 599 }, { zclb: '办公费', je: 320 + month * 53 % 400, sm: '打印纸、硒鼓' },
  ], { account: '工商银行 6620' })
  // The second number is an index into shops.
  const adverts: [days: number, shop: number, je: number, sm: string][] = [
    [96, 0, 3600, '小区电梯广告'], [61, 1, 5200, '周年活动物料'], [33, 2, 2800, '短视频拍摄'], [12, 0, 3600, '小区电梯广告'],
  ]
  for (const [days, shop, je, sm] of adverts)
    enter(company, 'expend', ago(days), sm, [{ zclb: '广告宣传费', je, sm, ...place(company, shops[shop]) }], { account: '微信收款码' })
}

/** Card readers keep a part of what they take. That of the last month is still to be booked. */
function chargeCards({ bills }: Company) {
  // Days are compared as text; exactly 30 days ago is already outside.
  const receipts = bills.effective('receivables', 'advancereceived').filter(({ header }) => header.kdrq > ago(30))
  // The fee is written into the settlement rows in place: 5000 by card gives 30. Bills without a
  // settlement block are passed over.
  for (const row of receipts.flatMap(({ blocks }) => blocks.settlement ?? []))
    if (row.zhmc.startsWith('刷卡机')) row.sxf = rounded(row.jsje * 0.006, 2)
}

function earn(company: Company) {
  for (let month = 1; month < 9; month++)
    enter(company, 'income', ago(month * 30), '纸箱与边角料', [{ srlb: '废品收入', je: 260 + month * 71 % 190, ...place(company, '仓储物流部') }], { account: '现金' })
  const { gysbm: wlbm, gysmc: wlmc } = company.suppliers[0]
  enter(company, 'income', ago(47), '展厅补贴', [{ srlb: '装修补贴', je: 20_000, wlbm, wlmc, ...place(company, shops[0]) }])
  enter(company, 'income', ago(0), '退回场地押金', [{ srlb: '押金退回', je: 1000 }], { lczt: '制订' })
}

/** Running costs and other income, of every state */
export function sampleExpenses(company: Company) {
  rent(company)
  runShops(company)
  // On the second Monday after each week
  pay(company, '9', '送货运费', ({ kdrq }) => dayAfter(kdrq, 15 - (new Date(`${kdrq}T12:00`).getDay() || 7)), '建设银行 1187')
  // Only the wages of the oldest payroll get a day of payment; those of later ones return '' and
  // stay open.
  const [oldest] = company.payrolls.map(({ kdrq }) => kdrq).toSorted()
  pay(company, '13', '员工工资', ({ kdrq }) => kdrq === oldest ? kdrq : '')
  chargeCards(company)
  earn(company)
  enter(company, 'expend', ago(0), '门头维修', [{ zclb: '维修费', je: 860, ...place(company, shops[2]) }], { lczt: '制订' })
  // A draft that names its account, so enter settles the whole 7000 although the bill isn't
  // effective yet.
  const party = enter(company, 'expend', ago(1), '年会场地定金', [{ zclb: '福利费', je: 5000 }, { zclb: '押金支出', je: 2000 }], { lczt: '制订', account: '对公账户' })
  submit(company, party, '场地只留到周五')
}
