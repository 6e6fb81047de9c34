/*
 * Lists stock counts of either type and holds back the submission of a single one while some of
 * its lines are uncounted. The `type` of the subclass goes into both the list query and the lookup
 * of a bill, and it also decides whether a card shows money.
 */
import { choice, dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billEndpoint } from '@/shared/bill-kinds'
import { isCounted } from '@/shared/counts'
import type { Count } from '@/shared/kinds/invent'
import type { GoodsLine } from '@/shared/lines'
import { formatNum } from '@/shared/numbers'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import { BillList } from '../list/bill-list'
import { agreesToLeave, ywlxinfo } from './count-line'

/** 盘点单 and 数量盘点单 */
export abstract class CountList extends BillList<Count> {
  hint = '搜索单号、部门、备注'
  /** By which the server tells the two apart */
  abstract type: 0 | 1
  /**
   * Must stand above `filters`: fields are initialised in order, and the employee filter is tied
   * to this very object.
   */
  private department = department('责任部门', 'zrbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('类型', 'ywlx', ywlxinfo)]
  filters = [this.department, employee('经手人', 'jsr', { within: this.department }), text('备注', 'bz')]

  body() { return { ...super.body(), type: this.type } }

  /** The rows don't say what is counted: the lines of the ticked one do. */
  async commit() {
    const [id, ...others] = this.selection.ids
    // With none or several ticked, no lines are read and nothing is asked about uncounted ones.
    if (id === undefined || others.length) return super.commit()
    const reply = await this.act(() => post(billEndpoint(this.kind, 'infobyid'), { [this.kind.id]: id, type: this.type }))
    if (!reply?.ok) return toast(reply?.error ?? '')
    const { upmsInventoryDetail: lines = [] } = reply.data as { upmsInventoryDetail?: GoodsLine[] }
    // With 2 of 5 lines uncounted the user is asked about 2; with 0 it goes on unasked. A refusal
    // ends here and submits nothing.
    if (await agreesToLeave(lines.filter((line) => !isCounted(line)).length)) return super.commit()
  }

  card({ ywlx, ykzje, lczt, xtdh, zbdh, zrbm, jsr, bz }: Count): Card {
    return {
      title: ywlx, figure: this.type ? '' : `￥${formatNum(ykzje)}`, state: lczt, note: bz,
      facts: [xtdh, zrbm, jsr], details: [['自编单号', zbdh]],
    }
  }
}
