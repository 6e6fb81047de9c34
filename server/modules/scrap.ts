import { numberOf, sumOf } from '../../src/shared/numbers'
import type { Module } from '../calls/call'
import { billModule, mustBeComplete } from '../kinds/bill-module'
import { mustBeKept, take, undoMoves } from '../goods/moves'
import { linesOf } from '../company/bill-store'
import { Refusal } from '../calls/reply'

export default billModule('scrap', {
  search: ['xtdh', 'zbdh', 'sqbm', 'jsr', 'bz'],
  owned: ['gldh'],
  saving({ blocks: { detail = [] } }, { company }) {
    mustBeKept(company, detail)
    const wrong = detail.find(({ sl, ckbm }) => !(numberOf(sl) > 0) || !ckbm)
    if (wrong) throw new Refusal(`${wrong.spmc}${wrong.ckbm ? '的数量必须大于0' : '的仓库编码不能为空'}！`)
  },
  facts: () => (bill) => ({ zsl: sumOf(linesOf(bill), ({ sl }) => sl) }),
  ready: mustBeComplete,
  committed(bill, { company }) { bill.moved = take(company, linesOf(bill)).flat() },
  rolledBack: undoMoves,
}) satisfies Module
