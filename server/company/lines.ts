import type { BillDirectory } from '../../src/shared/bill-kinds'
import { idOf, linesOf, type Bill, type Row } from './bill-store'
import type { Company } from './company'

/** A line and the bill that it stands on */
export interface Sourced { bill: Bill, line: Row }

/** The lines of the effective bills of some kinds, by their ids */
export const effectiveLines = ({ bills }: Company, ...kinds: BillDirectory[]): Map<number, Sourced> =>
  new Map(bills.effective(...kinds).flatMap((bill) => linesOf(bill).map((line) => [idOf(line), { bill, line }])))
