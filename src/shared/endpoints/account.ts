import type { SessionRecord } from '../session-record'

/** An account that the user may switch to */
export interface LinkedAccount {
  userId: number
  /** The link's own id */
  relId: number
  /** 企业账号 */
  companySeq: string
  username: string
  /** 姓名 */
  realname: string
  /** The levels of the organisation joined by "." */
  organizationFullName: string
  /** 岗位 */
  headshipNames: string
  avatar: string
  /** The switch token of this link; never the account's password */
  password: string
}

/** A client version that can be installed */
export interface UpgradeInfo {
  versionNumber: string
  /** The size of the package */
  size: string
  /** What is new, as HTML */
  bz: string
  /** The page to download it from */
  uurl: string
}

/** What is left of the company's SMS and attachment space */
export interface Quotas {
  sms: { msgTotal: number, msgUsable: number, msgDisabled: number }
  /** In MB */
  attachment: { totalSize: number, useableSize: number }
}

declare module './index' {
  interface Endpoints {
    cut_user_list: Counted<LinkedAccount>
    cut_user_add: null
    cut_user_delete: null
    cut_user_login: SessionRecord
    update_password: null
    user_logoff: null
    user_sex: null
    /** The address of the new picture */
    attachment_avatar: string
    /** These two tell what they did. */
    weixin_binding: string
    weixin_unbundle: string
    smsattachmentsize: Quotas
    version_list: UpgradeInfo[]
  }
}
