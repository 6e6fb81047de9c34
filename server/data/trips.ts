/*
 * Books dispatch bills for goods that were sold, returned or moved between warehouses. sampleTrips
 * first settles how each sales bill reaches its customer, then groups the older bills by day, cuts
 * each day into loads and hands every load to drive, which adds one bill. Two trips of today are
 * left open at the end. The bills that ride must exist beforehand.
 */
import { pcyjinfo } from '../../src/shared/config/options'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { sumOf } from '../../src/shared/numbers'
import { stopFor, type DeliveryCategory, type Stop } from '../../src/shared/trips'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import { deliveries, returns } from '../../src/shared/sales'
import { groupBy } from '../calls/select'
import { tripBill } from '../goods/trips'
import { submit } from './submit'
import { handledBy } from '../company/people'

/** What a tonne costs, by how much there is to bring */
const bands: [name: string, price: number, from: number, to: number | ''][] = [
  ['小件配送', 160, 0, 0.5], ['市内配送', 120, 0.5, 3], ['整车配送', 90, 3, 12],
]

/** 送货类别 of the company */
export const deliveryCategoriesOf = perCompany(({ newId }): DeliveryCategory[] => pcyjinfo.flatMap((pcyj) => bands.map(([mc, dj, zlc, zld]) => ({ pcyj, mc, dj, zlc, zld })))
  .map((category, index) => ({ id: newId(), bh: `SH${String(index + 1).padStart(3, '0')}`, bz: category.zlc ? '' : '含搬运上楼', ...category })))

const plates = ['苏E·7K210', '苏E·3M586']
/**
 * The most bills on one trip: a day with 20 makes loads of 8, 8 and 4.
 */
const most = 8

/** 派车送货单: every day's bills rode on the next one. Only those of the last days still wait, some of them for customers who fetch their goods. */
export function sampleTrips(company: Company) {
  const { bills, newId, staff, suppliers } = company
  const categories = deliveryCategoriesOf(company)
  const drivers = staff.filter(({ drzw }) => drzw === '司机')
  const planner = staff.find(({ rzbm }) => rzbm === '仓储物流部')!
  const carrier = suppliers.find(({ gysmc }) => gysmc.endsWith('专线'))!

  // Needs at least one bill, because the trip takes its date from the first. What is in more wins
  // over the defaults, which is how today's trips get their own date and state.
  function drive(riding: Bill[], pcyj: string, index: number, more: object = {}): Bill {
    const [{ kdrq }] = riding.map(({ header }) => header)
    const offered = categories.filter((category) => category.pcyj === pcyj)
    const detail = riding.map((bill, row): Stop => ({ ...stopFor(tripBill(company, bill), offered, 1), detailsId: newId(), rowno: row + 1 }))
    const { xm, gh, gzdh } = drivers[index % drivers.length]
    return bills.add('dispatch', {
      kdrq, yyrq: dayAfter(kdrq, 1), lczt: '生效', zbdh: '', pcyj, jffs: 1, cph: plates[index % plates.length], sjbm: gh, sjxm: xm, sjdh: gzdh,
      ysbm: carrier.gysbm, ysgs: carrier.gysmc, sfyf: sumOf(detail, ({ ftyf }) => ftyf), ...handledBy(planner), bz: '', ...more,
    }, { detail })
  }

  // Days are compared as text, which works because year, month and day stand in that order.
  const isPast = ({ header }: Bill) => header.kdrq < dayAfter(getNowDay(), -5)
  const customers = bills.effective(...deliveries, ...returns)
  // Keeps a way of delivery that is already set. Of the others, places 3, 10, 17 and so on are
  // fetched if recent. This has to come before the choice of today's deliveries, which leaves out
  // the fetched ones.
  for (const [index, bill] of customers.entries()) bill.header.shfs ||= index % 7 === 3 && !isPast(bill) ? '客户自提' : '送货上门'
  // Grouped apart, so that a transfer between warehouses doesn't share a trip with customers'
  // goods of the same day.
  const byDay = [customers, bills.effective('allotment')].flatMap((riding) => groupBy(riding.filter(isPast), ({ header }) => header.kdrq))
  for (const [index, day] of byDay.entries()) {
    const isOf = (kinds: readonly string[]) => day.some(({ kind }) => kinds.includes(kind))
    const pcyj = isOf(['allotment']) ? '依据调拨' : !isOf(returns) ? '依据出库' : isOf(deliveries) ? '依据出库退货' : '依据退货'
    for (let first = 0; first < day.length; first += most) drive(day.slice(first, first + most), pcyj, index + first)
  }
  const today = { kdrq: getNowDay(), yyrq: dayAfter(getNowDay(), 1), lczt: '制订' }
  // At least three such deliveries are needed, as drive reads the header of each.
  const [first, second, third] = bills.effective('delivery').filter((bill) => !isPast(bill) && bill.header.shfs !== '客户自提').slice(-3)
  drive([first, second], '依据出库', 0, today)
  submit(company, drive([third], '依据出库', 1, today))
}
