/*
 * Offers open documents or advances to the page that opened it, and turns the chosen one into
 * fields of that page's row form. The type decides which endpoint is asked, which figures a card
 * shows and which form `write` fills. Type 3 is a third way out: the document serves as an offset
 * and brings its customer along.
 */
import { reachedAt, type Card, type Detail } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { OpenAdvance, OpenDocument, OpenReceivable } from '@/shared/endpoints/receivables'
import { formatNum, numberOf, rounded } from '@/shared/numbers'
import type { Written } from '@/core/write-back'
import { OpenDocuments, type OpenerRow } from '@/families/money/open-documents'
import { usedByReceipt } from '@/families/money/used-advances'

type Row = OpenDocument & Partial<OpenReceivable & OpenAdvance>

/** 选择应收单据 or, with type 2, 选择预收单据 */
export default class ChooseBill extends OpenDocuments<Row> {
  hint = '搜索单号、客户、摘要'
  protected kinds: [string[], string[]] = [['期初应收', '出库单', '销售退货单'], ['期初预收', '预收款单', '订货单预收']]
  protected named = { 1: 'ywdh', 2: 'ysdh', 3: 'cxydh' }

  get name() { return this.isAdvance ? '选择预收单据' : '选择应收单据' }
  get endpoint() { return this.isAdvance ? 'receivables_collect_list' as const : 'receivables_receivable_list' as const }

  /** The server knows what saved rows hold. */
  protected isTaken({ writeoffId, prepaidId, detailId }: OpenerRow) { return !(writeoffId || prepaidId || detailId) }

  /**
   * A customer or address that the opener doesn't give goes out as empty text.
   */
  body() { return { ...super.body(), khbm: this.given.khbm ?? '', shdz: this.given.shdz ?? '' } }

  card(row: Row): Card {
    const { khmc, xtdh, zbdh, djlx, zy, ysje, hxje, wglje, jsje, glje, holder } = row
    // What is left of an advance is worked out here and rounded to cents, since 0.3 - 0.1 would
    // otherwise give 0.19999999999999998.
    const figures: [string, unknown][] = this.isAdvance
      ? [['核销金额', hxje], ['未收金额', rounded(numberOf(ysje) - numberOf(hxje), 2)]]
      : [['单据金额', jsje], ['关联金额', glje]]
    return {
      title: khmc, amount: this.isAdvance ? ysje : wglje, tags: [djlx], note: zy, ...reachedAt(row),
      facts: [xtdh], details: [['自编单号', zbdh], ...figures.map(([label, amount]): Detail => [label, `￥${formatNum(amount)}`]), ['占用单据', holder]],
    }
  }

  /** The rows that are being edited keep their own ids. */
  write(row: Row): Written {
    const { xtdh, zbdh, djlx, lxr, lxdh, shdz, zy, ybid, wglje, hxwglje } = row
    const kdrq = formatDate(row.kdrq, 3)
    // Without a summary no `sm` is written, even if there is an own number. With both, A1 and 急用
    // give "自编单号: A1;急用".
    const note = zy ? { sm: zbdh ? `自编单号: ${zbdh};${zy}` : zy } : {}
    const [amount, received] = [numberOf(row.jsje), numberOf(row.jsysje)]
    // With 1000 on the document and 300 received, 700 is open.
    const open = rounded(amount - received, 2)
    if (this.isAdvance) return { prepaid: { ...usedByReceipt(row), bchxje: this.proposed(hxwglje) } }
    // These names differ from those of a receipt row: `ysje` and `wsje` here, `yskje` and `wskje`
    // below. The offset takes `wglje` whole, without going through `proposed`.
    if (this.type === '3') {
      const { khbm, khmc, ssxq, xsqd, khdj, xsbm, xsbmId, ywy, dgy, ywygh, dgygh, receivableId } = row
      const customer = { khbm, khmc, lxdh, ssxq, shdz, xsqd, khdj, xsbm, xsbmId, ywy, dgy, ywygh, dgygh }
      const verifyys = { ydId: ybid, cxydh: xtdh, cxydhId: receivableId, djlx, kdrq, djje: amount, ysje: received, wsje: open, cxje: wglje, ...customer, ...note }
      return { verifyys }
    }
    // The offset is written as 0, so that one entered for another document doesn't stay in the
    // form.
    return { verifyys: { ydId: ybid, ywdh: xtdh, djlx, kdrq, shdz, lxr, djje: amount, yskje: received, wskje: open, bcskje: this.proposed(wglje), cxje: 0, ...note } }
  }
}
