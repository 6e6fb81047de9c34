/*
 * Lists customers with their balances as cards, the total above them, and turns each row's amounts
 * into figures that open the documents behind them. A customer passed in the query becomes the
 * filter's choice before the list loads, and the figures carry on the conditions that were asked.
 */
import { customerFilters, dates, toggle } from '@/components/filters/declare'
import { reachedAt, type Card } from '@/components/list/card'
import type { CustomerBalance } from '@/shared/endpoints/customer-balances'
import { formatNum } from '@/shared/numbers'
import { balanceFigures, paidFor } from '@/families/customers/ledgers'
import { Report } from '@/families/report/report'
import type { Query } from '@/shell/page'

/** 客户余额查询 */
export default class Balance extends Report<CustomerBalance> {
  endpoint = 'clientrecord_balance' as const
  name = '客户余额查询'
  hint = '搜索客户'
  columns = 2

  filters = [dates('rqc', 'rqd', { label: '开单日期' }), toggle('区分地址', 'qfdz', { values: ['', 'qfdz'] }), ...customerFilters(this.client)]

  /** The record of a customer opens it for them. */
  load({ khbm, ...query }: Query) {
    if (khbm) this.client.khbm = khbm
    return super.load(query)
  }

  protected sumsOf({ ye }: Record<string, unknown>) { return [{ label: '余额合计:', value: `￥${ye ?? 0}` }] }

  card(row: CustomerBalance): Card {
    const tags = paidFor({ ordered: row.dhje, covered: [row.skje, row.thje, row.cxje] })
    return { title: row.khmc, figure: `余额：￥${formatNum(row.ye)}`, subtitle: row.khbm, tags, ...reachedAt(row) }
  }

  figures({ khbm, shdz, skje, dhje, thje, cxje }: CustomerBalance) {
    // Reads what was asked, not the filters, so a switch flipped but not confirmed changes
    // nothing. Rows not split by address pass an empty `shdz`.
    const { rqc, rqd, qfdz } = this.asked
    return balanceFigures({ 收款金额: skje, 订货金额: dhje, 退货金额: thje, 冲销金额: cxje }, { khbm, shdz: qfdz ? shdz : '', rqc, rqd })
  }
}
