import type { PermissionEntry } from '../../src/shared/session-record'
import type { AccountRecord, SettlementAccount } from '../../src/shared/endpoints/accounts'
import type { SavedLocation, Warehouse as WarehouseRecord } from '../../src/shared/endpoints/warehouses'
import type { CostCategory as ListedCategory } from '../../src/shared/endpoints/cost-categories'
import type { CustomerAddress, CustomerRecord } from '../../src/shared/endpoints/customers'
import type { StaffRow } from '../../src/shared/endpoints/staff'
import type { StaffRecord } from '../../src/shared/staff'
import type { StandardPrice as StandardPriceRecord } from '../../src/shared/endpoints/goods-records'
import type { Row } from './bill-store'

export type { AllianceMember, Union } from '../../src/shared/endpoints/alliance'
export type { GoodsRecord as Goods } from '../../src/shared/endpoints/goods-records'
export type { SupplierRecord as Supplier } from '../../src/shared/endpoints/suppliers'

export interface Department {
  organizationId: number
  name: string
  children: Department[]
}

/** What the company's other records need of an employee; their own record says more. */
export interface Employee extends StaffRow, Pick<StaffRecord, 'xs' | 'sj' | 'csrq'> {
  employId: number
  rzjgId: number
  rzbmId: number
  /** 在职 */
  qy: boolean
}

export type DeliveryAddress = Omit<CustomerAddress, 'customerId' | 'rowno'>

/** 客户档案. Opening balances and limits lie elsewhere. */
export interface Customer extends Pick<CustomerRecord, 'customerId' | 'khbm' | 'khmc' | 'xsqd' | 'khdj' | 'xsbm' | 'ywy' | 'ywygh' | 'dgy' | 'dgygh' | 'cjrq' | 'qy'> {
  xsbmId: number
  ywyId: number
  dgyId: number
  addresses: DeliveryAddress[]
  /** The lead that the record was made of */
  leadId?: number
}

export interface User {
  userId: number
  username: string
  realname: string
  sex: 1 | 2
  rights: PermissionEntry[]
  employee?: Employee
  /** The customer that a distributor's account belongs to */
  distributor?: Customer
  /** For attendance only */
  kq?: true
  /** The outside accounts that may log in as this user, by "1:" for WeChat or "2:" for Apple and their id */
  outside: Set<string>
  /** Tokens that the server has issued to stand for the password: for outside accounts and for switches */
  tokens: Set<string>
  hash: Buffer
}

/** A node of a tree, as the company keeps it */
export interface TreeRecord {
  id: number
  /** 编号 */
  bh: string
  /** 名称 */
  mc: string
  /** The node above it; none on the first level */
  pid: number | ''
  bz: string
  xgsj?: string
}

/** 费用类别, as the company keeps it. Bills know theirs by the name alone, so that is unique in its class. */
export interface CostCategory extends TreeRecord, Pick<ListedCategory, 'szlb' | 'jslr' | 'jrfd' | 'qy'> {}

export interface StandardPrice extends Row, StandardPriceRecord {
  /** Grows with every save */
  saved: number
}

export interface Warehouse extends WarehouseRecord {
  places: SavedLocation[]
}

/** What lies of one batch in one place of a warehouse, before the bills that the company keeps */
export interface StockPlace {
  goodsId: number
  spbm: string
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  pc: string
  warehouseId: number
  ckbm: string
  ckmc: string
  cwid: number
  cwmc: string
  /** 期初数量 */
  opening: number
  /** 成本单价 */
  cbdj: number
  /** 入库日期 of the batch */
  rkrq: string
}

export interface Account extends SettlementAccount, Pick<AccountRecord, 'yerq' | 'cezf'> {}

/** 期初: what customers owed, or had paid in advance, before the company began to use the system */
export interface Opening {
  id: number
  khbm: string
  djlx: '期初应收' | '期初预收'
  kdrq: string
  amount: number
}

/** 工资单: what an employee gets for a month. Other programs work it out. */
export interface Payroll {
  payrollId: number
  xtdh: string
  kdrq: string
  /** 单据类型 */
  djlx: string
  /** 工号 and 姓名 */
  gh: string
  xm: string
  /** 实发工资 */
  sfgz: number
  bz: string
}

/** What was changed, when and by whom */
export interface LogEntry {
  id: number
  time: number
  user: User
  brand: string
  endpoint: string
  body: Record<string, unknown>
}

/** Someone who knows a shared customer */
export interface Party {
  memberId: number
  /** Who has shared it with them; nobody, if the customer is their own */
  from?: number
  /** 共享人 and 共享时间 */
  gxr: string
  gxsj: number
  /** The record that they have of it themselves, once they have one */
  source?: { kind: 'yixiang' | 'clientrecord', id: number }
}

/** A customer or a lead that members have shared. What is known of them stands in the record of the first party alone. */
export interface SharedCustomer {
  unionId: number
  parties: Party[]
}
