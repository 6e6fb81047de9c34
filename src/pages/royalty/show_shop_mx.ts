import { Page, type Query } from '@/shell/page'
import { newRule } from './rule'

/** Shows a rule of the commission plan below. */
export default class ShowRule extends Page {
  title = '提成明细'
  share = newRule()

  load({ type, index = '0' }: Query) {
    const rule = type === '2' && this.below?.orderdetail?.list[Number(index)]
    if (rule) this.share = rule
  }
}
