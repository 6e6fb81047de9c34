/*
 * Lists goods held too long for customers, with the days overdue as the main figure. Rows and
 * requests build on SalesLines; filters that don't apply here are taken out.
 */
import { customerFilters, text, without } from '@/components/filters/declare'
import { reachedAt, type Card } from '@/components/list/card'
import type { LongHeldLine } from '@/shared/endpoints/sales-reports'
import { SalesLines, soldGoods } from '@/families/customers/sales-lines'

/** 库存占货超期提醒: goods that have been set aside for too long */
export default class OccupyReminder extends SalesLines<LongHeldLine> {
  endpoint = 'occupy_reminder' as const
  name = '库存占货超期提醒'
  filters = [text('系统单号', 'xtdh'), ...without(customerFilters(this.client), '联系人'), ...without(soldGoods(this), '商品规格')]

  /**
   * Spread after super.body(), so these four go out empty whatever the base put there.
   */
  body() { return { ...super.body(), ckzt: '', ddlx: '', lxr: '', spgg: '' } }

  card(row: LongHeldLine): Card {
    return { title: row.khmc, figure: `${row.cqts} 天`, subtitle: row.khbm, ...reachedAt(row), details: [[row.djlx, row.xtdh]] }
  }

  note({ sl, dw }: LongHeldLine) { return `${sl} ${dw}` }
}
