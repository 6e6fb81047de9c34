import { choice, dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatNum } from '@/shared/numbers'
import { BillList, type BillRow } from '../list/bill-list'
import { ywlxinfo } from './count-line'

interface CountRow extends BillRow {
  /** 业务类型 */
  ywlx: string
  /** 盈亏总金额 */
  ykzje: number
  zbdh: string
  /** 责任部门 */
  zrbm: string
  jsr: string
  bz: string
}

/** 盘点单 and 数量盘点单 */
export abstract class CountList extends BillList<CountRow> {
  hint = '搜索单号、部门、备注'
  /** By which the server tells the two apart */
  abstract type: 0 | 1
  private department = department('责任部门', 'zrbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state(), choice('类型', 'ywlx', ywlxinfo)]
  filters = [this.department, employee('经手人', 'jsr', { within: this.department }), text('备注', 'bz')]

  body() { return { ...super.body(), type: this.type } }

  card({ ywlx, ykzje, lczt, xtdh, zbdh, zrbm, jsr, bz }: CountRow): Card {
    return {
      title: ywlx, figure: this.type ? '' : `￥${formatNum(ykzje)}`, state: lczt, note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['责任部门', zrbm], ['经手人', jsr]],
    }
  }
}
