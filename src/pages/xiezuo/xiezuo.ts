import { untold } from '@/components/figure'
import { DatedPanel, none } from '@/components/home/panel'
import type { SalesTargetFigures } from '@/shared/endpoints/home'
import { menuTree, type MenuEntry } from '@/core/menu-tree'
import { numberOf } from '@/shared/numbers'
import { countToDos } from '@/core/push-number'
import { post } from '@/core/request'
import { getuserinfo } from '@/core/session'
import { Page } from '@/shell/page'

type Target = 'amount' | 'customer' | 'orderMoney' | 'orderNum'

/** 目标: how much of what the user is to sell in a period has been sold */
export class TargetPanel extends DatedPanel {
  title = '目标'
  eyeid = true
  data: SalesTargetFigures = {
    amountTarget: none, amountReach: none, amountRate: none, customerTarget: none, customerReach: none, customerRate: none,
    orderMoneyTarget: none, orderMoneyReach: none, orderMoneyRate: none, orderNumTarget: none, orderNumReach: none, orderNumRate: none,
  }
  figures = []

  async load() {
    const { startdate, enddate } = this.period
    const take = this.begin(this.data)
    const reply = await post('sales_target', { startdate, enddate })
    if (reply.ok) take(reply.data)
  }

  /** What is reached of a target, as a share of 1 */
  share(target: Target): number {
    const rate = numberOf(this.data[`${target}Rate`]) / (target === 'amount' ? 1 : 100)
    return Math.min(1, Math.max(0, rate))
  }

  shownFigure(name: `${Target}${'Target' | 'Reach'}`) {
    const value = this.data[name]
    return !this.eyeid ? '***' : value === none ? untold : value || 0
  }
}

const attendance = ['打卡', '请假条']
/** These have their place elsewhere. */
const omitted = ['考勤组', '考勤记录', '目标完成进度分析']

/** 协作: the user's targets, and the menus of office and attendance */
export default class Collaboration extends Page {
  static tab = true
  title = '协作'
  panel = new TargetPanel()
  /** 办公 and 考勤 */
  office: MenuEntry[] = []
  attendance: MenuEntry[] = []

  show() {
    const record = getuserinfo()
    if (!record) return
    const groups = menuTree(record.upmsPermissions).find(({ name }) => name === '目标')?.groups ?? []
    const entries = groups.flatMap((group) => group.entries).filter(({ name }) => !omitted.includes(name))
    this.office = entries.filter(({ name }) => !attendance.includes(name))
    this.attendance = attendance.flatMap((name) => entries.filter((entry) => entry.name === name))
    countToDos()
    return this.panel.load()
  }
}
