import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import maps from '../../src/shared/field-maps/delivery'
import { clean, sumOf } from '../../src/shared/numbers'
import type { TripBill } from '../../src/shared/trips'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { deliveries, deliveryDays, returns } from '../../src/shared/sales'
import { pick } from '../calls/select'
import { holdersOf } from './whole-bills'

/** The kinds of bills that go on trips, by what pickers and reminders call them */
export const tripKinds: Record<number, readonly BillDirectory[] | undefined> = { 1: deliveries, 2: returns, 3: ['allotment'] }

/** 派车状态 */
export function tripState(company: Company): (bill: Bill) => string {
  const trips = holdersOf(company, 'dispatch')
  return ({ id }) => trips.has(id) ? '全部派车' : '未派车'
}

const told = [...new Set(['xtdh', 'zbdh', 'kdrq', 'bz', 'shfs', 'ckyj', 'thyj', 'dbyj', 'deliveryId', 'returnId', 'allotId', ...maps.client.map(([key]) => key)])]

/** A transfer goes to a warehouse. Who made it knows what is to be done there. */
function destination({ staff, warehouses }: Company, { drbm, drck, jsr, jsrId }: Row): Row {
  const dz = warehouses.find(({ ckbm }) => ckbm === drbm)?.dz ?? ''
  return { shdz: [drck, dz].filter(Boolean).join(' '), lxr: jsr, lxdh: staff.find(({ employId }) => employId === Number(jsrId))?.gzdh ?? '' }
}

/** A bill as those who plan trips see it */
export function tripBill(company: Company, { kind, header, blocks: { detail = [] } }: Bill): TripBill {
  const total = (field: string) => sumOf(detail, (line) => line[field])
  const bill = { ...pick(header, told), djlx: billKinds[kind].name, zts: total('ts'), zsl: total('sl'), zje: header.zje, zzl: total('dzxj'), zpf: total('pf'), shrq: deliveryDays(detail) } as TripBill
  return kind === 'allotment' ? { ...bill, ...destination(company, header), zzl: clean(bill.zzl / 1000) } : bill
}
