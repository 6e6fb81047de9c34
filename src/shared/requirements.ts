import { isEmpty } from './field-maps'
import { problemOfFigures } from './figures'
import { trim, unchosen } from './input'
import { numberOf } from './numbers'

/** What is checked before a record is saved; each a list such as "khmc 客户名称, lxdh 联系电话" */
export interface Requirements {
  /** What it must hold, in the order in which it is missed. "?" behind a label: chosen or typed, even as nothing. */
  required?: string
  /** What must be a number beside what always is, if it is given */
  numbers?: string
}

/** The fields of such a list, each with its label */
export const listed = (fields = '') => fields.split(', ').filter(Boolean).map((field) => field.split(' ') as [name: string, label: string])

/** The labels of what must be there */
export const requiredLabels = ({ required }: Requirements = {}) => listed(required).map(([, label]) => label.replace('?', ''))

/** The label of what a message misses; nothing where it says something else */
export function missedBy(message: string): string {
  const [, empty, wanted = ''] = /^(?:(.+)(?:不能为[空0]|必须大于0)|请先?(?:选择|输入)(.+)[！!]$)/.exec(message) ?? []
  return empty ?? wanted
}

const isMissing = (value: unknown, mayBeEmpty: boolean) => value === unchosen || (!mayBeEmpty && isEmpty(value))

/** What a record lacks of all that its kind asks for, or which figure is no number; empty if it can be saved. Where texts go out `asTyped`, blanks are one. */
export function problemOf({ required, numbers }: Requirements, record: object, asTyped = false): string {
  const values = record as Record<string, unknown>
  const lacking = listed(required).find(([name, label]) => isMissing(asTyped ? values[name] : trim(values[name]), label.endsWith('?')))
  if (lacking) return `${lacking[1].replace('?', '')}不能为空！`
  const wrong = listed(numbers).find(([name]) => Number.isNaN(numberOf(values[name])))
  return wrong ? `${wrong[1]}请输入数字！` : problemOfFigures(record)
}
