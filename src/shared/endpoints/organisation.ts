export interface DepartmentRow {
  organizationId: number
  name: string
}

/** 公共参数: a value of one of the company's option lists */
export interface ParameterRow {
  mc: string
}

declare module './index' {
  interface Endpoints {
    /** All departments, without their tree */
    org_tab_list: DepartmentRow[]
    /** The values of the list `typeName` */
    params_list: ParameterRow[]
  }
}

/** An employee in a list */
export interface EmployeeRow {
  employId: number
  /** 工号 */
  gh: string
  /** 姓名 */
  xm: string
  /** 任职机构 */
  rzjg: string
  /** 任职部门 */
  rzbm: string
  /** 担任职务 */
  drzw: string
}

/** A department with those below it */
export interface DepartmentTree {
  organizationId: number
  name: string
  children?: DepartmentTree[] | null
}
