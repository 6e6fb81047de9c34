import { dateDiff, formatDate, getNowDay } from '@/shared/dates'
import { isAdmin, jurisdiction } from '@/core/session'
import { dictionary } from '../filters/declare'

/** Whoever holds the right to one of these channels' own business doesn't sell through the channel. */
const separate: Record<string, string> = { 分销: 'upms:param:distribution', 家装: 'upms:param:home', 工程: 'upms:param:engin' }

/** Whoever buys through these channels is expected to order again and again. */
const regular = ['家装', '分销']

/** How many days ago a day was, as a tag; nothing for today */
export const sinceTag = (label: string, day: string | null) => {
  const days = dateDiff(formatDate(day, 3) ?? '', getNowDay())
  return days ? `${label}${days}天` : ''
}

/** For how long someone hasn't ordered from whom orders are expected */
export const idleTag = ({ xsqd, xdrq }: { xsqd: string, xdrq: string }) => regular.includes(xsqd) ? sinceTag('未订', xdrq) : ''

/** 销售渠道 that the user may choose */
export async function ownChannels(): Promise<string[]> {
  const all = await dictionary('销售渠道')()
  return all.filter((channel) => isAdmin() || !separate[channel] || !jurisdiction(separate[channel]))
}
