import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑结算账户 */
export default class AccountEditor extends RecordEditor {
  kind = recordKinds.account
  order = {
    accountId: '', zhbm: '',
    /** 账户名称 */
    zhmc: '',
    /** 所属部门 */
    ssbm: '', ssbmId: '',
    /** 开户银行, 银行户名, 银行账户 */
    khyh: '', yhhm: '', yhzh: '',
    /** 手续费费率 */
    sxffl: '',
    /** 封顶手续费 */
    fdsxf: '',
    /** 是否封顶 */
    sffd: false,
    /** 提醒 */
    tx: false,
    qy: true,
    /** 虚拟账户 */
    xnzh: false,
    /** 超额支付 */
    cezf: true,
    /** 余额日期 */
    yerq: '',
    /** 期初余额 */
    qcye: '',
    bz: '',
  }
}
