import { billKinds } from '../../src/shared/bill-kinds'
import type { Taking } from '../../src/shared/money'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerFacts } from '../company/customers'
import { textsOf } from '../calls/select'

const shown = ['xtdh', 'zbdh', 'kdrq', 'zy', ...customerFacts] as const

/** Names one payment into an account, in whatever list it stands. */
export const paymentOf = ({ xtdh, zhbh }: Row) => `${xtdh}/${zhbh}`

/** Bills with which money is taken in */
const takings = ['dinhuo', 'costdinhuo', 'advancereceived', 'receivables', 'income'] as const

/** 收款: what was paid into the accounts, the latest first */
export const payments = ({ bills }: Company): Taking[] => bills.effective(...takings)
  .flatMap(({ kind, header, blocks }) => (blocks.settlement ?? []).filter(({ jsje }) => Number(jsje)).map(({ zhbh, zhmc, jsje }) => ({
    ...textsOf(header, shown),
    djlx: billKinds[kind].name, zhbh, zhmc, jsje: Number(jsje), zpdz: '',
  })))

export const paymentsInto = (company: Company, zhbh: string) => payments(company).filter((row) => row.zhbh === zhbh)

/** The payments that an effective transfer has carried away already */
export const handedIn = ({ bills }: Company) => new Set(bills.effective('allocation')
  .flatMap(linesOf).map(paymentOf))
