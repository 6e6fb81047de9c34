import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑供应商档案 */
export default class SupplierEditor extends RecordEditor {
  kind = recordKinds.supplierrecord
  supplier = {
    providerId: '', gysbm: '',
    /** 供应商名称 */
    gysmc: '',
    /** 往来性质 */
    wlxz: unchosen,
    lxr: '', lxdh: '', lxdz: '',
    /** 开户银行, 银行户名, 银行账户 */
    khyh: '', yhhm: '', yhzh: '',
    bz: '',
  }
  /** 管理设置 */
  regulator = {
    /** 余额日期 */
    yerq: '',
    /** 期初预付 */
    qcyf: '',
    /** 期初应付 */
    qcyfk: '',
    qy: true,
  }

  protected get blocks() { return [this.supplier, this.regulator] }
}
