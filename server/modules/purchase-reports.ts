import { billKinds } from '../../src/core/bill-kinds'
import { clean, numberOf, rounded, sumOf } from '../../src/core/numbers'
import type { Call, Module } from '../core/backend'
import type { Bill, Row } from '../core/bill-store'
import type { Company } from '../core/company'
import { found, matches, page, pick, within } from '../core/select'

const keyOf = (code: unknown, bill: unknown) => `${code}/${bill}`

/** What each firm was paid for each bill */
function payments({ bills }: Company): Map<string, number> {
  const paid = new Map<string, number>()
  for (const { header, blocks } of bills.effective('payment'))
    for (const { ydId, bcfkje, cxje } of blocks.writeoff ?? []) {
      const key = keyOf(header.gysbm, ydId)
      paid.set(key, clean((paid.get(key) ?? 0) + numberOf(bcfkje) + numberOf(cxje)))
    }
  return paid
}

/** The fees of a stock-in, each with the firm that it is owed to and the names of its figures */
const fees = [
  { code: 'ysbm', name: 'ysgs', total: 'zyf', paid: 'yfyf', open: 'wglfy' },
  { code: 'bybm', name: 'bygs', total: 'zzxf', paid: 'yfzxf', open: 'wglzxf' },
  { code: 'qtbm', name: 'qtdw', total: 'qtzfy', paid: 'yfqtfy', open: 'wglqtfy' },
]

/** A firm that did several things is paid for its goods first, then for each of the others. */
function feesOf({ id, header }: Bill, paid: Map<string, number>): Row {
  const left = new Map([header.gysbm, header.ysbm, header.bybm, header.qtbm].map((code) => [code, paid.get(keyOf(code, id)) ?? 0]))
  const take = (code: unknown, owed: number) => {
    const taken = Math.min(owed, left.get(code)!)
    left.set(code, clean(left.get(code)! - taken))
    return taken
  }
  take(header.gysbm, numberOf(header.zje))
  return Object.assign({}, ...fees.map((fee) => {
    const total = numberOf(header[fee.total])
    const settled = take(header[fee.code], total)
    return { [fee.name]: header[fee.name] ?? '', [fee.total]: total, [fee.paid]: settled, [fee.open]: rounded(total - settled, 2) }
  }))
}

const filters = ['gysbm', 'ysbm', 'bybm', 'qtbm', 'xtdh', 'rkyj', 'bz']

function storageFees({ body, company }: Call) {
  const paid = payments(company)
  const received = company.bills.effective('entrybank', 'amountentrybank')
    .filter(({ header }) => within(header.kdrq, body.kdrqc, body.kdrqd) && matches(header, pick(body, filters))
      && found(header, body.search, ['xtdh', 'gysbm', 'gysmc']))
  return page(received.map((bill) => {
    const { kind, header, blocks: { detail = [] } } = bill
    return {
      ...pick(header, ['kdrq', 'gysmc', 'gysbm', 'xtdh', 'rkyj']), djlx: billKinds[kind].name,
      zsl: sumOf(detail, ({ sl }) => sl), zzl: rounded(sumOf(detail, ({ dz, sl }) => numberOf(dz) * numberOf(sl)), 2), ...feesOf(bill, paid),
    }
  }), body)
}

export default {
  storage_fee: { right: 'upms:storageFee:read', run: storageFees },
} satisfies Module
