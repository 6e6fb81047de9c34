/*
 * Builds the whole sample company in memory: first the records that others refer to, then the
 * bills, and at the end the times that are still missing. One id counter and a generator with a
 * fixed seed run through the steps, so their order decides which ids and values come out. Later
 * steps read what earlier ones stored in the company. The sample users get their rights by
 * matching permission strings against menus and patterns.
 */
import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { hiddenPrices } from '../../src/shared/config/prices'
import { BillStore } from '../company/bill-store'
import type { Company } from '../company/company'
import type { Customer, Employee, User } from '../company/records'
import { FileStore } from '../company/file-store'
import { dated } from '../calls/seen'
import { hashOf } from '../company/users'
import { sampleNetwork } from './alliance'
import { sampleServices } from './after-sales'
import { mapPlaces, publicPlaces } from './attendance'
import { sampleBills } from './bills'
import { sampleBrands } from './brands'
import { sampleClaims } from './claims'
import { sampleCommission } from './commission'
import { sampleCompletions } from './completion'
import { sampleConstructions } from './construction'
import { sampleCostCategories } from './cost-categories'
import { sampleDeliveries } from './deliveries'
import { sampleDistribution } from './distribution'
import { sampleDistributorPayments } from './distributor-payments'
import { sampleExpenses } from './expenses'
import { categories, sampleGoods } from './goods'
import { sampleHistory } from './historical-bills'
import { sampleJobs } from './jobs'
import { sampleKits } from './kits'
import { sampleLeads } from './leads'
import { sampleFieldWork } from './field-work'
import { sampleLeave } from './leave'
import { sampleAccounts, sampleOpenings, sampleParameters, sampleWarehouses } from './lists'
import { sampleMeasurements } from './measurements'
import { sampleOffice } from './office'
import { sampleOrderProgress } from './order-progress'
import { samplePackages } from './packages'
import { sampleCustomers, sampleDistricts, sampleSuppliers } from './partners'
import { companyName, sampleDepartments, sampleEmployees } from './people'
import { samplePayrolls } from './payrolls'
import { pictureOf } from './pictures'
import { samplePrices } from './prices'
import { samplePromotions } from './promotions'
import { samplePurchasing } from './purchasing'
import { Random } from './random'
import { sampleRebates } from './rebates'
import { sampleReturns } from './returns'
import { permissions, rightsTo } from './rights'
import { sampleStock } from './stock'
import { sampleStockWork } from './stock-work'
import { sampleReports } from './reports'
import { sampleStorageFees } from './storage-fees'
import { sampleStorages } from './storages'
import { sampleSupplierPayments } from './supplier-payments'
import { sampleSupply } from './supply'
import { sampleTargets } from './targets'
import { sampleHelpers } from './traders'
import { sampleTransfers } from './transfers'
import { sampleTrips } from './trips'
import { sampleVisits } from './visits'
import { rooms, treeRecords } from './trees'

const clerkMenus = ['订货单', '出库单', '收款单', '意向客户', '客户档案', '库存汇总查询', '销售价格查询', '商品档案', '瓷砖测量单', '任务交办', '工作日志', '打卡', '请假条']
/** What a clerk may do beside entering things: search stock and prices on the home tab, finish tasks, and discuss logs. The last rights hide the company's sales and two prices. */
const clerkOthers = permissions.filter(({ permissionValue }) =>
  /^upms:(kchzcx:read|intentionalBB:xsjgcx|task:index:(commit|rollback)|journal:index:(pl|fabulous|gljh|relation)|customer:board|xsjgcx:(ycfxa|zdxj))$/.test(permissionValue))
/**
 * The right must end in one of these: upms:x:index:edit passes, upms:x:create:edit does not.
 */
const readsAnnouncements = (right: string) => /:(read|index:edit|create:pl)$/.test(right)
const distributorMenus = ['分销订单', '查价格', '查套餐', '查库存', '查发货', '分销对账']
/** Staff turn what distributors order into sales orders. */
const distributorMay = (right: string) => right !== 'upms:distributionOrder:index:createOrderForms'
/** Fitters report the jobs that they are sent to. What they are paid for these somebody else approves. */
const fitterMenus = ['安装单', '维修单', '服务单']
/**
 * Editing is allowed under index and saving under create, so upms:x:create:save passes and
 * upms:x:index:save does not. Commit is allowed for the one service named in full.
 */
const fitterMay = (right: string) => /:(index:(create|edit)|create:(save|sendapprove))$|^upms:aftersaleService:index:commit$/.test(right)
/**
 * Holding this right takes something away, so it is added to the fitter's list, while the users
 * who get everything go without it.
 */
const hidesSales = permissions.filter(({ permissionValue }) => permissionValue === 'upms:customer:board')
/** Whoever holds these sees less. */
const hides: string[] = ['upms:distributionOrder:money', 'upms:customer:board', ...hiddenPrices.map(({ right }) => right)]

