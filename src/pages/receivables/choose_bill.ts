import { reachedAt, type Card, type Detail } from '@/components/list/card'
import type { CustomerBlock } from '@/shared/parties'
import { formatDate } from '@/shared/dates'
import { formatNum, numberOf, rounded } from '@/shared/numbers'
import type { Written } from '@/core/write-back'
import { OpenDocuments, type OpenerRow } from '@/families/money/open-documents'

/** A document that is not fully settled */
interface OpenDocument extends Omit<CustomerBlock, 'jsr' | 'jsrId'> {
  ybid: number
  receivableId?: number
  xtdh: string
  zbdh?: string
  /** 单据类型 */
  djlx: string
  kdrq: string
  /** 单据金额, and the part of it received */
  jsje?: number
  jsysje?: number
  /** 关联金额, and what is not linked yet */
  glje?: number
  wglje?: number
  /** 预收金额, the part of it used and what is left */
  ysje?: number
  hxje?: number
  hxwglje?: number
  zy?: string
}

/** 选择应收单据 or, with type 2, 选择预收单据 */
export default class ChooseBill extends OpenDocuments<OpenDocument> {
  hint = '搜索单号、客户、摘要'
  protected kinds: [string[], string[]] = [['期初应收', '出库单', '销售退货单'], ['期初预收', '预收款单', '订货单预收']]
  protected named = { 1: 'ywdh', 2: 'ysdh', 3: 'cxydh' }

  get name() { return this.isAdvance ? '选择预收单据' : '选择应收单据' }
  get endpoint() { return this.isAdvance ? 'receivables_collect_list' as const : 'receivables_receivable_list' as const }

  /** The server knows what saved rows hold. */
  protected isTaken({ writeoffId, prepaidId, detailId }: OpenerRow) { return !(writeoffId || prepaidId || detailId) }

  body() { return { ...super.body(), khbm: this.given.khbm ?? '', shdz: this.given.shdz ?? '' } }

  card(row: OpenDocument): Card {
    const { khmc, xtdh, zbdh, djlx, zy, ysje, hxje, wglje, jsje, glje } = row
    const figures: [string, unknown][] = this.isAdvance
      ? [['核销金额', hxje], ['未收金额', rounded(numberOf(ysje) - numberOf(hxje), 2)]]
      : [['单据金额', jsje], ['关联金额', glje]]
    return {
      title: khmc, amount: this.isAdvance ? ysje : wglje, tags: [djlx], note: zy, ...reachedAt(row),
      details: [['系统单号', xtdh], ['自编单号', zbdh], ...figures.map(([label, amount]): Detail => [label, `￥${formatNum(amount)}`])],
    }
  }

  /** The rows that are being edited keep their own ids. */
  write(row: OpenDocument): Written {
    const { xtdh, zbdh, djlx, lxr, lxdh, shdz, zy, ybid, wglje, hxwglje } = row
    const kdrq = formatDate(row.kdrq, 3)
    const note = zy ? { sm: zbdh ? `自编单号: ${zbdh};${zy}` : zy } : {}
    const [amount, received] = [numberOf(row.jsje), numberOf(row.jsysje)]
    const open = rounded(amount - received, 2)
    const stays = { isscreen: undefined }
    if (this.isAdvance) {
      const [advance, used] = [numberOf(row.ysje), numberOf(row.hxje)]
      const prepaid = { ysdh: xtdh, djlx, shdz, kdrq, ysje: advance, yhxje: used, whxje: rounded(advance - used, 2), bchxje: hxwglje, ...note }
      return { ...stays, prepaid }
    }
    if (this.type === '3') {
      const { khbm, khmc, ssxq, xsqd, khdj, xsbm, xsbmId, ywy, dgy, ywygh, dgygh, receivableId } = row
      const customer = { khbm, khmc, lxdh, ssxq, shdz, xsqd, khdj, xsbm, xsbmId, ywy, dgy, ywygh, dgygh }
      const verifyys = { ydId: ybid, cxydh: xtdh, cxydhId: receivableId, djlx, kdrq, djje: amount, ysje: received, wsje: open, cxje: wglje, ...customer, ...note }
      return { ...stays, verifyys }
    }
    return { ...stays, verifyys: { ydId: ybid, ywdh: xtdh, djlx, kdrq, shdz, lxr, djje: amount, yskje: received, wskje: open, bcskje: wglje, cxje: 0, ...note } }
  }
}
