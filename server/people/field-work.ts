import { formatDate } from '../../src/shared/dates'
import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import type { WorkLine } from '../../src/shared/endpoints/office'
import { pick } from '../calls/select'
import type { Company } from '../company/company'
import type { User } from '../company/records'

interface Source {
  /** The bills that hold the records, and the block of theirs in which they lie */
  kind: BillDirectory
  block: string
  id: string
  day: string
  /** What was done */
  text: string
}

/** What staff do for customers from day to day, by the number under which logs import it. Every record names its author by `userId`. */
const sources: Record<number, Source> = {
  1: { kind: 'yixiang', block: 'track', id: 'trackId', day: 'gzrq', text: 'qtlr' },
  2: { kind: 'interview', block: 'upmsInterviewDetail', id: 'detailId', day: 'hfrq', text: 'hfnr' },
  3: { kind: 'aftersaleservice', block: 'upmsAftersaleserviceDetail', id: 'detailId', day: 'fwrq', text: 'fwnr' },
}

/** What a user has done on a day, as lines of a log */
export function workOf({ bills }: Company, { userId }: User, number: number, today: string): WorkLine[] {
  const source = sources[number]
  if (!source) return []
  const { kind, block, id, day, text } = source
  return bills.of(kind).flatMap(({ header, blocks }) => (blocks[block] ?? [])
    .filter((record) => record.userId === userId && String(formatDate(record[day], 3)).slice(0, 10) === today)
    .map((record) => ({
      ...pick(header, ['khmc', 'khbm', 'shdz']), detailId: record[id], gzxm: billKinds[kind].name, ywdh: header.xtdh, lxr: record.lxr, lxdh: record.lxfs, gznr: record[text],
    }) as WorkLine))
}
