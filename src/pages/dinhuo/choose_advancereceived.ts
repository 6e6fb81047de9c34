/*
 * Lets the user choose an advance receipt and hands it to the page that opened the chooser. The
 * type in the query decides between two modes, and with them the name, the endpoint, the filters,
 * the request and what is written back. For an order, the advance brings its customer along and is
 * linked to the order; for a write-off, customer and address are fixed by the query, and receipts
 * that the opener already lists are named in the request.
 */
import { choice, customerFilters, dates, text, toggle } from '@/components/filters/declare'
import { TextFilter } from '@/components/filters/filter'
import { formatDate } from '@/shared/dates'
import type { UsableAdvance } from '@/shared/endpoints/order-lists'
import { sent } from '@/shared/input'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { customerCard } from '@/families/list/bill-list'
import { usedByDelivery } from '@/families/money/used-advances'
import type { Query } from '@/shell/page'

/** 选择预收款单, for an order or, with type 2, for the write-off of a delivery */
export default class ChooseAdvance extends Chooser<UsableAdvance> {
  hint = '搜索单号、客户、摘要'
  tabs = [dates('kdrqFrom', 'kdrqTo', { control: 'wheels' }), choice('类型', 'skyj', ['期初预收', '订货单预收', '预收款单'])]
  filters = [
    ...customerFilters(this.client, { handler: true }), text('摘要', 'zy'),
    toggle('区分地址', 'qfdz', { start: true }),
  ]

  get isWriteOff() { return this.given.type === '2' }
  get name() { return this.isWriteOff ? '选择预收单' : '选择预收款单' }
  get endpoint() { return this.isWriteOff ? 'advancereceived_chooseysd' as const : 'advancereceived_chooseys' as const }

  load(query: Query) {
    super.load(query)
    if (this.isWriteOff) {
      // The delivery's customer and address are settled.
      this.filters = this.filters.filter(({ label }) => label !== '客户编码' && label !== '送货地址')
      return
    }
    // The customer is a starting value that the user may change, unlike in a write-off.
    if (query.khbm) this.client.khbm = query.khbm
    // The filter is found by its label, so renaming the label would break this line. Without an
    // address in the query it starts empty.
    const address = this.filters.find((filter): filter is TextFilter => filter.label === '送货地址')!
    address.value = query.shdz ?? null
  }

  body() {
    const { khbm = '', shdz = '' } = this.given
    // The switch qfdz stays on this side and isn't sent. While it is off, shdz goes out empty, so
    // that receipts of other addresses are listed too; this overrides the address of a write-off
    // as well.
    const { qfdz, ...asked } = super.body()
    // For an order the second source is false, which Object.assign ignores.
    Object.assign(asked, { lczt: '生效' }, this.isWriteOff && { khbm: sent(khbm), shdz: sent(shdz), yddhs: this.taken })
    return qfdz ? asked : { ...asked, shdz: '' }
  }

  /** The advances that the delivery writes off already */
  private get taken(): string {
    // The page beneath may have no such list; the result is then an empty text.
    const rows: { yskdh: string }[] = this.below?.verifys?.list ?? []
    return rows.map(({ yskdh }) => yskdh).join(',')
  }

  idOf(row: UsableAdvance) { return row.colleId }
  day(row: UsableAdvance) { return formatDate(row.kdrq, 3) }

  card(row: UsableAdvance) { return customerCard(row, { subtitle: '', amount: row.ysje, tags: [row.djlx], note: row.zy, details: [['占用单据', row.holder]] }) }

  /** The opener keeps what it holds: it doesn't load anew. */
  write(row: UsableAdvance): Written {
    return this.isWriteOff ? { verifyys: usedByDelivery(row) } : { client: customerOf(row), order: linkTo(row) }
  }
}

/**
 * The order takes over what is still open of the advance (whxje), not the amount once received
 * (ysje).
 */
const linkTo = ({ xtdh, kdrq, whxje }: UsableAdvance) => ({ gldh: xtdh, ysrq: kdrq, yysje: whxje })

/** The people come with their ids, so that no name keeps the id of another. */
function customerOf(row: UsableAdvance) {
  // Fields not listed here, such as zdsjs, keep their value in the opener.
  const { customerId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh } = row
  return { khId: customerId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh }
}
