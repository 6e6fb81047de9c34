import type { PanelChoice } from '@/shared/endpoints/home'
import { LeaveOnBack } from '@/core/logout'
import { isEntry, menuEntry, menuTree, type Menu, type MenuEntry } from '@/core/menu-tree'
import { countToDos } from '@/core/push-number'
import { post } from '@/core/request'
import { getuserinfo } from '@/core/session'
import type { PermissionEntry, SessionRecord } from '@/shared/session-record'
import { remindinfo } from '@/shared/config/texts'
import { read, remove, write } from '@/phone/store'
import { alert, toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { open } from '@/shell/stack'
import { DealsPanel, LeadsPanel, maySeeSales, RankingPanel, SalesPanel } from './panels'

declare module '@/phone/store' {
  interface Stored {
    /** The home panels that the user has switched on or off */
    zdyindex: PanelChoice[]
  }
}

const favourites = ['老板看板', '意向客户', '订货单', '出库单', '预收款单']

/** 常用功能 for those who have chosen none: the favourites that they may open, topped up to four. */
function usualEntries(permissions: PermissionEntry[]): MenuEntry[] {
  const entries = permissions.filter((entry) => entry.pid && entry.type === 2 && isEntry(entry))
  const first = favourites.flatMap((name) => entries.find((entry) => entry.name === name) ?? [])
  const others = entries.filter(({ name }) => !favourites.includes(name))
  return [...first, ...others.slice(0, Math.max(0, 4 - first.length))].map((entry) => menuEntry(entry))
}

/** 首页 */
export default class Home extends Page {
  static tab = true

  catalogueinfo: Menu[] = []
  /** 常用功能 */
  plateinfo: MenuEntry[] = []
  /** The next show asks the server for the panels and the 常用功能. */
  zdyLoad = true
  /** A daily report sets it on its way back: 销售看板 keeps its period and its figures for once. */
  notLoadKanban = false

  sales = new SalesPanel()
  deals = new DealsPanel()
  leads = new LeadsPanel()
  ranking = new RankingPanel()

  private sortList: PanelChoice[] = []
  private loads = 0
  private leaving = new LeaveOnBack()

  /** The panels that show, by their numbers: 1 销售看板, 2 交易订单, 3 意向客户, 4 收款排行 */
  get zdyindex(): number[] {
    return [1, 2, 3, 4].filter((panel) => (this.sortList.find(({ permissionId }) => permissionId === panel)?.sort ?? 1) === 1
      && (panel !== 1 || maySeeSales()))
  }

  async show() {
    if (read('skipindex')) {
      this.zdyLoad = true
      await remove('skipindex')
    }
    const record = getuserinfo()
    if (!record) return
    if (!record.projectinfo.runState) this.tellStopped()
    this.loadPanels()
    countToDos()
    this.catalogueinfo = menuTree(record.upmsPermissions).filter(({ name }) => name !== '目标')
    if (this.zdyLoad) await this.zdyinfo(record)
  }

  private async tellStopped() {
    const text = '当前账套已停止运行，如需操作，请前往《账套管理》启动运行。'
    if (await alert(remindinfo.title, text, '立即前往')) open('/pages/user/account')
  }

  private loadPanels() {
    if (this.notLoadKanban) this.notLoadKanban = false
    else if (maySeeSales()) this.sales.restart()
    this.deals.restart()
    this.leads.load()
    this.ranking.load()
  }

  private async zdyinfo({ upmsPermissions }: SessionRecord) {
    const load = ++this.loads
    const reply = await post('custom')
    if (load !== this.loads) return
    // What was loaded before stays, and the next show asks again.
    if (!reply.ok) {
      if (!this.plateinfo.length) this.plateinfo = usualEntries(upmsPermissions)
      return
    }
    this.zdyLoad = false
    const { sortList, custom } = reply.data
    this.sortList = sortList ?? []
    await write('zdyindex', this.sortList)
    this.plateinfo = custom?.length ? custom.flatMap(({ permissionId, customId }) => {
      const entry = upmsPermissions.find(({ id }) => id === permissionId)
      return entry && isEntry(entry) ? { ...menuEntry(entry), customId } : []
    }) : usualEntries(upmsPermissions)
  }

  /** Opens a page that changes what shows here. It begins with what the server has, so that must have been read. */
  customise(page: 'common' | 'zdy_index') {
    return this.act(async () => {
      const record = getuserinfo()
      if (record && this.zdyLoad) await this.zdyinfo(record)
      if (this.zdyLoad) return toast('首页设置还没有加载，请检查网络后重试！')
      this.zdyLoad = true
      return open(`/pages/index/${page}`)
    })
  }

  backPress() { return this.leaving.press() }
}
