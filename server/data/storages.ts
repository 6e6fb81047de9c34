/*
 * Adds receipts and workshop settlements that stand at different stages, from draft to effective.
 * Receipts are made either from open purchases or from stock places, settlements from the
 * transfers that are still unsettled. Where a receipt from a stock place takes effect, the opening
 * of that place is lowered by as much, so the stock on hand stays the same.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { rkcountshoopinfo } from '../../src/shared/lines'
import { clean, sumOf } from '../../src/shared/numbers'
import { type Bill, linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { purchaseLine, purchasing } from '../goods/purchasing'
import { settlementOf, unsettled } from '../money/settlements'
import { makerOf } from './brands'
import { submit } from './submit'
import { handledBy } from '../company/people'

const dayBefore = (days: number) => dayAfter(getNowDay(), -days)

/** 入库单 that aren't through yet: the first goods of a purchase are being counted, others have been and wait for the one who pays. */
function receiveSome(company: Company) {
  const { bills, newId, staff: [clerk] } = company
  const progress = purchasing(company)
  // One open line with a pack size is enough here; the same two tests pick the lines below, so a
  // chosen purchase has at least one.
  const coming = bills.effective('purchase').filter((purchase) => linesOf(purchase).some((line) => progress.purchase(line).rkwglsl && line.bzgg))
  for (const [index, { header: { gysbm, gysmc, xtdh }, blocks }] of coming.slice(0, 3).entries()) {
    const detail = blocks.detail.filter((line) => line.bzgg && progress.purchase(line).rkwglsl).slice(0, 2).map((line): Row => {
      // The count works on goods_num, which is renamed to sl afterwards. At most two packs have
      // come: with bzgg times fzgg of 12, an order of 30 gives 24 and an order of 20 gives 20.
      const { goods_num, ...counted } = rkcountshoopinfo({
        ...line, detailId: newId(), cgid: line.detailId, cgdh: xtdh, cgdj: line.dj, goods_num: Math.min(line.sl, line.bzgg * line.fzgg * 2), qxsl: '', qxrq: '',
      }, 'sl')
      return { ...counted, sl: goods_num }
    })
    // The first is a draft, the second waits for finance, and the third is a draft of the kind
    // without prices.
    bills.add(index < 2 ? 'entrybank' : 'amountentrybank', {
      kdrq: dayBefore(index), lczt: index === 1 ? '财务审核' : '制订', zbdh: '', rkyj: '采购单号', gldh: xtdh, gysbm, gysmc, bz: index ? '' : '少两箱，等补发',
      zje: sumOf(detail, ({ cgje }) => cgje), ...handledBy(clerk),
    }, { detail })
  }
}

/** 数量入库单: what the warehouse took in without looking at prices */
function receiveByQuantity(company: Company) {
  const { bills, goods, staff, stock } = company
  const clerk = staff[1]
  const bought = purchaseLine(company)
  // Takes the twenty-first to twenty-fifth match; with fewer matches there are fewer bills, or
  // none.
  for (const [index, place] of stock.filter(({ opening, pc }) => pc && opening >= 60).slice(20, 25).entries()) {
    const { warehouseId: ckid, spdj, pc, ckbm, ckmc, cwid, cwmc } = place
    const item = goods.find(({ spbm }) => spbm === place.spbm)!
    const { gysbm, gysmc } = makerOf(company, item.ppmc)
    const line = bought({ ...item, spdj, pc, ckid, ckbm, ckmc, cwid, cwmc, sl: item.bzgg * item.fzgg })
    const lczt = index ? '生效' : '财务审核'
    // The first bill isn't effective yet and adds no stock, so its place keeps the full opening.
    if (index) place.opening = clean(place.opening - line.sl)
    bills.add('amountentrybank', {
      kdrq: dayBefore(1 + index * 13), lczt, zbdh: '', rkyj: '手工录入', gldh: '', gysbm, gysmc, bz: '补发', zje: line.je,
      ...handledBy(clerk),
    }, { detail: [{ ...line, cgdj: line.dj, cgje: line.je, rkdj: line.dj, rkje: line.je }] })
  }
}

/** 加工结算单: the workshop is paid for a transfer at a time. The last one isn't settled yet. */
function settleWork(company: Company) {
  const { bills, staff } = company
  const clerk = staff[0]
  const work = unsettled(company)
  // Each transfer gets a settlement of its own. The first two are drafts and the others effective;
  // with one transfer or none nothing is settled.
  const settlements = work.slice(0, -1).map((entry, index): Bill => {
    const { header, blocks } = settlementOf(company, [entry])
    return bills.add('processing', {
      ...header, kdrq: dayBefore(index * 4), lczt: index > 1 ? '生效' : '制订', zbdh: '', bz: '', ...handledBy(clerk),
    }, blocks)
  })
  // The second draft goes to approval while the first stays a plain draft. It exists only if at
  // least three transfers were open.
  if (settlements[1]) submit(company, settlements[1])
}

/** What the warehouse has taken in and what workshops have done, in every state */
export function sampleStorages(company: Company) {
  receiveSome(company)
  receiveByQuantity(company)
  settleWork(company)
}
