/*
 * Lists leads due for another call, with date and days overdue as warnings.
 */
import { yxlcztinfo } from '@/shared/config/options'
import type { WaitingLead } from '@/shared/endpoints/sales-reports'
import { LeadReminder } from './lead-reminder'

/** 意向客户跟踪提醒: who is to be called again */
export default class CustomerTrack extends LeadReminder<WaitingLead> {
  endpoint = 'customer_track' as const
  name = '意向客户跟踪提醒'
  /**
   * LeadReminder reads this through a function, as its own fields are set earlier.
   */
  states = yxlcztinfo

  idOf({ id }: WaitingLead) { return id }
  due({ xcgzrq, cqts }: WaitingLead): [string, unknown][] { return [['下次跟踪日期', xcgzrq], ['超期天数', cqts]] }
}
