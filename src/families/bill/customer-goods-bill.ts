import { dictionary } from '@/components/filters/declare'
import { newCustomer } from '@/core/blocks'
import type { SalesLine } from '@/shared/goods-line'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { SalesHeader } from '@/shared/sales'
import { toast } from '@/shell/feedback'
import type { EditorAction } from '../editor/editor'
import { CancellableBill } from './cancellable-bill'

/** Goods that go to a customer or come back from there */
export abstract class CustomerGoodsBill extends CancellableBill<SalesLine> {
  /** What is said when a bill without goods is to be approved */
  protected abstract noGoods: string

  client = { ...newCustomer(), ...blockOf<SalesHeader>()({ zdsjs: unchosen, sjsgh: '', fhdd: '' }), zdsjs_id: '' }
  shfs_info: string[] = []
  fhdd_info: string[] = []
  sjfs_info: string[] = []

  /** What the goods cost was agreed before: it doesn't go by the place any more. */
  get hasAgreedPrices() { return false }

  protected async selectinfo() {
    const [modes, places, designs] = await Promise.all(['送货方式', '发货地点', '设计方式'].map((name) => dictionary(name)()))
    Object.assign(this, { shfs_info: modes, fhdd_info: places, sjfs_info: designs })
  }

  /** The same for a new bill, whose goods leave from the first place or come back there */
  protected async choosePlace() {
    await this.selectinfo()
    this.adjust(() => { this.client.fhdd ||= this.fhdd_info[0] ?? '' })
  }

  get actions(): EditorAction[] {
    const { id, apply } = this
    const checked = () => id && !this.orderdetail.list.length ? toast(this.noGoods) : apply.onapply()
    return super.actions.map((action) => action.label === '申请' ? { ...action, run: checked } : action)
  }
}
