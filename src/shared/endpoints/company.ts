import type { Region } from '../region'

/** 门店: a department of the company, with its own phone, fax and address */
export interface StoreRow {
  /** The server's id; empty until the row is saved */
  detailId: number | ''
  rowno: number
  bmId: number | ''
  /** 门店名称 */
  bmmc: string
  /** 门店电话 */
  lxdh: string
  /** 门店传真 */
  lxcz: string
  /** 联系地址 */
  lxdz: string
  /** 说明 */
  sm: string
}

/** What a company's staff may change of its record, in the order of saving */
export interface CompanyMaster extends Region {
  /** 企业简称 */
  qyjc: string
  /** 企业网址 */
  qywz: string
  /** 联系人 */
  lxr: string
  /** 联系手机 */
  lxsj: string
  /** 电子邮箱 */
  dzyx: string
  /** 联系电话 */
  lxdh: string
  /** 联系传真 */
  lxcz: string
  /** 详细地址 */
  lxdz: string
  /** 备注信息 */
  bz: string
}

export interface CompanyInfo {
  /** `khmc` is 企业名称. */
  projectArchives?: Partial<CompanyMaster & { khmc: string }>
  /** 企业账号 and 企业ID */
  projectDetail?: { gszh: string, qyid: string }
  /** 经营品牌 */
  jypp: string
  smsDetail?: StoreRow[]
}

/** A signed-in user */
export interface OnlineSessionRow {
  userId: number
  /** 账号 */
  username: string
  /** 姓名 */
  realname: string
  phone: string
  /** 设备 */
  loginForm: string
  /** 部门, with all above it */
  organizationFullName: string
  /** 角色 */
  roleNames: string
}

/** 操作日志 */
export interface OperationLogEntry {
  id: number
  /** 用户姓名 */
  yhxm: string
  /** 操作账号 */
  czzh: string
  /** 操作时间 */
  czsj: number | string
  /** 操作表单 */
  czbd: string
  /** 设备类型 */
  sblx: string
  /** 设备名称 */
  sbmc: string
  ip: string
  /** 登录位置 */
  dlwz: string
  /** 操作日志 */
  czrz: string
}

export interface PrintTemplate {
  id: number
  name: string
}

declare module './index' {
  interface Endpoints {
    company_info: CompanyInfo
    company_save: null
    /** Starts (`qy` 1) or stops (0) the account set; a stop ends every session */
    company_using: null
    user_session_list: OnlineSessionRow[]
    /** `ids`: accounts joined by "," */
    user_force_offline: null
    user_log_list: OperationLogEntry[]
    /** `ids` joined by "-" */
    user_log_del: null
    print_list: PrintTemplate[]
  }
}
