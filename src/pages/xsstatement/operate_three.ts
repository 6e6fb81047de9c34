import type { OperatingProfit } from '@/shared/endpoints/profits'
import { SplitProfits } from '@/families/report/branch-profits'
import { splitFields } from '@/families/report/profits'

/** How a ledger is asked for a row, by the two splits: its `type` and `xj`, and whether the row's own name comes first */
const ledgers: Record<string, [type: string, xj: string, isOwnFirst?: boolean]> = {
  31: ['11', '2'], 12: ['1', '3'], 32: ['11', '3'], 13: ['11', '2', true], 23: ['11', '3', true], 25: ['1', '5'],
}

/** 经营利润 of a channel, a department or a brand of a branch, split once more */
export default class BranchProfitsSplitTwice extends SplitProfits {
  protected level = '三级'

  private get above() { return { [splitFields[Number(this.given.lx) as 1 | 2 | 3]]: this.given.mc ?? '' } }
  private nameOf(row: OperatingProfit) { return row[splitFields[this.split as keyof typeof splitFields]] ?? '' }

  body() { return { ...super.body(), xsqd: '', xsbm: '', ppmc: '', ...this.above } }

  protected caption(row: OperatingProfit) { return [this.given.szjg, this.given.mc, this.nameOf(row)].join('_') }

  protected ledger(row: OperatingProfit) {
    const [type, xj, isOwnFirst] = ledgers[`${this.given.lx}${this.split}`]
    const { szjg = '', mc = '' } = this.given
    const own = this.nameOf(row)
    return { type, xj, mc: szjg, ...isOwnFirst ? { mc2: own, mc3: mc } : { mc2: mc, mc3: own } }
  }

  protected share(row: OperatingProfit) { return { ...super.share(row), yg: row.yg ?? '', ...this.above } }
}
