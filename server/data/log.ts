/*
 * Derives log entries from the orders themselves, so that the name, number and day of each entry
 * agree with a bill. The cjr of an order must be the name of someone in staff: the place in that
 * list chooses the phone and the last part of the ip.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import { DateToUnix, getNowDay } from '../../src/shared/dates'
import type { OperationLogEntry } from '../../src/shared/endpoints/company'
import type { Company } from '../company/company'

const phones = [['Android', 'HUAWEI'], ['iOS', 'iPhone'], ['Android', 'Xiaomi'], ['Android', 'OPPO']] as const

/** Who entered the latest orders before today, the newest first. What has been entered since stands in the company's own log. */
export function sampleHistory({ bills, staff, users, newId }: Company): OperationLogEntry[] {
  const { name } = billKinds.dinhuo
  const orders = bills.of('dinhuo').filter(({ header }) => !header.cjrId && header.kdrq < getNowDay()).slice(0, 40)
  return orders.map(({ header: { cjr, kdrq, xtdh } }, index) => {
    const clerk = staff.findIndex(({ xm }) => xm === cjr)
    const [sblx, sbmc] = phones[clerk % phones.length]
    // Runs backwards from 17:59 for index 0 to 16:52 for index 1. After nine entries the hour
    // starts again at 17, which is why the result is sorted at the end.
    const time = `${kdrq} ${String(17 - index % 9).padStart(2, '0')}:${String(59 - index * 7 % 60).padStart(2, '0')}:12`
    const account = users.find(({ employee }) => employee === staff[clerk])?.username ?? staff[clerk].gh.toLowerCase()
    return {
      id: newId(), yhxm: cjr, czzh: account, czsj: DateToUnix(time) * 1000, czbd: name, sblx, sbmc,
      ip: `192.168.1.${20 + clerk}`, dlwz: '广东省佛山市', czrz: `新增${name} ${xtdh}`,
    }
  }).toSorted((a, b) => b.czsj - a.czsj)
}
