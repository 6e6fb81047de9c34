import { clean, numberOf } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { undelivered } from './stock'

/** How much of a line of an order was cancelled (`qxsl`) and delivered (`cksl`), and what is open (`wcksl`) */
export function progress(company: Company) {
  const open = undelivered(company)
  return (order: Bill, line: Row) => {
    const [sl, qxsl, wcksl] = [numberOf(line.sl), numberOf(line.qxsl), open(order, line)]
    return { qxsl, wcksl, cksl: clean(sl - qxsl - wcksl) }
  }
}

/** 出库状态 of an order */
export function deliveryState(company: Company) {
  const progressOf = progress(company)
  return (order: Bill): string => {
    const lines = linesOf(order).map((line) => progressOf(order, line))
    const delivered = lines.some(({ cksl }) => cksl)
    const cancelled = lines.some(({ qxsl }) => qxsl)
    if (lines.length && lines.every(({ wcksl }) => !wcksl)) return delivered || !cancelled ? '全部出库' : '全部取消'
    if (delivered) return '部分出库'
    return cancelled ? '部分取消' : '未出库'
  }
}
