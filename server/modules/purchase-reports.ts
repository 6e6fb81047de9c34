import { billKinds } from '../../src/core/bill-kinds'
import { numberOf, rounded, sumOf } from '../../src/core/numbers'
import type { Call, Module } from '../core/backend'
import type { Bill, Row } from '../core/bill-store'
import { fees, payables, type Payable } from '../core/payables'
import { found, groupBy, matches, page, pick, within } from '../core/select'

/** Of each fee, by the field of its total: what is paid and what is still open */
const settledFees = { zyf: ['yfyf', 'wglfy'], zzxf: ['yfzxf', 'wglzxf'], qtzfy: ['yfqtfy', 'wglqtfy'] } as const

function feesOf({ header }: Bill, owed: Payable[]): Row {
  const parts = owed.flatMap((payable) => payable.parts)
  return Object.assign({}, ...fees.map(({ name, total }) => {
    const [paid, open] = settledFees[total]
    const amount = numberOf(header[total])
    const settled = parts.find(({ of }) => of === total)?.settled ?? 0
    return { [name]: header[name] ?? '', [total]: amount, [paid]: settled, [open]: rounded(amount - settled, 2) }
  }))
}

const filters = ['gysbm', 'ysbm', 'bybm', 'qtbm', 'xtdh', 'rkyj', 'bz']

function storageFees({ body, company }: Call) {
  const owed = new Map(groupBy(payables(company), ({ ybid }) => ybid).map((ofBill) => [ofBill[0]!.ybid, ofBill]))
  const received = company.bills.effective('entrybank', 'amountentrybank')
    .filter(({ header }) => within(header.kdrq, body.kdrqc, body.kdrqd) && matches(header, pick(body, filters))
      && found(header, body.search, ['xtdh', 'gysbm', 'gysmc']))
  return page(received.map((bill) => {
    const { kind, header, blocks: { detail = [] } } = bill
    return {
      ...pick(header, ['kdrq', 'gysmc', 'gysbm', 'xtdh', 'rkyj']), djlx: billKinds[kind].name,
      zsl: sumOf(detail, ({ sl }) => sl), zzl: rounded(sumOf(detail, ({ dz, sl }) => numberOf(dz) * numberOf(sl)), 2), ...feesOf(bill, owed.get(bill.id) ?? []),
    }
  }), body)
}

export default {
  storage_fee: { right: 'upms:storageFee:read', run: storageFees },
} satisfies Module
