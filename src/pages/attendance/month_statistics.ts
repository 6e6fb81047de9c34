import { open } from '@/shell/stack'
import { count, exceptions } from './exceptions'
import { TeamPage } from './team-page'

/** 团队统计: how many people attended, and how many were late, absent and so on */
export default class MonthStatistics extends TeamPage {
  get heading() { return ['按月统计', '按天统计', '按部门统计'][this.type - 1] }
  get attended() { return count(this.figures.realitycount) }
  get rows() { return exceptions.map(({ name, key }, index) => ({ name, datatype: index + 1, people: count(this.figures[`${key}info`]) })) }

  toPeople(datatype: number) {
    return open('/pages/attendance/belate_statistics', { type: this.type, rzbm: this.rzbm, datatype })
  }
}
