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
