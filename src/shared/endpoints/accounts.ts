/** 结算账户 */
export interface SettlementAccount {
  accountId: number
  /** 账户编号 */
  zhbm: string
  /** 账户名称 */
  zhmc: string
  /** 所属部门 */
  ssbm: string
  ssbmId: number | ''
  /** 开户银行 */
  khyh: string
  /** 银行户名 */
  yhhm: string
  /** 银行账户 */
  yhzh: string
  /** 期初余额 */
  qcye: number
  /** 虚拟账户: it stands for money that lies in another account */
  xnzh: boolean
  /** 启用 */
  qy: boolean
  bz: string
}

declare module './index' {
  interface Endpoints {
    /** The enabled accounts, as bills choose among them */
    closeanaccount_list: unknown[]
  }
}
