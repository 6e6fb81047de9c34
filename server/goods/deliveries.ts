import maps from '../../src/shared/field-maps/delivery'
import { rounded, sumOf } from '../../src/shared/numbers'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { pick } from '../calls/select'
import { takings } from '../../src/shared/takes'
import { traceTo } from '../kinds/takes'

const customer = maps.client.map(([key]) => key)

/** A delivery of some lines of an order. What is to be done to the goods goes along with them. */
export function deliveryOf({ newId }: Company, order: Bill, lines: Row[]): Pick<Bill, 'header' | 'blocks'> {
  const { xtdh: dhdh, zbdh: dhzbdh, kdrq: dhrq } = order.header
  const detail = lines.map((line): Row => ({ ...line, ...traceTo(takings.delivering, { bill: order, line }), mxid: newId(), qxsl: '', qxrq: '' }))
  const machining = detail.flatMap(({ mxid: detailId, dhmxid }) => (order.blocks.machining ?? [])
    .filter((entry) => Number(entry.detailId) === dhmxid).map((entry) => ({ ...entry, mxid: newId(), detailId })))
  return {
    header: {
      ...pick(order.header, [...customer, 'ddlx', 'shfs', 'sjfs', 'bz', 'dnbz']), ckyj: '订货出库', dhdId: order.id, dhdh, dhzbdh, dhrq,
      zje: rounded(sumOf(detail, ({ jhje }) => jhje), 2), sl: sumOf(detail, ({ sl }) => sl),
    },
    blocks: { detail, machining },
  }
}
