/*
 * Turns each deferred expense into a card for the inherited list of apportioned bills.
 */
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import type { DeferredExpense } from '@/shared/kinds/prepaid'
import { ApportionedList } from '@/families/apportioned/apportioned-list'

/** 待摊费用列表 */
export default class DeferredExpenses extends ApportionedList<DeferredExpense> {
  kind = billKinds.prepaid

  card({ fymc, dtje, lczt, xtdh, zbdh, jsr, bz }: DeferredExpense): Card {
    // An expense may lack a name, and the placeholder keeps its card from having no title.
    return { title: fymc || '未填费用名称', amount: dtje, state: lczt, facts: [xtdh, jsr], details: [['自编单号', zbdh]], note: bz }
  }
}
