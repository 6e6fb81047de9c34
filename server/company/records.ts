import type { PermissionEntry } from '../../src/shared/session-record'
import type { SettlementAccount } from '../../src/shared/endpoints/accounts'
import type { StorageLocation, Warehouse as WarehouseRecord } from '../../src/shared/endpoints/warehouses'
import type { StaffRow } from '../../src/shared/endpoints/staff'
import type { Row } from './bill-store'

export interface Department {
  organizationId: number
  name: string
  children: Department[]
}

/** What the company's other records need of an employee; their own record says more. */
export interface Employee extends StaffRow {
  rzjgId: number
  rzbmId: number
  /** 销售, 设计: 0 or 1 */
  xs: number
  sj: number
  /** 出生日期 */
  csrq: string
  /** 在职 */
  qy: boolean
}

export interface DeliveryAddress {
  addressId: number
  lxr: string
  lxdh: string
  ssxq: string
  ssxqId: number | ''
  shdz: string
  /** 客户生日; firms have none */
  khsr: string
  /** 介绍人, 设计师 and 项目经理, with their codes */
  jsr: string
  jsrbm: string
  sjs: string
  sjsbm: string
  xmjl: string
  xmjlbm: string
  sm: string
  /** 完工状态: 2 once the home is finished */
  wgzt: string | number
}

/** 客户档案 */
export interface Customer {
  customerId: number
  khbm: string
  khmc: string
  /** 销售渠道 */
  xsqd: string
  /** 客户等级 */
  khdj: string
  xsbm: string
  xsbmId: number
  ywy: string
  ywyId: number
  ywygh: string
  dgy: string
  dgyId: number
  dgygh: string
  addresses: DeliveryAddress[]
  /** 成交日期 */
  cjrq: string
  qy: boolean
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
}

/** 费用类别, as the company keeps it. Bills know theirs by the name alone, so that is unique in its class. */
export interface CostCategory extends TreeRecord {
  /** 类别: the class */
  szlb: string
  /** 计算利润 */
  jslr: boolean
  /** 计入返点 */
  jrfd: boolean
  /** 启用 */
  qy: boolean
}

/** A price; empty where there is none */
export type Price = number | ''

/** 标准价格: what goods of a grade cost. Batch, branch and place of delivery narrow it where they are given. */
export interface StandardPrice extends Row {
  standardPriceId: number
  /** 商品编码 */
  spbm: string
  /** 商品等级 */
  spdj: string
  /** 批次色号 */
  shhkj: string
  /** 执行机构 */
  zxjg: string
  /** 发货地点 */
  fhdd: string
  /** 执行客户 */
  khbm: string
  /** 销售标准单价 */
  bzdj: Price
  /** 采购参考进价, and 标准进价 where it is another one */
  ckjj: Price
  bzjj: Price
  /** 家装单价, 工程单价 and 分销单价A */
  jzdj: Price
  gcdj: Price
  fxdja: Price
  /** 客户单价 */
  khdj: Price
  /** Grows with every save */
  saved: number
}

/** 商品档案. Fields are named as the server names them. */
export interface Goods {
  goodsId: number
  /** 商品编码 */
  spbm: string
  /** 商品名称 */
  spmc: string
  /** 商品规格 */
  spgg: string
  /** 品牌 */
  ppmc: string
  /** 商品类别 */
  splb: string
  /** 单位 */
  dw: string
  /** 包装单位, and how many pieces a package holds */
  bzdw: string
  bzgg: number
  /** 辅助单位, and how many units a piece holds */
  fzdw: string
  fzgg: number
  /** 单重kg */
  dz: number
  /** 助记码 */
  zjm: string
  bz: string
  /** 商品属性 */
  spsx: string
  /** 计业绩 and 包安装, as new lines begin with them */
  jyj: boolean
  az: boolean
  /** 分销商可查 and 同盟仓可查 */
  fxkc: boolean
  tmkc: boolean
  /** 虚拟商品 */
  xnsp: 0 | 1
  /** 启用 */
  qy: boolean
  /** 条码 */
  tm: string
  /** The path of its picture */
  url: string
  /** 最小库存 and 最大库存; 0 or nothing sets no limit, here and below */
  zxkc?: number
  zdkc?: number
  /** 小色号预警: less of a batch is too little to lay */
  pckc?: number
  /** 最低起订量 */
  zdqdl?: number
  /** 呆滞天数: how long they may lie without a movement */
  dzts?: number
  /** 保质天数 */
  bzts?: number
}

export interface Warehouse extends WarehouseRecord {
  places: (StorageLocation & { detailsId: number, cwbm: string })[]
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

export interface Account extends SettlementAccount {
  /** 余额日期 */
  yerq: string
  /** 超额支付 */
  cezf: boolean
}

/** 期初: what customers owed, or had paid in advance, before the company began to use the system */
export interface Opening {
  id: number
  khbm: string
  djlx: '期初应收' | '期初预收'
  kdrq: string
  amount: number
}

/** 供应商档案 */
export interface Supplier {
  providerId: number
  gysbm: string
  gysmc: string
  /** 往来性质 */
  wlxz: string
  lxr: string
  lxdh: string
  lxdz: string
  qy: boolean
  /** 余额日期, 期初应付 and 期初预付 */
  yerq?: string
  qcyfk?: number | string
  qcyf?: number | string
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
