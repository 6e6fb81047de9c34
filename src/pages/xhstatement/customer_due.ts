import { dayAfter, formatDate } from '@/core/dates'
import { unchosen } from '@/core/input'
import { change, type Reply } from '@/core/request'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { LeadReminder, type Lead } from './lead-reminder'

interface ExpiringLead extends Lead {
  customerId: number
  /** 有效期至: the last day on which the report holds */
  validdate: string
}

/** 意向客户到期提醒: whose report runs out, and who is to look after them now */
export default class CustomerDue extends LeadReminder<ExpiringLead> {
  endpoint = 'customer_due' as const
  name = '意向客户到期提醒'
  states = ['跟踪']
  unit = '张单据'
  get actions() { return [{ label: '重新报备', right: 'upms:intenttional:index:edit', run: this.showTurn }] }

  /** The panel of 重新报备 is open. */
  hid = false
  /** To whom the ticked leads go; choosers write here. */
  shiftinfo = {
    bbbmId: '', bbbm: unchosen, bbywyId: '', ywygh: '', bbywy: unchosen, bbdgyId: '', dgygh: '', bbdgy: unchosen, cjrId: '', cjr: '', cjrname: unchosen,
  }

  protected read(reply: Reply<unknown> & { ok: true }) {
    const { validday } = reply.data as { validday?: number }
    const { rows, total } = super.read(reply)
    return { rows: rows.map((row) => ({ ...row, validdate: row.bbrq && validday ? dayAfter(this.day(row), validday) : '' })), total }
  }

  idOf({ customerId }: ExpiringLead) { return customerId }
  due({ bbrq, validdate }: ExpiringLead): [string, unknown][] { return [['报备日期', formatDate(bbrq, 3)], ['有效期至', validdate]] }

  showTurn() {
    if (!this.selection.size) return toast('请选择一条记录！')
    this.hid = true
  }

  chooseDepartment() { return open('/pages/department/choose_department', { type: 2 }) }
  /** 业务员 (6) or 导购员 (7) of the chosen department */
  chooseStaff(type: 6 | 7) { return open('/pages/staffrecord/choose_staff', { type, deptId: this.shiftinfo.bbbmId }) }
  chooseCreator() { return open('/pages/user/choose_user') }

  async onshiftsave() {
    const { bbbmId, bbbm, cjrname, ...people } = this.shiftinfo
    const [missing] = Object.entries({ 报备业务员: people.bbywy, 报备导购员: people.bbdgy, 创建人: cjrname }).find(([, name]) => name === unchosen) ?? []
    if (missing) return toast(`请选择${missing}！`)
    return this.act(async () => {
      const reply = await change('yixiang_batchUpdate', { ids: this.selection.ids.join('-'), ...bbbmId && { bbbmId, bbbm }, ...people })
      this.hid = false
      toast(reply.ok ? `重新报备成功${reply.data}个客户！` : '重新报备失败！')
    })
  }
}
