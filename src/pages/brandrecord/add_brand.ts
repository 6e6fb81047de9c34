/*
 * Edits a brand record held in two blocks, the brand's own fields and its supplier, which `blocks`
 * hands to the record editor together.
 */
import type { BrandRecord } from '@/shared/endpoints/brands'
import { blockOf, type Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑品牌档案 */
export default class BrandEditor extends RecordEditor {
  kind = recordKinds.brandrecord
  copies = true
  /**
   * A new brand starts enabled, with `fxkc` on and `tmkc` off.
   */
  order = blockOf<Entered<BrandRecord>>()({ brandId: '', ppbh: '', ppmc: '', pplb: unchosen, qy: true, fxkc: true, tmkc: false, bz: '' })
  /** 供应商 */
  client = blockOf<BrandRecord>()({ gysbm: '', gysmc: '' })

  protected get blocks() { return [this.order, this.client] }
}
