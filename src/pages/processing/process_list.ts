/*
 * Lists workshop settlements, which can be narrowed by date, state, handler and remark.
 */
import { dates, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import type { Settlement } from '@/shared/kinds/processing'
import { BillList } from '@/families/list/bill-list'

/** 加工结算单列表 */
export default class Settlements extends BillList<Settlement> {
  kind = billKinds.processing
  hint = '搜索单号、单位名称、经手人、备注'
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [employee('经手人', 'jsr'), text('备注', 'zy')]

  /**
   * The workshop heads the card rather than the bill number, which stands among the facts beside
   * the handler; the bill's own state goes apart from the zfzt tag.
   */
  card({ jgdw, dwbm, yfzje, zfzt, lczt, xtdh, zbdh, jsr, bz }: Settlement): Card {
    return {
      title: jgdw, subtitle: dwbm, amount: yfzje, tags: [zfzt], state: lczt, note: bz,
      facts: [xtdh, jsr], details: [['自编单号', zbdh]],
    }
  }
}
