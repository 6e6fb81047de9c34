import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑其他往来单位 */
export default class OtherTraderEditor extends RecordEditor {
  kind = recordKinds.othertraderrecord
  order = {
    traderId: '', wlbm: '',
    /** 往来单位 */
    wldw: '',
    lxr: '', lxdh: '', lxdz: '',
    /** 往来性质 */
    wlxz: unchosen,
    /** 余额日期 */
    yerq: '',
    /** 期初余额 */
    qcye: '',
    qy: true, bz: '',
  }
}
