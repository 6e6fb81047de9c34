import { formatDate } from './dates'
import type { BillHeader } from './header'
import type { GoodsLine } from './lines'
import type { CustomerBlock, CustomerIds } from './parties'

export const orders = ['dinhuo', 'costdinhuo'] as const
/** Goods that went out to customers, and goods that came back: entered with their money or by quantities alone, they count alike. */
export const deliveries = ['delivery', 'amountdelivery'] as const
export const returns = ['returndetail', 'amountreturndetail'] as const
/** Goods that came in from suppliers */
export const storages = ['entrybank', 'amountentrybank'] as const

/** 送货日期 of some lines: the day that they share, or the first one. Some may have none yet. */
export function deliveryDays(lines: readonly GoodsLine[]): string {
  const days = new Set(lines.map(({ shrq }) => String(formatDate(shrq || '', 3))))
  const hasOpen = days.delete('')
  const [first, ...others] = [...days]
  if (!first) return ''
  return others.reduce((one, other) => other < one ? other : one, first) + (others.length ? ' 起' : '') + (hasOpen ? '，部分未定' : '')
}

/** What orders, deliveries and returns say alike */
export interface SalesHeader extends BillHeader, CustomerBlock, CustomerIds {
  /** 驻店设计师 with their number */
  zdsjs: string
  sjsgh: string
  /** 发货地点: some prices hold for one only */
  fhdd: string
  /** 设计方式 */
  sjfs: string
  /** 店内备注 */
  dnbz: string
  /** 总金额 and 总数量, as the server adds them up */
  zje: number
  sl: number
}
