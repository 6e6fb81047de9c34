import type { CommonLine } from '../goods-line'
import type { BillHeader, Handler } from '../header'
import type { Id } from '../id'
import type { BillKind } from './kind'

/** 报废单: spoiled goods that are written off */
const scrap = {
  name: '报废单', prefix: 'BF', editor: '/pages/scrap/add_scrap', header: 'order', id: 'scrapId',
  record: 'upmsScrap', askedBy: 'id',
  blocks: { dets: { id: 'detailId', reply: 'upmsScrapDetail' } },
  endpoint: 'scrap', rights: 'scrap', bType: 11, billType: 90,
  required: 'sqbm 申请部门',
  lines: { type: 23, amount: false, stock: 'moves', required: 'ckbm 仓库编码' },
} as const satisfies BillKind

export default scrap

export interface Scrap extends BillHeader, Handler {
  scrapId: Id
  /** 申请部门 */
  sqbm: string
  sqbmId: Id
  /** 关联单号: the stock-in with which the goods came */
  gldh?: string
  /** 总数量, in lists */
  zsl: number
}

export interface ScrapLine extends CommonLine {
  /** 套数 */
  ts: number | string
  /** 报废类别 */
  bflb: string
}

declare module './index' {
  interface BillKinds { scrap: typeof scrap }
  interface Headers { scrap: Scrap }
  interface Rows { scrap: { dets: ScrapLine } }
}
