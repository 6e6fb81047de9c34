import { formatDate, getNowDay } from '@/shared/dates'
import { pairs } from '@/shared/field-maps'
import { newHandler } from '@/core/session'
import { DatedRecords } from '@/families/dated-records/dated-records'

/** 回访记录: each talk with the customer */
export class VisitRecords extends DatedRecords {
  name = '回访记录'
  fields = pairs('detailId=id rowno hfrq=day jsr lxr lxfs hfnr=note hfjd=progress cxhfrq=next')
  labels = { note: '回访内容', progress: '回访进度', next: '下次回访' }
  endpoints = { save: 'interview_savedetail', remove: 'interview_deldetail' } as const
  reply = { records: 'upmsInterviewDetail' }

  /** The records of a day are numbered anew. */
  protected begun() {
    const day = getNowDay()
    return { ...super.begun(), day, rowno: this.list.filter((record) => formatDate(record.day, 3) === day).length + 1 }
  }

  /** Whoever saves a record last answers for it. */
  protected master() { return { ...super.master(), jsr: newHandler().jsr } }
}
