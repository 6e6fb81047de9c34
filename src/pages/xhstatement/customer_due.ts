import { dayAfter, formatDate } from '@/shared/dates'
import type { RemindedLead } from '@/shared/endpoints/sales-reports'
import type { Id } from '@/shared/id'
import { sent, unchosen } from '@/shared/input'
import { change, type Reply } from '@/core/request'
import { HandOver } from '@/families/customers/hand-over'
import type { BatchAction } from '@/families/list/tick-list'
import { LeadReminder } from './lead-reminder'

interface ExpiringLead extends RemindedLead {
  /** 有效期至: the last day on which the report holds */
  validdate: string
}

/** To whom leads are reported anew, and who counts as having entered them */
class ReportAnew extends HandOver {
  cjrId: Id = ''
  cjr = ''
  cjrname = unchosen

  protected get problem() {
    const [missing] = Object.entries({ 报备业务员: this.bbywy, 报备导购员: this.bbdgy, 创建人: this.cjrname }).find(([, name]) => !sent(name)) ?? []
    return missing ? `请选择${missing}！` : ''
  }

  protected send(ids: string) {
    const { bbbmId, bbbm, cjrId, cjr, people } = this
    return change('yixiang_batchUpdate', { ids, ...bbbmId && { bbbmId, bbbm }, ...people, cjrId, cjr })
  }

  protected told(reply: Reply<unknown>) { return reply.ok ? `重新报备成功${reply.data}个客户！` : '重新报备失败！' }
}

/** 意向客户到期提醒: whose report runs out, and who is to look after them now */
export default class CustomerDue extends LeadReminder<ExpiringLead> {
  endpoint = 'customer_due' as const
  name = '意向客户到期提醒'
  states = ['跟踪']
  unit = '张单据'
  get actions(): BatchAction[] { return [{ label: '重新报备', right: 'upms:intenttional:index:edit', run: this.shiftinfo.show }] }

  /** 重新报备 of the ticked leads; choosers write here. */
  shiftinfo = new ReportAnew(this)

  protected read(reply: Reply<unknown> & { ok: true }) {
    const { validday } = reply.data as { validday?: number }
    const { rows, total } = super.read(reply)
    return { rows: rows.map((row) => ({ ...row, validdate: row.bbrq && validday ? dayAfter(this.day(row), validday) : '' })), total }
  }

  idOf({ customerId }: ExpiringLead) { return customerId }
  due({ bbrq, validdate }: ExpiringLead): [string, unknown][] { return [['报备日期', formatDate(bbrq, 3)], ['有效期至', validdate]] }
}
