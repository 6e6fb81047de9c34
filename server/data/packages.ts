import { rounded } from '../../src/core/numbers'
import { perCompany } from '../core/per-company'
import type { Goods } from './goods'

interface Package {
  groupId: number
  tcmc: string
  cxrqc: number
  cxrqd: number
  /** Empty for all grades and channels */
  khdj: string
  xsqd: string
  bz: string
  lines: { detailId: number, goods: Goods, sl: number, cxdj: number }[]
}

const rows: [name: string, grade: string, channel: string, remark: string, discount: number, lines: [goods: string, quantity: number][]][] = [
  ['三房两厅瓷砖套餐', '', '', '含客餐厅地砖、厨卫墙地砖，不含铺贴', 0.8, [['云境灰', 72], ['哑光白', 160], ['素水泥', 24], ['瓷砖胶', 40]]],
  ['单卫焕新套餐', '', '', '马桶、花洒、盆柜一次配齐', 0.85, [['虹吸连体马桶', 1], ['恒温花洒', 1], ['岩板一体盆柜', 1], ['面盆龙头', 1]]],
  ['卧室木地板套餐', '', '零售', '45 平方起，送静音防潮垫', 0.82, [['浅橡', 46.31], ['静音防潮垫', 1], ['铝合金收边条', 6]]],
  ['会员厨房套餐', '会员', '', '', 0.78, [['浅灰布纹', 96], ['暖沙', 20], ['美缝剂 亮白', 6]]],
  ['VIP 大板背景墙', 'VIP', '', '含一次免费上门测量', 0.88, [['潘多拉', 6.24], ['瓷砖胶', 12]]],
  ['家装公司样板间套餐', '', '家装公司', '每月限三套', 0.72, [['月光石', 64], ['手工白', 440], ['金属腰线', 30]]],
]

/** 套餐价格, valid from last month to the next but one */
export const packagesOf = perCompany(({ goods, newId }): Package[] => {
  const now = new Date()
  const month = (months: number, day: number) => new Date(now.getFullYear(), now.getMonth() + months, day).getTime()
  return rows.map(([tcmc, khdj, xsqd, bz, discount, lines]) => ({
    groupId: newId(), tcmc, khdj, xsqd, bz, cxrqc: month(-1, 1), cxrqd: month(3, 0),
    lines: lines.map(([name, sl]) => {
      const item = goods.find(({ spmc }) => spmc === name)!
      return { detailId: newId(), goods: item, sl, cxdj: rounded(item.bzdj * discount, 2) }
    }),
  }))
})
