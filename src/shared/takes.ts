import type { BillDirectory } from './bill-kinds'
import { deliveries, orders, returns, storages } from './sales'

/** How the lines of some kinds of bills are made from those of others. What is taken of a line is taken once. */
export interface Taking {
  by: readonly BillDirectory[]
  of: readonly BillDirectory[]
  /** The field by which a line names the one that it takes from; lines that have `passedOn` as well take from that one alone. */
  link: string
  passedOn?: string
  /** The field with how much a line takes; `sl` without it */
  quantity?: string
  /** What the open rest of a line is called */
  open: string
  /** Drafts hold what they name. Without it only effective bills do, and those whose goods are set aside. */
  drafts: boolean
  /** Whole boxes are bought, even if not all of the last one is wanted. */
  boxes?: true
  /** Who must be the same on both bills */
  partner?: 'khbm' | 'gysbm'
  /** What a line says of the bill that it takes from, by the fields of that */
  told?: Readonly<Record<string, 'id' | 'xtdh' | 'kdrq'>>
  /** What a line says of the one that it takes from, by the fields of both */
  keeps?: readonly string[]
  /** Of what has gone back nothing can be taken. */
  less?: Taking
}

const returning: Taking = {
  by: returns, of: deliveries, link: 'ckmxid', open: '未退货数量', drafts: false, partner: 'khbm', told: { ckdid: 'id', ckdh: 'xtdh', ckrq: 'kdrq' },
}

/** Everything that bills take from each other: the server counts by it what is left, pickers what they can offer. */
export const takings = {
  delivering: {
    by: deliveries, of: orders, link: 'dhmxid', open: '未出库数量', drafts: false, partner: 'khbm', told: { dhdid: 'id', dhdh: 'xtdh', dhrq: 'kdrq' }, keeps: ['shrq'],
  },
  returning,
  installing: {
    by: ['installation'], of: deliveries, link: 'ckid', quantity: 'bcazsl', open: '未安装数量', drafts: true, partner: 'khbm', less: returning,
  },
  /** What a customer waits for is requested or bought. */
  buying: { by: ['requisition', 'purchase'], of: orders, link: 'dhid', passedOn: 'qgid', open: '未关联数量', drafts: true, boxes: true },
  buyingRequested: { by: ['purchase'], of: ['requisition'], link: 'qgid', open: '采购未关联数量', drafts: true, boxes: true },
  receiving: { by: storages, of: ['purchase'], link: 'cgid', open: '入库未关联数量', drafts: true, partner: 'gysbm' },
  transferring: { by: ['allotment'], of: orders, link: 'dhid', open: '调拨未关联数量', drafts: true, keeps: ['shrq'] },
} as const satisfies Record<string, Taking>

type Names = Partial<Record<BillDirectory, readonly string[]>>

const documented: Names = { receivables: ['ydId'], charge: ['ydId'], dispatch: ['ydid'], finish: ['ydid'] }
const owed: Names = { payment: ['ydId'], writeoff: ['ydId'] }
const ordered: Names = { dinhuo: ['gldh'] }
const repaired: Names = { maintenance: ['azid', 'gldh'] }
/** What money was taken in with */
const handedIn: Names = { allocation: ['xtdh'] }

/**
 * In which fields bills name others that they were made from, beside the lines that they take: an id, a number, or the id
 * of a row. Under such a bill nobody takes the other one back or deletes it.
 */
export const followers: Partial<Record<BillDirectory, Names>> = {
  ...Object.fromEntries(orders.map((kind) => [kind, { delivery: ['dhdId', 'yskdh'], amountdelivery: ['dhdId', 'yskdh'], receivables: ['ysdh'] }])),
  ...Object.fromEntries([...deliveries, ...returns].map((kind) => [kind, documented])),
  ...Object.fromEntries([...storages].map((kind) => [kind, { ...owed, scrap: ['gldh'] }])),
  purchase: { prepayment: ['cgdh'], dinhuo: ['gldh'] },
  purchasereturn: owed,
  allotment: { processing: ['dbdhId'], dispatch: ['ydid'] },
  ceramic: ordered,
  floor: ordered,
  doorindustry: ordered,
  installation: repaired,
  maintenance: repaired,
  advancereceived: { receivables: ['ysdh'], dinhuo: ['gldh'], costdinhuo: ['gldh'], delivery: ['yskdh'], amountdelivery: ['yskdh'], ...handedIn },
  receivables: handedIn,
  income: handedIn,
  prepayment: { payment: ['yfdh'] },
  report: { expense: ['bbdh'] },
}

/** Whatever they are made from can still be taken back and changed, but for what has gone into them. It can't be deleted. */
export const offspring: Partial<Record<BillDirectory, Names>> = { maintenance: ordered, dinhuo: handedIn, costdinhuo: handedIn }

/** Bills of every kind whose amounts these take over, in part or as a whole */
export const apportioning: Names = { expend: ['ydid'], income: ['ydid'], prepaid: ['ydid'] }
