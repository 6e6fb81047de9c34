/** Partners, staff, organisation, warehouses and categories, as filters and choosers list them. */
declare module './index' {
  interface Endpoints {
    /** One row for each delivery address */
    choiceclient_list: { rows: unknown[], total: number }
    choice_interview_list: { rows: unknown[], total: number }
    regional_list: unknown[]
    employee_list: unknown[]
    organization_list: unknown[]
    organization_actuatorlist: unknown[]
    org_list: unknown[]
    goodstype_list: unknown[]
    position_tree: unknown[]
    goosband_list: unknown[]
    ckbm_list: { rows: unknown[], total: number }
    cwmc_list: { rows: unknown[], total: number }
  }
}

export {}
