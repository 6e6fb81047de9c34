import { customerFilters, offeredWhile, text, toggle } from '@/components/filters/declare'
import { reachedAt, sellersOf, type Card } from '@/components/list/card'
import { toBill } from '@/core/bill-jump'
import { formatDate, getMonthAgo, getNowDay } from '@/shared/dates'
import { clean } from '@/shared/numbers'
import type { TripBill } from '@/shared/trips'
import { BasisFilter, PeriodFilter } from '@/families/report/filters'
import { plainFigures, Report } from '@/families/report/report'

interface WaitingBill extends TripBill {
  /** The place in the whole report, counted from 1 */
  number?: number
}

const bases = [{ title: '按出库', id: 1 }, { title: '按退货', id: 2 }, { title: '按调拨', id: 3 }] as const

/** 未派车提醒: bills that no delivery trip takes along yet */
export default class NotDispatched extends Report<WaitingBill> {
  endpoint = 'not_dispatch' as const
  hint = '搜索单号、客户'
  isNumbered = true
  columns = 2

  private basis = new BasisFilter('提醒依据', 'type', bases)
  filters = [
    this.basis, new PeriodFilter('kdrqc', 'kdrqd', [getMonthAgo(), getNowDay()], '开单日期'), text('系统单号', 'xtdh'), ...customerFilters(this.client),
    ...offeredWhile(() => this.basis.chosen?.id === 1, toggle('过滤自提', 'glzt', { start: true, values: ['', 'glzt'] })), text('备注', 'bz'),
  ]

  /** What the rows were asked for; the drawer may say something else already. */
  private get shownBasis() { return bases.find(({ id }) => id === this.asked.type) }
  get name() { return ['未派车提醒', this.shownBasis?.title].filter(Boolean).join('_') }

  day({ kdrq }: WaitingBill) { return formatDate(kdrq, 3) }

  card(row: WaitingBill): Card {
    const { number, djlx, xtdh, khmc, khbm, xsqd } = row
    if (!khbm) return { title: `${number}. ${djlx}`, figure: xtdh }
    return { title: `${number}. ${khmc}`, subtitle: khbm, tags: [djlx, xsqd], ...reachedAt(row), facts: [xtdh, ...sellersOf(row)] }
  }

  /** Transfers are weighed in tonnes already. */
  figures({ zsl, zzl }: WaitingBill) { return plainFigures({ 总数量: zsl, '总重量(吨)': this.asked.type === 3 ? zzl : clean(zzl / 1000) }) }

  /** A trip is made from the bill itself. */
  open({ djlx, xtdh }: WaitingBill) { return this.act(() => toBill(djlx, xtdh)) }
}
