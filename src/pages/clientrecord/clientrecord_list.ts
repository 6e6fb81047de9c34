import { contactFilters, dates, department, parameter, salespeople, text, toggle } from '@/components/filters/declare'
import { reachedAt, servedBy, type Card } from '@/components/list/card'
import type { CustomerBlock } from '@/core/blocks'
import { dateDiff, formatDate } from '@/core/dates'
import { sent } from '@/core/input'
import { recordKinds } from '@/core/record-kinds'
import { change } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { HandOver } from '@/families/customers/hand-over'
import { Sharing } from '@/families/customers/sharing'
import type { BatchAction } from '@/families/list/tick-list'
import { RecordList } from '@/families/record/record-list'
import { choose, toast } from '@/shell/feedback'

interface Customer extends CustomerBlock {
  customerId: number
  /** 成交日期 */
  cjrq: string
  /** The day of the last order */
  xdrq: string
  qy?: boolean
}

class CustomerHandOver extends HandOver {
  protected get problem() { return [this.bbbm, this.bbywy, this.bbdgy].some(sent) ? '' : '请选择业务员或者导购员！' }

  protected send(ids: string) {
    const { bbbmId: xsbmId, bbbm, people: { bbywyId: ywyId, ywygh, bbywy: ywy, bbdgyId: dgyId, dgygh, bbdgy: dgy } } = this
    return change('clientrecord_handover', { ids, xsbmId, xsbm: sent(bbbm), ywyId, ywygh, ywy, dgyId, dgygh, dgy })
  }
}

/** Customers of these channels are expected to order again and again. */
const regular = ['家装', '分销']

/** 客户档案 */
export default class Customers extends RecordList<Customer> {
  kind = recordKinds.clientrecord
  hint = '搜索客户编码、客户名称、联系人、联系电话、所属小区'
  /** Four buttons leave room for the count alone. */
  unit = ''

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

  day({ cjrq }: Customer) { return formatDate(cjrq, 3) as string }

  card(row: Customer): Card {
    const { khmc, khbm, xsqd, khdj, ssxq, xdrq, qy } = row
    const idle = regular.includes(xsqd) ? dateDiff(xdrq, Date.now()) : 0
    return {
      title: khmc, subtitle: khbm, tags: [idle ? `未订${idle}天` : '', qy === false ? '停用' : ''],
      ...reachedAt(row), folded: true,
      details: [['所属小区', ssxq], ['销售渠道', xsqd], ['客户等级', khdj], ...servedBy(row)],
    }
  }

  get actions(): BatchAction[] {
    const more = this.more[0]
    return [...more ? [{ label: '更多', right: more.right, run: this.showMore }] : [], ...super.actions]
  }

  /** Each time the people are chosen anew. */
  showTurn() {
    this.shiftinfo = new CustomerHandOver(this)
    return this.shiftinfo.show()
  }

  private get more(): BatchAction[] {
    const all = [{ label: '交接', right: this.right('edit'), run: this.showTurn }, { label: '共享', right: this.right('share'), run: this.memberinfo.show }]
    return all.filter(({ right }) => jurisdiction(right))
  }

  async showMore() {
    if (!this.selection.size) return toast('请选择一条记录！')
    const index = await choose(this.more.map(({ label }) => label))
    if (index !== undefined) return this.more[index]!.run()
  }
}
