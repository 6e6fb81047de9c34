import { formatDate } from '@/shared/dates'
import { post, type Reply } from '@/core/request'
import { toast } from '@/shell/feedback'
import type { Opener } from './offers'

/** What the server tells, if it does; else it is said why not. */
async function told<T>(asked: Promise<Reply<T>>): Promise<T | undefined> {
  const reply = await asked
  return reply.ok ? reply.data : void toast(reply.error)
}

/** The packages that are on for the customer of a bill */
const packagesFor = ({ client: { xsbm, xsqd, khdj } = {}, order: { kdrq, ysrq } = {} }: Opener) => told(post('delivery_chooseGroupPrice', {
  search: '', kdrq: formatDate(kdrq, 3), ysrq: formatDate(ysrq, 3), xsbm, xsqd, khdj, offset: 0, limit: 1000,
}))

/** The packages that a bill could have for its former customer and can't for the present one: their names, by the ids of their lines */
export async function lostPackages(bill: Opener, before: Opener): Promise<Map<string, string> | undefined> {
  const [now, former] = await Promise.all([bill, before].map(packagesFor))
  if (!now || !former) return
  const lost = former.filter(({ groupId }) => !now.some((other) => other.groupId === groupId))
  const contents = await Promise.all(lost.map(({ groupId }) => told(post('delivery_chooseGroupDetail', { groupId, xsqd: before.client?.xsqd }))))
  if (contents.includes(undefined)) return
  return new Map(lost.flatMap(({ tcmc }, index) => contents[index]!.map(({ detailId }) => [String(detailId), tcmc] as const)))
}
