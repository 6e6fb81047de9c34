import type { Card } from '@/components/list/card'
import type { GoodsLine } from '@/shared/lines'
import { formatNum } from '@/shared/numbers'
import { DealsBehind, type Commission } from '@/families/claims/deals-behind'

/** Goods of a deal, with 折后单价 and 折后金额 */
interface SoldGoods extends GoodsLine, Commission {
  sl: number | string
  dw: string
  zhdj: number | string
  zhje: number | string
}

/** 商品明细 of a business expense */
export default class DealtGoods extends DealsBehind<SoldGoods> {
  endpoint = 'expense_goods' as const
  name = '商品明细'

  card({ djlx, xtdh, tcje }: SoldGoods): Card { return { title: djlx, subtitle: xtdh, amount: tcje } }
  goods(row: SoldGoods) { return row }
  note({ sl, dw, zhdj }: SoldGoods) { return `${sl}${dw} x ￥${formatNum(zhdj)}` }
  figures({ zhje, tcl }: SoldGoods) { return [{ label: '折后金额', value: formatNum(zhje) }, { label: '提成率', value: tcl }] }
}
