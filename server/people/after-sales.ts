import { formatDate } from '../../src/shared/dates'
import type { Bill, Row } from '../company/bill-store'

const dayOf = ({ fwrq }: Row) => String(formatDate(fwrq, 3)).slice(0, 10)

/** What a service bill says by its latest record: how far things are, when somebody was there, and when to go again */
export function takeLatestService({ header, blocks }: Bill) {
  const [latest] = (blocks.upmsAftersaleserviceDetail ?? []).toSorted((one, other) => dayOf(other).localeCompare(dayOf(one)))
  Object.assign(header, { fwjd: latest?.fwjd ?? '', jdgx: latest ? dayOf(latest) : '', xcfwrq: latest?.xcfwrq ?? '' })
}
