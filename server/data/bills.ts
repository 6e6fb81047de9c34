import { countshoopinfo, billsstatistics } from '../../src/core/lines'
import type { Row } from '../core/bill-store'
import type { Company } from './company'
import type { Customer } from './partners'
import type { Random } from './random'

const dayBefore = (days: number) => {
  const date = new Date()
  date.setDate(date.getDate() - days)
  return `${date.getFullYear()}-${String(date.getMonth() + 1).padStart(2, '0')}-${String(date.getDate()).padStart(2, '0')}`
}

/** How the server names a customer on a bill. */
export function customerOf(customer: Customer, address = customer.addresses[0]!): Row {
  const { customerId, addresses: _, qy: __, ...fields } = customer
  const { lxr, lxdh, ssxq, ssxqId, shdz } = address
  return { ...fields, khId: customerId, lxr, lxdh, ssxq, ssxqId, shdz }
}

/** Some months of the dealer's work: each day a few orders, most of them soon delivered and paid. */
export function sampleBills(company: Company, random: Random) {
  const { bills, customers, goods, newId, staff, warehouses } = company
  const clerks = staff.filter(({ type }) => type === 0)

  function line(discount: number): Row {
    const item = random.pick(goods)
    const { warehouseId, ckbm, ckmc } = warehouses[0]!
    const counted: Row = {
      ...item, mxid: newId(), spId: item.goodsId, ybzdj: item.bzdj, spdj: '优等品', pc: `${random.whole(2401, 2412)}${random.pick(['A', 'B', 'C'])}`,
      jk: discount, jhdj: Math.round(item.bzdj * discount * 100) / 100, ckid: warehouseId, ckbm, ckmc, xslb: '正常销售',
      goods_num: item.bzgg ? random.whole(4, 60) * item.bzgg * item.fzgg : random.whole(1, 4),
    }
    countshoopinfo(counted, 'sl')
    return { ...counted, sl: counted.goods_num }
  }

  for (let ago = 230; ago >= 0; ago--) {
    const kdrq = dayBefore(ago)
    for (let count = random.whole(2, 9); count > 0; count--) {
      const customer = random.pick(customers)
      const clerk = random.pick(clerks)
      const party = { ...customerOf(customer, random.pick(customer.addresses)), jsr: clerk.xm, jsrId: clerk.employId, cjr: clerk.xm }
      const detail = Array.from({ length: random.whole(1, 6) }, () => line(random.pick([1, 0.95, 0.9, 0.88, 0.85])))
      const totals = billsstatistics(detail)
      const isDone = ago > 2 || random.chance(0.5)
      const isDelivered = isDone && ago > 6 && random.chance(0.9)
      const order = bills.add('dinhuo', {
        ...party, kdrq, lczt: isDone ? '生效' : '制订', ddlx: random.chance(0.85) ? '新订' : '补货', dhyj: '手工录入',
        ckzt: isDelivered ? '全部出库' : '未出库', zje: Number(totals.shopsum), sl: totals.shopnumber, bz: '',
      }, { detail })
      if (!isDelivered) continue
      const later = Math.max(0, ago - random.whole(1, 6))
      bills.add('delivery', {
        ...party, kdrq: dayBefore(later), lczt: '生效', ckyj: '订货出库', skzt: '未收款', pczt: '未派车',
        dhdId: order.id, dhdh: order.header.xtdh, dhrq: kdrq, zje: Number(totals.shopsum), bz: '',
      }, { detail: detail.map((row) => ({ ...row, mxid: newId(), dhdid: order.id, dhmxid: row.mxid, dhdh: order.header.xtdh, dhrq: kdrq })) })
    }
  }
}
