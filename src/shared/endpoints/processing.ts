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

declare module './index' {
  interface Endpoints {
    process_type: { rows: ProcessingCategory[], total: number }
  }
}
