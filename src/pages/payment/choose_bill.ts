import type { Card, Detail } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import { formatNum, numberOf, rounded } from '@/shared/numbers'
import type { Written } from '@/core/write-back'
import { OpenDocuments } from '@/families/money/open-documents'

/** A document for which a firm is owed money, or what it was paid in advance */
interface OpenDocument {
  ybid?: number
  xtdh: string
  zbdh?: string
  /** 单据类型 */
  djlx: string
  kdrq: string
  gysbm?: string
  gysmc: string
  zy?: string
  /** 单据金额, and what is paid of it: in an offset, and in a payment */
  je?: number
  jsje?: number
  jsyfje?: number
  /** 已付金额; of an advance 预付金额 */
  yfje?: number
  /** 已核销金额 of an advance */
  hxje?: number
  /** 关联金额, and what no bill holds yet */
  glje?: number
  wglje?: number
}

/** What a row says of the amount of its document, what is settled of that, and what is left */
function figures(whole: unknown, settled: unknown): [number, number, number] {
  const [amount, part] = [numberOf(whole), numberOf(settled)]
  return [amount, part, rounded(amount - part, 2)]
}

/** 选择应付单据 or, with type 2, 选择预付单据 */
export default class ChooseBill extends OpenDocuments<OpenDocument> {
  hint = '搜索单号、供应商、摘要'
  protected kinds: [string[], string[]] = [['期初应付', '入库单', '采购退货单'], ['期初预付', '预付款单']]
  protected named = { 1: 'ywdh', 2: 'yfdh', 3: 'cxydh' }

  get name() { return this.isAdvance ? '选择预付单据' : '选择应付单据' }
  get endpoint() { return this.isAdvance ? 'payment_pay_list' as const : 'payment_cope_list' as const }

  body() { return { ...super.body(), gysbm: this.given.gysbm ?? '' } }

  /** A stock-in is owed to its supplier, and its fees to others. */
  idOf({ xtdh, gysbm }: OpenDocument) { return `${xtdh}/${gysbm}` }

  card({ gysmc, xtdh, zbdh, djlx, zy, yfje, wglje, je, glje }: OpenDocument): Card {
    const figures = [['单据金额', je], ['关联金额', glje]] as const
    return {
      title: gysmc, amount: this.isAdvance ? yfje : wglje, tags: [djlx], note: zy,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ...figures.map(([label, amount]): Detail => [label, `￥${formatNum(amount)}`])],
    }
  }

  /** The rows that are being edited keep their own ids, and their note where the document has none. */
  write({ ybid, xtdh, zbdh, djlx, gysbm, gysmc, zy, wglje, ...row }: OpenDocument): Written {
    const document = { djlx, kdrq: formatDate(row.kdrq, 3) }
    const numbered = zbdh ? `自编单号: ${zbdh}` : ''
    if (this.isAdvance) {
      const [yfje, yhxje, whxje] = figures(row.yfje, row.hxje)
      const sm = zy ? [numbered, zy].filter(Boolean).join(';') : zbdh
      return { prepaid: { yfdh: xtdh, ...document, yfje, yhxje, whxje, bchxje: wglje, ...sm && { sm } } }
    }
    const own = { ydId: ybid, ...document, ...numbered && { sm: numbered } }
    if (this.type === '3') {
      const [djje, yfje, wfje] = figures(row.je, row.yfje)
      return { verifyys: { ...own, cxydh: xtdh, gysbm, gysmc, djje, yfje, wfje, cxje: wfje } }
    }
    const [djje, yfkje, wfkje] = figures(row.jsje, row.jsyfje)
    return { verifyys: { ...own, ywdh: xtdh, djje, yfkje, wfkje, bcfkje: wglje, cxje: 0 } }
  }
}
