import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { ApportionedList } from '@/families/apportioned/apportioned-list'
import type { BillRow } from '@/families/list/bill-list'

interface Deferred extends BillRow {
  zbdh: string
  /** 费用名称 */
  fymc: string
  /** 待摊金额 */
  dtje: number | string
  jsr: string
  bz: string
}

/** 待摊费用列表 */
export default class DeferredExpenses extends ApportionedList<Deferred> {
  kind = billKinds.prepaid

  card({ fymc, dtje, lczt, xtdh, zbdh, jsr, bz }: Deferred): Card {
    return { title: fymc || '未填费用名称', amount: dtje, state: lczt, details: [['系统单号', xtdh], ['自编单号', zbdh], ['经手人', jsr]], note: bz }
  }
}
