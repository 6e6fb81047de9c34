import type { CustomerFacts } from '../parties'

/** 联盟: dealers who share customers */
export interface Union {
  unionId: number
  /** 联盟ID and 联盟名称 */
  lmid: string
  lmmc: string
  /** 备注 */
  bz: string
}

/** 联盟成员 */
export interface AllianceMember {
  memberId: number
  unionId: number
  /** 成员ID and 联盟成员 */
  cyid: string
  cymc: string
  /** 发起人 */
  fqr: boolean
  /** 加入方式 and 加入时间 */
  jrfs: '创建联盟' | '邀请加入' | '申请加入'
  jrsj: string
  /** 说明 */
  sm: string
}

/** 联盟客户: a customer whom members of the alliance have shared */
export interface SharedCustomer extends CustomerFacts {
  unionId: number
  /** 共享成员, 共享人 and 共享时间 */
  gxcy: string
  gxr: string
  gxsj: number
  /** 共享状态: whether the company has shared the customer or got to know them */
  gxzt: string
  /** 跟进状态 */
  gjzt: string
  /** 共享次数 */
  gxcs: number
}

/** The same before a lead is made of them */
export type OpenCustomer = Pick<SharedCustomer, 'unionId' | 'khmc' | 'lxr' | 'lxdh' | 'shdz' | 'gxcy' | 'gxr' | 'gxsj'>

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
  /** 联盟成员 */
  lmcy: string
  /** 跟踪日期, 联系人 and 联系方式 */
  gzrq: string | number
  lxr: string
  lxfs: string
  /** 装修进度, 经手人 and 洽谈内容 */
  zxjd: string
  jsr: string
  qtnr: string
}

declare module './index' {
  interface Endpoints {
    member_list: (Union & AllianceMember)[]
    member_create: null
    member_update: null
    member_del: null
    /** 退出, 申请加入, 邀请加入 and 同步 */
    member_exit: null
    member_apply: null
    member_invent: null
    member_sync: null
    union_list: SharedCustomer[]
    union_infobyid: { upmsSheet: SharedCustomer, upmsDetail: SharingStep[], upmsTrack: SharedTrack[] }
    /** These two tell what they did. */
    union_share: null
    yixiang_unioncustomerimport: null
    union_sync: null
    /** 联盟客户共享分析 */
    union_analysis: (Omit<SharedCustomer, 'unionId'> & { union_id: number })[]
    /** Shares customers or leads with members of the alliance. */
    yixiang_erprotunion: { message: string }
    /** Fetches what others have shared, for the list from which leads are made of it */
    yixiang_unioncustomerdownload: null
    yixiang_unioncustomerlist: OpenCustomer[]
  }
}
