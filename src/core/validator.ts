import { toast } from '@/shell/feedback'
import { special } from '@/shared/input'
import { numberOf } from '@/shared/numbers'
import { problemOf, type Requirements } from '@/shared/requirements'

function refuse(message: string): false {
  toast(message)
  return false
}

/** Whether none of the texts holds a word that the server refuses; says so otherwise. */
export function checkTexts(record: object): boolean {
  return !Object.values(record).some(special) || refuse('保存信息含有特殊字符！')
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
