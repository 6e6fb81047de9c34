import type { Component } from 'vue'
import type { ApportionedRow, Share } from '@/shared/apportioned'
import type { newMoneyHeader } from '@/shared/money'
import { newHandler } from '@/core/session'
import type { Values } from '../editor/editor'
import { MoneyBill } from '../money/money-bill'
import type { ApportionedRows } from './apportioned-rows'
import SettledBillView from './SettledBillView.vue'

/** 其他支出单 and 其他收入单: money that no trade has moved. What goes through the accounts is the sum of the rows. */
export abstract class SettledBill extends MoneyBill {
  static view: Component = SettledBillView
  protected fillsHandler = true

  abstract order: ReturnType<typeof newMoneyHeader>
  /** The apportionment for all rows. Choosers write into it. */
  abstract share: Share
  abstract orderdetail: ApportionedRows
  client = newHandler()

  get due(): [string, number] { return ['明细金额', this.orderdetail.shopsum] }
  protected get isComplete() { return this.orderdetail.list.length > 0 && super.isComplete }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.orderdetail.fill(this.linesIn(data) as ApportionedRow[] ?? [])
  }

  protected check() { return super.check() && this.orderdetail.check() }

  body() {
    const { account, orderdetail } = this
    return { master: this.master(), slaves: orderdetail.sent, jsslaves: { dets: account.saveinfo, removeIds: account.delinfo } }
  }
}
