import { choice, dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { tkztinfo } from '@/shared/config/options'
import { unchosen } from '@/shared/input'
import { formatJhNum } from '@/shared/numbers'
import { BillList, type BillRow } from '@/families/list/bill-list'
import { supplierFilter } from '@/families/storage/storage-list'
import type { Query } from '@/shell/page'

interface ReturnRow extends BillRow {
  gysbm: string
  gysmc: string
  /** 总金额 */
  zje: number
  /** 退款状态 */
  tkzt: string
  zbdh: string
  jsr: string
  bz: string
}

/** 采购退货单列表, or the same bills as 数量采购退货单 for those who deal with quantities only */
export default class PurchaseReturns extends BillList<ReturnRow> {
  kind = billKinds.purchasereturn
  hint = '搜索单号、备注'
  client = { gysbm: unchosen }
  private showsMoney = true
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('退款', 'tkzt', tkztinfo)]
  filters = [supplierFilter(this.client), employee('经手人', 'jsr'), text('备注', 'bz')]

  load(query: Query) {
    this.showsMoney = query.name !== billKinds.purchasereturnNumber.name
    if (!this.showsMoney) this.kind = billKinds.purchasereturnNumber
    return super.load(query)
  }

  card({ gysmc, gysbm, zje, tkzt, lczt, xtdh, zbdh, jsr, bz }: ReturnRow): Card {
    return {
      title: gysmc, subtitle: gysbm, figure: this.showsMoney ? `￥${formatJhNum(zje)}` : '', tags: [tkzt], state: lczt, note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['经手人', jsr]],
    }
  }
}
