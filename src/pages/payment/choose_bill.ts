import type { Card, Detail } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { OpenPayable, OpenPrepayment, SupplierDocument } from '@/shared/endpoints/payments'
import { formatNum } from '@/shared/numbers'
import type { Written } from '@/core/write-back'
import { OpenDocuments, type OpenerRow } from '@/families/money/open-documents'
import { figures, usedByPayment } from '@/families/money/used-advances'

type OpenDocument = SupplierDocument & Partial<OpenPayable & OpenPrepayment>

/** 选择应付单据 or, with type 2, 选择预付单据 */
export default class ChooseBill extends OpenDocuments<OpenDocument> {
  hint = '搜索单号、供应商、摘要'
  protected kinds: [string[], string[]] = [['期初应付', '入库单', '采购退货单'], ['期初预付', '预付款单']]
  protected named = { 1: 'ywdh', 2: 'yfdh', 3: 'cxydh' }

  get name() { return this.isAdvance ? '选择预付单据' : '选择应付单据' }
  get endpoint() { return this.isAdvance ? 'payment_pay_list' as const : 'payment_cope_list' as const }

  /** An offset may hold a document of several firms: whose they are stands beside the numbers that it has already. */
  body() {
    const rows: OpenerRow[] = this.type === '3' && this.below?.verifys?.list || []
    return { ...super.body(), gysbm: this.given.gysbm ?? '', ydgysbms: rows.map(({ gysbm }) => gysbm).join(',') }
  }

  /** A stock-in is owed to its supplier, and its fees to others. */
  idOf({ xtdh, gysbm }: OpenDocument) { return `${xtdh}/${gysbm}` }

  card({ gysmc, xtdh, zbdh, djlx, zy, yfje, wglje, je, glje, holder }: OpenDocument): Card {
    const figures = [['单据金额', je], ['关联金额', glje]] as const
    return {
      title: gysmc, amount: this.isAdvance ? yfje : wglje, tags: [djlx], note: zy,
      facts: [xtdh], details: [['自编单号', zbdh], ...figures.map(([label, amount]): Detail => [label, `￥${formatNum(amount)}`]), ['占用单据', holder]],
    }
  }

  /** The rows that are being edited keep their own ids, and their note where the document has none. */
  write(row: OpenDocument): Written {
    const { ybid, xtdh, zbdh, djlx, gysbm, gysmc, wglje } = row
    if (this.isAdvance) return { prepaid: { ...usedByPayment(row), bchxje: this.proposed(wglje) } }
    const own = { ydId: ybid, djlx, kdrq: formatDate(row.kdrq, 3), ...zbdh && { sm: `自编单号: ${zbdh}` } }
    if (this.type === '3') {
      const [djje, yfje, wfje] = figures(row.je, row.yfje)
      return { verifyys: { ...own, cxydh: xtdh, gysbm, gysmc, djje, yfje, wfje, cxje: wfje } }
    }
    const [djje, yfkje, wfkje] = figures(row.jsje, row.jsyfje)
    return { verifyys: { ...own, ywdh: xtdh, djje, yfkje, wfkje, bcfkje: this.proposed(wglje), cxje: 0 } }
  }
}
