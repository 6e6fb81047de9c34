/*
 * Serves the expense bills, which can be read here but not saved. What is still owed isn't stored
 * on them: owedBy subtracts what takenOver reports as settled from each cope line, and both the
 * list and an opened bill use that result. The deals and goods behind a bill are paged by handlers
 * of their own.
 */
import { azzfinfo } from '../../src/shared/config/options'
import type { Commission, OwedCommission } from '../../src/shared/kinds/expense'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Handler, Module } from '../calls/call'
import { billModule, billOf } from '../kinds/bill-module'
import type { Bill, Row } from '../company/bill-store'
import { settledWord } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { page } from '../calls/select'
import { takenOver } from '../money/sources'

/** 应付明细 of a bill, each with what expenses have paid of it */
const owedBy = (taken: ReturnType<typeof takenOver>) => ({ blocks: { cope = [] } }: Bill) => cope.map((row) => {
  // Payments are looked up by the line's mxid. With yfje 100 and 30 settled, fkje is 30 and wfje
  // 70.
  const fkje = taken('业务费用单', row.mxid).settled
  return { ...row as OwedCommission, fkje, wfje: rounded(numberOf(row.yfje) - fkje, 2) }
})

/** The deals behind a bill, or their goods as they look now */
const behind = <Deal extends Commission>(block: 'achieve' | 'goods'): Handler<Deal[]> => ({
  right: 'upms:expense:read',
  run(call) {
    const rows = (billOf(call, 'expense', call.body.id).blocks[block] ?? []) as (Row & Deal)[]
    // Pictures come from the present goods records by spbm; a row whose goods no longer exist gets
    // ''.
    const pictures = new Map(call.company.goods.map(({ spbm, url }) => [spbm, url]))
    return page(rows.map((row) => ({ ...row, url: pictures.get(row.spbm) ?? '' })), call.body)
  },
})

export default {
  /** 业务费用单: the server works out what partners get for the deals that they have brought. */
  ...billModule('expense', {
    search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'hbmc', 'bz'],
    facts({ company }) {
      // Evaluated once, outside the returned function, so takenOver isn't worked out again for
      // each bill.
      const rowsOf = owedBy(takenOver(company))
      return (bill) => {
        const rows = rowsOf(bill)
        const yfzje = sumOf(rows, ({ yfje }) => yfje)
        return { yfzje, zfzt: settledWord(yfzje, sumOf(rows, ({ fkje }) => fkje), azzfinfo) }
      }
    },
    saving() { throw new Refusal('业务费用单由系统生成，不能修改！') },
    loaded: (bill, { company }) => ({
      cope: owedBy(takenOver(company))(bill),
      achieveTotal: bill.blocks.achieve?.length ?? 0, goodsTotal: bill.blocks.goods?.length ?? 0,
    }),
  }),
  expense_achieve: behind('achieve'),
  expense_goods: behind('goods'),
} satisfies Module
