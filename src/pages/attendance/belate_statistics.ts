/*
 * Lists the people behind one figure of the team, and opens the summary of whoever is tapped. The
 * datatype from the query picks the exception, whose key in turn names the block of figures with
 * the people.
 */
import type { AttendancePerson } from '@/shared/endpoints/attendance'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { exceptions } from './exceptions'
import { TeamPage } from './team-page'

/** The people behind one figure of the team */
export default class BelateStatistics extends TeamPage {
  datatype = 1
  /** Whose summary has been opened */
  employee?: AttendancePerson = undefined

  load(query: Query) {
    this.datatype = Number(query.datatype ?? 1)
    return super.load(query)
  }

  /**
   * The datatype counts from 1: 1 picks the entry at index 0.
   */
  get exception() { return exceptions[this.datatype - 1] }
  get heading() { return this.exception.name }
  /**
   * A figure without a block gives an empty list.
   */
  get people(): AttendancePerson[] { return Object.values(this.figures[`${this.exception.key}info`] ?? {}) }

  toPerson(person: AttendancePerson) {
    this.employee = person
    return open('/pages/attendance/collect_statistics', { type: 1 })
  }
}
