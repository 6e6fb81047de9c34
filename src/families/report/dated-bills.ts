import { choice, chooser, dates, department, dictionary, lasting, salespeople, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { reachedAt, sellersOf, type Card } from '@/components/list/card'
import { openBill } from '@/core/bill-jump'
import { kindNamed, type BillDirectory } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { DailyAmounts, DailyBillRow } from '@/shared/endpoints/daily-reports'
import type { Query } from '@/shell/page'
import { leaveFront, open } from '@/shell/stack'
import { Report } from './report'

/** What a business does in a day: the field of each amount, its name, and the page with the bills behind it */
export const dailyAmounts = [
  ['dhje', '订货', 'daily_order'], ['ckje', '出库', 'daily_delivery'], ['thje', '退货', 'daily_return'], ['skje', '收款', 'daily_payment'],
] as const

/** Opens the bills behind an amount of some days, all of them or those of a department, a person or a customer. */
export const openDailyBills = (page: typeof dailyAmounts[number][2], query: { rqc: unknown, rqd: unknown } & Partial<Record<'xsbm' | 'xsbmId' | 'ywy' | 'dgy' | 'khbm', unknown>>) =>
  open(`/pages/xsstatement/${page}`, query)

/** The days that a report was asked for */
export const daysOf = ({ rqc, rqd }: Record<string, unknown>) => rqc && rqc !== rqd ? `${rqc}至${rqd}` : String(rqc ?? '')

/** The bills of some days under their days, and what all of them come to */
export abstract class DatedBills extends Report<DailyBillRow> {
  endpoint = 'daily_order_list' as const
  hint = '搜索单号、客户编码、客户名称、联系人'
  isNumbered = true
  turnsBy = 'kdrq'

  /** 订货日报 and the like */
  protected abstract type: string
  protected abstract amount: keyof DailyAmounts
  protected abstract tags: (keyof DailyBillRow)[]
  /** The bills that a tap opens; a row that doesn't name its kind is of the first one. */
  protected abstract kinds: readonly BillDirectory[]

  protected days = dates('rqc', 'rqd', { label: '开单日期' })
  private people = department('销售部门', 'xsbm')
  private staff = salespeople(this.people)
  protected others: Filter[] = [
    this.people, ...this.staff, choice('销售渠道', 'xsqd', dictionary('销售渠道')), chooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client),
    ...lasting(text('系统单号', 'xtdh')), text('备注', 'bz'),
  ]
  filters = [this.days, ...this.others]

  get name() { return `销售日报_${this.type}` }

  /** The amount that was tapped was that of these days, and of whom else the page is given. */
  load({ rqc, rqd, xsbm, xsbmId, ywy, dgy, khbm, ...query }: Query) {
    if (rqc && rqd) this.days.set(rqc, rqd)
    if (xsbm) this.people.chosen = { id: Number(xsbmId), name: xsbm }
    for (const [index, title] of [ywy, dgy].entries()) if (title) this.staff[index].chosen = { id: '', title, mc: '', note: '' }
    if (khbm) this.client.khbm = khbm
    return super.load(query)
  }

  /** The home tab keeps its figures as they were. */
  back() {
    if (this.below && 'notLoadKanban' in this.below) this.below.notLoadKanban = true
    return leaveFront()
  }

  body() { return { lczt: '', ...super.body(), type: this.type } }

  get subject() {
    const { xsbm, ywy, dgy, khbm } = this.asked
    return [daysOf(this.asked), xsbm, ywy, dgy, khbm && (this.list.rows[0]?.khmc ?? khbm)].filter(Boolean).join(' · ')
  }

  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '合计金额:', value: `￥${zje ?? 0}` }] }

  day({ kdrq }: DailyBillRow) { return formatDate(kdrq, 3) }

  card(row: DailyBillRow): Card {
    return {
      title: `${row.number}. ${row.khmc}`, amount: row[this.amount] ?? 0, subtitle: row.khbm, tags: this.tags.map((field) => row[field] as string | undefined), ...reachedAt(row),
      facts: [row.xtdh, ...sellersOf(row)], details: [['结算账户', row.jszh]],
    }
  }

  open({ id, djlx }: DailyBillRow) {
    const kind = djlx ? kindNamed(djlx) : this.kinds[0]
    return kind && this.kinds.includes(kind) && openBill(kind, id)
  }
}
