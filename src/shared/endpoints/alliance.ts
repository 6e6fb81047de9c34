import type { CustomerFacts } from '../parties'

/** 联盟客户: a customer whom members of the alliance have shared */
export interface SharedCustomerRow extends Pick<CustomerFacts, 'khmc' | 'lxdh' | 'shdz'> {
  unionId: number
  lxr: string | null
  /** 共享成员, 共享人 and 共享时间 */
  gxcy: string
  gxr: string
  gxsj: number
}

/** What a member has done with a shared customer */
export interface SharingStep {
  /** 联盟成员 */
  lmcy: string
  /** 操作时间, 操作类型 and 操作人 */
  czsj: number | string
  czlx: string
  czr: string
  /** 跟踪状态 and 成交金额 */
  gzzt: string
  cjje: number | string
  /** 状态更新人 and the day of that */
  ztgxr: string
  ztgxsj: string | number
}

/** A talk of a member with a shared customer */
export interface SharedTrack {
  lmcy: string
  gzrq: string | number
  lxr: string
  lxfs: string
  zxjd: string
  jsr: string
  /** 洽谈内容 */
  qtnr: string
}

declare module './index' {
  interface Endpoints {
    member_list: unknown[]
    member_create: unknown
    member_update: unknown
    member_del: unknown
    member_exit: unknown
    member_apply: unknown
    member_invent: unknown
    member_sync: unknown
    union_list: SharedCustomerRow[]
    union_infobyid: { upmsSheet: Record<string, unknown>, upmsDetail: SharingStep[], upmsTrack: SharedTrack[] }
    union_share: unknown
    union_sync: unknown
    union_analysis: unknown[]
    /** Shares customers or leads with members of the alliance. */
    yixiang_erprotunion: { message: string }
    /** Fetches what others have shared, for the list from which leads are made of it */
    yixiang_unioncustomerdownload: unknown
    yixiang_unioncustomerlist: SharedCustomerRow[]
    yixiang_unioncustomerimport: unknown
  }
}
