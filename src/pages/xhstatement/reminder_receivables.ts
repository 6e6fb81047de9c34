import { choice, department, dictionary, district, identityFilters, salespeople, without } from '@/components/filters/declare'
import { paidAhead, reachedAt, servedBy, type Card } from '@/components/list/card'
import { balanceConditions } from '@/shared/config/options'
import type { Debtor } from '@/shared/endpoints/debts'
import { fixed, formatNum, numberOf } from '@/shared/numbers'
import type { Range } from '@/core/paging'
import type { Reply } from '@/core/request'
import { Report } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

const apart = { title: '区分地址' }
const together = { title: '不区分地址' }

/** 应收欠款提醒: what customers owe, at each of their addresses or in all */
export default class ReceivablesReminder extends Report<Debtor> {
  endpoint = 'reminder_list' as const
  name = '应收欠款提醒'
  hint = '搜索客户'
  private people = department('部门', 'xsbm')
  private condition = choice('余额', 'glye', balanceConditions)
  private addresses = choice('地址', 'qfdz', [apart, together])
  tabs = [this.people, this.condition, this.addresses]
  filters = [
    ...without(identityFilters(this.client), '所属小区', '送货地址'), district(), ...salespeople(this.people),
    choice('销售渠道', 'xsqd', dictionary('销售渠道')), choice('客户等级', 'khdj', dictionary('客户等级')),
  ]
  /** Nobody has answered yet: the company's own way of counting addresses holds. */
  private isFirst = true

  body() { return { ...super.body(), qfdz: this.addresses.shown !== together.title } }

  protected ask(range: Range, asked: Record<string, unknown>) { return super.ask(range, this.isFirst ? { ...asked, cs: 1 } : asked) }

  /** The owner's figures (1) are of all debts, a reminder (2) is of those above 0. */
  load({ type, ...query }: Query) {
    this.isFirst = type !== '1'
    this.addresses.chosen = type === '1' ? together : apart
    this.condition.chosen = { title: balanceConditions[type === '2' ? 0 : 3] }
    return super.load(query)
  }

  protected read(reply: Reply<unknown> & { ok: true }) {
    const { dz } = reply.data as { dz: boolean }
    this.isFirst = false
    if (dz) {
      this.addresses.chosen = together
      // These rows are customers: so are those of the next pages, and what a tap opens.
      this.asked.qfdz = false
    }
    return super.read(reply)
  }

  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '应收欠款合计:', value: `￥${zje ?? 0}` }] }

  card(row: Debtor): Card {
    const total = numberOf(this.told.zje)
    const share = total ? fixed(row.qkye / total * 100, 2) : 0
    return {
      title: row.khmc, figure: `￥${formatNum(row.qkye)}`, subtitle: `${row.khbm} · 占 ${share}%`, tags: paidAhead(row.qkye, '客户'),
      ...reachedAt(row), details: [['销售渠道', row.xsqd], ...servedBy(row)],
    }
  }

  open({ khbm, shdz }: Debtor) { return open('/pages/xhstatement/reminder_detail', { khbm, shdz: this.asked.qfdz ? shdz : '' }) }
}
