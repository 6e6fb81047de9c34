/*
 * Lists the documents that make up one amount of a performance card. The card passes on its names,
 * period and amount; body() asks for the documents by the names and the period and by jelx, which
 * a subclass sets, while the sum shown is the amount passed on, not one added up from the rows.
 */
import { editorNamed } from '@/core/bill-jump'
import type { PerformanceDetail } from '@/shared/endpoints/daily-reports'
import { CustomerDocuments } from '@/families/customers/customer-documents'
import { open } from '@/shell/stack'

/** The documents behind an amount of 销售业绩 */
export abstract class PerformanceLedger extends CustomerDocuments<PerformanceDetail> {
  endpoint = 'performance_detail' as const
  /** The amount by its number, and the name under which the card passes it on */
  protected abstract jelx: number
  protected abstract passed: 'ckje' | 'thje' | 'skje' | 'fdje' | 'cxje'

  body() {
    const { szjg = '', xsbm = '', ywy = '', dgy = '', rqc = '', rqd = '' } = this.given
    return { szjg, xsbm, ywy, dgy, rqc, rqd, jelx: this.jelx, order: this.order }
  }

  get subject() {
    const { rqc, rqd, szjg, xsbm, ywy, dgy } = this.given
    return [`${rqc}至${rqd}`, szjg, xsbm, ywy, dgy].filter(Boolean).join(' · ')
  }

  get sums() { return [{ label: '合计金额:', value: `￥${this.given[this.passed]}` }] }

  /**
   * The first field that isn't null or undefined counts, so a 0 stays a 0.
   */
  protected amountOf({ ckje, thje, cxje, je }: PerformanceDetail): unknown { return ckje ?? thje ?? cxje ?? je }

  open?({ djlx, id }: PerformanceDetail): unknown {
    const editor = editorNamed(djlx)
    // A kind of document without an editor opens nothing.
    if (editor) return open(editor, { id })
  }
}
