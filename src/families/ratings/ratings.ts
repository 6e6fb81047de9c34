import { isEmpty } from '@/shared/field-maps'
import type { Ratings } from '@/shared/jobs'

/** What a customer thinks of the work, by the value on the wire; -1 or nothing is no rating. */
export const ratingTexts: Record<string, string> = { 0: '不满意', 1: '满意', 2: '很满意' }

/** The ratings and answers of a customer, as fields of a bill's header: `{ ...newRatings() }`. `RatingsSection` draws them. */
export const newRatings = (): Ratings => ({ ztpj: -1, azjn: -1, fwtd: -1, sfqk: '', dsws: '', cpys: '', cgzf: '', tjgpy: '', qtpj: '' })

/** Whether the customer has said anything */
export const isRated = (ratings: Ratings) =>
  (Object.keys(newRatings()) as (keyof Ratings)[]).some((field) => !isEmpty(ratings[field]) && Number(ratings[field]) !== -1)

/** The questions with their answers, each with its value on the wire */
export const questions = [
  { field: 'sfqk', label: '收费情况', answers: [['有', 1], ['无', 0]] },
  { field: 'dsws', label: '打扫卫生', answers: [['有', 1], ['无', 0]] },
  { field: 'cpys', label: '产品演示', answers: [['有', 1], ['无', 0]] },
  { field: 'cgzf', label: '穿工作服', answers: [['是', 0], ['否', 1]] },
  { field: 'tjgpy', label: '推荐给朋友', answers: [['愿意', 0], ['不愿意', 1]] },
] as const
