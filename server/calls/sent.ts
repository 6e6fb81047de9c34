import { dayAfter } from '../../src/shared/dates'
import { problemOfFigure } from '../../src/shared/figures'
import { unchosen } from '../../src/shared/input'
import type { Body } from './call'
import type { Company } from '../company/company'
import { megabyte, quotasOf } from '../company/quotas'
import { Refusal } from './reply'

/** What one call may hold: characters in all, characters of one text, and lists and objects within each other */
const most = { characters: 2_000_000, text: 50_000, depth: 12 }

/** 考勤时间 of a group names days of the week; all other fields that end so hold a date. */
const isDate = (field: string) => field.endsWith('rq') && field !== 'kqrq'

const isEmpty = (value: unknown) => value === null || value === undefined || value === '' || value === unchosen

/** Whether a value is a time in milliseconds, or a text that begins with a day of the calendar */
function isTime(value: unknown): boolean {
  const day = String(value).slice(0, 10)
  return /^\d{4}-\d\d-\d\d$/.test(day) ? dayAfter(day, 0) === day : Number.isFinite(Number(value))
}

/** Refuses what would spoil every list that it gets into. */
export function checkSent(value: unknown, field = '', depth = 0) {
  if (typeof value === 'string' && value.length > most.text) throw new Refusal('内容过长，请精简后重试！')
  if (isDate(field) && !isEmpty(value) && !isTime(value)) throw new Refusal(`日期有误：${String(value).slice(0, 20)}`)
  const problem = problemOfFigure(field, value)
  if (problem) throw new Refusal(problem)
  if (typeof value !== 'object' || value === null) return
  if (depth === most.depth) throw new Refusal('提交的信息有误！')
  for (const [key, part] of Object.entries(value)) checkSent(part, Array.isArray(value) ? '' : key, depth + 1)
}

/** The JSON that a client has sent, as a whole or within a field */
export function readJson(text: string): Body {
  if (text.length > most.characters) throw new Refusal('提交的信息过多！')
  const body = JSON.parse(text)
  checkSent(body)
  return body
}

/** All files of the company share the space that it has bought. */
export function checkSpace(company: Company, files: File[]) {
  const size = files.reduce((sum, file) => sum + file.size, 0)
  if (size && size > quotasOf(company).attachment.useableSize * megabyte) throw new Refusal('附件空间不足！')
}
