/*
 * Sets up two bills by which staff ask for money, both with a payment state worked out from their
 * id and amount. The first takes its amount as entered; the second adds it up from its lines on
 * saving, and its readiness check builds on that sum.
 */
import { formatDate } from '../../src/shared/dates'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { paymentState } from '../money/related-amounts'
import { Refusal } from '../calls/reply'

export default {
  /** 费用申请单 */
  ...billModule('cost', {
    search: ['xtdh', 'zbdh', 'sqr', 'sqlb', 'khbm', 'khmc', 'ytsm'],
    asked: { ytsm: 'bz' },
    states: { zfzt: paymentState('费用申请单', ({ id, header }) => [[id, header.sqje]]) },
    ready({ header: { sqlb, sqje } }) {
      if (!sqlb) throw new Refusal('申请类别不能为空！')
      // Written as a negation so that NaN is refused too, not just zero and less.
      if (!(numberOf(sqje) > 0)) throw new Refusal('申请金额必须大于0！')
    },
  }),
  /** 报销单 */
  ...billModule('reimburse', {
    search: ['xtdh', 'zbdh', 'xm', 'rzbm', 'bxbm', 'bz'],
    states: { zfzt: paymentState('报销单', ({ id, header }) => [[id, header.bxzje]]) },
    saving({ header, blocks }) {
      // The total sent along is replaced. Without a detail block it becomes 0, which ready
      // refuses.
      header.bxzje = rounded(sumOf(blocks.detail ?? [], ({ jexj }) => jexj), 2)
      // An empty result leaves kdrq as it was.
      header.kdrq = formatDate(header.bxrq, 3) || header.kdrq
    },
    ready({ header: { fylb, bxbm, bxzje } }) {
      // Names one gap at a time, the category before the department.
      const missing = fylb ? bxbm ? '' : '报销部门' : '报销类别'
      if (missing) throw new Refusal(`${missing}不能为空！`)
      if (!(bxzje > 0)) throw new Refusal('请先添加报销明细！')
    },
  }),
} satisfies Module
