/*
 * Adds two kinds of promotion bills: some for departments and channels, others for named
 * customers. Both take their lines from one helper, which prices a few goods of a brand at a share
 * of the standard price. Departments, customers, staff and prices have to exist already, because
 * they are looked up by name or position.
 */
import { rounded } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { allDepartments } from '../company/people'
import { dayOf } from './packages'
import { pricedGoods } from './prices'

/** Each promotion: its months, counted from now, its remark, the brand and what it costs of the standard price, and whom it is for */
type PromotionRow = [from: number, to: number, remark: string, brand: string, discount: number, departments: string, channels: string, state?: '制订']

/**
 * The discount is the share that is still paid: 0.85 of a price of 200 is 170.
 */
const rows: PromotionRow[] = [
  [0, 1, '开业周年庆', '东麓陶瓷', 0.85, '门店', '零售', '制订'], [0, 2, '卫浴焕新月', '泉居卫浴', 0.88, '门店', ''],
  [0, 1, '家装公司集采', '远山砖业', 0.75, '家装组', '家装公司'], [-1, 1, '地板换新季', '木栖', 0.82, '红旗路店,建材城店', '零售,老客户介绍'],
  [0, 3, '工程项目价', '青禾陶艺', 0.7, '工程组', '工程'], [1, 2, '下月木门特惠', '木门世家', 0.86, '门店', '', '制订'],
  [-1, 2, '设计师专享', '林语地板', 0.8, '渠道部', '设计师'], [-2, 0, '辅材清仓', '固美', 0.6, '门店', '零售'],
  [-1, 3, '分销备货季', '青禾陶艺', 0.7, '门店', '分销'],
  [-4, -2, '春季建材节', '东麓陶瓷', 0.8, '门店', '零售'], [-6, -4, '新房交付季', '远山砖业', 0.83, '门店', '零售,设计师'],
]

/** 促销价格: most are for departments and channels, some for single customers */
export function samplePromotions(company: Company) {
  const { bills, customers, departments, newId, staff } = company
  const goods = pricedGoods(company)
  const [{ xm }] = staff
  // A department name that isn't in the tree throws here, so a misspelt row shows at once.
  const idOf = (name: string) => allDepartments(departments).find((department) => department.name === name)!.organizationId

  // At most four goods for each brand; a brand without goods gives a bill without lines.
  const lines = (brand: string, discount: number): Row[] => goods.filter(({ ppmc }) => ppmc === brand).slice(0, 4)
    .map(({ goodsId, spbm, spmc, spgg, ppmc, dw, bzdj }, index) => ({
      rowno: index + 1, detailId: newId(), goodsId, spbm, spmc, spgg, ppmc, dw, spdj: '优等品', pc: '', goods_num: 1, bzdj,
      cxjk: discount, cxdj: rounded(bzdj * discount, 2), xslb: '特价', sm: '',
    }))

  // The rows are added from last to first, so the top one becomes the latest bill. A row may name
  // several departments divided by commas, and their ids are joined in the same order.
  for (const [from, to, bz, brand, discount, cxbm, cxqd, lczt = '生效'] of rows.toReversed())
    bills.add('promotion', {
      lczt, cxrqc: dayOf(from, 1), cxrqd: dayOf(to, 0), cxyj: '部门渠道', cxbm, cxbmId: cxbm.split(',').map(idOf).join(','), cxqd, bz, cjr: xm, xgr: xm,
    }, { detail: lines(brand, discount), customerDetail: [] })

  // The number is a position in the customer list: each bill takes three customers from there, or
  // fewer where the list ends.
  for (const [first, lczt] of [[2, '生效'], [9, '生效'], [14, '制订']] as const)
    bills.add('promotion', {
      lczt, cxrqc: dayOf(0, 1), cxrqd: dayOf(6, 0), cxyj: '指定客户', cxbm: '', cxbmId: '', cxqd: '', bz: '老客户协议价', cjr: xm, xgr: xm,
    }, {
      detail: lines('东麓陶瓷', 0.78),
      customerDetail: customers.slice(first, first + 3).map(({ khbm, khmc, xsqd, khdj, xsbm, addresses: [address] }, index) => {
        // Contact data comes from the customer's first address, so a customer without one would
        // throw here.
        const { lxr, lxdh, ssxq, shdz } = address
        return { rowno: index + 1, mxid: newId(), khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm }
      }),
    })
}
