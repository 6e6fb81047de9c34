import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { DateToUnix } from '../../src/shared/dates'
import { selfChecked } from '../calls/access'
import type { Module } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import { forbidden } from '../calls/reply'
import type { Company } from '../company/company'

/** Numbers that name no other bill: its own, the customer's phone and what the user typed */
const ownNumbers = ['xtdh', 'lxdh', 'zbdh']

const namedIn = (row: Row) => Object.keys(row).filter((key) => key.endsWith('dh') && !ownNumbers.includes(key)).map((key) => row[key])

/** All that was made from a bill, and from that in turn: each document names its source in its header or its lines. */
function madeFrom(source: Bill, { bills }: Company): Bill[] {
  const numbers = new Set([source.header.xtdh])
  const later = (Object.keys(billKinds) as BillDirectory[]).flatMap((kind) => bills.of(kind).filter(({ id }) => id > source.id))
  return later.toSorted((a, b) => a.id - b.id).filter(({ header, blocks }) => {
    const isFollowUp = [header, ...Object.values(blocks).flat()].some((row) => namedIn(row).some((number) => numbers.has(number)))
    if (isFollowUp) numbers.add(header.xtdh)
    return isFollowUp
  })
}

export default {
  /** 订单进度, the newest first */
  recordorder_list: selfChecked(({ body, company, session }) => {
    const bill = company.bills.numbered(body.xtdh)
    if (!bill) return []
    if (!session.mayRead(bill)) throw forbidden()
    return madeFrom(bill, company).toReversed().map(({ kind, header }) => ({
      sjc: DateToUnix(`${header.kdrq} ${header.cjsj.slice(11)}`) * 1000,
      jdmc: billKinds[kind].name.replace(/单$/, ''), djlx: billKinds[kind].name, xtdh1: header.xtdh, kdr: header.cjr,
    })).toSorted((a, b) => b.sjc - a.sjc)
  }),
} satisfies Module
