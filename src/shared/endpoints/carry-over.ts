import type { Handler } from '../header'
import type { Id } from '../id'

/** 月度结转: a month of an organisation, open or closed */
export interface CarryOver extends Handler {
  frozenId: Id
  /** 结转状态 */
  jzzt: '未结转' | '已结转'
  /** 结转月度 */
  jzyd: string
  /** 结转机构 */
  jzjg: string
  jzjgId: Id
  /** 结转日期从 and 结转日期到 */
  jzrqc: string
  jzrqd: string
  bz: string
}

declare module './index' {
  interface Endpoints {
    /** 结转 and 反结转 */
    frozen_commit: null
    frozen_rollback: null
  }
}
