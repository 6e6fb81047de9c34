import orderMaps from '../../src/shared/field-maps/dinhuo'
import { sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { draftOnce } from '../kinds/drafts'

/** What an order says of its customer and of those who serve them */
export const orderingParty = orderMaps.client.map(([key]) => key)

/** The order that was made of a bill */
export const orderMade = ({ bills }: Company, { made }: Bill) => bills.find('dinhuo', made?.dinhuo)

/** Makes the order of what a bill lists, or finds the draft of it. */
export const orderFrom = (call: Call, source: Bill, make: () => { header: Row, detail: Row[] }): { orderId: number } => ({
  orderId: draftOnce(call, source, 'dinhuo', () => {
    const { header, detail } = make()
    const [zje, sl] = ['jhje', 'sl'].map((field) => sumOf(detail, (line) => line[field]))
    return { header: { ddlx: '新订', ckzt: '未出库', zje, sl, bz: source.header.bz ?? '', ...header }, blocks: { detail, machining: [], settlement: [] } }
  }).id,
})
