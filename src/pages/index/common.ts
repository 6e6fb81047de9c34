import { menuTree, type Menu, type MenuEntry } from '@/core/menu-tree'
import { getuserinfo } from '@/core/session'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { open } from '@/shell/stack'
import { returnHome } from './return-home'

/** 编辑常用功能: the user's own choice of menu entries for the home tab */
export default class ChooseCommon extends Page {
  title = '编辑常用功能'

  onemenu: Menu[] = []
  /** The menus that are folded out */
  unfolded = new Set<number>()
  /** The chosen entries, in the order of choosing */
  setdatainfo: MenuEntry[] = []
  /** What the server has saved */
  private saved: MenuEntry[] = []

  /** The saved records that are no longer wanted */
  get delid(): number[] {
    return this.saved.filter((entry) => !this.isChosen(entry)).map(({ customId }) => customId!)
  }

  isChosen({ id }: MenuEntry) { return this.setdatainfo.some((entry) => entry.id === id) }

  /** Every show begins with the saved choice, also on the way back from sorting. */
  show() {
    this.onemenu = menuTree(getuserinfo()?.upmsPermissions ?? [])
    this.unfolded.clear()
    this.saved = ((this.below?.plateinfo ?? []) as MenuEntry[]).filter(({ customId }) => customId)
    this.setdatainfo = [...this.saved]
  }

  turn({ id }: Menu) {
    if (!this.unfolded.delete(id)) this.unfolded.add(id)
  }

  sele(entry: MenuEntry) {
    if (this.isChosen(entry)) this.setdatainfo = this.setdatainfo.filter(({ id }) => id !== entry.id)
    else if (this.setdatainfo.length >= 6) toast('最多只能选择六个！')
    else this.setdatainfo.push(this.saved.find(({ id }) => id === entry.id) ?? entry)
  }

  toSort() {
    const { length } = this.setdatainfo
    if (length < 2) return toast(length ? '请至少选择2个功能' : '请选择功能')
    return open('/pages/index/common_sort')
  }

  back() { return returnHome() }

  backPress() {
    this.back()
    return true
  }
}
