import type { Id } from '../id'
import type { Transfer } from '../kinds/allotment'
import type { CustomerFacts, ServedCustomer } from '../parties'

/** 加工 of goods: what is done to them, and what that costs */
export interface Work {
  /** 基础砖编码 and 基础砖规格 */
  jczbm?: string
  jczgg?: string
  /** 加工前数量, 加工需求 and 加工后数量 */
  jgqsl: number | string
  jgxq: string
  jghsl: number | string
  /** 加工类别 */
  jglb: string
  jglbId?: Id
  /** 计价单位, 计价数量, 加工单价 and 加工金额 */
  jjdw: string
  jjsl: number | string
  jgdj: number | string
  jgje: number | string
}

/** Work on the goods of a transfer, and the customer whom these are for */
export interface TransferredWork extends Work, Pick<ServedCustomer, keyof CustomerFacts | 'xsbmId' | 'ywygh' | 'dgygh'>, Pick<Transfer, 'kdrq'> {
  /** The line of the order that it was asked for by */
  yjgmxid: Id
  /** 收客单价 and 收客金额 */
  skdj: number | string
  skje: number | string
}

/** The same as a transfer tells it */
export interface UnsettledWork extends TransferredWork, Pick<Transfer, 'allotId' | 'xtdh' | 'gldh' | 'dwbm' | 'jgdw'> {
  mxid: number
}

/** 加工类别, as it is offered for a goods line */
export interface ProcessingCategory {
  typeId: number
  /** 编号 */
  bh: string
  /** 加工名称 */
  jgmc: string
  /** 计价单位 */
  jjdw: string
  /** 收客单价 */
  skdj: number
}

/** A category as the company keeps it */
export interface ProcessingRecord extends ProcessingCategory {
  /** 加工单价: what the work costs the company */
  jgdj: number
  bz: string
}

/** 加工 of a goods line, as choosers and the server name it */
export interface ProcessingEntry extends Record<string, unknown>, Work {
  id?: Id
  /** The saved entry */
  mxid?: Id | null
  /** The saved goods line that is processed */
  detailId?: Id
  /** 使用位置 */
  sywz?: string
  rowno?: number
}

declare module './index' {
  interface Endpoints {
    process_type: Counted<ProcessingCategory>
    /** What no settlement pays for yet */
    process_allot_list: UnsettledWork[]
  }
}
