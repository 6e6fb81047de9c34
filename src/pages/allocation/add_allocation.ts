/*
 * Edits a transfer between two settlement accounts, with the receipts that a cashier hands in as
 * its rows. An import replaces the rows with those of the chosen account and period, and the
 * amount then follows their sum; it can also be typed. Importing needs the kind '收银交款' and an
 * account to take from, while saving needs both accounts. Rows that were taken out are remembered
 * and deleted by the next save.
 */
import { billKinds } from '@/shared/bill-kinds'
import { formatDate, getNowDay } from '@/shared/dates'
import type { CollectionRow } from '@/shared/endpoints/allocation'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import type { FundTransfer } from '@/shared/kinds/allocation'
import { newMoneyHeader } from '@/shared/money'
import { inCents, numberOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { newHandler } from '@/core/session'
import { BillEditor } from '@/families/bill/bill-editor'
import { AmountRows } from '@/families/bill/document-rows'
import { agreesToReplace } from '@/families/bill/reminder'
import type { Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** 资金调拨单: money moved from one settlement account to another */
export default class AddAllocation extends BillEditor {
  kind = billKinds.allocation
  protected fillsHandler = true
  savedText = '保存成功!'

  /**
   * The import period begins as today alone, so older receipts need an earlier skrqc.
   */
  order = blockOf<FundTransfer>()({
    allocationId: '', ...newMoneyHeader(), dblx: '收银交款', dcbh: '', dczh: '', drbh: '', drzh: '', doje: 0, skrqc: getNowDay(), skrqd: getNowDay(),
  })
  client = newHandler()
  /** 调拨明细: the receipts that a cashier hands in */
  verifys = new AmountRows<CollectionRow>({ id: 'mxid', amount: 'jsje' })

  protected fill(record: Values, { detail }: Partial<LoadedBill<'allocation'>>) {
    this.takeHeader(record)
    this.verifys.fill(detail)
  }

  /**
   * The handler's fields come last and win over fields of the same name in the order.
   */
  protected master() { return { ...this.order, ...this.client } }
  /**
   * Removed rows travel as ids beside those that stay, so the backend can delete them.
   */
  protected slaves() { return { dets: this.verifys.list, deleteIds: this.verifys.delid } }

  protected check() {
    // With both accounts empty, the message is about the one the money leaves.
    const missing = this.order.dcbh ? this.order.drbh ? '' : '调入账户不能为空！' : '调出账户不能为空！'
    toast(missing)
    return !missing
  }

  /**
   * Type 3 clears the account the money leaves, type 4 the one it goes to.
   */
  del_select(type: 3 | 4) { Object.assign(this.order, type === 3 ? { dcbh: '', dczh: '' } : { drbh: '', drzh: '' }) }

  setAmount(typed: string) {
    // '1,200.504' becomes 1200.5; text that isn't a number leaves the old amount in place.
    const amount = inCents(typed)
    if (Number.isNaN(numberOf(amount))) toast('请输入数字！')
    else this.order.doje = amount
  }

  /** 导入收款: what came into the account in these days takes the place of the rows. */
  async clickImport() {
    if (!this.editable) return
    const { dblx, dcbh, skrqc, skrqd } = this.order
    if (dblx !== '收银交款') return toast('调拨类型不是收银交款，不允许导入收款，请确认。')
    if (!dcbh) return toast('调出编号不能为空，请确认。')
    const { list } = this.verifys
    // An empty list is filled without asking; existing rows are replaced only with consent.
    if (list.length && !await agreesToReplace(list)) return
    return this.act(async () => {
      const reply = await post('allocation_collection', { zhbh: dcbh, rqc: formatDate(skrqc, 3), rqd: formatDate(skrqd, 3) })
      // Returns before drop, so a failed request leaves the rows and the amount as they were.
      if (!reply.ok) return toast(reply.error)
      // Has to be worked out before drop empties the list. With two old rows and no new ones it is
      // true, and the amount follows the now empty rows; with none before or after it is false,
      // and a typed amount stays.
      const isHandIn = this.verifys.list.length + reply.data.length > 0
      this.verifys.drop()
      this.verifys.list.push(...reply.data)
      // What is handed in is the amount that moves.
      if (isHandIn) this.order.doje = this.verifys.summoney
      toast(`成功导入${reply.total}条！请知悉。`)
    })
  }

  /** 详情 */
  showRow(index: number) { return open('/pages/allocation/show_mx', { index }) }

  async removeM(index: number) {
    // Awaited so that the sum is taken after the row has gone.
    await this.verifys.remove(index)
    this.order.doje = this.verifys.summoney
  }
}
