/*
 * Gives the transfer bill a second kind that shows costs. Endpoint, record, blocks and billType
 * equal those of allotment, and so do the header and row types; what differs is the name, the
 * rights, the type=1 in the editor's path and the settings for lines, which here have a price and
 * amounts.
 */
import type { ProcessingEntry } from '../endpoints/processing'
import type { Transfer, TransferLine } from './allotment'
import type { BillKind } from './kind'

/** The same bills, shown with what the goods cost */
const allotmentCost = {
  name: '成本调拨单', isSecond: true, twin: 'allotment', prefix: 'DB', editor: '/pages/allotment/add_allotment?type=1', header: 'order', id: 'allotId',
  record: 'allotmentSheet', askedBy: 'id',
  blocks: { allotmentDet: { id: 'mxid' }, machines: { id: 'mxid', as: 'machining' } },
  endpoint: 'allotment', rights: 'allotmentCost', bType: 12, billType: 440,
  lines: { type: 26, price: 'ybzdj', amount: true, stock: 'moves' },
} as const satisfies BillKind

export default allotmentCost

declare module './index' {
  interface BillKinds { allotmentCost: typeof allotmentCost }
  interface Headers { allotmentCost: Transfer }
  interface Rows { allotmentCost: { allotmentDet: TransferLine, machines: ProcessingEntry } }
}
