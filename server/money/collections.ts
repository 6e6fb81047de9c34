import { billKinds } from '../../src/shared/bill-kinds'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'

const shown = ['xtdh', 'zbdh', 'kdrq', 'zy', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy']

/** Names one payment into an account, in whatever list it stands. */
export const paymentOf = ({ xtdh, zhbh }: Row) => `${xtdh}/${zhbh}`

/** Bills with which money is taken in */
const takings = ['dinhuo', 'costdinhuo', 'advancereceived', 'receivables', 'income'] as const

/** 收款: what was paid into the accounts, the latest first */
export const payments = ({ bills }: Company): Row[] => bills.effective(...takings)
  .flatMap(({ kind, header, blocks }) => (blocks.settlement ?? []).filter(({ jsje }) => Number(jsje)).map(({ zhbh, zhmc, jsje }): Row => ({
    ...Object.fromEntries(shown.map((field) => [field, header[field] ?? ''])),
    djlx: billKinds[kind].name, zhbh, zhmc, jsje: Number(jsje), zpdz: '',
  })))

export const paymentsInto = (company: Company, zhbh: string) => payments(company).filter((row) => row.zhbh === zhbh)
