/** 结算账户 */
declare module './index' {
  interface Endpoints {
    closeanaccount_list: unknown[]
  }
}

/**
 * Makes this file a module, so the block above merges into './index'.
 */
export {}
