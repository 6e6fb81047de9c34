import { billKinds } from '@/shared/bill-kinds'
import { BillLines } from '@/core/bill-lines'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import { sent } from '@/shared/input'
import type { CommissionPlan, CommissionRule } from '@/shared/kinds/royalty'
import { newHandler } from '@/core/session'
import { BillEditor } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** 提成方案: which departments and posts earn a commission in a period, and the rules for it */
export default class AddRoyalty extends BillEditor {
  kind = billKinds.royalty
  savedText = '保存成功!'

  order = blockOf<CommissionPlan>()({
    royaltyId: '', lczt: '制订', tcfa: '', zxrqc: '', zxrqd: '', zxbm: '', zxbmId: '', zxgw: '', zxgwId: '', bz: '',
  })
  client = newHandler()
  orderdetail = new BillLines<CommissionRule>()

  /** Only who opens the plan becomes its handler: one who is cleared and saved stays away. */
  async load(query: Query) {
    await super.load(query)
    if (this.isDraft && !sent(this.client.jsr)) Object.assign(this.client, newHandler())
    this.savedBody = JSON.stringify(this.body())
  }

  protected fill(record: Values, { details }: Partial<LoadedBill<'royalty'>>) {
    this.take(record, this.order, this.client)
    // `delid` stays: every later save names the rules that were removed on this page.
    this.orderdetail.list = details ?? []
  }

  protected slaves() { return { dets: this.orderdetail.list, removeIds: this.orderdetail.delid } }

  del_select(type: 1 | 2) { Object.assign(this.order, type === 1 ? { zxbm: '', zxbmId: '' } : { zxgw: '', zxgwId: '' }) }

  /** 添加提成: the rule editor puts the new rule into the list. */
  goods() { return open('/pages/royalty/add_shop_mx') }

  edit(index: number) { return open(`/pages/royalty/${this.editable ? 'add' : 'show'}_shop_mx`, { type: 2, index }) }

  removeM(index: number) { this.orderdetail.remove(this.orderdetail.list[index]) }
}
