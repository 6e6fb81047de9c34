/** The people of the company and its customers, as choosers list them. */
declare module './index' {
  interface Endpoints {
    /** As `choiceclient_list`, but each customer once */
    choiceclientMulti_list: { rows: unknown[], total: number }
    /** 岗位, of one department or of all */
    headship_list: unknown[]
    /** Who can log in */
    users_list: unknown[]
  }
}

export {}
