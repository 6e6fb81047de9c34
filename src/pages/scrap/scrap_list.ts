import { dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { formatQuantity } from '@/shared/numbers'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface ScrapRow extends BillRow {
  /** 申请部门 */
  sqbm: string
  /** 总数量 */
  zsl: number
  zbdh: string
  jsr: string
  bz: string
}

/** 报废单列表 */
export default class Scraps extends BillList<ScrapRow> {
  kind = billKinds.scrap
  hint = '搜索单号、部门、备注'
  private department = department('申请部门', 'sqbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [this.department, employee('经手人', 'jsr', { within: this.department, role: '采购员' }), text('备注', 'bz')]

  card({ sqbm, zsl, lczt, xtdh, zbdh, jsr, bz }: ScrapRow): Card {
    return { title: sqbm, figure: formatQuantity(zsl), state: lczt, note: bz, details: [['系统单号', xtdh], ['自编单号', zbdh], ['经手人', jsr]] }
  }
}
