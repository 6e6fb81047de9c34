import { billKinds, type BillDirectory, type BillKind } from '../../src/shared/bill-kinds'
import { sumOf } from '../../src/shared/numbers'
import { listed } from '../../src/shared/requirements'
import { Refusal } from '../calls/reply'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import { billModule, type Options } from '../kinds/bill-module'
import { checkQuantities } from '../kinds/checks'
import { move, mustBeKept, undoMoves } from './moves'
import { movesOf } from './stock'

export function mustHaveGoods(bill: Bill, said = '商品明细不能为空！') {
  if (!linesOf(bill).length) throw new Refusal(said)
}

/**
 * What bills of goods have alike: each line has a quantity, whose sum is told as `zsl`, and what its kind asks for; none takes effect without a line (`noGoods` says so),
 * and the stock follows as the kind says.
 */
export function goodsModule<Kind extends BillDirectory>(kind: Kind, options: Options<Kind> & { noGoods?: string }) {
  const stock = movesOf(kind)
  const { required } = (billKinds[kind] as BillKind).lines ?? {}
  return billModule(kind, {
    ...stock !== 'none' && { committed: move, rolledBack: undoMoves },
    ...options,
    facts(call) {
      const factsOf = options.facts?.(call)
      return (bill) => Object.assign({ zsl: sumOf(linesOf(bill), ({ sl }) => sl) } as Row, factsOf?.(bill))
    },
    saving(next, call, known) {
      options.saving?.(next, call, known)
      if (stock === 'moves') mustBeKept(call.company, linesOf(next))
      checkQuantities(linesOf(next))
      for (const [field, label] of listed(required)) {
        const lacking = linesOf(next).find((line) => !line[field])
        if (lacking) throw new Refusal(`${lacking.spmc}的${label}不能为空！`)
      }
    },
    ready(bill, call) {
      mustHaveGoods(bill, options.noGoods)
      options.ready?.(bill, call)
    },
  })
}
