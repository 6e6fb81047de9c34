import { untold } from '@/components/figure'
import type { BossFigures } from '@/shared/endpoints/daily-reports'
import { formatNum } from '@/shared/numbers'
import { post } from '@/core/request'
import { Page } from '@/shell/page'
import { open } from '@/shell/stack'

interface Balance {
  label: string
  field: keyof BossFigures
  /** The report that the figure is the total of, and what it is opened with */
  report: string
  type?: 1
}

const balances: Balance[] = [
  { label: '账户余额', field: 'zhje', report: 'cwstatement/capital' },
  { label: '库存余额', field: 'kcje', report: 'chstatement/balance', type: 1 },
  { label: '未入库金额', field: 'wrkje', report: 'jhstatement/purchase_not_received' },
  { label: '应收欠款', field: 'ysje', report: 'xhstatement/reminder_receivables', type: 1 },
  { label: '应付欠款', field: 'yfje', report: 'jhstatement/arrears_due', type: 1 },
]

/** 老板看板: what the company has, what it is owed and what it owes */
export default class Boss extends Page {
  title = '老板看板'
  balances = balances
  /** The balance in the middle of the ring */
  chosen = balances[0]
  can_see = true
  /** Why there are no figures */
  failure = ''
  private figures: Partial<BossFigures> = {}

  load() { return this.getServerData() }

  async getServerData() {
    this.failure = ''
    const reply = await post('boss_chart')
    if (reply.ok) this.figures = reply.data
    else this.failure = reply.error || '加载失败'
  }

  see() { this.can_see = !this.can_see }

  private written(field: keyof BossFigures, write: (amount: number) => string) {
    const amount = this.figures[field]
    if (!this.can_see) return '******'
    return amount === undefined ? untold : write(amount)
  }

  get middleMoney() { return this.written(this.chosen.field, String) }

  shown(field: keyof BossFigures) { return this.written(field, (amount) => `￥${formatNum(amount)}`) }

  toOrder({ report, type }: Balance) { return open(`/pages/${report}`, type && { type }) }
}
