/*
 * Shows distributors their home: the figures of their account for a period, tiles for what they
 * may do, and their own account. Each time the page is shown, it builds the tiles from the user's
 * permissions and loads panel and account side by side. The panel's reply also brings the
 * customer, who is kept so that an order can begin without asking again.
 */
import { accountEntries, OwnAccount } from '@/components/account/own-account'
import { DatedPanel } from '@/components/home/panel'
import { getttab } from '@/shared/dates'
import { keepDistributor } from '@/core/distributor'
import type { DistributorFigures } from '@/shared/endpoints/distribution'
import { LeaveOnBack } from '@/core/logout'
import { isEntry, menuEntry, type MenuEntry } from '@/core/menu-tree'
import { formatNum } from '@/shared/numbers'
import { post } from '@/core/request'
import { getuserinfo, jurisdiction } from '@/core/session'
import { Page } from '@/shell/page'
import { beginOrder } from './begin-order'

/** 分销看板: the distributor's own money */
class DistributionPanel extends DatedPanel {
  title = '分销看板'
  eyeid = true
  distributioninfo: DistributorFigures = { khmc: '', kyye: '', fkzje: '', dhzje: '', thzje: '', cxzje: '' }

  async load() {
    // The app stays open for days: today and this month move on.
    const { optionid } = this.period
    // A period with optionid 3 stays as it was chosen; the others are worked out anew from today's
    // date.
    if (optionid !== 3) this.period = getttab(optionid)
    const { khmc } = this.distributioninfo
    const take = this.begin(this.distributioninfo)
    // The name doesn't depend on the period and is put back at once. The amounts stay empty until
    // the reply, so old ones never stand under the new period.
    take({ khmc })
    const reply = await post('fenxiao', this.days)
    const [found] = reply.ok ? reply.data.rows : []
    // Without a row the amounts stay empty, and the figures show stars.
    if (!reply.ok || !found) return
    take(found)
    await keepDistributor(reply.data.khxx)
  }

  get figures() {
    const { kyye, fkzje, dhzje, thzje, cxzje } = this.distributioninfo
    // An empty amount means not known and is hidden like one behind the closed eye; an amount of 0
    // is shown.
    return Object.entries({ 可用余额: kyye, 付款总金额: fkzje, 订货总金额: dhzje, 退货总金额: thzje, 冲销总金额: cxzje })
      .map(([label, amount]) => ({ label, value: this.eyeid && amount !== '' ? formatNum(amount) : '******' }))
  }
}

/** What distributors can do here, in this order */
const offered = ['分销订单', '查价格', '查套餐', '查库存', '查发货', '分销对账']

/** 分销首页: all that a distributor's account begins with */
export default class DistributorHome extends Page {
  /** The view below the bar: 0 首页, 1 我的 */
  footbar_index = 0
  showNotice = true
  catalogueinfo: MenuEntry[] = []
  panel = new DistributionPanel()
  private leaving = new LeaveOnBack()
  account = new OwnAccount()

  get mayOrder() { return jurisdiction('upms:distributionOrder:index:create') }

  get entries() { return accountEntries('切换账号', '联系筑邦') }

  async show() {
    const record = getuserinfo()
    if (!record) return
    this.showNotice = true
    // Going through offered first gives the tiles its order; a name without a permitted entry adds
    // nothing.
    this.catalogueinfo = offered.flatMap((name) => record.upmsPermissions.filter((entry) => entry.name === name && isEntry(entry)).map((entry) => menuEntry(entry)))
    await Promise.all([this.panel.load(), this.account.load()])
  }

  /** Nothing lies below. */
  backPress() { return this.leaving.press() }

  order() { return this.act(beginOrder) }

  onlogout() { return this.act(this.account.logOut) }
}
