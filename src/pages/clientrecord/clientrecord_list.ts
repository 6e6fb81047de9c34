import { contactFilters, dates, department, parameter, salespeople, text, toggle } from '@/components/filters/declare'
import { reachedAt, servedBy, type Card } from '@/components/list/card'
import type { CustomerBlock } from '@/core/blocks'
import { dateDiff, formatDate } from '@/core/dates'
import type { Id } from '@/core/id'
import { sent, unchosen } from '@/core/input'
import { recordKinds } from '@/core/record-kinds'
import { change, post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import type { BatchAction } from '@/families/list/tick-list'
import { RecordList } from '@/families/record/record-list'
import { choose, toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

interface Customer extends CustomerBlock {
  customerId: number
  /** 成交日期 */
  cjrq: string
  /** The day of the last order */
  xdrq: string
  qy?: boolean
}

const newShift = () => ({ bbbmId: '' as Id, bbbm: '', bbywyId: '' as Id, ywygh: '', bbywy: '', bbdgyId: '' as Id, dgygh: '', bbdgy: '' })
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

  /** 交接: to whom the ticked customers go; choosers write here. */
  shiftinfo = newShift()
  hid = false
  /** 共享: with which members of the alliance; their chooser writes here. */
  memberinfo = { list: [] as { member_id: number }[], name: unchosen }
  hid2 = false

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

  private get more(): BatchAction[] {
    const all = [{ label: '交接', right: this.right('edit'), run: this.showTurn }, { label: '共享', right: this.right('share'), run: this.showShare }]
    return all.filter(({ right }) => jurisdiction(right))
  }

  async showMore() {
    if (!this.selection.size) return toast('请选择一条记录！')
    const index = await choose(this.more.map(({ label }) => label))
    if (index !== undefined) return this.more[index]!.run()
  }

  private get ids() { return this.selection.ids.join('-') }

  showTurn() {
    this.shiftinfo = newShift()
    this.hid = true
  }

  chooseStaff(type: 6 | 7) { return open('/pages/staffrecord/choose_staff', { type, deptId: this.shiftinfo.bbbmId }) }

  onshiftsave() {
    const { bbbmId: xsbmId, bbbm, bbywyId: ywyId, ywygh, bbywy, bbdgyId: dgyId, dgygh, bbdgy } = this.shiftinfo
    // A chooser that was confirmed without a choice leaves 请选择.
    const [xsbm, ywy, dgy] = [bbbm, bbywy, bbdgy].map(sent)
    if (!xsbm && !ywy && !dgy) return toast('请选择业务员或者导购员！')
    return this.act(async () => {
      const reply = await change('clientrecord_handover', { ids: this.ids, xsbmId, xsbm, ywyId, ywygh, ywy, dgyId, dgygh, dgy })
      this.hid = false
      toast(reply.ok ? '交接成功！' : '交接失败！')
      if (reply.ok) await this.reload(true)
    })
  }

  /** Asks the server first whether these customers may be shared. */
  showShare() {
    return this.act(async () => {
      this.memberinfo = { list: [], name: unchosen }
      const reply = await post('clientrecord_share', { ids: this.ids })
      if (reply.ok) this.hid2 = true
      else toast(reply.error)
    })
  }

  onshare() {
    const ids = this.memberinfo.list.map(({ member_id }) => member_id)
    if (!ids.length) return toast('请选择授权成员！')
    return this.act(async () => {
      const reply = await change('yixiang_erprotunion', { khtype: 2, clientids: this.ids, memberids: { ids } })
      if (!reply.ok) return toast(reply.error)
      this.hid2 = false
      this.selection.clear()
      toast(reply.data.message)
    })
  }
}
