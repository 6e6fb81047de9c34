/*
 * Fits the shared dated records to the talks with a lead: mostly names and keys for the base
 * class, plus a check of the draft.
 */
import maps from '@/shared/field-maps/yixiang'
import { hasSymbols } from '@/shared/input'
import { checkTexts } from '@/core/validator'
import { DatedRecords } from '@/families/dated-records/dated-records'
import { toast } from '@/shell/feedback'

/** 跟踪记录: each talk with a lead */
export class Tracks extends DatedRecords {
  name = '跟踪记录'
  fields = maps.record
  labels = { note: '洽谈内容', progress: '装修进度', next: '下次跟踪日期' }
  endpoints = { save: 'yixiang_savetracks', saveWithPhotos: 'yixiang_savetrackfj', remove: 'yixiang_deltracks' } as const
  reply = { records: 'track', photos: 'trackImage' }
  headerFields = ['zxjd']
  asks = true

  protected check() {
    // The base class's check runs last, and only when the note has no symbols and `checkTexts`
    // passes.
    if (!hasSymbols(this.draft.note)) return checkTexts(this.draft) && super.check()
    toast('保存信息含有特殊字符！')
    return false
  }
}
