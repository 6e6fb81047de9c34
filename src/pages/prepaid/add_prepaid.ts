import { billKinds } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import { special } from '@/shared/input'
import type { DeferredExpense } from '@/shared/kinds/prepaid'
import { inCents } from '@/shared/numbers'
import { post } from '@/core/request'
import { newHandler } from '@/core/session'
import { typedFigure } from '@/core/validator'
import { ApportionedRows } from '@/families/apportioned/apportioned-rows'
import { newRow, newShare, rowKinds } from '@/families/apportioned/row'
import { BillEditor } from '@/families/bill/bill-editor'
import { agreesToReplace } from '@/families/bill/reminder'
import type { Values } from '@/families/editor/editor'
import { confirm, toast } from '@/shell/feedback'

/** 待摊费用: an expense that several months, departments and brands bear together */
export default class AddDeferred extends BillEditor {
  kind = billKinds.prepaid
  protected fillsHandler = true
  savedText = '保存成功!'

  order = blockOf<DeferredExpense>()({
    prepaidId: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), fybh: '', fymc: '', dtje: '', dtqs: '', dtrqc: '', dtbm: '', dtbmId: '', dtpp: '', dtppId: '', bz: '',
  })
  client = newHandler()
  share = newShare(rowKinds.prepaid)
  orderdetail = new ApportionedRows(rowKinds.prepaid, this.share)
  /** The instalments as 分摊 has made them last, as text */
  private made = ''

  protected fill(record: Values, { details }: Partial<LoadedBill<'prepaid'>>) {
    this.takeHeader(record)
    this.orderdetail.fill(details ?? [])
  }

  protected get isComplete() { return this.orderdetail.list.length > 0 }
  protected slaves() { return this.orderdetail.sent }

  setFigure(field: 'dtje' | 'dtqs', typed: string) { this.order[field] = typedFigure(inCents(typed)) }

  /** 分摊: the server makes the instalments. They take the place of all rows, those of other bills included. */
  async onft() {
    if (!this.editable) return
    const master = this.master()
    if (Object.values(master).some(special)) return toast('信息含有特殊字符！')
    const reply = await this.act(() => post('prepaid_share', { master }))
    if (!reply?.ok) return toast(reply?.error ?? '')
    if (!await this.agreesToShare()) return
    const { orderdetail } = this
    orderdetail.drop()
    orderdetail.list = reply.data.map((row) => ({ ...newRow(rowKinds.prepaid), ...row }))
    this.made = JSON.stringify(orderdetail.list)
    toast('分摊成功!')
  }

  /** Rows that were typed or imported go only if the user agrees; instalments that nobody has touched make way for others. */
  private agreesToShare(): boolean | Promise<boolean> {
    const { list } = this.orderdetail
    if (list.some(({ ydid }) => ydid)) return confirm(remindinfo.title, '现有明细中有关联单据，分摊后会被替换，这些单据将重新变为未付。确定要分摊吗？')
    return !list.length || JSON.stringify(list) === this.made || agreesToReplace(list)
  }
}
