/*
 * Holds what lists of payments to suppliers share: the search hint, tabs, filters and a card
 * titled with the supplier's name. The card carries no amount, so a subclass that wants one has to
 * add it.
 */
import { dates, employee, state, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { unchosen } from '@/shared/input'
import type { SettledHeader } from '@/shared/money'
import type { SupplierBlock } from '@/shared/parties'
import { BillList } from '../list/bill-list'
import { supplierFilter } from '../storage/storage-list'

export const paidFilters = (client: object): Filter[] => [supplierFilter(client), employee('经手人', 'jsr'), text('摘要', 'zy')]

/** 付款单 and 预付款单: what suppliers were paid */
export abstract class PaidList<Row extends SettledHeader & SupplierBlock> extends BillList<Row> {
  hint = '搜索单号、供应商、摘要'
  /**
   * Has to stay above `filters`: field initialisers run from top to bottom, and `paidFilters` is
   * handed this object.
   */
  client = { gysbm: unchosen }
  tabs: Filter[] = [dates('kdstartdate', 'kdenddate'), state()]
  filters = paidFilters(this.client)

  card({ gysmc, gysbm, lczt, xtdh, zbdh, jszh, jsr, zy }: Row): Card {
    return {
      title: gysmc, subtitle: gysbm, state: lczt, note: zy,
      facts: [xtdh, jsr], details: [['自编单号', zbdh], ['结算账户', jszh]],
    }
  }
}
