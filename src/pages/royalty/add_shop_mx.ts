import { dictionaries } from '@/components/filters/declare'
import { isEmpty } from '@/shared/field-maps'
import type { CommissionRule } from '@/shared/kinds/royalty'
import { numberOf } from '@/shared/numbers'
import { chooseBrand } from '@/families/choosers/goods'
import { toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'
import { back } from '@/shell/stack'
import { newRule } from './rule'

/** Edits a rule of the commission plan below. One that is there already is the plan's own: what is typed here is typed there. */
export default class EditRule extends Page {
  share = newRule()
  isNew = true
  /** 销售渠道 */
  levArr: string[] = []
  /** 销售类别 */
  levArrxs: string[] = []

  get heading() { return `${this.share.mxid ? '编辑' : '新增'}提成明细` }

  /** What is typed of a new rule is nowhere else yet. */
  get unsaved() { return this.isNew && !Object.values(this.share).every(isEmpty) ? '提成明细还没有保存，离开后所填内容会丢失！' : '' }

  private get rules(): CommissionRule[] { return this.below?.orderdetail?.list ?? [] }

  async load({ type, index = '0' }: Query) {
    const known = type === '2' ? this.rules[Number(index)] : undefined
    if (known) Object.assign(this, { share: known, isNew: false })
    const [channels = [], kinds = []] = await dictionaries('销售渠道', '销售类别')
    Object.assign(this, { levArr: channels, levArrxs: kinds })
  }

  chooseBrand() { return chooseBrand('提成品牌') }

  /** What is no number counts as 0, after saying so. */
  checkNumber(field: 'dyyjc' | 'dyyjd' | 'zkc' | 'zkd' | 'tcl') {
    if (!Number.isNaN(numberOf(this.share[field]))) return
    toast('请输入数字！')
    this.share[field] = 0
  }

  save() {
    if (!this.share.jtfs) return toast('请选择计提方式！')
    if (!(numberOf(this.share.tcl) > 0)) return toast('提成率必须大于0！')
    if (this.isNew) this.rules.push({ ...this.share, rowno: this.rules.length + 1 })
    back()
  }
}
