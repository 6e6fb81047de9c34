/*
 * Lists the deals behind a business expense. Each card shows tcje as its amount and, below it, the
 * staff, the deal's amount, what was collected and the rate, which appears as it comes.
 */
import type { Card } from '@/components/list/card'
import type { CommissionedDeal } from '@/shared/kinds/expense'
import { formatNum } from '@/shared/numbers'
import { DealsBehind } from '@/families/claims/deals-behind'

/** 单据明细 of a business expense */
export default class Deals extends DealsBehind<CommissionedDeal> {
  endpoint = 'expense_achieve' as const
  name = '单据明细'

  card({ djlx, xtdh, tcje, xsbm, ywy, dgy, je, skje, tcl }: CommissionedDeal): Card {
    return {
      title: djlx, subtitle: xtdh, amount: tcje,
      details: [['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy], ['单据金额', formatNum(je)], ['收款金额', formatNum(skje)], ['提成率', tcl]],
    }
  }
}
