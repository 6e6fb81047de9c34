/*
 * Lists the services whose next visit is due, and opens the bill behind a tapped row. It builds on
 * ServiceList but asks its own endpoint, and it offers neither adding nor other actions, as a
 * reminder is only there to be followed.
 */
import { dates } from '@/components/filters/declare'
import type { Detail } from '@/components/list/card'
import { getNowDay } from '@/shared/dates'
import type { DueService } from '@/shared/endpoints/after-sales'
import { ServiceList } from '@/families/after-sales/service-list'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** 售后服务提醒: where somebody has to go again. At first everything until today. */
export default class ServiceReminder extends ServiceList<DueService> {
  tabs = [dates('kdstartdate', 'kdenddate'), this.progress]

  get endpoint() { return 'aftersaleservice_servicewarn' as const }
  get name() { return '售后服务提醒' }
  get mayAdd() { return false }
  get actions() { return [] }

  load(query: Query) {
    const today = getNowDay()
    // The range has to be set before super.load, so that the first query already has it.
    this.next.range = { startdate: '', enddate: today, optionid: -1, optionname: `至${today}` }
    return super.load(query)
  }

  /**
   * Rows of this endpoint carry the bill's id as id, unlike those of the service list.
   */
  idOf({ id }: DueService) { return id }
  /** Whoever is reminded may see of what. */
  edit(row: DueService) { if (row.id) return open(this.kind.editor, { id: row.id }) }

  /**
   * The days overdue are 0 on the day of the visit itself.
   */
  protected details({ zbdh, xcfwrq, cqts }: DueService): Detail[] {
    return [['自编单号', zbdh], ['下次服务', xcfwrq], ['超期天数', cqts, 'warn']]
  }
}
