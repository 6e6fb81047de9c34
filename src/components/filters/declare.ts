import { azlcinfo } from '@/shared/config/options'
import type { DepartmentTree } from '@/shared/endpoints/organisation'
import { post } from '@/core/request'
import { session } from '@/core/session'
import { ChooserFilter, DatesFilter, DayFilter, fetchRows, NumberFilter, OptionsFilter, RecordFilter, SwitchFilter, TextFilter, TreeFilter, TypedChooserFilter, type Filter, type TreeNode } from './filter'

/** The words with which a page says by what its list can be narrowed. */

export const text = (label: string, key: string) => new TextFilter(label, key)
export const phone = (label: string, key: string) => new TextFilter(label, key, 'numeric')
export const number = (label: string, key: string) => new NumberFilter(label, key)
export const dates = (...options: ConstructorParameters<typeof DatesFilter>) => new DatesFilter(...options)
export const day = (label: string, key: string) => new DayFilter(label, key)
export const choice = (...options: ConstructorParameters<typeof OptionsFilter>) => new OptionsFilter(...options)
export const chooser = (...options: ConstructorParameters<typeof ChooserFilter>) => new ChooserFilter(...options)
export const typedChooser = (...options: ConstructorParameters<typeof ChooserFilter>) => new TypedChooserFilter(...options)
export const toggle = (...options: ConstructorParameters<typeof SwitchFilter>) => new SwitchFilter(...options)

/** Tabs that 重置 in the drawer clears as well */
export const resetting = (...tabs: Filter[]) => tabs.map((tab) => Object.assign(tab, { resets: true }))

/** Rows of the drawer that 重置 leaves as they are */
export const lasting = (...filters: Filter[]) => filters.map((filter) => Object.assign(filter, { resets: false }))

/** Rows of the drawer that are there only in some cases */
export const offeredWhile = (offered: () => boolean, ...filters: Filter[]) => filters.map((filter) => Object.assign(filter, { offered }))

/** Some of the server's own lists of values, in the order of their names */
export const dictionaries = (...names: string[]) =>
  fetchRows('select_list', { typeNames: names.join(';') }, (lists: { list: { mc: string }[] }[]) => lists.map(({ list }) => list.map(({ mc }) => mc)))

/** One of them */
export const dictionary = (name: string) => async () => (await dictionaries(name))[0] ?? []

/** A choice among one of these lists; a value called 全部 lets everything through. */
export const parameter = (label: string, key: string, name: string) => choice(label, key,
  async () => (await dictionary(name)()).map((title) => ({ title, id: title === '全部' ? '' : title })))

export const state = (key = 'lczt', states: readonly string[] = azlcinfo) => choice('流程', key, states)

/** 状态 of master records */
export const enabled = () => choice('状态', 'enable', [{ title: '启用', id: 2 }, { title: '停用', id: 1 }], { none: 0 })

const distributorFlag = () => session()?.distributor ? { isfenxiao: true } : {}

/** 类别 */
export const category = (key = 'splb', label = '类别') => new TreeFilter(label, key, () => fetchRows<TreeNode>('goodstype_list', { pid: 0 }))

/** 品牌: the first five, and a page with all of them */
export const brand = () => choice('品牌', 'ppmc',
  () => fetchRows('goosband_list', { offset: 0, limit: 5, ...distributorFlag() }, (rows: { ppmc: string }[]) => rows.map(({ ppmc }) => ppmc)),
  { more: '/pages/brandrecord/choose_brand?type=3' })

/** 仓库 */
export const warehouse = () => choice('仓库', 'ckbm', () => fetchRows('ckbm_list', distributorFlag(),
  ({ rows }: { rows: { ckbm: string, ckmc: string }[] }) => rows.map(({ ckbm, ckmc }) => ({ title: ckmc, mc: ckbm, id: ckbm }))))

/** 仓位, in the warehouse that is chosen in `within` */
export const location = (within: OptionsFilter) => choice('仓位', 'cwbm',
  async () => within.chosen ? fetchRows('cwmc_list', { warehouseCode: within.value },
    ({ rows }: { rows: { cwbm: string, cwmc: string }[] }) => rows.map(({ cwbm, cwmc }) => ({ title: cwmc, mc: cwbm, id: cwbm }))) : [],
  { within })

