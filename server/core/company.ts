import type { SettlementAccount } from '../../src/core/endpoints/accounts'
import type { District } from '../../src/core/endpoints/districts'
import type { Parameter } from '../../src/core/endpoints/parameters'
import type { StorageLocation, Warehouse as WarehouseRecord } from '../../src/core/endpoints/warehouses'
import type { Network } from './alliance'
import type { BillStore, Row } from './bill-store'
import type { Customer } from './customers'
import type { CostCategory } from './expenses'
import type { FileStore } from './file-store'
import type { Surroundings } from './map-service'
import type { Department, Employee } from './people'
import type { StandardPrice } from './prices'
import type { TreeRecord } from './trees'
import type { User } from './users'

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

/** Everything that the company keeps on its server */
export interface Company {
  seq: string
  name: string
  shortName: string
  running: boolean
  /** Ids are whole numbers, unique over everything that the company keeps. */
  newId: () => number
  departments: Department
  staff: Employee[]
  users: User[]
  districts: District[]
  customers: Customer[]
  suppliers: Supplier[]
  goods: Goods[]
  /** 商品类别. Goods know theirs by its name. */
  categories: TreeRecord[]
  /** 配件明细: what kits are made of, by the ids of their goods */
  kits: Map<number, Row[]>
  /** 标准价格. `pricesFor` says what they mean for a buyer. */
  prices: StandardPrice[]
  /** 费用类别 */
  costCategories: CostCategory[]
  /** 使用位置 */
  usePlaces: TreeRecord[]
  warehouses: Warehouse[]
  stock: StockPlace[]
  accounts: Account[]
  openings: Opening[]
  /** 公共参数: the values of the option lists, those of a list in its order */
  parameters: Parameter[]
  payrolls: Payroll[]
  bills: BillStore
  files: FileStore
  surroundings: Surroundings
  log: LogEntry[]
  /** What it has in common with other companies */
  network: Network
}
