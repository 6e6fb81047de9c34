import maps from '../../src/shared/field-maps/delivery'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Bill, Content, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { pick } from '../calls/select'
import { takings } from '../../src/shared/takes'
import { traceTo } from '../kinds/takes'
import { openWork } from './processing'
import { partOf } from './source-lines'
import { whereabouts } from './stock'

const customer = maps.client.map(([key]) => key)

/** 仓库 and 仓位 as lines name them */
export const placeFields = ({ warehouseId: ckid, ckbm, ckmc, cwid, cwmc }: StockPlace) => ({ ckid, ckbm, ckmc, cwid, cwmc })

/** A line of an order by the places where its goods lie. Together the parts cost what the line does. */
function partsOf(line: Row, lies: ReturnType<typeof whereabouts>): Row[] {
  const parts = lies(line, numberOf(line.sl)).map(([place, sl]): Row => ({ ...partOf(line, sl), ...place && placeFields(place) }))
  const last = parts.at(-1)!
  last.jhje = clean(numberOf(line.jhje) - sumOf(parts.slice(0, -1), ({ jhje }) => jhje))
  return parts
}

/** A delivery of some lines of an order. What is still to be done to the goods goes along with them. */
export function deliveryOf(company: Company, order: Bill, lines: Row[]): Content {
  const { newId } = company
  const { xtdh: dhdh, zbdh: dhzbdh, kdrq: dhrq } = order.header
  const lies = whereabouts(company)
  const detail = lines.flatMap((line) => partsOf(line, lies)).map((line): Row => ({ ...line, ...traceTo(takings.delivering, { bill: order, line }), mxid: newId(), qxsl: '', qxrq: '' }))
  const machining = openWork(company, takings.delivering)(order).flatMap((entry): Row[] => {
    const line = detail.find(({ dhmxid }) => dhmxid === Number(entry.detailId))
    return line ? [{ ...entry, mxid: newId(), detailId: line.mxid }] : []
  })
  return {
    header: {
      ...pick(order.header, [...customer, 'ddlx', 'shfs', 'sjfs', 'bz', 'dnbz']), ckyj: '订货出库', dhdId: order.id, dhdh, dhzbdh, dhrq,
      zje: rounded(sumOf(detail, ({ jhje }) => jhje), 2), sl: sumOf(detail, ({ sl }) => sl),
    },
    blocks: { detail, machining },
  }
}
