import { yxlcztinfo } from '@/shared/config/options'
import { LeadReminder, type RemindedLead } from './lead-reminder'

interface WaitingLead extends RemindedLead {
  id: number
  /** 下次跟踪日期 */
  xcgzrq: string
  /** 超期天数 */
  cqts: number
}

/** 意向客户跟踪提醒: who is to be called again */
export default class CustomerTrack extends LeadReminder<WaitingLead> {
  endpoint = 'customer_track' as const
  name = '意向客户跟踪提醒'
  states = yxlcztinfo

  idOf({ id }: WaitingLead) { return id }
  due({ xcgzrq, cqts }: WaitingLead): [string, unknown][] { return [['下次跟踪日期', xcgzrq], ['超期天数', cqts]] }
}
