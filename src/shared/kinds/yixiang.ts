import type { RecordPhoto } from '../endpoints/after-sales'
import type { Track } from '../endpoints/leads'
import type { SalesLine } from '../goods-line'
import type { BillHeader } from '../header'
import type { Id } from '../id'
import type { CustomerFacts } from '../parties'
import type { BillKind } from './kind'

/** 意向客户 */
const yixiang = {
  name: '意向客户', draft: '跟踪', prefix: 'YX', editor: '/pages/yixiang/add_customer', header: 'bills', id: 'customerId',
  blocks: { follows: { id: 'mxid', reply: 'goods' }, tracks: { id: 'trackId', as: 'track' } },
  endpoint: 'yixiang', del: 'delete', rights: 'intenttional', billType: 100, ywdj: 1, sendsOwnId: true,
  required: 'khly 客户来源, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsqd 销售渠道',
  lines: { type: 2, price: 'ybzdj', amount: true, alone: true, stock: 'none' },
} as const satisfies BillKind

export default yixiang

/** What is known of a customer to be, and who looks after them */
export interface Lead extends Omit<BillHeader, 'zbdh'>, Omit<CustomerFacts, 'xsbm' | 'ywy' | 'dgy'> {
  customerId: Id
  /** 小区档案 of 所属小区 */
  ssxqId: Id
  /** 客户来源 */
  khly: string
  /** 经手人 */
  jsr: string
  /** 装修公司 and 装修进度; the latest track says how far they are */
  zxgs: string
  zxjd: string
  /** 跟踪状态, and the day on which it changed */
  gzzt: string
  ztgxrq: string
  /** 下次跟踪日期 */
  xcgzrq: string
  /** 成交金额 */
  cjje: number | string
  /** 已购品类 */
  ygpl: string
  /** 报备日期 and 报备单号 */
  bbrq: string
  bbdh: string
  /** 更新日期 */
  gxrq: string
  /** 报备部门, 报备业务员 and 报备导购员, with their ids and numbers */
  bbbm: string
  bbbmId: Id
  bbywy: string
  bbywyId: Id
  ywygh: string
  bbdgy: string
  bbdgyId: Id
  dgygh: string
  /** The lead as the alliance knows it; empty while it isn't shared */
  sysId: Id
  /** When somebody was there last, and when they ordered last, in lists */
  hfts: string | null
  xdrq: string
}

declare module './index' {
  interface BillKinds { yixiang: typeof yixiang }
  interface Headers { yixiang: Lead }
  interface Rows { yixiang: { follows: SalesLine, tracks: Track } }
  interface Extras { yixiang: { trackImage: RecordPhoto[] } }
}
