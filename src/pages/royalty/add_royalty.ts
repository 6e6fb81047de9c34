import { billKinds } from '@/shared/bill-kinds'
import { BillLines } from '@/core/bill-lines'
import { sent } from '@/shared/input'
import { newHandler } from '@/core/session'
import { BillEditor } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import type { CommissionRule } from './rule'

/** 提成方案: which departments and posts earn a commission in a period, and the rules for it */
export default class AddRoyalty extends BillEditor {
  kind = billKinds.royalty
  savedText = '保存成功!'
  protected replyField = 'royaltySetting'

  order = {
    royaltyId: '', lczt: '制订',
    /** 提成方案: its name */
    tcfa: '',
    /** 执行日期从 */
    zxrqc: '',
    /** 执行日期到 */
    zxrqd: '',
    /** 执行部门: several, joined by "," */
    zxbm: '',
    zxbmId: '',
    /** 执行岗位: several, joined by "," */
    zxgw: '',
    zxgwId: '',
    /** 备注信息 */
    bz: '',
  }
  client = newHandler()
  orderdetail = new BillLines<CommissionRule>()

  /** Only who opens the plan becomes its handler: one who is cleared and saved stays away. */
  async load(query: Query) {
    await super.load(query)
    this.completeHandler(sent(this.client.jsr))
    this.savedBody = JSON.stringify(this.body())
  }

  protected fill(record: Values, { details }: { details?: CommissionRule[] }) {
    this.take(record, this.order, this.client)
    // `delid` stays: every later save names the rules that were removed on this page.
    this.orderdetail.list = details ?? []
  }

  protected reference(id: string | number) { return { id } }
  protected slaves() { return { dets: this.orderdetail.list, removeIds: this.orderdetail.delid } }

  /** Chooses the departments (1) or the posts (2). */
  affirm_select(type: 1 | 2) { return open(type === 1 ? '/pages/department/choose_dept' : '/pages/screen/choose_headship', { type: 2 }) }

  del_select(type: 1 | 2) { Object.assign(this.order, type === 1 ? { zxbm: '', zxbmId: '' } : { zxgw: '', zxgwId: '' }) }

  /** 添加提成: the rule editor puts the new rule into the list. */
  goods() { return open('/pages/royalty/add_shop_mx') }

  edit(index: number) { return open(`/pages/royalty/${this.editable ? 'add' : 'show'}_shop_mx`, { type: 2, index }) }

  removeM(index: number) { this.orderdetail.remove(this.orderdetail.list[index]!) }
}
