import type { Id } from './id'

export interface SessionUser {
  userId: number
  /** The login name; "admin" marks the administrator */
  username: string
  /** 姓名 */
  realname: string
  name: string
  /** 企业账号: ends every address of a session request */
  companySeq: string
  /** The user's department */
  organizationId: Id
  /** The levels of the user's organisation joined by "."; the last one is the department */
  organizationFullName: string
  /** 1 男, 2 女 */
  sex: number
  avatar: string
}

/** A right, and at once an entry of the menu tree. */
export interface PermissionEntry {
  id: number
  /** The entry above; 0 at the top */
  pid: number
  name: string
  permissionValue: string
  describe: string
  /** 2 for the menu entries that open a page */
  type: number
}

export interface EmployeeFile {
  employId: Id
  /** 姓名 */
  xm: string
  /** 工号 */
  gh: string
  /** 任职机构 */
  rzjg: string
  /** 任职部门 */
  rzbm: string
  /** 担任职务 */
  drzw: string
}

export interface CompanyProfile {
  /** 企业账号 */
  gszh: string
  /** 企业简称; the company's name on every screen when not empty */
  qyjc: string
  /** 企业标识 */
  qyid: string
  /** Whether the company's account set runs */
  runState: number | boolean
}

/** What the server tells at a login, kept whole. */
export interface SessionRecord {
  token: string
  userinfo: SessionUser
  upmsPermissions: PermissionEntry[]
  upmsEmployeeFiles: EmployeeFile | null
  projectinfo: CompanyProfile
  sysuserinfo: { userId: number }
  weixin?: { openid: string } | '' | null
  apple?: { user: string } | '' | null
  /** 分销商 */
  distributor?: boolean
  /** A distributor who may see the stock */
  distributorInventory?: boolean
  defWarehouse?: { ckbm: string, ckmc: string, warehouseId: Id }
  /** An account for attendance only */
  kq?: boolean
  /** The count on the app's icon */
  pushNumer: number
  /** The server answers a repeated change, which it knows by its key, with its first answer. */
  changeKeys?: boolean
}
