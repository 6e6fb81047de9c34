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
  address?: string
  details?: [label: string, value: unknown, tone?: 'warn'][]
  /** The details are long: each has a line of its own. */
  stacked?: boolean
  /** The details show when they are asked for. */
  folded?: boolean
  note?: string
}
