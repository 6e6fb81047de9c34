import { dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { BillList, type BillRow } from '@/families/list/bill-list'

interface Settlement extends BillRow {
  /** 加工单位 and 单位编码 */
  jgdw: string
  dwbm: string
  /** 应付总金额 */
  yfzje: number
  /** 支付状态 */
  zfzt: string
  zbdh: string
  jsr: string
  bz: string
}

/** 加工结算单列表 */
export default class Settlements extends BillList<Settlement> {
  kind = billKinds.processing
  hint = '搜索单号、单位名称、经手人、备注'
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [employee('经手人', 'jsr'), text('备注', 'zy')]

  card({ jgdw, dwbm, yfzje, zfzt, lczt, xtdh, zbdh, jsr, bz }: Settlement): Card {
    return {
      title: jgdw, subtitle: dwbm, amount: yfzje, tags: [zfzt], state: lczt, note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['经手人', jsr]],
    }
  }
}
