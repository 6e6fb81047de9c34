/*
 * Shows the goods of one bill from the statement, with the type passed in the query deciding
 * endpoint, title and sign. The reply is turned into rows in one go: each line gets its picture,
 * and returned or cancelled quantities and amounts become negative. Grouping, notes and sums then
 * work on these signed rows without asking for the type again, except that a cancellation hides
 * lines of which nothing was cancelled.
 */
import { clean, formatNum, numberOf, shareOf, sumOf } from '@/shared/numbers'
import type { Reply } from '@/core/request'
import type { Endpoints } from '@/shared/endpoints'
import type { AccountLine } from '@/shared/endpoints/distributor-reports'
import { DetailReport } from '@/families/report/drill-down'
import type { Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'

const titles: Record<string, string> = { 1: '订货单', 2: '销售退货单', 3: '订货取消单' }

/** 分销对账_明细帐本: the goods of a bill on the statement */
export default class CheckAccountDetail extends DetailReport<AccountLine> {
  name = '分销对账_明细帐本'
  list = this.whole()

  /**
   * Cancellations (type 3) read the order's lines too, since the cancelled quantity stands on
   * those.
   */
  get endpoint() { return this.type === '2' ? 'accountreturn_mx' as const : 'accountorder_mx' as const }
  get type() { return this.given.type ?? '1' }
  get heading() { return this.name }

  get subject() {
    const { xtdh = '', fxxtdh } = this.given
    return `${titles[this.type]}：${xtdh}${fxxtdh && this.type !== '2' ? ` 分销订单：${fxxtdh}` : ''}`
  }

  load(query: Query) {
    this.given = query
    // Without an id there is no bill to ask for, and the page stays empty.
    if (query.id) return this.reload()
  }

  body() { return { id: this.given.id } }

  protected read({ data }: Reply<unknown> & { ok: true }) {
    const { detail, image, spidbyspbm, imgurl } = data as Endpoints['accountorder_mx']
    // Of several pictures the first counts.
    const images = Object.values(image ?? {})
    // A Map keeps the last entry of a key, so the pictures are turned round to let the first one
    // win.
    images.reverse()
    // Pictures come by billId but lines carry spbm; spidbyspbm translates the one into the other.
    const pictures = new Map(images.map(({ billId, url }) => [spidbyspbm[billId], { goodsId: billId, url, imgurl }]))
    return { rows: detail.map((line) => this.signed({ ...line, ...pictures.get(line.spbm) })) }
  }

  /** What came back or was cancelled counts below 0. */
  private signed(line: AccountLine): AccountLine {
    const { sl, jhje, qxsl } = line
    if (this.type === '2') return { ...line, sl: clean(-sl), jhje: clean(-jhje) }
    // The amount is the cancelled share of the line: with sl 4, qxsl 2 and jhje 42 the row becomes
    // sl -2 and jhje -21.
    return this.type === '3' ? { ...line, sl: clean(-numberOf(qxsl)), jhje: clean(-shareOf(jhje, qxsl, sl)) } : line
  }

  /** Of an order only what was cancelled belongs to the cancellation. */
  isShown({ sl }: AccountLine) { return this.type !== '3' || sl !== 0 }
  day({ sywz }: AccountLine) { return sywz ?? '' }
  /** The place already stands over the lines. */
  goods(line: AccountLine) { return { ...line, sywz: '' } }
  note({ sl, dw, jhdj, jhje }: AccountLine) { return `${sl}${dw} X ￥${formatNum(jhdj)} = ￥${formatNum(jhje)}` }

  protected sumsOf(): Figure[] {
    // The sums run over all rows, also those that isShown() hides; hidden lines have a quantity of
    // 0.
    const { rows } = this.list
    return [{ label: '数量合计:', value: sumOf(rows, ({ sl }) => sl) }, { label: '金额合计:', value: `￥${formatNum(sumOf(rows, ({ jhje }) => jhje))}` }]
  }
}
