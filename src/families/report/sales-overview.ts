import { getCurrentMonthFirst, getCurrentMonthLast, getNowDay } from '@/shared/dates'
import type { OverviewRow } from '@/shared/endpoints/daily-reports'
import { numberOf } from '@/shared/numbers'
import { dailyAmounts, openDailyBills } from './dated-bills'
import { Report, type Figure } from './report'
import SalesOverviewView from './SalesOverviewView.vue'

/** 业务员 or 导购员, by the `type` of an overview */
export const sellers = { 1: 'ywy', 2: 'dgy' } as const

const periods = () => [['当日', '', getNowDay(), getNowDay()], ['当月', 'y', getCurrentMonthFirst(), getCurrentMonthLast()]] as const

/** 销售一览表: what today and this month have brought, by departments, their people or those people's customers */
export abstract class SalesOverview extends Report<OverviewRow> {
  static view = SalesOverviewView

  /** 一级 and so on */
  abstract level: string
  /** The days of the figures on the screen */
  private periods = periods()

  get heading() { return super.heading.replace('(', '（') }

  abstract caption(row: OverviewRow): string
  subtitle(_row: OverviewRow): string { return '' }
  /** Opens the next level */
  next?(row: OverviewRow): unknown
  /** Whose bills the figures of a row are made of */
  protected abstract whose(row: OverviewRow): Omit<Parameters<typeof openDailyBills>[1], 'rqc' | 'rqd'>

  reload(keepPlace = false) {
    this.periods = periods()
    return super.reload(keepPlace)
  }

  figures(row: OverviewRow): Figure[] {
    return dailyAmounts.flatMap(([field, label, page]) => this.periods.map(([period, prefix, rqc, rqd]) => {
      const amount = row[`${prefix}${field}`]
      return { label: period + label, value: `￥${amount || 0}`, open: numberOf(amount) ? () => openDailyBills(page, { rqc, rqd, ...this.whose(row) }) : undefined }
    }))
  }
}