function sampleUsers(newId: () => number, staff: Employee[], customers: Customer[], password: string): User[] {
  // Hashed once and shared, so all sample users have the same password.
  const hash = hashOf(password)
  // The extras come last and replace the defaults; a user given no rights keeps the empty list.
  const user = (username: string, realname: string, sex: 1 | 2, more: Partial<User>): User => ({
    userId: newId(), username, realname, sex, rights: [], outside: new Set(), tokens: new Set(), hash, ...more,
  })
  // At least one customer must have 分销 as xsqd, or the login for the distributor can't be built.
  const distributor = customers.find(({ xsqd }) => xsqd === '分销')!
  // Restricting rights are left out, since granting them with the rest would hide things from the
  // administrator.
  const everything = permissions.filter(({ permissionValue }) => !hides.includes(permissionValue))
  // Passes whatever ends in sendapprove or sendAudit, and otherwise four plain actions directly
  // under a page or its index or create part: upms:x:create:save passes, upms:x:index:delete does
  // not.
  const clerkMay = (right: string) => /send(approve|Audit)$|^upms:\w+:((index|create):)?(create|edit|save|read)$/.test(right)
  // The first four employees are taken by position, so the order of the staff decides whose record
  // a login has.
  return [
    user('admin', '周建国', 1, { rights: everything, employee: staff[0] }),
    user('limin', '李敏', 2, { rights: [...rightsTo(clerkMenus, clerkMay), ...rightsTo(['公告'], readsAnnouncements), ...clerkOthers], employee: staff[1] }),
    user('wangqiang', '王强', 1, { rights: everything.filter(({ permissionValue }) => !/userlog|forceout|companyUpdate/.test(permissionValue)), employee: staff[2] }),
    user('fenxiao', distributor.addresses[0].lxr, 1, { rights: rightsTo(distributorMenus, distributorMay), distributor }),
    user('kaoqin', '赵勤', 1, { rights: rightsTo(['打卡', '请假条']), employee: staff[3], kq: true }),
    user('anzhuang', '袁野', 1, { rights: [...rightsTo(fitterMenus, fitterMay), ...hidesSales], employee: staff.find(({ xm }) => xm === '袁野') }),
  ]
}

/** The blocks whose records are saved one by one, and say themselves when they were last changed */
const savedAlone = ['track', 'upmsAftersaleserviceDetail', 'upmsInterviewDetail']

/** The sample company: a dealer in tiles and flooring with three shops. The same at every start, but for today's date. */
export function newCompany(password = '123456'): Company {
  // The first id is 1001. All kinds of records draw from this counter, so an id is unique across
  // the company and not just within its kind.
  let last = 1000
  const newId = () => ++last
  // The fixed seed makes the draws repeat at each start, as long as the steps draw in the same
  // order.
  const random = new Random(10001)
  // Each list needs those before it: staff belong to departments, districts to staff, and
  // customers to both districts and staff.
  const departments = sampleDepartments(newId)
  const staff = sampleEmployees(newId, departments, random)
  const districts = sampleDistricts(newId, staff, random)
  const customers = sampleCustomers(newId, districts, staff, random)
  const warehouses = sampleWarehouses(newId)
  const files = new FileStore()
  const priced = sampleGoods(newId)
  // The list and purchase prices are dropped from the goods that the company keeps; stock and
  // prices are made from the priced list instead. Each item also gets its picture stored and
  // linked here.
  const goods = priced.map(({ bzdj: _bzdj, bzjj: _bzjj, ...item }) => ({ ...item, url: files.add(pictureOf(item)) }))
  const stock = sampleStock(priced, warehouses, random)
  // The properties are evaluated from top to bottom and many draw ids, so moving one changes the
  // ids of those after it.
  const company: Company = {
    seq: '10001',
    name: companyName,
    shortName: '云锦建材',
    running: true,
    newId,
    departments,
    staff,
    districts,
    customers,
    users: sampleUsers(newId, staff, customers, password),
    suppliers: sampleSuppliers(newId, random),
    warehouses,
    goods,
    brands: [],
    categories: treeRecords(newId, categories),
    costCategories: sampleCostCategories(newId),
    usePlaces: treeRecords(newId, rooms),
    stock,
    kits: sampleKits(newId, goods),
    prices: samplePrices({ customers, departments, newId, stock }, priced),
    accounts: sampleAccounts(newId, departments),
    openings: sampleOpenings(newId, customers),
    parameters: sampleParameters(newId),
    payrolls: samplePayrolls(newId, staff),
    bills: new BillStore(newId),
    files,
    surroundings: { own: mapPlaces, others: publicPlaces },
    log: [],
    network: { companies: [], unions: [], members: [], shared: [] },
  }
  // Needs the goods, categories, suppliers and files set above, and replaces the empty brands.
  // Looking up the maker of a brand fails until this has run.
  sampleBrands(company)
  sampleHelpers(company)
  // Comes before the steps that build on sales, and is given the generator that has already made
  // the customers and stock.
  sampleBills(company, random)
  sampleSupply(company)
  sampleStorageFees(company)
  sampleOrderProgress(company)
  samplePurchasing(company)
  sampleSupplierPayments(company)
  sampleStorages(company)
  sampleStockWork(company)
  sampleLeads(company)
  sampleHistory(company)
  sampleLeave(company)
  sampleDistribution(company)
  sampleDistributorPayments(company)
  sampleDeliveries(company)
  sampleReturns(company)
  sampleMeasurements(company)
  sampleTransfers(company)
  sampleTrips(company)
  // Groups the deliveries and returns already in the store, so it must follow the steps that add
  // them.
  sampleCompletions(company)
  sampleConstructions(company)
  sampleCommission(company)
  samplePackages(company)
  samplePromotions(company)
  sampleTargets(company)
  sampleReports(company)
  sampleExpenses(company)
  sampleClaims(company)
  sampleRebates(company)
  sampleJobs(company)
  sampleServices(company)
  sampleVisits(company)
  sampleFieldWork(company)
  sampleOffice(company)
  sampleNetwork(company)
  // Fills only the times that are missing, so those drawn for the sales bills stay. Others count
  // as entered at 09:00 on their day and, unless they say otherwise, last changed at that same
  // moment.
  for (const { header, blocks } of company.bills.of(...Object.keys(billKinds) as BillDirectory[])) {
    header.cjsj ??= `${header.kdrq} 09:00:00`
    header.xgsj ??= header.cjsj
    // A bill without such a block passes an empty list.
    for (const block of savedAlone) dated(blocks[block] ?? [])
  }
  return company
}
