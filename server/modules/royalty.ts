/*
 * Sets up the `royalty` bill module with `checkPlan` as its saving hook, which turns away
 * incomplete plans, reversed periods and rates that aren't above 0.
 */
import { numberOf } from '../../src/shared/numbers'
import { billModule } from '../kinds/bill-module'
import { mustBeComplete } from '../kinds/checks'
import type { Content } from '../company/bill-store'
import { Refusal } from '../calls/reply'

const required = 'tcfa 提成方案, zxrqc 执行日期从, zxrqd 执行日期到, zxbm 执行部门, zxgw 执行岗位'

function checkPlan({ header, blocks }: Content) {
  mustBeComplete({ required }, header)
  // Equal dates pass, so a plan may cover a single day.
  if (header.zxrqd < header.zxrqc) throw new Refusal('执行日期到不能早于执行日期从！')
  // A negated `> 0` also turns away NaN, which `<= 0` would let through.
  if (blocks.detail?.some(({ tcl }) => !(numberOf(tcl) > 0))) throw new Refusal('提成率必须大于0！')
}

export default billModule('royalty', {
  search: ['tcfa', 'zxbm', 'zxgw'],
  owned: ['kdrq'],
  saving: checkPlan,
})
