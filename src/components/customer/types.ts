/** 送货地址 of a customer */
export interface DeliveryAddress {
  lxr: string
  lxdh: string
  shdz: string
  /** 介绍人 */
  jsr?: string
  /** 设计师 */
  sjs?: string
  /** 项目经理 */
  xmjl?: string
  sm?: string
}

/** 跟踪: what was talked about with someone who may buy */
export interface FollowUp {
  rowno: number
  lxr: string
  /** 联系方式 */
  lxfs: string
  /** 洽谈内容 */
  qtlr: string
  /** 装修进度 */
  zxjd: string
  /** 下次跟踪 */
  xcgzrq: string | number
  jsr: string
  /** Where the photos lie */
  domain: string
  /** The photos, in rows of up to five */
  plimage: { url: string, attachmentId: number }[][]
}

export interface FollowUpDay {
  time: string
  arr: FollowUp[]
}
