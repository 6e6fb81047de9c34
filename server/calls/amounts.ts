import { numberOf, rounded } from '../../src/shared/numbers'
import { admits, readersOf } from './access'
import type { Row } from '../company/bill-store'
import { Beside, Rows, Told } from './reply'
import { pick } from './select'
import type { Session } from './sessions'

type Hides = (field: string, row: object) => boolean

/** A reply in which some fields are empty, however deep they lie */
export function emptied(reply: unknown, hides: Hides): unknown {
  if (reply instanceof Rows) return new Rows(emptied(reply.data, hides), reply.total)
  if (reply instanceof Told || reply instanceof Beside) return reply
  if (Array.isArray(reply)) return reply.map((item) => emptied(item, hides))
  if (!reply || typeof reply !== 'object') return reply
  return Object.fromEntries(Object.entries(reply).map(([field, value]) => [field, hides(field, reply) ? '' : emptied(value, hides)]))
}

const costReaders = [
  ...readersOf('采购', '仓库单据', 'chstatement/balance', 'chstatement/amount_ledger', 'costdinhuo', 'standardprice', '经营分析'), 'upms:xsjgcx:ckjj',
]
/** Whether a user may know what goods cost the company. All others find it empty in every reply. */
export const seesCosts = (session: Session) => admits(costReaders, session)

/** 标准进价, 参考进价, 成本单价 and 成本金额; 其他费用 is a cost beside these, but also what someone spent on a journey. */
export const isCost: Hides = (field, row) => ['bzjj', 'ckjj', 'cbdj', 'cbje'].includes(field) || (field === 'qtfy' && 'cbdj' in row)

/** What a saved line keeps of the known one, since its author didn't see it */
export function unseenCosts({ sl }: Row, known: Row | undefined, session: Session): Row {
  if (!known || seesCosts(session)) return {}
  const kept = pick(known, Object.keys(known).filter((field) => isCost(field, known)))
  return 'cbje' in kept ? { ...kept, cbje: rounded(numberOf(kept.cbdj) * numberOf(sl), 2) } : kept
}

/** Whoever holds this right doesn't see what distribution orders cost; the administrator does all the same. */
export const seesOrderMoney = (session: Session) => session.user.username === 'admin' || !session.can('upms:distributionOrder:money')

/** 标准单价, 促销单价, 折前金额, 折后单价, 折后金额 and 总金额 of distribution orders */
export const isOrderMoney: Hides = (field) => ['bzdj', 'ybzdj', 'fxdj', 'cxdj', 'jqje', 'jhdj', 'jhje', 'zje', 'zhzje'].includes(field)
