/*
 * Makes the sample traders from a table of firm names and links them to the homes of customers.
 * sampleHelpers reads the finished list and writes names and codes straight onto the address
 * records, so customers and staff have to be there first.
 */
import type { OtherTrader } from '../../src/shared/endpoints/suppliers'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import { personName } from './partners'
import { phoneNumber } from './people'
import { Random } from './random'

/**
 * Order counts: sampleHelpers takes designers from the first four places, so 设计师 must stay on top
 * with at least four names.
 */
const names: Record<string, string[]> = {
  设计师: ['云上空间设计', '木石设计工作室', '拾光软装', '一方设计事务所'], 施工班组: ['老周装修队', '匠心泥瓦班组', '宏图水电班组'],
  物业: ['城东装饰城管理处', '翠湖花园物业'], 服务: ['家和监理', '同城安装服务部', '顺手家政'], 其他: ['江畔房产中介', '百姓搬家'],
}

/** The designers, fitters and go-betweens with whom the sample company deals */
export const tradersOf = perCompany(({ newId }): OtherTrader[] => {
  const rows = Object.entries(names).flatMap(([wlxz, firms]) => firms.map((wldw) => ({ wldw, wlxz })))
  // Seeded by the fourteen rows; another firm changes the seed for everybody's contacts.
  const random = new Random(rows.length)
  return rows.map(({ wldw, wlxz }, index) => ({
    traderId: newId(), wlbm: `WL${String(index + 1).padStart(3, '0')}`, wldw, wlxz, lxr: personName(random), lxdh: phoneNumber(random),
    lxdz: `${random.pick(['学院路', '滨江路', '建设路'])}${random.whole(1, 399)}号`, qy: wldw !== '百姓搬家', yerq: '', qcye: '', bz: '',
  }))
})

/** Who brought each customer, who designs their homes, and who leads the work there */
export function sampleHelpers(company: Company) {
  const traders = tradersOf(company)
  for (const address of company.customers.flatMap(({ addresses }) => addresses)) {
    // Address 6 gets introducer 6 % 14 = 6, 宏图水电班组, and designer 6 % 4 = 2, 拾光软装.
    const [introducer, designer] = [traders[address.addressId % traders.length], traders[address.addressId % 4]]
    const leader = company.staff[address.addressId % company.staff.length]
    Object.assign(address, { jsr: introducer.wldw, jsrbm: introducer.wlbm, sjs: designer.wldw, sjsbm: designer.wlbm, xmjl: leader.xm, xmjlbm: leader.gh })
  }
}
