import type { EmployeeRow } from './organisation'

/** 员工档案, as the lists of the staff show it */
export interface StaffRow extends EmployeeRow {
  /** 电话 */
  gzdh: string
}

/** An employee as their record tells of them in a list */
export interface StaffRecordRow extends StaffRow {
  /** 标识 */
  bs: '在职' | '离职'
  /** The account with which they can log in */
  userId?: number | null
  /** 收款排行, 销售, 设计: 0 or 1 */
  skph: number
  xs: number
  sj: number
}

export interface StaffBirthdayRow extends StaffRow {
  /** 生日, and the days until then */
  sr: string
  jlsr: number
}

declare module './index' {
  interface Endpoints {
    /** 员工生日提醒 */
    employee_birthday: StaffBirthdayRow[]
  }
}
