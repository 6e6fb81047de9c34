import { isEmpty } from './field-maps'
import { unchosen } from './input'
import { numberOf } from './numbers'

/** 数量, 金额, 单价 and 面积 end alike in every record; 等级 ends like 单价. */
const isFigure = (field: string) => /(sl|je|dj|mj)$/.test(field) && !/^(kh|sp)dj$/.test(field)

/** Of these there can't be less than none. Quantities and amounts can also be given back. */
const measures = new Map([['qjts', '请假天数'], ['clmj', '测量面积'], ['jymj', '建议面积'], ['zmj', '总面积'], ['zhs', '总户数'], ['dtqs', '待摊期数']])

/** What is wrong with a figure, in whatever record it stands; nothing for all other fields */
export function problemOfFigure(field: string, value: unknown): string {
  const measure = measures.get(field)
  if (isEmpty(value) || value === unchosen || typeof value === 'object' || !(measure || isFigure(field))) return ''
  const figure = numberOf(value)
  if (Number.isNaN(figure)) return `${measure ?? ''}请输入数字！`
  return measure && figure < 0 ? `${measure}不能小于0！` : ''
}

/** The first figure of a record that is wrong */
export const problemOfFigures = (record: object): string =>
  Object.entries(record).map(([field, value]) => problemOfFigure(field, value)).find(Boolean) ?? ''
