/*
 * Flattens the nested menu config into one list of entries, in which pid points to the parent's id
 * and type tells headings (1), menu entries (2) and actions (3) apart. The list is built once when
 * the module loads, and rightsTo only filters it, so the ids in a selection agree with those in
 * the full list. A parent is added before its children, because they need its id.
 */
import { menus } from '../../src/shared/config/menus'
import type { PermissionEntry } from '../../src/shared/session-record'

/**
 * Also the fallback in build for a resource without a key in `actions`. Actions are parted by
 * exactly one space, since build splits on it and a second space would yield an empty action.
 */
const bill = 'index:create index:edit index:delete index:commit index:rollback create:save create:sendapprove update:approveAction'
const record = 'index:create index:edit index:delete index:able create:save create delete edit save'

/** The actions of a resource; most have those of a bill. */
const actions: Record<string, string> = {
  aftersaleType: 'create delete edit save',
  announcement: 'create:cancel create:pl create:post create:save index:create index:delete index:edit',
  archive: record,
  attendanceGroup: 'create delete holiday update',
  charge: `${bill} update:sendapprove`,
  construction: 'index:create approve commit edit rollback save sendAudit',
  costType: 'create create:save delete edit',
  customer: `${record} balance create:create_other index:share`,
  dispatchForm: `${bill} money`,
  dispatchType: 'create delete edit save',
  distributionOrder: `${bill} index:createOrderForms info`,
  employ: record,
  expense: `${bill} approve:audit update:sendAudit`,
  finish: `${bill} approve:audit create:sendAudit`,
  goods: `${record} index:bjkc`,
  goodsBrand: `${record} index:bjkc`,
  goodsType: 'create delete save',
  installation: `${bill} index`,
  Invent: `${bill} create:imp_xls`,
  InventNumber: `${bill} create:imp_xls`,
  intenttional: `${bill} index:share`,
  interviewSheet: `${bill} index:note`,
  journal: `${record} index:fabulous index:gljh index:pl index:relation index:save`,
  leave: `${bill} index index:audit index:save index:sendAudit`,
  maintenance: `${bill} index`,
  numberStorage: `${bill} index:save`,
  otherTrader: record,
  plan: `${record} index:fabulous index:pl index:save`,
  process: `${bill} create:commit create:rollback`,
  processType: 'create delete edit save',
  provider: `${record} balance`,
  publicParams: 'delete edit save',
  purchase: `${bill} cancel`,
  purchasereturn: `${bill} create:create_other`,
  reimburse: `${bill} index:approveAction index:save index:sendapprove`,
  report: `${bill} approve:audit update:sendAudit`,
  requisition: `${bill} cancel`,
  sales: `${bill} index:sendapprove`,
  settleAccounts: `${record} balance`,
  storage: `${bill} create:financeAudit create:financeBack create:logisticsAudit create:logisticsBack`,
  task: `${bill} index:save`,
  unionSheet: 'index:edit index:erprotUnion index:sync',
  usePosition: 'create delete save',
  warehouse: `${record} index:bjkc`,
  writeoff: `${bill} update:sendapprove`,
}

/** Rights that belong to no menu entry. */
const others = [
  'session:forceout', 'userlog:delete', 'usercut:create', 'companyUpdate:index:save', 'publicPararms:create', 'dispatchType:create',
  'param:home', 'param:engin', 'param:distribution', 'kchzcx:read', 'intentionalBB:xsjgcx', 'customer:board',
  ...'index:apply index:create index:edit index:exit index:invent index:sync index:delete'.split(' ').map((action) => `unionMember:${action}`),
  ...'ckjj khdj khedj ycgc ycjz zdxj ycfxa ycfxb ycfxc ycfxd ycfxe'.split(' ').map((action) => `xsjgcx:${action}`),
]

function build(): PermissionEntry[] {
  const entries: PermissionEntry[] = []
  // Ids follow the position, from 100 on, so a menu inserted in the middle shifts the ids of all
  // entries after it.
  const add = (pid: number, name: string, code: string, describe: string, type: number) => {
    entries.push({ id: 100 + entries.length, pid, name, permissionValue: `upms:${code}`, describe, type })
    return entries.at(-1)!.id
  }
  for (const [catalogue, groups] of Object.entries(menus)) {
    const top = add(0, catalogue, catalogue, '', 1)
    for (const [group, items] of Object.entries(groups)) {
      const middle = add(top, group, `${catalogue}:${group}`, '', 1)
      for (const { name, rights, describe } of items) {
        // The read right is the menu entry itself and carries its name, by which rightsTo finds
        // it; the actions below have an empty name.
        const id = add(middle, name, `${rights}:read`, describe, 2)
        // For `leave` this gives codes such as upms:leave:index:audit; a resource that `actions`
        // doesn't know gets the eight of a bill.
        for (const action of (actions[rights] ?? bill).split(' ')) add(id, '', `${rights}:${action}`, '', 3)
      }
    }
  }
  // These hang directly below a heading, with no entry of type 2 between, so rightsTo never
  // returns them.
  const rest = add(0, '其他权限', 'others', '', 1)
  for (const code of others) add(rest, '', code, '', 3)
  return entries
}

/** Every right of the company, and at once its menu tree. */
export const permissions = build()

/** The rights to these menu entries, with the menus above them and the chosen actions below. */
export function rightsTo(names: string[], mayDo: (action: string) => boolean = () => true): PermissionEntry[] {
  // The type is checked too, as a heading may bear the same name as an entry. Names that match
  // nothing are passed over, and no names give an empty list.
  const chosen = permissions.filter((entry) => entry.type === 2 && names.includes(entry.name))
  const groups = new Set(chosen.map((entry) => entry.pid))
  const tops = new Set(permissions.filter((entry) => groups.has(entry.id)).map((entry) => entry.pid))
  const ids = new Set(chosen.map((entry) => entry.id))
  // Filtering the full list keeps parents before children and hands out the shared entries, not
  // copies. mayDo decides about actions only and gets the whole code with its upms: prefix; the
  // read right comes with the entry regardless.
  return permissions.filter((entry) => ids.has(entry.id) || groups.has(entry.id) || tops.has(entry.id)
    || (ids.has(entry.pid) && mayDo(entry.permissionValue)))
}
