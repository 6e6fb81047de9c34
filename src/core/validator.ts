import { toast } from '@/shell/feedback'
import { isEmpty } from './field-maps'
import { special, trim, unchosen } from './input'
import { numberOf } from './numbers'

/** What a record of each kind must hold, in the order in which it is missed. "?": chosen or typed, even as nothing. */
const required: Record<string, string> = {
  entrybank: 'kdrq 开单日期, gysbm 供应商编码, rkyj 入库依据',
  yixiang: 'khly 客户来源, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsqd 销售渠道',
  dinhuo: 'kdrq 开单日期, dhyj 订货依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsbm 销售部门',
  delivery: 'kdrq 开单日期, ckyj 出库依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?, xsbm 销售部门',
  returndetail: 'kdrq 开单日期, thyj 退货依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?, xsbm 销售部门',
  advancereceived: 'kdrq 开单日期, skyj 预收依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?',
  fenxiao: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址?',
  clientrecord: 'khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址, xsbm 销售部门',
  address: 'lxdh 联系电话, shdz 送货地址',
  supplierrecord: 'gysmc 供应商, wlxz 往来性质',
  record: 'qtlr 洽谈内容, zxjd 装修进度, xcgzrq 下次跟踪日期',
  receivables: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?',
  staffrecord: 'xm 姓名, rzjg 任职机构, rzbm 任职部门, drzw 担任职务',
  regionrecord: 'xqmc 小区名称',
  othertraderrecord: 'wldw 往来单位',
  brandrecord: 'ppmc 品牌名称',
  account: 'zhmc 账户名称',
  entrepot: 'ckmc 仓库名称',
  leave: 'qjlx 请假类型, kssj 开始时间, jssj 结束时间, qjts 请假天数',
  history: 'khbm 客户编码, khmc 客户名称, shdz 送货地址?',
}

/** What must be a number in a record of each kind, if it is given */
const numbers: Record<string, string> = {
  clientrecord: 'qcyf 期初预收, qcyfk 期初应收, yjed 预警额度, xyed 信用额度',
  supplierrecord: 'qcyf 期初预付, qcyfk 期初应付',
  othertraderrecord: 'qcye 期初余额',
  account: 'sxffl 手续费费率, fdsxf 封顶手续费, qcye 期初余额',
}

const listed = (fields = '') => fields.split(', ').filter(Boolean).map((field) => field.split(' ') as [name: string, label: string])

const isMissing = (value: unknown, mayBeEmpty: boolean) => value === unchosen || (!mayBeEmpty && isEmpty(trim(value)))

function refuse(message: string): false {
  toast(message)
  return false
}

/** Whether none of the texts holds a word that the server refuses; says so otherwise. */
export function checkTexts(record: object): boolean {
  return !Object.values(record).some(special) || refuse('保存信息含有特殊字符！')
}

/** Whether a record has all of these fields ("field 标签, …"); names the first one that it lacks. */
function checkRequired(record: object, fields?: string): boolean {
  for (const [name, label] of listed(fields)) {
    if (isMissing((record as Record<string, unknown>)[name], label.endsWith('?'))) return refuse(`${label.replace('?', '')}不能为空！`)
  }
  return true
}

function checkNumbers(record: object, fields?: string): boolean {
  const wrong = listed(fields).find(([name]) => Number.isNaN(numberOf((record as Record<string, unknown>)[name])))
  return !wrong || refuse(`${wrong[1]}请输入数字！`)
}

/** What was typed as a figure: any text that is no number becomes 0, after saying so. */
export function typedFigure<T>(typed: T): T | 0 {
  if (!Number.isNaN(numberOf(typed))) return typed
  toast('请输入数字！')
  return 0
}

/** Whether a record of a kind (the directory of its editor) has all that it must hold; names what is missing or wrong. */
export const checkRecord = (kind: string, record: object): boolean => checkRequired(record, required[kind]) && checkNumbers(record, numbers[kind])

/** Whether a record may be saved whose texts the server looks through; says why not. */
export const verifyinfo = (kind: string, record: object): boolean => checkTexts(record) && checkRecord(kind, record)

export const smsverify = (draft: { jsr: string, lxdh: string, dxmb: string }): boolean =>
  checkRequired(draft, 'jsr 接收人, lxdh 联系电话, dxmb 短信模板')
