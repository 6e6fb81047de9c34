/*
 * Lists customer records with their filters and cards, and lets the ticked ones be handed over to
 * other staff or shared. The batch actions start from the ticks on the page, while `shiftinfo` and
 * `memberinfo` hold what is being chosen for them. A hand-over is checked by `problem` and sent by
 * `send`.
 */
import { idleTag } from '@/components/customer/channels'
import { contactFilters, dates, department, parameter, salespeople, text, toggle } from '@/components/filters/declare'
import { reachedAt, servedBy, type Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { ListedCustomer } from '@/shared/endpoints/customers'
import { sent } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { change } from '@/core/request'
import { HandOver } from '@/families/customers/hand-over'
import { Sharing } from '@/families/customers/sharing'
import { behindMore, type BatchAction } from '@/families/list/tick-list'
import { RecordList } from '@/families/record/record-list'

class CustomerHandOver extends HandOver {
  /**
   * Any one of department, salesperson or guide is enough; an empty string means that nothing
   * stands in the way.
   */
  protected get problem() { return [this.bbbm, this.bbywy, this.bbdgy].some(sent) ? '' : '请选择业务员或者导购员！' }

  protected send(ids: string) {
    // The fields that choosers fill have other names than those the endpoint takes, so they are
    // renamed here: `bbywyId` goes out as `ywyId`.
    const { bbbmId: xsbmId, bbbm, people: { bbywyId: ywyId, ywygh, bbywy: ywy, bbdgyId: dgyId, dgygh, bbdgy: dgy } } = this
    return change('clientrecord_handover', { ids, xsbmId, xsbm: sent(bbbm), ywyId, ywygh, ywy, dgyId, dgygh, dgy })
  }
}

/** 客户档案 */
export default class Customers extends RecordList<ListedCustomer> {
  kind = recordKinds.clientrecord
  hint = '搜索客户编码、客户名称、联系人、联系电话、所属小区'
  /** Four buttons leave room for the count alone. */
  unit = ''

  /**
   * One object serves as the tab and as the department that the salespeople filters work with, so
   * it must not be declared twice.
   */
  private department = department('部门', 'xsbm')
  tabs = [this.department, parameter('渠道', 'xsqd', '销售渠道'), parameter('等级', 'khdj', '客户等级')]
  filters = [
    dates('cjrqstart', 'cjrqend', { label: '成交日期' }), ...contactFilters(), ...salespeople(this.department),
    text('介绍人', 'jsr'), text('设计师', 'sjs'), text('项目经理', 'xmjl'),
    toggle('启用', 'qy', { start: true }), text('备注', 'bz'),
  ]

  /** 交接 and 共享 of the ticked customers; choosers write here. */
  shiftinfo = new CustomerHandOver(this)
  memberinfo = new Sharing(this, { check: 'clientrecord_share', khtype: 2 })

  day({ cjrq }: ListedCustomer) { return formatDate(cjrq, 3) }

  card(row: ListedCustomer): Card {
    const { khmc, khbm, xsqd, khdj, ssxq, qy } = row
    // Only an explicit `false` marks a customer as 停用; a row without `qy` gets no such tag.
    return {
      title: khmc, subtitle: khbm, tags: [idleTag(row), qy === false ? '停用' : ''],
      ...reachedAt(row), folded: true,
      details: [['所属小区', ssxq], ['销售渠道', xsqd], ['客户等级', khdj], ...servedBy(row)],
    }
  }

  get actions(): BatchAction[] {
    const rare = [{ label: '交接', right: this.right('edit'), run: this.showTurn }, { label: '共享', right: this.right('share'), run: this.memberinfo.show }]
    return [...behindMore(this, rare), ...super.actions]
  }

  /** Each time the people are chosen anew. */
  showTurn() {
    // Must be replaced before it is shown, because choosers write into whichever object the page
    // holds.
    this.shiftinfo = new CustomerHandOver(this)
    return this.shiftinfo.show()
  }
}
