import { getNowDay } from '../../src/shared/dates'
import { clean, shareOf, sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { idOf, linesOf, type Bill, type Row } from '../company/bill-store'
import { Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'

/** Cancels a part of some lines of an effective bill: all that was asked for, or nothing. `openOf` is what can be given up of a line, `done` what becomes of the rest. */
export function cancelLines(bill: Bill, items: Row[], openOf: (line: Row) => number, done: '出库' | '入库' | '采购', call: Call) {
  const { header, blocks } = bill
  mustHaveSeen(call, bill.id, header)
  const asked = new Map(items.map((item) => [Number(item.mxid), item]))
  const cancelled = linesOf(bill).filter((line) => asked.has(idOf(line)) && openOf(line))
    .map((line) => ({ line, quantity: Number(asked.get(idOf(line))!.bcqxsl) }))
  if (!items.length || cancelled.length < items.length) throw new Refusal(`取消失败！部分明细已${done}或已取消，请刷新后重试！`)
  if (!cancelled.every(({ quantity }) => quantity > 0)) throw new Refusal('本次取消数量不能为0，不允许取消，请确认！')
  if (cancelled.some(({ line, quantity }) => quantity > openOf(line))) throw new Refusal(`取消失败！本次取消数量不允许大于未${done}数量，请确认！`)

  const [qxr, qxrq] = [call.session.user.realname, getNowDay()]
  const records = cancelled.map(({ line, quantity }): Row => {
    const { spId, spbm, spmc, spgg, spdj, pc, dw, sywz, sl, qxsl: before, jhdj, jhje, dj: zhdj = jhdj, je = jhje } = line
    Object.assign(line, { qxsl: clean(Number(before || 0) + quantity), qxrq })
    // A line that is cancelled bit by bit ends up at nothing.
    const qxje = clean(shareOf(je, line.qxsl, sl) - shareOf(je, before || 0, sl))
    return { detailId: idOf(line), spId, spbm, spmc, spgg, spdj, pc, dw, sywz, zhdj, qxsl: quantity, qxje, qxr, qxrq, sm: asked.get(idOf(line))!.sm }
  })
  blocks.cancel = [...blocks.cancel ?? [], ...records]
  Object.assign(header, { qxsl: sumOf(blocks.cancel, ({ qxsl }) => qxsl), qxje: sumOf(blocks.cancel, ({ qxje }) => qxje) })
  stamp(header, call)
}

/** What was cancelled was cancelled of the effective bill: a draft has it again. */
export function restoreCancelled(bill: Bill) {
  bill.blocks.cancel = []
  Object.assign(bill.header, { qxsl: 0, qxje: 0 })
  for (const line of linesOf(bill)) Object.assign(line, { qxsl: '', qxrq: '' })
}
