import type { Id } from '../id'
import type { PriceHeader, PriceLine } from '../prices'
import type { BillKind } from './kind'

/** 套餐价格 */
const group = {
  name: '套餐价格', prefix: 'TC', editor: '/pages/group/add_group', header: 'order', id: 'groupId',
  record: 'upmsGroup', askedBy: 'id',
  blocks: { dets: { id: 'detailId', reply: 'upmsGroupDetail', names: { sl: 'goods_num', cxjk: 'jk', cxdj: 'jhdj', yjje: 'jqje', cxje: 'jhje' } } },
  endpoint: 'group', rights: 'groupPrice',
  lines: { type: 24, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default group

export interface Package extends PriceHeader {
  groupId: Id
  /** 套餐名称 */
  tcmc: string
  /** 促销渠道 and 客户等级 that it is for: several, joined by commas */
  xsqd: string
  khdj: string
  /** 套餐定价, as typed */
  tcdj: number | string
  /** 原价总金额 and 促销总金额 of its goods */
  yjzje: number
  cxzje: number
}

declare module './index' {
  interface BillKinds { group: typeof group }
  interface Headers { group: Package }
  interface Rows { group: { dets: PriceLine } }
}
