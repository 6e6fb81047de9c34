import { dayAfter, getNowDay } from '../../src/core/dates'
import { countinventory, countshoopinfo } from '../../src/core/lines'
import { clean, sumOf } from '../../src/core/numbers'
import { ask } from '../core/approvals'
import type { Bill, Row } from '../core/bill-store'
import type { Company, StockPlace } from '../core/company'
import { noteOf, put } from '../core/moves'
import { keyOf } from '../core/places'
import { facts, linesOf } from '../core/purchasing'
import { pick } from '../core/select'
import { stockEntries } from '../core/stock'

const dayBefore = (days: number) => dayAfter(getNowDay(), -days)

/** What is moved, counted and written off in the warehouses, in every state */
export function sampleStockWork(company: Company) {
  const { bills, goods, newId, staff, stock, users, warehouses } = company
  const keeper = staff.find(({ rzbm }) => rzbm === '仓储物流部') ?? staff[0]!
  const made = { zbdh: '', jsr: keeper.xm, jsrId: keeper.employId, cjr: keeper.xm }
  const moved = stockEntries(company).filter(({ kind }) => kind === 'moved')
  /** What the books say of a place on a day */
  const bookedOn = (place: StockPlace, day: string) =>
    clean(place.opening + sumOf(moved.filter((entry) => entry.place === place && entry.bill.header.kdrq <= day), ({ quantity }) => quantity))
  const full = stock.filter((place) => place.pc && bookedOn(place, getNowDay()) >= 60)

  function lineOf(place: StockPlace, quantity: number, id: 'mxid' | 'detailId' = 'mxid'): Row {
    const item = goods.find(({ spbm }) => spbm === place.spbm)!
    const { goods_num: sl, jqje: _, jhje: __, ...line } = countshoopinfo(
      { ...pick(item, facts), ...pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwid', 'cwmc']), ckid: place.warehouseId, goods_num: quantity } as Row, 'sl')
    return { ...line, [id]: newId(), sl }
  }

  /** What left a place before today lay there in addition when the books began. */
  function leave(line: Row, quantity: number): Row {
    const place = stock.find((one) => keyOf(one) === keyOf(line))!
    place.opening = clean(place.opening + quantity)
    return noteOf(company, line, place, -quantity)
  }

  function arrive(transfer: Bill) {
    transfer.moved = linesOf(transfer).flatMap((line) => {
      const taken = leave(line, line.sl)
      return [taken, put(company, taken, { ckbm: transfer.header.drbm, cwmc: line.drcw })]
    })
  }

  const approve = (bill: Bill) => ask(company, bill, users[0]!, { deciders: users.filter(({ username }) => username === 'wangqiang') })

  bills.effective('allotment').forEach(arrive)
  for (const [index, [ago, lczt, bz]] of ([[21, '生效', '红旗路店补货'], [9, '生效', ''], [1, '制订', '周末活动备货'], [0, '制订', '']] as const).entries()) {
    const places = full.filter(({ ckbm }) => ckbm === 'CK01').slice(index * 2, index * 2 + 2)
    const [from, to] = [warehouses[0]!, warehouses[3 + index % 2]!]
    const transfer = bills.add('allotment', {
      ...made, kdrq: dayBefore(ago), lczt, bz, dbyj: '手工录入', gldh: '', dwbm: '', jgdw: '',
      dcbmId: from.warehouseId, dcbm: from.ckbm, dcck: from.ckmc, drbmId: to.warehouseId, drbm: to.ckbm, drck: to.ckmc,
    }, { detail: places.map((place) => ({ ...lineOf(place, 12), dccw: '', drcw: '', sm: '' })) })
    if (lczt === '生效') arrive(transfer)
    else if (bz) approve(transfer)
  }

  for (const [index, [ago, lczt, kind]] of ([[30, '生效', 'invent'], [0, '制订', 'invent'], [16, '生效', 'amountinvent'], [2, '制订', 'amountinvent']] as const).entries()) {
    const kdrq = dayBefore(ago)
    const detail = full.slice(index * 3, index * 3 + 3).map((place, row): Row => {
      const zmsl = bookedOn(place, kdrq)
      const { sl, ...line } = lineOf(place, Math.max(0, zmsl + [-2, 0, 1][row]!))
      const { goods_num: spsl, jhdj: cbdj, jhje: _, ...counted } = countinventory({ ...line, goods_num: sl, zmsl, jhdj: place.cbdj } as Row, 'sl')
      return { ...counted, sl: spsl, spsl, cbdj, asked: newId(), ykyy: counted.yksl < 0 ? '正常损耗' : counted.yksl ? '漏记单据' : '', sm: '' }
    })
    const count = bills.add(kind, { ...made, kdrq, lczt, ywlx: '定期盘点', zrbm: keeper.rzbm, zrbmId: keeper.rzbmId, bz: lczt === '生效' ? '月度抽盘' : '' }, { detail })
    if (lczt === '生效') count.moved = detail.filter(({ yksl }) => yksl).map((line) => noteOf(company, line, stock.find((one) => keyOf(one) === keyOf(line))!, line.yksl))
  }

  for (const [index, [ago, lczt, bflb]] of ([[25, '生效', '破损'], [12, '生效', '样品淘汰'], [1, '制订', '受潮变形'], [0, '制订', '破损']] as const).entries()) {
    const detail = [{ ...lineOf(full[index * 4]!, 3, 'detailId'), bflb, sm: '' }]
    const scrap = bills.add('scrap', { ...made, kdrq: dayBefore(ago), lczt, sqbm: keeper.rzbm, sqbmId: keeper.rzbmId, bz: '' }, { detail })
    if (lczt === '生效') scrap.moved = detail.map((line) => leave(line, 3))
    else if (index === 2) approve(scrap)
  }
}
