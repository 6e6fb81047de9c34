/*
 * Lists effective stock-ins with their goods totals and what is paid and open of their fees. Bills
 * of both stock-in kinds are narrowed by day, header fields and search text, then each becomes one
 * row to which `feesOf` adds its fee fields, and the rows are cut into a page. The lookup of
 * settled amounts is built once per call and shared by the rows.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import type { OwedFees } from '../../src/shared/endpoints/purchase-reports'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import type { Bill } from '../company/bill-store'
import { fees } from '../money/payables'
import { usedAmounts } from '../money/related-amounts'
import { found, matches, page, pick, within } from '../calls/select'

/** Of each fee, by the field of its total: what is paid and what is still open */
const settledFees = { zyf: ['yfyf', 'wglfy'], zzxf: ['yfzxf', 'wglzxf'], qtzfy: ['yfqtfy', 'wglqtfy'] } as const

/**
 * Each fee becomes a small object of its own and these are merged into one flat row. A fee of 100
 * with 30 settled gives 100 as its total, 30 as paid and 70 as open.
 */
function feesOf({ id, header }: Bill, used: ReturnType<typeof usedAmounts>): OwedFees {
  return Object.assign({}, ...fees.map(({ name, total, fylb }) => {
    // The field of the total is the key here, so a fee added to `fees` needs its entry in
    // `settledFees` too; without one this destructuring throws.
    const [paid, open] = settledFees[total]
    const amount = numberOf(header[total])
    const { settled } = used(fylb, id)
    return { [name]: header[name] ?? '', [total]: amount, [paid]: settled, [open]: rounded(amount - settled, 2) }
  }))
}

const filters = ['gysbm', 'ysbm', 'bybm', 'qtbm', 'xtdh', 'rkyj', 'bz']

function storageFees({ body, company }: Call) {
  const used = usedAmounts(company)
  const received = company.bills.effective('entrybank', 'amountentrybank')
    .filter(({ header }) => within(header.kdrq, body.kdrqc, body.kdrqd) && matches(header, pick(body, filters))
      && found(header, body.search, ['xtdh', 'gysbm', 'gysmc']))
  return page(received.map((bill) => {
    const { kind, header, blocks: { detail = [] } } = bill
    return {
      ...pick(header, ['kdrq', 'gysmc', 'gysbm', 'xtdh', 'rkyj']), djlx: billKinds[kind].name,
      zsl: sumOf(detail, ({ sl }) => sl), zzl: rounded(sumOf(detail, ({ dz, sl }) => numberOf(dz) * numberOf(sl)), 2), ...feesOf(bill, used),
    }
  }), body)
}

export default {
  storage_fee: { right: 'upms:storageFee:read', run: storageFees },
} satisfies Module
