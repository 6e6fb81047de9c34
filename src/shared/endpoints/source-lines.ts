import type { GoodsLine } from '../lines'

/** A line of an earlier bill, from which a line of another one can be made */
export interface SourceLine extends GoodsLine {
  mxid: string | number
  /** 开单日期 of its bill */
  kdrq: string | number
  /** 系统单号 of its bill */
  xtdh: string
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
  /** What is done to the lines; `detailId` says to which */
  machining?: Record<string, unknown>[] | null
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
    delivery_chooseorder: unknown[]
    /** Cancels a part of some lines of an order */
    dihou_cancel: unknown
  }
}