/** 机构: the company with its branches */
export const branch = (key: string) => new TreeFilter('机构', key, () => fetchRows('organization_actuatorlist', {},
  ([top, ...children]: TreeNode[]) => top ? [{ ...top, children }] : []))

export const asNodes = (departments: DepartmentTree[]): TreeNode[] => departments.map(({ organizationId, name, children }) => ({
  id: organizationId, name, children: children?.length ? asNodes(children) : null,
}))

/** 部门 */
export const department = (label: string, key: string) =>
  new TreeFilter(label, key, async () => asNodes(await fetchRows<DepartmentTree>('organization_list')), true)

/** 小区 */
export const district = () => new RecordFilter('所属小区', 'ssxq', {
  title: '选择小区',
  hint: '输入小区名称、小区地址',
  load: (search, range) => post('regional_list', { search, qy: false, ...range }),
  row: ({ archiveId, xqmc, xqlx, xqdz }) => ({ id: archiveId, title: xqmc, mc: xqlx, note: xqdz }),
})

/** 分支机构, as a row of the drawer */
export const organisation = (label: string, key: string) => new RecordFilter(label, key, {
  title: '选择机构',
  hint: '',
  load: () => post('org_list', {}),
  row: ({ id, name }) => ({ id, title: name, mc: '', note: '' }),
})

/** Who an employee panel lists: those who sell, design, or everyone. */
const employeeKinds = { sales: 0, designers: 1, all: -1 }

/** 员工, of the department that is chosen in `within` */
export const employee = (
  label: string, key: string,
  { kind = 'all', within, role = label, hint = `请输入${role}` }: {
    kind?: keyof typeof employeeKinds
    within?: TreeFilter
    /** What the panel calls them, where the label says more */
    role?: string
    hint?: string
  } = {},
) => new RecordFilter(label, key, {
  title: `选择${role}`,
  hint,
  load: (search, range) => post('employee_list', { search, type: employeeKinds[kind], qy: false, deptId: within?.chosen?.id, ...range }),
  row: ({ employId, xm, gh, rzjg, rzbm, drzw }) => ({ id: employId, title: xm, mc: gh, note: [rzjg, rzbm, drzw].join('/') }),
})

/** What finds a customer whose code isn't known */
export const contactFilters = (): Filter[] =>
  [text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz')]

/** Who serves a customer, of the department that is chosen in `within` */
export const salespeople = (within: TreeFilter): [RecordFilter, RecordFilter] =>
  [employee('业务员', 'ywy', { kind: 'sales', within }), employee('导购员', 'dgy', { kind: 'sales', within })]

/** All of some filters but those with these labels */
export const without = (filters: Filter[], ...labels: string[]) => filters.filter(({ label }) => !labels.includes(label))

/** Who a customer is and where they live. `client` is the page's block that the customer chooser fills. */
export const identityFilters = (client: object): Filter[] => [chooser('客户编码', 'khbm', '/pages/screen/xuanze', client), ...contactFilters()]

/** What kind of customer it is, and who serves them */
export function serviceFilters({ handler = false, designer = false, measurer = false, agent = false }: {
  /** Who has entered the bill, and what they are called if not 经手人 */
  handler?: boolean | string
  designer?: boolean
  measurer?: boolean
  /** Who sees to complaints */
  agent?: boolean
} = {}): Filter[] {
  const salesDepartment = department('销售部门', 'xsbm')
  return [
    choice('销售渠道', 'xsqd', dictionary('销售渠道')),
    choice('客户等级', 'khdj', dictionary('客户等级')),
    salesDepartment,
    ...salespeople(salesDepartment),
    ...designer ? [employee('驻店设计师', 'zdsjs', { kind: 'designers', within: salesDepartment })] : [],
    ...measurer ? [employee('测量员', 'cly', { within: salesDepartment })] : [],
    ...agent ? [employee('服务专员', 'fwzy', { within: salesDepartment })] : [],
    ...handler ? [employee(handler === true ? '经手人' : handler, 'jsr', { within: salesDepartment, role: '经手人', hint: '请输入姓名' })] : [],
  ]
}

/** What every list of customers' bills can be narrowed by */
export const customerFilters = (client: object, people?: Parameters<typeof serviceFilters>[0]): Filter[] =>
  [...identityFilters(client), ...serviceFilters(people)]
