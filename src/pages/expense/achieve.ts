import type { Card } from '@/components/list/card'
import { formatNum } from '@/shared/numbers'
import { DealsBehind, type Commission } from '@/families/claims/deals-behind'

interface Deal extends Commission {
  /** 销售部门, 业务员 and 导购员 */
  xsbm: string
  ywy: string
  dgy: string
  /** 单据金额 and 收款金额 */
  je: number | string
  skje: number | string
}

/** 单据明细 of a business expense */
export default class Deals extends DealsBehind<Deal> {
  endpoint = 'expense_achieve' as const
  name = '单据明细'

  card({ djlx, xtdh, tcje, xsbm, ywy, dgy, je, skje, tcl }: Deal): Card {
    return {
      title: djlx, subtitle: xtdh, amount: tcje,
      details: [['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy], ['单据金额', formatNum(je)], ['收款金额', formatNum(skje)], ['提成率', tcl]],
    }
  }
}
