import { toServer, withoutZeros } from '@/shared/field-maps'
import type { SettlementRow } from '@/shared/money'
import { BillEditor } from '../bill/bill-editor'
import type { PerformanceSplit } from '../bill/performance'
import { SettlementAccounts } from '../bill/settlement'
import type { Values } from '../editor/editor'

/** A bill with which money comes in or goes out, through some of the company's accounts */
export abstract class MoneyBill extends BillEditor {
  savedText = '保存成功!'
  account = new SettlementAccounts()
  performance?: PerformanceSplit

  /** The field of the header that holds the money, and what is done with it: 收款 */
  abstract readonly money: [field: string, label: string]
  /** What the money is compared with, if there is anything: what that is called, and its amount */
  abstract readonly due?: [label: string, amount: number | string]
  /** What the header tells of the order or the purchase that the money is for, all of it empty */
  protected readonly noSource: Values = {}
  /** Nobody pays for what a stranger has ordered: another customer or supplier takes it away. */
  protected get tied() { return ['khbm', 'gysbm'] }
  protected dropHanging() { Object.assign(this.header, this.noSource) }

  /** What the bar says beside the money */
  get compared() { return this.due }
  /** Whether the money isn't what it is compared with */
  get isOff() { return Boolean(this.due) && this.due![1] !== this.account.total }

  /** Money is due, and none has been entered yet. */
  protected get isComplete() { return !this.isOff || this.account.total !== 0 }

  protected fill(record: Values, data: Values) {
    this.takeHeader(record)
    this.account.fill(data.settlement as SettlementRow[])
  }

  /** By a field map, 0 and "off" aren't sent: there what is missing counts as empty. */
  protected master(): Values {
    const [{ jszh, total }, [field]] = [this.account, this.money]
    if (!this.maps) return { ...super.master(), jszh, [field]: total }
    return withoutZeros({ ...super.master(), ...toServer([['jszh', 'jszh'], [field, 'total']], { jszh, total }) })
  }

  protected slaves(): Values { return { dets: this.account.saveinfo, removeIds: this.account.delinfo } }
}
