/*
 * Gives lists of service bills their common filters, cards and opening customer. Each party filter
 * works on the fields of the list itself, so a code written there goes out with its query. A
 * subclass supplies `details`, which `card` puts before the installer.
 */
import { choice, customerFilters, dates, dictionary, text } from '@/components/filters/declare'
import { ChooserFilter, type Filter } from '@/components/filters/filter'
import { reachedAt, type Card, type Detail } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import type { AfterSaleService } from '@/shared/kinds/aftersaleservice'
import type { Query } from '@/shell/page'
import { chooseParty, parties } from '../choosers/counterparts'
import { BillList } from '../list/bill-list'

/** A party to the service goes out by name and code. */
class PartyFilter extends ChooserFilter {
  private get code() { return `${this.key}bm` }

  query() { return { ...super.query(), [this.code]: this.holder[this.code] } }

  /**
   * Left standing, the code would still narrow the list after the party is cleared.
   */
  clear() {
    super.clear()
    this.holder[this.code] = ''
  }
}

/** Lists of service bills, which can all be narrowed in the same way */
export abstract class ServiceList<Row extends AfterSaleService = AfterSaleService> extends BillList<Row> {
  kind = billKinds.aftersaleservice
  hint = '搜索单号、客户、服务专员、备注'

  /** The party chooser writes here. */
  jsr = unchosen
  jsrbm = ''
  sjs = unchosen
  sjsbm = ''
  xmjl = unchosen
  xmjlbm = ''
  azsf = unchosen
  azsfbm = ''

  protected next = dates('xcfwstartdate', 'xcfwenddate', { label: '下次服务' })
  protected progress = choice('进度', 'fwjd', dictionary('服务进度'))
  /**
   * Initialisers run from top to bottom: `next` has to stand above this array, which takes its
   * value at once.
   */
  filters: Filter[] = [
    dates('fwstartdate', 'fwenddate', { label: '服务日期' }), this.next, ...customerFilters(this.client, { designer: true, agent: true }),
    ...parties.map(([label, field]) => new PartyFilter(label, field, () => chooseParty(label, 'page'), this)), text('备注', 'bz'),
  ]

  protected abstract details(row: Row): Detail[]

  /**
   * A customer code goes into the customer filter instead of on to `super.load`; an empty one
   * leaves that filter as it was.
   */
  load({ khbm, ...query }: Query) {
    if (khbm) this.client.khbm = khbm
    return super.load(query)
  }

  card(row: Row): Card {
    const { khmc, khbm, lczt, fwjd, xtdh, fwzy, azsf, bz } = row
    return {
      title: khmc, subtitle: khbm, tags: [fwjd], state: lczt, ...reachedAt(row), note: bz,
      facts: [xtdh, fwzy], details: [...this.details(row), ['安装师傅', azsf]],
    }
  }
}
