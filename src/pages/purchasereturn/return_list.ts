/*
 * Lists purchase returns as cards, with filters for dates, state, refund, supplier, employee and
 * note. One page serves two kinds of bill: `load` settles the kind before the base class loads,
 * and the cards go by it when they show or leave out the money.
 */
import { choice, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds, billRight } from '@/shared/bill-kinds'
import { tkztinfo } from '@/shared/config/options'
import { unchosen } from '@/shared/input'
import type { PurchaseReturn } from '@/shared/kinds/purchasereturn'
import { formatJhNum } from '@/shared/numbers'
import { jurisdiction } from '@/core/session'
import { BillList } from '@/families/list/bill-list'
import { supplierFilter } from '@/families/storage/storage-list'
import type { Query } from '@/shell/page'

/** 采购退货单列表, or the same bills as 数量采购退货单 for those who deal with quantities only */
export default class PurchaseReturns extends BillList<PurchaseReturn> {
  kind = billKinds.purchasereturn
  hint = '搜索单号、备注'
  /**
   * Stands above `filters` because fields are initialized in order and the supplier filter is
   * handed this very object.
   */
  client = { gysbm: unchosen }
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('退款', 'tkzt', tkztinfo)]
  filters = [supplierFilter(this.client), employee('经手人', 'jsr'), text('备注', 'bz')]

  load(query: Query) {
    // Without the right to read the ordinary kind, the user gets the quantity kind even if the
    // query doesn't name it.
    if (query.name === billKinds.purchasereturnNumber.name || !jurisdiction(billRight(this.kind, 'read'))) this.kind = billKinds.purchasereturnNumber
    return super.load(query)
  }

  card({ gysmc, gysbm, zje, tkzt, lczt, xtdh, zbdh, jsr, bz }: PurchaseReturn): Card {
    return {
      title: gysmc, subtitle: gysbm, figure: this.kind.lines.amount ? `￥${formatJhNum(zje)}` : '', tags: [tkzt], state: lczt, note: bz,
      facts: [xtdh, jsr], details: [['自编单号', zbdh]],
    }
  }
}
