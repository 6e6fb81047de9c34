import { choice } from '@/components/filters/declare'
import { paidAhead, type Card } from '@/components/list/card'
import { balanceConditions } from '@/shared/config/options'
import type { Creditor } from '@/shared/endpoints/purchase-reports'
import { Report } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

const conditions = balanceConditions.map((title, index) => ({ title, id: index + 1 }))

/** 应付欠款提醒: what the company owes its suppliers and other firms */
export default class ArrearsDue extends Report<Creditor> {
  endpoint = 'arrears_due' as const
  name = '应付欠款提醒'
  hint = '搜索供应商'
  totals = { ye: '欠款金额合计:' }
  private condition = choice('余额条件', 'glye', conditions, { none: 0 })
  filters = [this.condition]

  /** Opened from a figure, it lists all that the figure is made of: also what others owe the company. */
  load({ type, ...query }: Query) {
    this.condition.chosen = conditions[type ? 3 : 0]
    return super.load(query)
  }

  card({ gysmc, gysbm, qkye }: Creditor): Card { return { title: gysmc, subtitle: gysbm, amount: qkye, tags: paidAhead(qkye, '我方') } }
  open({ gysbm, gysmc, qkye }: Creditor) { return open('/pages/jhstatement/arrears_detail', { gysbm, gysmc, je: qkye }) }
}
