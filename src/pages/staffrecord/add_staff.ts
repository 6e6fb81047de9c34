import { unchosen } from '@/shared/input'
import { numberOf, rounded } from '@/shared/numbers'
import { recordKinds } from '@/shared/record-kinds'
import { typedFigure } from '@/core/validator'
import { RecordEditor } from '@/families/record/record-editor'
import { open } from '@/shell/stack'

/** The fields that are only entered, with their labels */
export const flags = { skph: '收款排行', xs: '销售', sj: '设计' }
export const workDates = { rzrq: '入职日期', zzrq: '转正日期', htdq: '合同到期' }
export const personal = {
  sfzhm: '身份证号码', mz: '民族', jg: '籍贯', xl: '学历', zy: '专业', byyx: '毕业院校',
  dzyx: '电子邮箱', jstx: '即时通讯', jtdh: '家庭电话', hjdz: '户籍地址', xzdz: '现住地址',
}
export const amounts = {
  jbgz: '基本工资', gwgz: '岗位工资', tqbt: '通勤补贴', glbt: '工龄补贴', gscd: '公司承担', grcd: '个人承担', yjed: '预警额度', xyed: '信用额度',
}
export const accounts = { gmbx: '购买保险', yhhm: '银行户名', khyh: '开户银行', yhzh: '银行账户', dkzh: '代扣账户' }

const filled = <Field extends string, Value>(labels: Record<Field, string>, value: Value) =>
  Object.fromEntries(Object.keys(labels).map((field) => [field, value])) as Record<Field, Value>

/** 新增、编辑员工档案 */
export default class StaffEditor extends RecordEditor {
  kind = recordKinds.staffrecord
  order = {
    employId: '', gh: '',
    /** 姓名 */
    xm: '',
    /** 性别 */
    xb: '男',
    /** 标识 */
    bs: '在职',
    /** 联系电话 */
    gzdh: '',
    /** 任职机构, 任职部门, 担任职务 */
    rzjg: unchosen, rzjgId: '', rzbm: unchosen, rzbmId: '', drzw: unchosen,
    /** 用工形式 */
    pyxs: '',
    /** 出生日期 */
    csrq: '',
    bz: '',
    ...filled(flags, 0), ...filled(workDates, ''), ...filled(personal, ''), ...filled(accounts, ''),
    ...filled<keyof typeof amounts, string | number>(amounts, ''),
  }

  /** The posts of the department, or all of them */
  choosePost() { return open('/pages/screen/headship', { type: 2, rzbmId: this.order.rzbmId || undefined }) }

  settle(amount: keyof typeof amounts) {
    this.order[amount] = rounded(numberOf(typedFigure(this.order[amount])), 2)
  }
}
