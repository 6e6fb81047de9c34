import { parseAddress } from '@/shell/address'
import { scripts } from '@/shell/all-pages'
import { menuinfo, menus, type MenuItem } from '@/shared/config/menus'
import { jurisdiction } from './session'
import type { PermissionEntry } from '@/shared/session-record'

export interface MenuEntry {
  /** That of its permission */
  id: number
  name: string
  describe: string
  icon: string
  url: string
  /** The page that creates a new record; empty where there is none, or the user may not */
  add: string
  /** The user's saved record of it, among the 常用功能 */
  customId?: number
}

export interface MenuGroup {
  id: number
  name: string
  entries: MenuEntry[]
}

export interface Menu {
  id: number
  name: string
  groups: MenuGroup[]
}

/** Whether there is a page at an address. */
export const isBuilt = (url: string): boolean => `..${parseAddress(url).path}.ts` in scripts
const isOffered = (items: MenuItem[]) => items.some(({ url }) => isBuilt(url))

// The names that show on each level: menus without a page to open are left out.
const onecolumn = new Set(Object.keys(menus).filter((name) => Object.values(menus[name]).some(isOffered)))
const twocolumn = new Set(Object.values(menus).flatMap((groups) => Object.keys(groups).filter((name) => isOffered(groups[name]))))
const threecolumn = new Set([...menuinfo.values()].filter(({ url }) => isBuilt(url)).map(({ name }) => name))

/** Whether a permission is a menu entry with a page to open. */
export const isEntry = ({ name }: PermissionEntry): boolean => threecolumn.has(name)

const createCode = ({ permissionValue }: PermissionEntry) => permissionValue.replace('read', 'index:create')

export function menuEntry(permission: PermissionEntry, creates = createCode(permission)): MenuEntry {
  const { id, name, describe } = permission
  const { icon, url, add = '' } = menuinfo.get(name)!
  return { id, name, describe, icon, url, add: isBuilt(add) && jurisdiction(creates) ? add : '' }
}

/** The menus of a user in the order of their permissions; one without anything to open is left out. */
export function menuTree(permissions: PermissionEntry[]): Menu[] {
  const kept = (above: number, names: Set<string>) => permissions.filter(({ pid, name }) => pid === above && names.has(name))
  return kept(0, onecolumn).map(({ id, name }) => ({
    id, name,
    groups: kept(id, twocolumn).map((group) => ({
      id: group.id, name: group.name,
      // What is kept here has no right of its own to create: who may read it may add to it.
      entries: kept(group.id, threecolumn).map((entry) => menuEntry(entry, group.name === '参数维护' ? entry.permissionValue : undefined)),
    })),
  })).filter(({ groups }) => groups.some(({ entries }) => entries.length))
}
