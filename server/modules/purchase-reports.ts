import { billKinds } from '../../src/core/bill-kinds'
import { numberOf, rounded, sumOf } from '../../src/core/numbers'
import type { Call, Module } from '../core/backend'
import type { Bill, Row } from '../core/bill-store'
import { fees } from '../core/payables'
import { usedAmounts } from '../core/related-amounts'
import { found, matches, page, pick, within } from '../core/select'

/** Of each fee, by the field of its total: what is paid and what is still open */
const settledFees = { zyf: ['yfyf', 'wglfy'], zzxf: ['yfzxf', 'wglzxf'], qtzfy: ['yfqtfy', 'wglqtfy'] } as const

function feesOf({ id, header }: Bill, used: ReturnType<typeof usedAmounts>): Row {
  return Object.assign({}, ...fees.map(({ name, total, fylb }) => {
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
