/*
 * Adds a royalty bill for each of the six plans in each quarter of the year, 24 in all. The plans
 * name departments and posts in words, and these are resolved to ids through the company, so the
 * departments and staff must be there first.
 */
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { allDepartments, handledBy } from '../company/people'
import { postsOf } from './posts'

/**
 * Read once when the module loads, so all plans made by one process belong to the same year.
 */
const year = new Date().getFullYear()

/** Each plan: its name, its departments and posts, and what they get: of whose sales, from which month's turnover on, in % */
const plans: [name: string, departments: string[], posts: string[], rules: [jtfs: string, from: number, to: number, rate: number, more?: Row][]][] = [
  ['门店导购提成', ['红旗路店', '建材城店', '开发区店'], ['导购'], [
    ['个人计提', 0, 50_000, 1], ['个人计提', 50_000, 100_000, 1.5], ['个人计提', 100_000, 9_999_999, 2, { sm: '当月满额后整月按此比例' }],
  ]],
  ['店长团队提成', ['红旗路店', '建材城店', '开发区店'], ['店长'], [['部门计提', 0, 300_000, 0.3], ['部门计提', 300_000, 9_999_999, 0.5]]],
  ['设计师带单提成', ['门店', '渠道部'], ['设计师'], [['个人计提', 0, 9_999_999, 3, { xsqd: '设计师', zkc: 0.85, zkd: 1 }], ['个人计提', 0, 9_999_999, 1.5, { xsqd: '设计师', zkc: 0, zkd: 0.85 }]]],
  ['工程业务提成', ['工程组'], ['业务员'], [['个人计提', 0, 9_999_999, 0.8, { xsqd: '工程' }]]],
  ['家装渠道提成', ['家装组'], ['业务员'], [['个人计提', 0, 9_999_999, 1.2, { xsqd: '家装公司' }]]],
  ['特价商品提成', ['门店'], ['导购', '店长'], [['个人计提', 0, 9_999_999, 0.5, { xslb: '特价' }]]],
]

/** 提成方案: one for each kind of work, renewed every quarter */
export function sampleCommission(company: Company) {
  const departments = allDepartments(company.departments)
  const clerk = company.staff.find(({ drzw }) => drzw === '会计')!
  // A name in the plans that matches no department fails here rather than leaving a gap in the
  // joined ids.
  const idOf = (name: string) => departments.find((department) => department.name === name)!.organizationId
  const postId = (name: string) => postsOf(company).find(({ headshipName }) => headshipName === name)!.headshipId

  for (const [quarter, [from, to]] of [['01-01', '03-31'], ['04-01', '06-30'], ['07-01', '09-30'], ['10-01', '12-31']].entries())
    for (const [name, zxbm, zxgw, rules] of plans) company.bills.add('royalty', {
      kdrq: `${year}-${from}`, lczt: quarter < 3 ? '生效' : '制订', tcfa: `${year}年${'一二三四'[quarter]}季度${name}`,
      zxrqc: `${year}-${from}`, zxrqd: `${year}-${to}`, zxbm: zxbm.join(','), zxbmId: zxbm.map(idOf).join(','),
      zxgw: zxgw.join(','), zxgwId: zxgw.map(postId).join(','), bz: rules.length > 2 ? '退货从退货当月的业绩中扣除' : '',
      ...handledBy(clerk),
    }, {
      detail: rules.map(([jtfs, dyyjc, dyyjd, tcl, more], index) => ({
        rowno: index + 1, mxid: company.newId(), jtfs, xsqd: '', ppmc: '', xslb: '', dyyjc, dyyjd, zkc: '', zkd: '', tcl, sm: '', ...more,
      })),
    })
}
