/*
 * Turns the reply to an import of services into dated records, taking the rows from
 * upmsAftersaleserviceDetail and the photos from image; the rest is left to Imported.
 */
import serviceRecord from '@/shared/field-maps/aftersaleservice'
import { Imported } from '@/families/after-sales/imported'
import { recordsIn, type DatedRecord } from '@/families/dated-records/dated-records'
import type { Values } from '@/families/editor/editor'

/** 服务记录: what was done for the customer of a visit */
export class Services extends Imported<DatedRecord, Values> {
  name = '服务记录'
  labels = { progress: '服务进度', next: '下次服务' }

  protected read(data: Values) { return recordsIn(data, { records: 'upmsAftersaleserviceDetail', photos: 'image' }, serviceRecord) }
}
