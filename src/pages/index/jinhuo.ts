/*
 * Shows the groups of one top menu, found by the id in the page's query and rebuilt from the
 * session's permissions each time the page shows.
 */
import { menuTree, type MenuGroup } from '@/core/menu-tree'
import { getuserinfo } from '@/core/session'
import { Page, type Query } from '@/shell/page'
import { returnHome } from './return-home'

/** A top menu with its groups and their entries */
export default class MenuPage extends Page {
  menuid = ''
  onemenu: MenuGroup[] = []

  load({ menuid = '', name = '' }: Query) {
    this.menuid = menuid
    this.title = name
  }

  show() {
    const permissions = getuserinfo()?.upmsPermissions ?? []
    // Ids are compared as text, since the query delivers a string; no session or no match leaves
    // an empty list.
    this.onemenu = menuTree(permissions).find(({ id }) => String(id) === this.menuid)?.groups ?? []
  }

  back() { return returnHome() }

  backPress() {
    this.back()
    return true
  }
}
