/*
 * Edits one district record, new or existing, on top of the shared record editor. `order` holds
 * the blank form, and `record` adds the region text to what the base class gives.
 */
import type { District } from '@/shared/endpoints/districts'
import { blockOf, type Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { regionText } from '@/shared/region'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑小区档案 */
export default class DistrictEditor extends RecordEditor {
  kind = recordKinds.regionrecord
  copies = true
  order = blockOf<Entered<District>>()({
    archiveId: '', xqbh: '', xqmc: '', xqlx: unchosen, ssdq: '', province: '', provinceId: '', city: '', cityId: '', district: '', districtId: '', xqdz: '',
    zhs: '', zmj: '', zrjg: unchosen, zrjgId: null, zrbm: unchosen, zrbmId: '', zrr: unchosen, qy: true, bz: '',
  })

  /**
   * Overrides `ssdq` with the text worked out from the whole order, as it stands when the record
   * is read.
   */
  protected get record() { return { ...super.record, ssdq: regionText(this.order) } }
}
