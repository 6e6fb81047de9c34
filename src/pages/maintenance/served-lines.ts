import maps from '@/shared/field-maps/delivery'
import type { SourceLine, SourceLines } from '@/shared/endpoints/source-lines'
import type { Order } from '@/shared/kinds/dinhuo'
import type { GoodsLine } from '@/shared/lines'
import { customerOf } from '@/families/orders/order-picker'
import { SourceLinePicker } from '@/families/source-lines/source-lines'

type Bill = Record<string, string | number>

/** Lines of earlier work at a customer's, which is repaired now. They are added to what the repair has. */
export abstract class ServedLinePicker extends SourceLinePicker {
  /** What the work was, and the fields with the quantity of a line, the id of its bill and the workers of that with their phones */
  protected abstract work: { name: string, bill: string, quantity: string, id: string, workers: string, phones: string }
  hint = '搜索商品编码、商品名称'
  map = maps.orderdetail

  load(query: Record<string, string>) {
    super.load(query)
    const { khbm } = (this.bill.client ?? {}) as { khbm?: string }
    // What the repair has of another customer's goods goes.
    this.replaces = this.isBehindBills && this.sourceBill.khbm !== khbm
    this.arriveTicked = false
    this.bjindex = true
  }

  body() {
    const { xtdh = '', type = 1, khbm = '', shdz = '' } = this.given
    return { ...super.body(), xtdh, type, khbm, shdz }
  }

  /** The lines come apart from their bills. */
  protected read({ data }: { data: unknown }) {
    const { work: { bill, id, quantity } } = this
    const reply = data as SourceLines & Record<string, Bill[]>
    const bills = new Map(reply[`upms${bill}Sheet`].map((one) => [one[id], one]))
    const detail = reply[`upms${bill}Detail`].map((row) => {
      const { xtdh, kdrq } = bills.get(row[id]) ?? {}
      return { ...row, mxid: row.detailId, sl: row[quantity], xtdh, kdrq }
    })
    return super.read({ data: { ...reply, detail } })
  }

  /** What the earlier work has cost is no matter of the repair. */
  protected lineOf(row: SourceLine): GoodsLine {
    const { cksl, yazsl, ckts, sl: wxsl, xtdh: yxtdh, kdrq: ykdrq } = row
    return {
      ...super.lineOf(row), goods_num: wxsl, wxsl, wxlb: '', jhdj: '', jhje: '', cksl, yazsl, ckts,
      azid: row.mxid, ydjlx: this.work.name, yxtdh, ykdrq,
    }
  }

  /** Behind the list of bills, the repair becomes one for the customer of the chosen bill. */
  writeAll(rows: SourceLine[]) {
    const written = super.writeAll(rows)
    if (!this.isBehindBills) return written
    const { sourceBill, work } = this
    const { xtdh: gldh, kdrq: yfwrq, [work.workers]: yfwsf, [work.phones]: ysfdh } = sourceBill
    return { ...written, maintenance: { gldh, yfwrq, yfwsf, ysfdh }, client: customerOf(sourceBill as unknown as Order) }
  }
}
