import type { BrandRecord } from '../../src/shared/endpoints/brands'
import type { District } from '../../src/shared/endpoints/districts'
import type { Parameter } from '../../src/shared/endpoints/parameters'
import type { BillStore, Row } from './bill-store'
import type { FileStore } from './file-store'
import type { Surroundings } from './map-service'
import type {
  Account, AllianceMember, CostCategory, Customer, Department, Employee, Goods, LogEntry, Opening, Payroll, SharedCustomer, StandardPrice, StockPlace, Supplier,
  TreeRecord, Union, User, Warehouse,
} from './records'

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
  /** 品牌档案. Goods and bills know a brand by its name. */
  brands: BrandRecord[]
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

/** What the companies on this server have in common */
export interface Network {
  companies: Company[]
  unions: Union[]
  members: AllianceMember[]
  shared: SharedCustomer[]
}
