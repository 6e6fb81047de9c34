/*
 * Lists leads on top of the shared bill list, with their filters, cards and batch actions. The
 * filter objects are the shared state: `tabs` and `filters` show them, and `load` writes to the
 * same objects before it hands the query on. Ticked leads go to one of two choosers, which
 * `actions` offers beside the base class's own actions.
 */
import { idleTag, sinceTag } from '@/components/customer/channels'
import { choice, dates, lasting, text, toggle } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { yxlcztinfo, yxtail } from '@/shared/config/options'
import { formatDate, getttab } from '@/shared/dates'
import { sent } from '@/shared/input'
import type { Lead } from '@/shared/kinds/yixiang'
import { change, post } from '@/core/request'
import { HandOver } from '@/families/customers/hand-over'
import { Sharing } from '@/families/customers/sharing'
import { leadCard, leadFilters } from '@/families/leads/leads'
import { BillList } from '@/families/list/bill-list'
import { behindMore, type BatchAction } from '@/families/list/tick-list'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open, switchTab } from '@/shell/stack'

class LeadHandOver extends HandOver {
  protected get problem() { return sent(this.bbbm) ? '' : '请报备部门！' }
  protected send(ids: string) { return change('yixiang_shift', { ids, bbbmId: this.bbbmId, bbbm: this.bbbm, ...this.people }) }
}

/** 意向客户列表 */
export default class Leads extends BillList<Lead> {
  kind = billKinds.yixiang
  hint = '搜索客户编码、名称、联系人、电话、地址'
  /** Four buttons leave room for the count alone. */
  unit = ''

  private days = dates('bbrqForm', 'bbrqTo', { control: 'wheels' })
  private states = choice('流程', 'lczt', yxlcztinfo)
  private stages = choice('跟踪', 'gzzt', yxtail)
  private next = dates('xcgzrqFrom', 'xcgzrqTo', { label: '下次跟踪', control: 'wheels' })
  private changed = dates('ztgxrqForm', 'ztgxrqTo', { label: '状态更新', control: 'wheels' })
  private withoutLost = toggle('过滤失败', 'glsb')
  /**
   * Fields are set up from top to bottom, so the filters named here must be declared above. Both
   * lists hold the objects themselves, which is how a change made in `load` reaches them.
   */
  tabs = [this.days, this.states, this.stages]
  filters = [
    dates('gzrqFrom', 'gzrqTo', { label: '跟踪日期', control: 'wheels' }), this.next, this.changed, ...leadFilters(this.client),
    text('经手人', 'jsr'), text('装修公司', 'zxgs'), ...lasting(toggle('共享联盟', 'gxlm'), this.withoutLost),
  ]

  /** 交接 and 共享 of the ticked leads; choosers write here. */
  shiftinfo = new LeadHandOver(this)
  memberinfo = new Sharing(this, { check: 'yixiang_share', khtype: 1 })

  /** A count of the home tab opens what it has counted: who is due (1), new (2), won (3) or lost (4). */
  load({ rqc = '', rqd = '', type, ...query }: Query) {
    if (type === '1') {
      this.states.chosen = { title: yxlcztinfo[0] }
      // The empty start leaves the range open towards the past, so only `rqd` bounds it.
      this.next.range = { startdate: '', enddate: rqd, optionid: -1, optionname: rqd }
      this.withoutLost.on = true
    }
    // The two dates come after the spread so that they replace those of the preset.
    if (type === '2') this.days.range = { ...getttab(1), startdate: rqc, enddate: rqd }
    if (type === '3' || type === '4') {
      // Type 3 picks `yxtail[2]` and type 4 picks `yxtail[3]`, so this depends on the order of
      // that list.
      this.stages.chosen = { title: yxtail[Number(type) - 1] }
      this.changed.set(rqc, rqd)
    }
    // Runs after the filters are set, and gets the query without `rqc`, `rqd` and `type`.
    return super.load(query)
  }

  day({ bbrq }: Lead) { return formatDate(bbrq, 3) }

  card(row: Lead): Card {
    const { gzzt, hfts, lczt, sysId, zxjd } = row
    // A lead in state 生效 gets no waiting tags. A failed one has an empty text in place of 未访 but
    // still gets `idleTag`.
    const waits = lczt === '生效' ? [] : [gzzt === '失败' ? '' : sinceTag('未访', hfts), idleTag(row)]
    const { tags, ...card } = leadCard(row)
    return { ...card, tags: [...waits, zxjd, ...tags, sysId ? '已共享联盟' : ''] }
  }

  get actions(): BatchAction[] {
    const rare = [{ label: '交接', right: this.right('edit'), run: this.shiftinfo.show }, { label: '共享', right: this.right('share'), run: this.memberinfo.show }]
    return [...behindMore(this, rare), ...super.actions]
  }

  /** 从联盟导入: the server fetches first what there is. */
  showimport() {
    return this.act(async () => {
      // The import page opens only after a good reply; otherwise the error is shown and the list
      // stays.
      const reply = await post('yixiang_unioncustomerdownload')
      return reply.ok ? open('/pages/yixiang/import_lianmeng') : toast(reply.error)
    })
  }

  leave() { return switchTab('/pages/index/index') }

  backPress() {
    // The base class may use the key first; the page is left only if it didn't. The result is true
    // either way.
    if (!super.backPress()) this.leave()
    return true
  }
}
