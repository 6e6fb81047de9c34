import { choice, dates } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { CustomerBlock } from '@/core/blocks'
import { formatDate } from '@/core/dates'
import { numberOf, rounded } from '@/core/numbers'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import type { Query } from '@/shell/page'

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

const receivableTypes = ['期初应收', '出库单', '销售退货单']
const advanceTypes = ['期初预收', '预收款单', '订货单预收']

/** The rows of the opener that the server doesn't know yet: by the type of this chooser, their block, their saved id and their document */
const openerRows: Record<string, [block: string, id: string, document: string]> = {
  1: ['verifys', 'writeoffId', 'ywdh'], 2: ['prepaids', 'prepaidId', 'ysdh'], 3: ['verifys', 'detailId', 'cxydh'],
}

/** 选择应收单据 or, with type 2, 选择预收单据 */
export default class ChooseBill extends Chooser<OpenDocument> {
  hint = '搜索单号、客户、摘要'

  get name() { return this.type === '2' ? '选择预收单据' : '选择应收单据' }
  get endpoint() { return this.type === '2' ? 'receivables_collect_list' as const : 'receivables_receivable_list' as const }

  load(query: Query) {
    super.load(query)
    this.tabs = [dates('kdrqc', 'kdrqd', { control: 'wheels' }), choice('类型', 'djlx', this.type === '2' ? advanceTypes : receivableTypes)]
  }

  body() {
    const [block, id, document] = openerRows[this.type] ?? openerRows[1]!
    const rows: Record<string, unknown>[] = this.below?.[block]?.list ?? []
    const yddhs = rows.filter((row) => !row[id]).map((row) => row[document]).join(',')
    return { ...super.body(), khbm: this.given.khbm ?? '', shdz: this.given.shdz ?? '', yddhs }
  }

  idOf(row: OpenDocument) { return row.xtdh }
  day(row: OpenDocument) { return formatDate(row.kdrq, 3) as string }

  card(row: OpenDocument): Card {
    const { khmc, xtdh, zbdh, djlx, lxr, lxdh, shdz, zy, ysje, hxje, wglje, jsje, glje } = row
    const figures: [string, unknown][] = this.type === '2'
      ? [['核销金额', hxje], ['未收金额', rounded(numberOf(ysje) - numberOf(hxje), 2)]]
      : [['单据金额', jsje], ['关联金额', glje]]
    return {
      title: khmc, amount: this.type === '2' ? ysje : wglje, tags: [djlx], contact: [lxr], phone: lxdh, address: shdz, note: zy,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ...figures],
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
    if (this.type === '2') {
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
