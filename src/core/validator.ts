import { toast } from '@/shell/feedback'
import { isEmpty } from './field-maps'
import { special, trim, unchosen } from './input'
import { numberOf } from './numbers'

/** What is checked before a record is saved; each a list such as "khmc 客户名称, lxdh 联系电话" */
export interface Requirements {
  /** What it must hold, in the order in which it is missed. "?" behind a label: chosen or typed, even as nothing. */
  required?: string
  /** What must be a number, if it is given */
  numbers?: string
}

/** The fields of such a list, each with its label */
export const listed = (fields = '') => fields.split(', ').filter(Boolean).map((field) => field.split(' ') as [name: string, label: string])

const isMissing = (value: unknown, mayBeEmpty: boolean) => value === unchosen || (!mayBeEmpty && isEmpty(value))

function refuse(message: string): false {
  toast(message)
  return false
}

/** Whether none of the texts holds a word that the server refuses; says so otherwise. */
export function checkTexts(record: object): boolean {
  return !Object.values(record).some(special) || refuse('保存信息含有特殊字符！')
}

/** What a record lacks of all that its kind asks for, or which figure is no number; empty if it can be saved. Where texts go out `asTyped`, blanks are one. */
export function problemOf({ required, numbers }: Requirements, record: object, asTyped = false): string {
  const values = record as Record<string, unknown>
  const lacking = listed(required).find(([name, label]) => isMissing(asTyped ? values[name] : trim(values[name]), label.endsWith('?')))
  if (lacking) return `${lacking[1].replace('?', '')}不能为空！`
  const wrong = listed(numbers).find(([name]) => Number.isNaN(numberOf(values[name])))
  return wrong ? `${wrong[1]}请输入数字！` : ''
}

/** What was typed as a figure: any text that is no number becomes 0, after saying so. */
export function typedFigure<T>(typed: T): T | 0 {
  if (!Number.isNaN(numberOf(typed))) return typed
  toast('请输入数字！')
  return 0
}

/** Whether a record has all that its kind asks for; names what is missing or wrong. */
export function checkRecord(kind: Requirements, record: object, asTyped = false): boolean {
  const problem = problemOf(kind, record, asTyped)
  return !problem || refuse(problem)
}

/** Whether a record may be saved whose texts the server looks through; says why not. */
export const verifyinfo = (kind: Requirements, record: object): boolean => checkTexts(record) && checkRecord(kind, record)

export const smsverify = (draft: { jsr: string, lxdh: string, dxmb: string }): boolean =>
  checkRecord({ required: 'jsr 接收人, lxdh 联系电话, dxmb 短信模板' }, draft)
