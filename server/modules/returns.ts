/*
 * Builds the modules of both kinds of customer return from one recipe and adds the chooser for
 * goods that can still be given back. The chooser starts from the customer's source lines, keeps
 * those with something left and gives each its origin, so that a return can be traced to where the
 * goods came from.
 */
import { tkztinfo } from '../../src/shared/config/options'
import { remindinfo } from '../../src/shared/config/texts'
import { sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { linesOf } from '../company/bill-store'
import { goodsModule } from '../goods/goods-module'
import { traceTo } from '../kinds/takes'
import { takings } from '../../src/shared/takes'
import { settledStates } from '../money/receivables'
import type { returns } from '../../src/shared/sales'
import { pick } from '../calls/select'
import { offer, sourcesFor } from '../goods/source-lines'
import { tripState } from '../goods/trips'
import { amountOf } from '../money/prices'

const module = (kind: (typeof returns)[number]) => goodsModule(kind, {
  noGoods: remindinfo.returndetail,
  owned: ['wgzt'],
  // Amount and quantity are summed from the lines at saving and replace what the header held.
  // `void` drops the result of the assignment, so the hook returns nothing.
  saving: (next) => void Object.assign(next.header, { zje: amountOf(linesOf(next)), sl: sumOf(linesOf(next), ({ sl }) => sl) }),
  states: { tkzt: (company) => settledStates(company, tkztinfo), pczt: tripState },
})

/** What a customer can give back; `thwglsl` is how much of each line */
function returnable(call: Call) {
  // Trace and header fields are spread after the line and win over its fields of the same name.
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
