import { dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { BillList, type BillRow } from '../list/bill-list'

export interface ApportionedBill extends BillRow {
  zbdh: string
  /** 经手人 */
  jsr: string
  /** 摘要 */
  zy: string | null
  /** 总金额 */
  zje: number
  /** 结算账户, each with its amount */
  jszh: string
}

const longest = 20

/** 其他支出单, 其他收入单 and 待摊费用 */
export abstract class ApportionedList<Row extends BillRow = ApportionedBill> extends BillList<Row> {
  hint = '搜索单号、摘要、经手人'
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [employee('经手人', 'jsr'), text('摘要', 'zy')]
}

/** What a bill was about says more than its number. */
export function settledCard({ zy, zje, lczt, xtdh, zbdh, jszh, jsr }: ApportionedBill): Card {
  const title = zy ? zy.length > longest ? `${zy.slice(0, longest)}....` : zy : '无摘要'
  return { title, amount: zje, subtitle: jszh, state: lczt, details: [['系统单号', xtdh], ['自编单号', zbdh], ['经手人', jsr]] }
}
