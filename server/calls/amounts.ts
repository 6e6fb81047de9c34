import { billKinds, billRight } from '../../src/shared/bill-kinds'
import { numberOf, rounded } from '../../src/shared/numbers'
import { admits, isStaff, readersOf } from './access'
import type { Row } from '../company/bill-store'
import { Beside, Rows, Told } from './reply'
import { pick } from './select'
import type { Session } from './sessions'

type Hides = (field: string, row: object) => boolean

/** A reply in which some fields are empty, however deep they lie */
export function emptied<Reply>(reply: Reply, hides: Hides): Reply
export function emptied(reply: unknown, hides: Hides): unknown {
  if (reply instanceof Rows) return new Rows(emptied(reply.data, hides), reply.total)
  if (reply instanceof Beside) return new Beside(emptied(reply.record, hides))
  if (reply instanceof Told) return reply
  if (Array.isArray(reply)) return reply.map((item) => emptied(item, hides))
  if (!reply || typeof reply !== 'object') return reply
  return Object.fromEntries(Object.entries(reply).map(([field, value]) => [field, hides(field, reply) ? '' : emptied(value, hides)]))
}

/** The bills that show them; whoever takes goods in, sends them back, moves or counts them by their quantity alone has others. */
const costBills = [billKinds.purchase, billKinds.purchasereturn, billKinds.entrybank, billKinds.allotmentCost, billKinds.invent]
const costReaders = [
  ...costBills.map((kind) => billRight(kind, 'read')),
  ...readersOf('采购查询', 'chstatement/balance', 'chstatement/amount_ledger', 'costdinhuo', 'standardprice', '经营分析'), 'upms:xsjgcx:ckjj',
]
/** Whether a user may know what goods cost the company. All others find it empty in every reply. */
export const seesCosts = (session: Session) => admits(costReaders, session)

/** 标准进价, 参考进价, 成本单价, 成本金额 and 盈亏金额 */
const costs = ['bzjj', 'ckjj', 'cbdj', 'ycbdj', 'cbje', 'ykje', 'ykzje']
/** What a supplier gets for goods, in their lines and for a whole bill */
const paid = ['dj', 'je', 'zhdj', 'ckje', 'zqje', 'zqcgje', 'cgdj', 'cgje', 'rkdj', 'rkje']
const totals = ['zje', 'zhzje', 'cgzje']

/** 其他费用 is a cost beside 成本单价, but also what someone spent on a journey. */
export const isCost: Hides = (field, row) => costs.includes(field) || (field === 'qtfy' && 'cbdj' in row)
  || (paid.includes(field) && ('ckjj' in row || 'cgdj' in row)) || (totals.includes(field) && 'gysbm' in row && ('returnId' in row || 'storageId' in row))

/** What a saved line keeps of the known one, since its author didn't see it */
export function unseenCosts({ sl }: Row, known: Row | undefined, session: Session): Row {
  if (!known || seesCosts(session)) return {}
  const kept = pick(known, Object.keys(known).filter((field) => isCost(field, known)))
  return 'cbje' in kept ? { ...kept, cbje: rounded(numberOf(kept.cbdj) * numberOf(sl), 2) } : kept
}

/** Whoever holds this right doesn't see what distribution orders cost; the administrator does all the same. */
export const seesOrderMoney = (session: Session) => session.user.username === 'admin' || !session.can('upms:distributionOrder:money')

/** 标准单价, 促销单价, 折前金额, 折后单价, 折后金额, 总金额, 取消金额 and 未出库金额 of orders */
export const isOrderMoney: Hides = (field) => ['bzdj', 'ybzdj', 'fxdj', 'cxdj', 'jqje', 'jhdj', 'jhje', 'zje', 'zhzje', 'qxje', 'wckje'].includes(field)

/** Whoever holds this right doesn't see the company's sales; the owner always does. */
export const seesSales = (session: Session) => isStaff(session) && (session.user.username === 'admin' || !session.can('upms:customer:board'))
