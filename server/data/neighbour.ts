/*
 * Builds a second company out of the first one: some records are copied under new ids, others are
 * sampled anew, and the rest starts empty. Departments and staff come first because districts,
 * prices and the user refer to them. Brands and leads are added last, as their functions take the
 * whole company.
 */
import { deepCopy } from '../../src/shared/copy'
import { BillStore } from '../company/bill-store'
import type { Company } from '../company/company'
import { FileStore } from '../company/file-store'
import { sampleBrands } from './brands'
import { sampleLeads } from './leads'
import { sampleDistricts, sampleSuppliers } from './partners'
import { sampleDepartments, sampleEmployees } from './people'
import { Random } from './random'

/** A small dealer in the same alliance, who has only begun to use the system: with them both sides of a shared customer can be tried. */
export function sampleNeighbour(friend: Company): Company {
  // Ids come from the friend's own newId, so a new record here gets its number from the same
  // source as those of the friend.
  const { newId, parameters, categories, costCategories, usePlaces, surroundings, network } = friend
  const random = new Random(10002)
  const departments = sampleDepartments(newId, '相城恒泰陶瓷有限公司', { 总经办: [], 门店: ['相城店'], 财务部: [] })
  const staff = sampleEmployees(newId, departments, random, [['沈国平', '总经办', '总经理', 2], ['顾小燕', '相城店', '导购', 0], ['陆远', '相城店', '业务员', 0]])
  const goods = friend.goods.slice(0, 8).map((item) => ({ ...item, goodsId: newId() }))
  const prices = friend.prices.slice(0, 8).map((price) => ({ ...price, standardPriceId: newId(), zxjg: departments.name, zxjgId: departments.organizationId }))
  const warehouses = friend.warehouses.slice(0, 1).map((warehouse) => ({ ...warehouse, warehouseId: newId() }))
  const [owner] = friend.users
  // surroundings and network are the very objects of the friend, so a change there is seen by
  // both. The parameters and categories are deep copies and can be edited apart. The user keeps
  // the other fields of the friend's first user, but gets sets of its own for outside and tokens.
  const neighbour: Company = {
    seq: '10002', name: departments.name, shortName: '相城恒泰陶瓷', running: true,
    newId, departments, staff, goods, prices, kits: new Map(), warehouses, surroundings, network,
    districts: sampleDistricts(newId, staff, random),
    customers: [],
    users: [{ ...owner, userId: newId(), realname: '沈国平', employee: staff[0], outside: new Set(), tokens: new Set() }],
    suppliers: sampleSuppliers(newId, random).slice(0, 2),
    ...deepCopy({ parameters, categories, costCategories, usePlaces }),
    accounts: friend.accounts.slice(0, 1).map((account) => ({ ...account, accountId: newId() })),
    brands: [], stock: [], openings: [], payrolls: [], bills: new BillStore(newId), files: new FileStore(), log: [],
  }
  sampleBrands(neighbour)
  sampleLeads(neighbour, { seed: 10002, days: 12 })
  return neighbour
}
