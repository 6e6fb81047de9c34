/** Who can be asked to act on a bill, or told of it */
export interface Colleague {
  userId: number
  realname: string
  organizationFullName: string
  /** 岗位, joined by "," */
  headshipNames: string
}

/** 流程记录: a step of a bill's approval */
export interface ApprovalStep {
  createTime: string | number
  approvalUserName: string
  /** 发起, 审批 or 撤销 */
  czlx: string
  /** 结果 */
  agree: string
  /** 意见 */
  content: string
}

/** 订单进度: a document that was made from a bill */
export interface ProgressRow {
  /** In milliseconds */
  sjc: number
  /** 阶段名称 */
  jdmc: string
  /** 单据类型 */
  djlx: string
  /** The system number of the document */
  xtdh1: string
  /** 开单人 */
  kdr: string
}

declare module './index' {
  interface Endpoints {
    examine_approved_list: Colleague[]
    examine_copy_list: Colleague[]
    recordcz_list: ApprovalStep[]
    recordorder_list: ProgressRow[]
    /** The id of a document; empty when the user may not see it */
    examine_info_type: string | number | null
  }
}
