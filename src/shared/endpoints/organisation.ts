export interface DepartmentRow {
  organizationId: number
  name: string
}

/** A department with those below it */
export interface DepartmentTree extends DepartmentRow {
  /** The id of the one above; the company has none. */
  pid?: number
  children?: DepartmentTree[] | null
}

/** 机构: the company or one of its branches */
export interface Branch {
  id: number
  name: string
}

/** 公共参数: a value of one of the company's option lists */
export interface ParameterRow {
  mc: string
}

declare module './index' {
  interface Endpoints {
    /** The company with its departments below it */
    organization_list: DepartmentTree[]
    /** All departments, without their tree */
    org_tab_list: DepartmentRow[]
    /** The company and its branches: those that are searched for, or all */
    organization_actuatorlist: Branch[]
    org_list: Branch[]
    /** The values of the list `typeName` */
    params_list: ParameterRow[]
  }
}
