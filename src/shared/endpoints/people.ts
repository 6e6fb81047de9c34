/** 岗位 */
export interface Post {
  headshipId: number
  headshipName: string
}

/** Who can log in */
export interface Account {
  userId: number
  username: string
  realname: string
  /** 岗位 */
  headshipNames: string
}

declare module './index' {
  interface Endpoints {
    /** 岗位, of one department or of all */
    headship_list: Post[]
    users_list: Account[]
  }
}
