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

/** The same with all that its editor holds */
export interface AccountRecord extends SettlementAccount {
  /** 手续费费率, 是否封顶 and 封顶手续费 */
  sxffl: number | ''
  sffd: boolean
  fdsxf: number | ''
  /** 提醒 */
  tx: boolean
  /** 超额支付 */
  cezf: boolean
  /** 余额日期 */
  yerq: string
}

declare module './index' {
  interface Endpoints {
    account_list: SettlementAccount[]
    /** The enabled accounts, as bills choose among them */
    closeanaccount_list: Pick<SettlementAccount, 'accountId' | 'zhbm' | 'zhmc'>[]
  }
}
