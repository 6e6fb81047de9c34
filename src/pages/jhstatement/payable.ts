/*
 * Reports for a period what each firm was owed at its start and end, and what was added and paid
 * between. A row opens the ledger of its firm, which is given the period and branch of the report,
 * so that both speak of the same days.
 */
import { organisation } from '@/components/filters/declare'
import { paidAhead, type Card } from '@/components/list/card'
import type { SupplierAccount } from '@/shared/endpoints/purchase-reports'
import { unchosen } from '@/shared/input'
import { PeriodFilter } from '@/families/report/filters'
import { plainFigures, Report } from '@/families/report/report'
import { supplierFilter } from '@/families/storage/storage-list'
import { open } from '@/shell/stack'

/** 应付对账: what was owed to each firm, what came to it and what was paid */
export default class Payable extends Report<SupplierAccount> {
  endpoint = 'payable_list' as const
  name = '应付对账'
  hint = '搜索供应商'
  columns = 2
  /**
   * The supplier filter is built on this object, so it has to stand before filters.
   */
  client = { gysbm: unchosen }
  filters = [new PeriodFilter('rqc', 'rqd', undefined, '对账日期'), supplierFilter(this.client), organisation('分支机构', 'szjg')]
  totals = { qcyehj: '期初余额', bqyufhj: '本期预付', bqyfhj: '本期应付', yehj: '期末余额' }

  get heading() { return this.name }
  get subject() { return this.asked.rqc ? `${this.asked.rqc}至${this.asked.rqd}` : '' }

  card({ gysmc, gysbm, ye }: SupplierAccount): Card { return { title: gysmc, subtitle: gysbm, tags: paidAhead(ye, '我方') } }
  /**
   * A missing amount is shown as 0.
   */
  figures({ qcye, bqyuf, bqyf, ye }: SupplierAccount) { return plainFigures({ 期初: qcye, 预付: bqyuf, 应付: bqyf, 期末: ye }, (amount) => amount || 0) }

  open({ gysbm, gysmc }: SupplierAccount) {
    const { rqc, rqd, szjg } = this.asked
    // gysbm selects the entries of the ledger; gysmc only serves its heading.
    return open('/pages/jhstatement/payable_detail', { rqc, rqd, szjg, gysbm, gysmc })
  }
}
