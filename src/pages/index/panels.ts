/*
 * Feeds the four panels of the home page. Each load posts its requests and passes a good reply to
 * the function that begin gave it, and a reply that isn't ok is not passed on. The figures getters
 * then turn the stored values into entries through shown, with the page to open and its query. The
 * two dated panels ask for their current period and hand it on to the page they open, while leads
 * and ranking send no period at all.
 */
import { DatedPanel, none, Panel } from '@/components/home/panel'
import { billKinds, billRight } from '@/shared/bill-kinds'
import { getCurrentMonthFirst, getCurrentMonthLast, getNowDay } from '@/shared/dates'
import type { Figure, RankedSeller } from '@/shared/endpoints/home'
import { formatNum } from '@/shared/numbers'
import { post } from '@/core/request'
import { isAdmin, jurisdiction } from '@/core/session'

/** Whoever holds this right sees less: the company's sales are not for them. */
export const maySeeSales = (): boolean => isAdmin() || !jurisdiction('upms:customer:board')

/** 销售看板 */
export class SalesPanel extends DatedPanel {
  title = '销售看板'
  salesKanbaninfo = { skje: none, dhje: none, ckje: none, thje: none }
  eyeid = true

  async load() {
    const body = this.days
    const take = this.begin(this.salesKanbaninfo)
    // The four requests run side by side and each hands over its own key, so a slow or refused one
    // doesn't hold back the other three amounts.
    await Promise.all([
      post('salesKanban_skje', body).then((reply) => reply.ok && take({ skje: reply.data.skje })),
      post('salesKanban_dhje', body).then((reply) => reply.ok && take({ dhje: reply.data.dhje })),
      post('salesKanban_ckje', body).then((reply) => reply.ok && take({ ckje: reply.data })),
      post('salesKanban_thje', body).then((reply) => reply.ok && take({ thje: reply.data })),
    ])
  }

  get figures() {
    const { skje, dhje, ckje, thje } = this.salesKanbaninfo
    const { startdate: rqc, enddate: rqd } = this.period
    // With eyeid false six asterisks stand in for the amount, but the report and the period it
    // opens with stay the same.
    const figure = (label: string, amount: Figure, report: string) =>
      this.shown(label, amount, `/pages/xsstatement/${report}`, { rqc, rqd }, this.eyeid ? formatNum(amount) : '******')
    return [
      figure('收款金额', skje, 'daily_payment'), figure('订货金额', dhje, 'daily_order'),
      figure('出库金额', ckje, 'daily_delivery'), figure('退货金额', thje, 'daily_return'),
    ]
  }
}

/** 交易订单 */
export class DealsPanel extends DatedPanel {
  title = '交易订单'
  protected right = billRight(billKinds.dinhuo, 'read')
  dealOrderforminfo: Record<string, Figure> = { 新订: none, 补货: none, 取消: none }

  async load() {
    const { startdate, enddate } = this.period
    const take = this.begin(this.dealOrderforminfo)
    const reply = await post('dealOrderform', { startdate, enddate })
    // The list of pairs becomes one object, so { name: '新订', value: 5 } is found under 新订; if a
    // name came twice, the last value would win.
    if (reply.ok) take(Object.fromEntries(reply.data.map(({ name, value }) => [name, value])))
  }

  get figures() {
    const { startdate: date, enddate: date1, optionid: timetab } = this.period
    return ['新订', '补货', '取消'].map((ddlx) =>
      this.shown(ddlx, this.dealOrderforminfo[ddlx], '/pages/dinhuo/dinhuo', { ddlx, date, date1, timetab }))
  }
}

/** 意向客户: the labels of the counts, by their names on the server */
const leadCounts = { 当日跟踪: '今日跟踪', 当月新增: '本月新增', 当月成交: '本月成交', 当月失败: '本月失败' }

export class LeadsPanel extends Panel {
  protected right = billRight(billKinds.yixiang, 'read')
  /**
   * Starts without any names, so figures puts none wherever a count is lacking.
   */
  clientsinfo: Record<string, Figure> = {}

  async load() {
    const take = this.begin(this.clientsinfo)
    const reply = await post('clients')
    if (reply.ok) take(Object.fromEntries(reply.data.map(({ name, value }) => [name, value])))
  }

  get figures() {
    return Object.entries(leadCounts).map(([name, label], index) => {
      // The order of leadCounts matters: the first entry covers today alone, the others the
      // current month, and the position plus one goes along as type. 当月成交 has index 2, so it opens
      // with type 3 and the whole month.
      const [rqc, rqd] = index === 0 ? [getNowDay(), getNowDay()] : [getCurrentMonthFirst(), getCurrentMonthLast()]
      return this.shown(label, this.clientsinfo[name] ?? none, '/pages/yixiang/yixiang', { rqc, rqd, type: index + 1 })
    })
  }
}

/** 收款排行: the three salesmen with the highest receipts of this month */
export class RankingPanel extends Panel {
  /**
   * The three places exist from the start because load maps over them: a reply with one seller
   * gives one row and two blank ones, and a fourth seller is dropped.
   */
  receiptinfo: RankedSeller[] = Array.from({ length: 3 }, () => ({ number: none, ywy: '' }))

  async load() {
    const take = this.begin(this.receiptinfo)
    const reply = await post('receipt')
    if (reply.ok) take(this.receiptinfo.map((_, place) => reply.data[place] ?? { number: none, ywy: '' }))
  }

  /** How long the bar of a place is, beside that of the first */
  share({ number }: RankedSeller): number {
    // With 200 in first place, a seller with 50 gets 0.25. Zero divided by zero is NaN, which
    // becomes 0, and a negative ratio is cut off at 0.
    return Math.max(0, Number(number) / Number(this.receiptinfo[0].number) || 0)
  }
}
