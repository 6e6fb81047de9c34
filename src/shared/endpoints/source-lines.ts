import type { CommonLine, LineOrigin } from '../goods-line'
import type { Id } from '../id'
import type { Order } from '../kinds/dinhuo'
import type { ReturnedLine } from '../kinds/returndetail'
import type { GoodsLine } from '../lines'
import type { Work } from './processing'

/** What has become of a line: 出库 (ck), 退货 (th), 安装 (az), 请购 (qg), 采购 (cg), 入库 (rk) or 调拨 (db), by effective bills (sl) and by all that are saved (glsl), and what none of these holds (wglsl) */
type Passed = `${'ck' | 'th' | 'az' | 'qg' | 'cg' | 'rk' | 'db'}${'sl' | 'glsl' | 'wglsl'}`

/** A line of an earlier bill, from which a line of another one can be made. Each picker gets the figures that it shows. */
export interface SourceLine extends GoodsLine, Partial<LineOrigin>, Partial<Pick<ReturnedLine, 'ckdid' | 'ckdh' | 'ckrq'>>, Partial<Record<Passed, number>> {
  mxid: string | number
  /** 开单日期 of its bill */
  kdrq: string | number
  /** 系统单号 of its bill */
  xtdh: string
  /** 数量 and 取消数量 */
  sl?: number
  qxsl?: number
  /** Where goods were brought for it that a delivery takes there, and how many */
  places?: (Pick<CommonLine, 'ckid' | 'ckbm' | 'ckmc' | 'cwid' | 'cwmc'> & { sl: number })[]
}

/** What is done to such a line; `detailId` says to which */
export interface SourceWork extends Record<string, unknown>, Work {
  mxid: Id
  detailId: Id
  /** 加工单价 of a workshop, which is less than the customer pays */
  tjgdj?: number | string
}

/** How a picker gets such lines: some endpoints call them `detail`, others `rows`. */
export interface SourceLines {
  detail?: SourceLine[]
  rows?: SourceLine[]
  total: number
  /** Pictures by the ids of the goods */
  image?: { billId: number, url: string }[]
  imgurl?: string
  /** The codes of the goods by their ids */
  spidbyspbm?: Record<string, string>
  machining?: SourceWork[] | null
}

declare module './index' {
  interface Endpoints {
    /** 当前出库: what a customer got lately */
    dihou_subsidypresent: SourceLines
    /** 历史出库: what they got before that */
    dihou_subsidyhistory: SourceLines
    /** The lines of an order that aren't all delivered */
    delivery_chooseordermx: SourceLines
    /** Effective orders from which another bill can be made */
    delivery_chooseorder: Order[]
    /** Cancels a part of some lines of an order */
    dihou_cancel: null
  }
}
