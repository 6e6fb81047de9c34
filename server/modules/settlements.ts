/*
 * Settles processing work with the workshops that did it. `offered` lists a workshop's unsettled
 * lines to choose from, and `checkLines` tests the chosen ones against the same source,
 * `unsettled`.
 */
import { rounded, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Bill, type Content } from '../company/bill-store'
import { paymentState } from '../money/related-amounts'
import { Refusal } from '../calls/reply'
import { customerTexts, found, goodsTexts, idsOf, page } from '../calls/select'
import { unsettled } from '../money/settlements'

/** A workshop is paid for its own work, and once. */
function checkLines(bill: Content, { company }: Call, own?: Bill) {
  const open = new Set(unsettled(company, own).filter(({ dwbm }) => dwbm === bill.header.dwbm).map(({ mxid }) => mxid))
  // `delete` returns true only the first time, so a line entered twice is refused along with one
  // that isn't open. An empty bill passes here; `ready` catches it.
  const wrong = linesOf(bill).find(({ dbjgmxid }) => !open.delete(Number(dbjgmxid)))
  if (wrong) throw new Refusal(`${wrong.dbdh}的加工已结算，或不是此加工单位的，请重新选择！`)
}

function offered({ body, company }: Call) {
  const taken = new Set(idsOf(body.ids))
  // Leaves out lines whose ids the caller sends along in `ids`.
  return page(unsettled(company).filter((row) => row.dwbm === body.dwbm && !taken.has(row.mxid)
    && found({ ...company.goods.find(({ spbm }) => spbm === row.jczbm), ...row }, body.search, ['xtdh', ...customerTexts, ...goodsTexts, 'jglb', 'jgxq'])), body)
}

export default {
  ...billModule('processing', {
    search: ['xtdh', 'zbdh', 'dwbm', 'jgdw', 'jsr', 'bz'],
    check: checkLines,
    // The total is recalculated from the lines, replacing whatever the form sent: 10.5 and 20 give
    // 30.5.
    saving(next) { next.header.yfzje = rounded(sumOf(linesOf(next), ({ yfje }) => yfje), 2) },
    states: { zfzt: paymentState('加工结算单明细', (bill) => linesOf(bill).map(({ mxid, yfje }) => [mxid, yfje])) },
    asked: { bz: 'zy' },
    ready(bill) { if (!linesOf(bill).length) throw new Refusal('请先添加结算明细！') },
  }),
  process_allot_list: { right: 'upms:process:read', run: offered },
} satisfies Module
