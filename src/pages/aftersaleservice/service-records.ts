/*
 * Sets up DatedRecords for the visits of a service bill: the endpoints, the labels and the names
 * under which a reply holds records and photos. Saving has two endpoints, one of them for records
 * with photos.
 */
import { getNowDay } from '@/shared/dates'
import serviceRecord from '@/shared/field-maps/aftersaleservice'
import { session } from '@/core/session'
import { DatedRecords } from '@/families/dated-records/dated-records'

/** 服务记录: each time that somebody was there */
export class ServiceRecords extends DatedRecords {
  name = '服务记录'
  fields = serviceRecord
  labels = { note: '服务内容', progress: '服务进度', next: '下次服务' }
  endpoints = { save: 'aftersaleservice_savedetail', saveWithPhotos: 'aftersaleservice_savedetailfj', remove: 'aftersaleservice_deldetail' } as const
  reply = { records: 'upmsAftersaleserviceDetail', photos: 'image' }
  headerFields = ['fwjd', 'jdgx']

  protected begun() { return { ...super.begun(), day: getNowDay() } }
  /**
   * Each save names the logged-in user; without a session jsr is undefined.
   */
  protected master() { return { ...super.master(), jsr: session()?.userinfo.realname } }
}
