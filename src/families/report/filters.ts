import { choice } from '@/components/filters/declare'
import { DatesFilter, NumberFilter, OptionsFilter, SwitchFilter, type Option } from '@/components/filters/filter'
import { ddlxinfo } from '@/shared/config/options'
import { getCurrentMonthFirst, getNowDay } from '@/shared/dates'

/** 日期时段: days that are never left open; this month until today, unless the page or the user says otherwise. */
export class PeriodFilter extends DatesFilter {
  private start: readonly [string, string]

  constructor(from = 'rqc', to = 'rqd', start: readonly [string, string] = [getCurrentMonthFirst(), getNowDay()], label = '日期时段') {
    super(from, to, { label })
    this.start = start
    this.clear()
    this.first = this.shown
  }

  get isOptional() { return false }

  /** The days themselves, also of 本月 and the like */
  get days() { return `${this.range!.startdate}至${this.range!.enddate}` }

  /** Own days are named by themselves, not by 自定义: a tap on that opens the calendar again. */
  set(startdate: string, enddate: string) {
    this.range = { startdate, enddate, optionid: -1, optionname: `${startdate}至${enddate}` }
  }

  clear() { this.set(...this.start) }

  preset(option: number) {
    super.preset(option)
    if (!this.range) this.clear()
  }
}

/** 数量从 or 数量到; left open it goes out as 0. */
export class BoundFilter extends NumberFilter {
  query() { return { [this.key]: this.figure || 0 } }
}

/** 区分仓库: changes how the rows are drawn, at once; the server isn't told. */
export class WarehouseSwitch extends SwitchFilter {
  constructor() {
    super('区分仓库', '', { start: true })
  }

  query() { return {} }
}

/** One of some ways to draw up a report. One always holds: the first, until another is chosen. */
export class BasisFilter extends OptionsFilter {
  private first: Option
  private start: Option

  constructor(label: string, key: string, choices: readonly [Option, ...Option[]]) {
    super(label, key, choices)
    this.first = this.start = this.chosen = choices[0]
  }

  get isChanged() { return this.shown !== this.start.title }
  get isOptional() { return false }

  /** Begins with another way than the first, unless the user was faster. */
  begin(option: Option) {
    if (!this.isChanged) this.chosen = option
    this.start = option
  }

  clear() { this.chosen = this.first }
  toggle(option: Option) { this.chosen = option }
}

/** 区分色号: whether batches count apart, together, or only the largest of them */
export const batchBasis = () => new BasisFilter('区分色号', 'qfsh', [{ title: '区分色号', id: '1' }, { title: '不区分色号', id: '2' }, { title: '最大色号', id: '3' }])

/** 出库状态 as reports tell it apart */
export const deliveryState = () => choice('出库状态', 'ckzt', ['未出库', '部分出库', '全部出库', '部分取消', '全部取消'])
export const orderType = () => choice('订单类型', 'ddlx', ddlxinfo)
