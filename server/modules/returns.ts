import { tkztinfo } from '../../src/shared/config/options'
import { remindinfo } from '../../src/shared/config/texts'
import { sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Bill } from '../company/bill-store'
import { checkQuantities } from '../kinds/figures'
import { traceTo } from '../kinds/takes'
import { move, undoMoves } from '../goods/moves'
import { takings } from '../../src/shared/takes'
import { settledStates } from '../money/receivables'
import { Refusal } from '../calls/reply'
import type { returns } from '../../src/shared/sales'
import { pick } from '../calls/select'
import { sourcesFor } from '../goods/source-lines'
import { tripState } from '../goods/trips'
import { amountOf } from './distribution-orders'
import { offer } from './source-lines'

/** 退款状态 and 派车状态 of a return */
function statesOf({ company }: Call) {
  const repaid = settledStates(company, tkztinfo)
  const rides = tripState(company)
  return (bill: Bill) => ({ tkzt: repaid(bill), pczt: rides(bill) })
}

const module = (kind: (typeof returns)[number]) => billModule(kind, {
  owned: ['tkzt', 'wgzt', 'pczt'],
  saving(next) {
    const { header, blocks: { detail = [] } } = next
    checkQuantities(detail)
    Object.assign(header, { zje: amountOf(detail), sl: sumOf(detail, ({ sl }) => sl) })
  },
  facts: statesOf,
  ready({ blocks: { detail = [] } }) {
    if (!detail.length) throw new Refusal(remindinfo.returndetail)
  },
  committed: move,
  rolledBack: undoMoves,
})

/** What a customer can give back; `thwglsl` is how much of each line */
function returnable(call: Call) {
  const lines = sourcesFor(call.company, call.body.khbm, takings.returning).filter(({ left }) => left).map((source) => ({
    ...source.line, ...traceTo(takings.returning, source), ...pick(source.bill.header, ['xtdh', 'kdrq', 'sjsgh', 'zdsjs', 'sjfs']), thwglsl: source.left,
  }))
  return offer(call, lines, 'detail')
}

export default {
  ...module('returndetail'),
  ...module('amountreturndetail'),
  returndetail_choosedeliverymx: { right: readersOf('returndetail', 'amountreturndetail'), run: returnable },
} satisfies Module
