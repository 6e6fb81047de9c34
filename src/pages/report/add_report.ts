/*
 * Edits a report of a deal, which has a header and a customer but no goods. On screen these are
 * two blocks, `order` and `client`; `fill` spreads a saved record over both, and `master` joins
 * them again for saving. The kind of report decides whether the two days may be kept.
 */
import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import { sent } from '@/shared/input'
import type { BusinessReport } from '@/shared/kinds/report'
import { newServedCustomer } from '@/shared/parties'
import { newHandler } from '@/core/session'
import { checkRecord } from '@/core/validator'
import { BillEditor, type SaveBody } from '@/families/bill/bill-editor'
import { chooseOtherTrader } from '@/families/choosers/counterparts'
import { chooseStaff } from '@/families/choosers/staff'
import type { Values } from '@/families/editor/editor'

/** 报备类型: when the deal is reported. Only before the sale there are days to name. */
export const reportKinds = ['事前报备', '事中报备', '事后报备']

/** 业务报备单: a customer, and the partners who bring the deal */
export default class AddReport extends BillEditor {
  kind = billKinds.report
  savedText = '保存成功!'
  order = blockOf<BusinessReport>()({
    id: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), bblx: reportKinds[0], hbbm: '', hbmc: '', yjgm: '', yxjz: '', bbr: newHandler().jsr, bz: '',
  })
  /** A report has no handler. */
  client = newServedCustomer()

  /** The address comes with the customer. */
  protected async loadSettings() { return }

  protected fill(record: Values) {
    this.take(record, this.order, this.client)
    // A report saved without a reporter shows an empty one, instead of the current user whom
    // `order` starts with.
    this.order.bbr = String(record.bbr ?? '')
  }

  /**
   * The customer's fields pass through `sent`, as they may hold a placeholder for "not chosen".
   * They are spread last and win over a header field of the same name.
   */
  protected master() { return { ...this.order, ...Object.fromEntries(Object.entries(this.client).map(([field, value]) => [field, sent(value)])) } }
  protected slaves() { return {} }
  /**
   * Sends the master alone and drops whatever else the save body carries.
   */
  protected send({ master }: SaveBody) { return super.send({ master }) }
  protected check() { return checkRecord(this.kind, { ...this.order, ...this.client }) }

  get isEarly() { return this.order.bblx === reportKinds[0] }
  get bblx() { return this.order.bblx }
  /**
   * Set the kind through this accessor: writing to `order.bblx` directly would leave the days
   * standing. The kind is written first because `isEarly` reads it. Changing from 事前报备 to 事中报备
   * empties `yjgm` and `yxjz`; changing back doesn't restore them.
   */
  set bblx(kind: string) {
    this.order.bblx = kind
    if (!this.isEarly) Object.assign(this.order, { yjgm: '', yxjz: '' })
  }

  choosePartners() { return chooseOtherTrader('合作伙伴') }
  chooseReporter() { return chooseStaff('报备人') }
}
