import { choice, dates } from '@/components/filters/declare'
import type { Card, Detail } from '@/components/list/card'
import { yxtail } from '@/shared/config/options'
import { formatDate, getNowDay } from '@/shared/dates'
import type { RemindedLead } from '@/shared/endpoints/sales-reports'
import { leadCard, leadFilters } from '@/families/leads/leads'
import { TickList } from '@/families/list/tick-list'
import { open } from '@/shell/stack'

/** At first everything until today; a tap on a preset takes over. */
const untilToday = () => Object.assign(dates('rqc', 'rqd'), {
  range: { startdate: '', enddate: getNowDay(), optionid: -1, optionname: '' },
})

/** 意向客户 that want attention, under the days on which they were reported */
export abstract class LeadReminder<Row extends RemindedLead> extends TickList<Row> {
  hint = '搜索单号、客户'

  /** What the reminder says of a lead, in the colour of a warning */
  abstract due(row: Row): [label: string, value: unknown][]
  abstract states: readonly string[]

  tabs = [untilToday(), choice('流程', 'lczt', async () => this.states), choice('跟踪', 'gzzt', yxtail)]
  filters = leadFilters(this.client)

  day({ bbrq }: Row) { return formatDate(bbrq, 3) }

  card(row: Row): Card {
    const { tags, details, ...card } = leadCard(row)
    return { ...card, tags: [row.khly, ...tags], details: [...details, ...this.due(row).map(([label, value]): Detail => [label, value, 'warn'])] }
  }

  edit(row: Row) {
    const id = this.idOf(row)
    if (id) return open('/pages/yixiang/add_customer', { id })
  }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    await this.tellRefusal()
  }
}
