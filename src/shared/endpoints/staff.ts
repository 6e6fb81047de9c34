import type { EmployeeFile } from '../session-record'
import type { StaffRecord } from '../staff'

/** An employee as choosers and lists of people show them */
export interface StaffRow extends EmployeeFile, Pick<StaffRecord, 'gzdh'> {}

/** The same in the list of the records */
export interface StaffRecordRow extends StaffRow, Pick<StaffRecord, 'bs' | 'skph' | 'xs' | 'sj'> {
  /** The account with which they can log in */
  userId?: number | null
}

export interface StaffBirthdayRow extends StaffRow {
  /** 生日, and the days until then */
  sr: string
  jlsr: number
}

declare module './index' {
  interface Endpoints {
    employee_staff: StaffRecordRow[]
    employee_list: StaffRow[]
    /** 员工生日提醒 */
    employee_birthday: StaffBirthdayRow[]
  }
}
