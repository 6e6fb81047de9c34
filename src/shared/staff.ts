import type { Id } from './id'
import type { EmployeeFile } from './session-record'

/** What a record says of an employee beside who they are and where they work, with the labels of its fields */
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

type Texts = Record<keyof typeof workDates | keyof typeof personal | keyof typeof accounts, string>

/** 员工档案 */
export interface StaffRecord extends EmployeeFile, Texts, Record<keyof typeof flags, number>, Record<keyof typeof amounts, number | string> {
  rzjgId: Id
  rzbmId: Id
  /** 联系电话 */
  gzdh: string
  /** 性别 */
  xb: string
  /** 标识 */
  bs: string
  /** 用工形式 */
  pyxs: string
  /** 出生日期 */
  csrq: string
  bz: string
}
