import type { Cancelled } from '@/shared/header'
import { formatNum, numberOf } from '@/shared/numbers'
import type { CustomerFacts } from '@/shared/parties'

/** What a row of a list shows, from top to bottom. */
export interface Card {
  title: string
  /** An amount, in yuan */
  amount?: unknown
  /** What the figure on the right is, where it is no amount */
  figure?: string
  subtitle?: string
  /** 流程 or another state, drawn as a tag */
  state?: string
  tags?: (string | undefined)[]
  /** Whom to call and where to go */
  contact?: (string | undefined | null)[]
  /** A number that a tap calls */
  phone?: string
  /** The tap also offers to copy it. */
  copiesPhone?: boolean
  address?: string
  /** What says by itself what it is, such as the number of a bill and who deals with it: all in one line */
  facts?: unknown[]
  details?: Detail[]
  /** The details are long: each has a line of its own. */
  stacked?: boolean
  /** The details show when they are asked for. */
  folded?: boolean
  note?: string
}

export type Detail = [label: string, value: unknown, tone?: 'warn']

/** How much of the amount of a bill was cancelled, if any was */
export const cancelledOf = ({ qxje }: Cancelled, money: (amount: unknown) => unknown = formatNum): Detail[] =>
  numberOf(qxje) ? [['取消金额', `￥${money(qxje)}`]] : []

/** 联系人 of a customer; private customers are their own, and named already. */
export const contactOf = ({ khmc, lxr }: { khmc: string, lxr: string | null }) => lxr === khmc ? '' : lxr

/** Whom to call about a customer, and where to go */
export const reachedAt = (row: Pick<CustomerFacts, 'khmc' | 'lxdh' | 'shdz'> & { lxr: string | null }) =>
  ({ contact: [contactOf(row)], phone: row.lxdh, address: row.shdz })

/** Who has paid before the goods came: then a debt is below 0, and the figure alone doesn't say who owes whom. */
export const paidAhead = (debt: number, who: '客户' | '我方') => debt < 0 ? [`${who}预付`] : []

/** Who serves a customer */
export const servedBy = ({ xsbm, ywy, dgy }: Pick<CustomerFacts, 'xsbm' | 'ywy' | 'dgy'>): Detail[] =>
  [['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]]
/** The same where they say by themselves who they are */
export const sellersOf = ({ xsbm, ywy, dgy }: Pick<CustomerFacts, 'xsbm' | 'ywy' | 'dgy'>) => [xsbm, ywy, dgy]
