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
  details?: Detail[]
  /** The details are long: each has a line of its own. */
  stacked?: boolean
  /** The details show when they are asked for. */
  folded?: boolean
  note?: string
}

/** These say by themselves what they are: a card names them in one line. */
const plain = new Set(['系统单号', '销售部门', '业务员', '导购员', '经手人', '采购员', '需求部门', '采购类型', '请购人', '责任部门', '申请部门', '服务专员', '报销部门'])
const isGiven = (value: unknown) => value !== undefined && value !== null && value !== '' && value !== '请选择'

/** The number of a bill and who deals with it, and the details that need their labels */
export function briefOf({ details = [], folded, stacked }: Card): { brief: string[], details: Detail[] } {
  if (folded || stacked || !details.some(([label]) => label === '系统单号')) return { brief: [], details }
  const brief = details.filter(([label, value]) => plain.has(label) && isGiven(value)).map(([, value]) => String(value))
  return { brief: [...new Set(brief)], details: details.filter(([label, value]) => !plain.has(label) && isGiven(value)) }
}

export type Detail = [label: string, value: unknown, tone?: 'warn']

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
