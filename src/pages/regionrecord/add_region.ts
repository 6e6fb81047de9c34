import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { placeOf } from '@/shared/region'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑小区档案 */
export default class DistrictEditor extends RecordEditor {
  kind = recordKinds.regionrecord
  copies = true
  order = {
    archiveId: '', xqbh: '',
    /** 小区名称 */
    xqmc: '',
    /** 小区类型 */
    xqlx: unchosen,
    /** 选择地区 */
    ssdq: '', province: '', provinceId: '', city: '', cityId: '', district: '', districtId: '',
    /** 详细地址 */
    xqdz: '',
    /** 总户数, 总面积 */
    zhs: '' as string | number, zmj: '' as string | number,
    /** 责任机构, 责任部门, 责任人 */
    zrjg: unchosen, zrjgId: null as Id | null, zrbm: unchosen, zrbmId: '', zrr: unchosen,
    qy: true, bz: '',
  }

  protected get record() { return { ...super.record, ssdq: placeOf(this.order) } }
}
