/*
 * Keeps the monthly closings and moves them between 未结转 and 已结转. Only commit and rollback change
 * the state to closed and back; saving and removing refuse a closed month.
 */
import type { CarryOver } from '../../src/shared/endpoints/carry-over'
import { sheetKinds } from '../../src/shared/sheet-kinds'
import type { Handler, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { sheetModule } from '../kinds/sheet-module'
import { monthsOf } from '../data/months'

function mustBeOpen({ jzyd, jzzt }: Row) {
  if (jzzt === '已结转') throw new Refusal(`${jzyd}已结转，请先反结转！`)
}

const move = (action: string, to: CarryOver['jzzt']): Handler<null> => ({
  right: `upms:frozen:index:${action}`,
  // mustHaveSeen comes before the change and stamp after it. Asking for the state the month
  // already has is refused.
  run(call) {
    const month = monthsOf(call.company).find(({ frozenId }) => frozenId === Number(call.body.ids))
    if (!month) throw new Refusal('月度结转不存在或已被删除！')
    mustHaveSeen(call, month.frozenId, month)
    if (month.jzzt === to) throw new Refusal(`${month.jzyd}已经是${to}状态！`)
    month.jzzt = to
    stamp(month, call)
  },
})

export default {
  ...sheetModule(sheetKinds.frozen, {
    rows: monthsOf, search: ['jzjg', 'jzyd', 'bz'],
    // Checks the stored month, not the sent one, and then sets the state itself, so a save can't
    // close a month.
    saving(next, _, known) {
      if (known) mustBeOpen(known)
      next.jzzt = '未结转'
    },
    removing: (months) => months.forEach(mustBeOpen),
  }),
  frozen_commit: move('commit', '已结转'),
  frozen_rollback: move('rollback', '未结转'),
} satisfies Module
