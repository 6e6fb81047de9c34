/*
 * Turns a table of packages into bills of the kind group. Each line looks up its goods by name and
 * works out the normal and the reduced amount, and the bill adds these up. Periods are given in
 * months from now, so the samples stay current or expired whenever they are made.
 */
import { formatDate } from '../../src/shared/dates'
import { rounded, sumOf } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { pricedGoods } from './prices'

/**
 * discount is the part of the price that remains: 0.8 means that 80 percent is paid. An empty
 * grade or channel is stored as empty text.
 */
type PackageRow = [
  name: string, grade: string, channel: string, remark: string, discount: number, lines: [goods: string, quantity: number][],
  /** Its first month and the one after its last, counted from now, and its state */
  more?: { months?: [from: number, to: number], lczt?: string },
]

/**
 * The goods names must match spmc exactly, since samplePackages finds the goods by them and throws
 * when one is missing.
 */
const rows: PackageRow[] = [
  ['三房两厅瓷砖套餐', '', '', '含客餐厅地砖、厨卫墙地砖，不含铺贴', 0.8, [['云境灰', 72], ['哑光白', 160], ['素水泥', 24], ['瓷砖胶', 40]]],
  ['单卫焕新套餐', '', '', '马桶、花洒、盆柜一次配齐', 0.85, [['虹吸连体马桶', 1], ['恒温花洒', 1], ['岩板一体盆柜', 1], ['面盆龙头', 1]]],
  ['卧室木地板套餐', '', '零售', '45 平方起，送静音防潮垫', 0.82, [['浅橡', 46.31], ['静音防潮垫', 1], ['铝合金收边条', 6]]],
  ['会员厨房套餐', '会员', '', '', 0.78, [['浅灰布纹', 96], ['暖沙', 20], ['美缝剂 亮白', 6]]],
  ['VIP 大板背景墙', 'VIP', '', '含一次免费上门测量', 0.88, [['潘多拉', 6.24], ['瓷砖胶', 12]]],
  ['门店铺货套餐', '分销商', '分销', '首次铺货，附送样板架', 0.7, [['云境灰', 180], ['雪山白', 180], ['素水泥', 120], ['老木纹', 60]]],
  ['家装公司样板间套餐', '', '家装公司', '每月限三套', 0.72, [['月光石', 64], ['手工白', 440], ['金属腰线', 30]]],
  ['双卫焕新套餐', '', '零售,设计师', '定价待总经理确认', 0.83, [['智能一体马桶', 2], ['恒温花洒', 2], ['岩板一体盆柜', 2]], { lczt: '制订' }],
  ['全屋木门套餐', '', '', '', 0.86, [['平板门 白混油', 9.45], ['格栅玻璃门', 1.89], ['静音磁吸锁', 6]], { lczt: '制订' }],
  ['阳台花砖套餐', '', '零售', '', 0.8, [['湖蓝', 600], ['美缝剂 亮白', 2]], { lczt: '制订' }],
  ['开春瓷砖套餐', '', '零售', '活动已结束', 0.76, [['卡其米黄', 80], ['哑光白', 120]], { months: [-8, -5] }],
  ['年中地板套餐', '', '', '活动已结束', 0.79, [['灰橡', 50], ['静音防潮垫', 1]], { months: [-6, -3] }],
]

/** A day of a month that is counted from now; 0 is the last one of the month before. */
export function dayOf(month: number, day: number): string {
  // Date carries months and days over the edge of a year or month. In May, dayOf(-1, 1) is the
  // first of April and dayOf(3, 0) the last of July; in January, month -1 falls in December of the
  // year before.
  const now = new Date()
  return formatDate(new Date(now.getFullYear(), now.getMonth() + month, day).getTime(), 3)
}

/** 套餐价格: most are in force from last month to the next but one. */
export function samplePackages(company: Company) {
  const { bills, departments, newId, staff } = company
  const goods = pricedGoods(company)
  const [{ xm }] = staff

  function line(name: string, sl: number, discount: number, index: number): Row {
    const { goodsId, spbm, spmc, spgg, ppmc, dw, bzdj } = goods.find((item) => item.spmc === name)!
    // The unit price is rounded before it is multiplied, so that cxje agrees with the price shown:
    // 10.55 at 0.85 becomes 8.97, and 46 of them cost 412.62 rather than 412.51.
    const cxdj = rounded(bzdj * discount, 2)
    return {
      rowno: index + 1, detailId: newId(), goodsId, spbm, spmc, spgg, ppmc, dw, spdj: '优等品', pc: '', sl, bzdj, yjje: rounded(bzdj * sl, 2),
      cxjk: discount, cxdj, cxje: rounded(cxdj * sl, 2), xslb: '套餐商品', sm: '',
    }
  }

  // The first one of the table is listed first.
  for (const [tcmc, khdj, xsqd, bz, discount, contents, { months: [from, to] = [-1, 3], lczt = '生效' } = {}] of rows.toReversed()) {
    const lines = contents.map(([name, sl], index) => line(name, sl, discount, index))
    // The totals add up the rounded amounts of the lines, so they match what the lines show.
    // Without months of its own a package runs from the first day of last month to the end of the
    // month after next.
    bills.add('group', {
      lczt, tcmc, khdj, xsqd, bz, cxrqc: dayOf(from, 1), cxrqd: dayOf(to, 0), cxbm: departments.name, cxbmId: String(departments.organizationId),
      tcdj: '', yjzje: sumOf(lines, ({ yjje }) => yjje), cxzje: sumOf(lines, ({ cxje }) => cxje), cjr: xm, xgr: xm,
    }, { detail: lines })
  }
}
