/*
 * Edits the bill that records finished work for a customer. Loading fills the header, the rows of
 * bills dealt with and the goods of those bills, grouped by day; saving sends the rows and the ids
 * of deleted ones, but not the goods. The rows hang on the customer, and at times on the address,
 * so changing these drops rows and goods together.
 */
import { billKinds } from '@/shared/bill-kinds'
import { newCustomer } from '@/core/blocks'
import { newCompletedBill, type CompletedBill } from '@/shared/completion'
import { formatDate, getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import type { Finish } from '@/shared/kinds/finish'
import type { GoodsLine } from '@/shared/lines'
import { checkRecord } from '@/core/validator'
import { BillEditor } from '@/families/bill/bill-editor'
import { FormRows } from '@/families/bill/document-rows'
import { ownerOf } from '@/families/bill/one-address'
import type { Values } from '@/families/editor/editor'
import { open } from '@/shell/stack'

/** Goods of the bills that are dealt with, under the date of their bill */
interface DayOfGoods {
  time: string
  arr: GoodsLine[]
}

/** 完工单: which deliveries and returns the finished work of a customer comes to */
export default class AddFinish extends BillEditor {
  kind = billKinds.finish
  savedText = '保存成功!'

  order = blockOf<Finish>()({ id: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), bz: '' })
  client = blockOf<Finish>()({ ...newCustomer(), qfdz: true })
  verifyys = newCompletedBill()
  verifys = new FormRows<CompletedBill>(this.verifyys, { id: 'mxid', amount: 'je', noAmount: '' })
  /** 商品明细, as of the last save */
  prepaids: { list: DayOfGoods[] } = { list: [] }

  protected fill(record: Values, { detail, goods = [] }: Partial<LoadedBill<'finish'>>) {
    this.takeHeader(record)
    // The flag may come as a boolean or as text; anything but true or 'true' counts as off.
    this.client.qfdz = String(record.qfdz) === 'true'
    this.verifys.fill(detail)
    // A Map keeps the order in which its keys were added, so days stand as they first occur and
    // aren't sorted: lines of the 3rd, the 1st and the 3rd give two groups, the 3rd with two lines
    // and then the 1st.
    const days = new Map<string, GoodsLine[]>()
    for (const line of goods) {
      const time = formatDate(line.kdrq, 3)
      days.set(time, [...days.get(time) ?? [], { ...line, goods_num: line.sl as number }])
    }
    this.prepaids.list = [...days].map(([time, arr]) => ({ time, arr }))
  }

  protected get isComplete() { return this.verifys.list.length > 0 }
  protected slaves() {
    const { list, delid } = this.verifys
    // Rows are numbered anew from 1 at each save, so removed rows leave no gaps.
    return { dets: list.map((row, index) => ({ ...row, rowno: index + 1 })), deleteIds: delid }
  }

  protected check() { return checkRecord(this.kind, this.client) }

  /** The bills are those of an address that the customer has: none is typed. */
  protected letTypeAddress() { return }

  /**
   * Goes through replaceRows instead of setting the flag directly, because the flag decides
   * whether the rows are tied to the address.
   */
  qfdzClick() {
    if (this.editable) return this.replaceRows({ qfdz: !this.client.qfdz }, this.client)
  }

  /**
   * With qfdz on, the rows depend on the address as well as on the customer.
   */
  protected get tied() { return this.client.qfdz ? ['khbm', 'shdz'] : ['khbm'] }
  protected get hanging() { return this.verifys.list }
  /**
   * The goods come from the bills in the rows, so they can't stay once the rows are gone.
   */
  protected dropHanging() {
    this.verifys.drop()
    this.prepaids.list = []
  }

  clickHxmx() {
    const owner = ownerOf(this.client)
    if (owner && this.editable) return open('/pages/finish/choose_bill', owner)
  }
}
