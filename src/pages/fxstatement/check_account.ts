/*
 * Shows the running account of a distributor, either by what was ordered or by what left the
 * warehouse. The kept distributor, the period and the basis go into the query; the rows come back
 * with a running balance and are grouped by day. Tapping a row works out from its bill type
 * whether its goods can be looked at and opens the detail page with that type. The opening balance
 * is a row of its own, with a bare card and its own figures.
 */
import type { Card } from '@/components/list/card'
import { billKinds, cancellationOf, isOfKind, kindNamed } from '@/shared/bill-kinds'
import { formatDate, getNowDay, getYearFirstDay } from '@/shared/dates'
import type { StatementRow } from '@/shared/endpoints/distributor-reports'
import { orders, returns } from '@/shared/sales'
import { getfenxiaokhfo } from '@/core/distributor'
import { formatNum } from '@/shared/numbers'
import type { Range } from '@/core/paging'
import { BasisFilter, PeriodFilter } from '@/families/report/filters'
import { plainFigures, Report, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { distributorFilter } from './distributors'

const carriedOver = '期初余额'

/** The bills whose goods can be looked at, as the next page knows them: 1 orders, 2 returns, 3 what was cancelled of orders */
function typeOf(djlx: string) {
  const kind = kindNamed(djlx)
  // Cancellations are tested first, because their djlx leads to the kind of the order they belong
  // to.
  if (kind && djlx === cancellationOf(billKinds[kind])) return 3
  // findIndex gives 0 for an order and 1 for a return, hence 1 and 2. Anything else gives -1 and
  // so 0, which open() takes as nothing to show.
  return [orders, returns].findIndex((kinds) => isOfKind(djlx, ...kinds)) + 1
}

/** 分销对账: the running account of a distributor */
export default class CheckAccount extends Report<StatementRow> {
  endpoint = 'fenxiao_account_list' as const
  name = '分销对账'
  hint = ''

  period = new PeriodFilter('rqc', 'rqd', [getYearFirstDay(), getNowDay()])
  basis = new BasisFilter('对账依据', 'type', [{ title: '依据订货', id: 0 }, { title: '依据出库', id: 1 }])
  tabs = [this.period, this.basis, ...distributorFilter()]

  get customer() { return getfenxiaokhfo() }
  get subject() { return this.customer?.khmc ?? this.period.days }
  get moved() { return this.basis.chosen?.id ? '出库' : '订货' }

  load({ name }: Query) {
    if (name) this.name = name
  }

  /** Each visit begins with this year. */
  show() {
    // The period is reset before the inherited show(), so that whatever this asks for already uses
    // the reset days.
    this.period.clear()
    return super.show()
  }

  body() {
    const { khmc, khbm } = this.customer ?? {}
    // The filters are spread last, so a khbm chosen there takes the place of the kept
    // distributor's.
    return { khmc, khbm, ...super.body() }
  }

  /**
   * Only requests after the first page carry paging; at offset 0 the query goes out as it is.
   */
  protected ask(range: Range, asked: Record<string, unknown>) { return super.ask(range, range.offset ? { ...asked, paging: true } : asked) }

  protected sumsOf({ hjqc, hjdhje, hjfkje, hjye }: Record<string, unknown>) {
    return plainFigures({ 期初合计: hjqc, [`${this.moved}合计`]: hjdhje, 付款合计: hjfkje, 余额合计: hjye }, (amount) => `￥${formatNum(amount)}`)
  }

  /** What was carried over stands before the first day. */
  day({ kdrq }: StatementRow) { return formatDate(kdrq, 3) || this.period.range!.startdate }

  card({ djlx: title, xtdh: subtitle, khmc, shdz: address }: StatementRow): Card {
    return title === carriedOver ? { title } : { title, subtitle, contact: [khmc, this.customer?.lxdh], address }
  }

  figures({ djlx, ye, dhje, fkje }: StatementRow): Figure[] {
    // In the opening row ye is what was carried over, so it stands under 期初 and there is no
    // separate balance.
    return plainFigures(djlx === carriedOver ? { 期初: ye, 付款: fkje } : { [this.moved]: dhje, 付款: fkje, 余额: ye }, formatNum)
  }

  open({ djlx, orderid, xtdh, fxxtdh }: StatementRow) {
    // The opening balance and other rows without goods give 0, and the tap does nothing.
    const type = typeOf(djlx)
    if (type) return open('/pages/fxstatement/check_account_detail', { id: orderid, xtdh, fxxtdh, type })
  }
}
