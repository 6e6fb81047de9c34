import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑品牌档案 */
export default class BrandEditor extends RecordEditor {
  kind = recordKinds.brandrecord
  copies = true
  order = {
    brandId: '', ppbh: '',
    /** 品牌名称 */
    ppmc: '',
    /** 品牌类别 */
    pplb: unchosen,
    qy: true,
    /** 分销商可查 */
    fxkc: true,
    /** 同盟仓可查 */
    tmkc: false,
    bz: '',
  }
  /** 供应商 */
  client = { gysbm: '', gysmc: '' }

  protected get blocks() { return [this.order, this.client] }
}
