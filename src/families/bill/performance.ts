import type { PerformanceRow } from '@/shared/endpoints/receivables'
import { inCents, numberOf, shareOf } from '@/shared/numbers'
import { change, isOutdated, post, seenOf } from '@/core/request'
import { typedFigure } from '@/core/validator'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { BillHost } from './host'

/** 业绩分配: whose sales performance the money of a bill counts for. The server keeps it apart from the bill. */
export class PerformanceSplit extends Model {
  list: PerformanceRow[] = []
  shown = false
  private host: BillHost
  private djlx: string
  private amount: () => number

  /** `djlx` is the kind of the bill in words, `amount` the money that is split: without any the split doesn't open. */
  constructor(host: BillHost, djlx: string, amount: () => number) {
    super()
    this.host = host
    this.djlx = djlx
    this.amount = amount
  }

  yjfpbtn() {
    if (!this.amount()) return
    return this.host.act(async () => {
      const reply = await post('list_performance_id', { orderId: this.host.id, djlx: this.djlx })
      if (!reply.ok) return toast(reply.error)
      this.list = reply.data.rows ?? []
      if (!this.list.length) return toast('暂无业绩')
      this.shown = true
    })
  }

  /** A share or an amount was typed: each follows from the other. */
  calculate(row: PerformanceRow, typed: 'bl' | 'yjje') {
    row[typed] = typedFigure(inCents(row[typed]))
    if (typed === 'bl') row.yjje = shareOf(this.amount(), row.bl, 100)
    else row.bl = shareOf(100, row.yjje, this.amount())
  }

  performanceSave() {
    if (this.list.some(({ yjje, bl }) => Number.isNaN(numberOf(yjje)) || Number.isNaN(numberOf(bl)))) return toast('请输入数字！')
    return this.host.act(async () => {
      const seen = seenOf(this.list.map(({ performanceId, xgsj }) => [performanceId, xgsj]))
      const reply = await change('performance_save', { slaves: { dets: this.list } }, { seen })
      toast(reply.ok ? '保存成功!' : reply.error)
      // What somebody else has agreed on shows when it is opened again.
      this.shown = !reply.ok && !isOutdated(reply)
    })
  }
}
