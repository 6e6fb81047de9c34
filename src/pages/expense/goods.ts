/*
 * Lists the goods behind a business expense, with tcje as the amount of each card. The row itself
 * serves as the goods.
 */
import type { Card } from '@/components/list/card'
import type { CommissionedGoods } from '@/shared/kinds/expense'
import { formatNum } from '@/shared/numbers'
import { DealsBehind } from '@/families/claims/deals-behind'

/** 商品明细 of a business expense */
export default class DealtGoods extends DealsBehind<CommissionedGoods> {
  endpoint = 'expense_goods' as const
  name = '商品明细'

  card({ djlx, xtdh, tcje }: CommissionedGoods): Card { return { title: djlx, subtitle: xtdh, amount: tcje } }
  goods(row: CommissionedGoods) { return row }
  /**
   * Quantity and unit run together: 3 and 箱 give 3箱, followed by the formatted price.
   */
  note({ sl, dw, zhdj }: CommissionedGoods) { return `${sl}${dw} x ￥${formatNum(zhdj)}` }
  figures({ zhje, tcl }: CommissionedGoods) { return [{ label: '折后金额', value: formatNum(zhje) }, { label: '提成率', value: tcl }] }
}
