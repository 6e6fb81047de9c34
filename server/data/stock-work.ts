import { notCounted } from '../../src/shared/counts'
import { daysAgo } from '../../src/shared/days'
import { countinventory } from '../../src/shared/lines'
import { clean, sumOf } from '../../src/shared/numbers'
import { type Bill, linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import type { StockPlace } from '../company/records'
import { noteOf, put } from '../goods/moves'
import { stockEntries } from '../goods/stock'
import { keeperOf, leave, lineOf, placeOf } from './warehouse-work'
import { submit } from './submit'

/** 盘点单 and 数量盘点单: of three places in one something is missing, in one all is right, and in one there is more; a draft has still to count that one. */
function sampleCounts(company: Company, places: StockPlace[]) {
  const { made, rzbm: zrbm, rzbmId: zrbmId } = keeperOf(company)
  const moved = stockEntries(company).filter(({ kind }) => kind === 'moved')
  const counts = [['invent', 30, '生效'], ['invent', 0, '制订'], ['amountinvent', 16, '生效'], ['amountinvent', 2, '制订']] as const
  for (const [index, [kind, ago, lczt]] of counts.entries()) {
    const kdrq = daysAgo(ago)
    const detail = places.slice(index * 3, index * 3 + 3).map((place, row): Row => {
      const before = moved.filter((entry) => entry.place === place && entry.bill.header.kdrq <= kdrq)
      const zmsl = clean(place.opening + sumOf(before, ({ quantity }) => quantity))
      const isOpen = lczt === '制订' && row === 2
      const { sl: goods_num, ...line } = lineOf(company, place, isOpen ? zmsl : Math.max(0, zmsl + [-2, 0, 1][row]))
      const { goods_num: spsl, jhdj: cbdj, jhje: _, ...counted } = countinventory({ ...line, goods_num, zmsl, jhdj: place.cbdj } as Row, 'sl')
      return { ...counted, sl: spsl, spsl, cbdj, ykyy: isOpen ? notCounted : ['正常损耗', '', '漏记单据'][row], asked: company.newId() }
    })
    const count = company.bills.add(kind, { ...made, kdrq, lczt, ywlx: '定期盘点', zrbm, zrbmId, bz: index ? '' : '月度抽盘' }, { detail })
    if (lczt === '生效') count.moved = detail.filter(({ yksl }) => yksl).map((line) => noteOf(company, line, placeOf(company, line), line.yksl))
  }
}

/** 调拨单: shops get what they sell, beside what was brought to workshops for orders. Returns the one that is to be approved. */
function sampleTransfers(company: Company, places: StockPlace[]): Bill {
  const { bills, warehouses } = company
  const { made } = keeperOf(company)
  const transfers = ([[21, '生效', '红旗路店补货'], [9, '生效', ''], [0, '制订', ''], [1, '制订', '周末活动备货']] as const).map(([ago, lczt, bz], index) => {
    const [from, to] = [warehouses[0], warehouses[3 + index % 2]]
    return bills.add('allotment', {
      ...made, kdrq: daysAgo(ago), lczt, bz, dbyj: '手工录入', gldh: '', dwbm: '', jgdw: '',
      dcbmId: from.warehouseId, dcbm: from.ckbm, dcck: from.ckmc, drbmId: to.warehouseId, drbm: to.ckbm, drck: to.ckmc,
    }, { detail: places.slice(index * 2, index * 2 + 2).map((place) => lineOf(company, place, 12)) })
  })
  for (const transfer of bills.effective('allotment')) transfer.moved = linesOf(transfer).flatMap((line) => {
    const taken = leave(company, line)
    return [taken, put(company, taken, { ckbm: transfer.header.drbm })]
  })
  return transfers.at(-1)!
}

/** 报废单: a box of this and that. Returns the one that is to be approved. */
function sampleScrap(company: Company, places: StockPlace[]): Bill {
  const { made, rzbm: sqbm, rzbmId: sqbmId } = keeperOf(company)
  return ([[25, '生效', '破损'], [12, '生效', '样品淘汰'], [0, '制订', '破损'], [1, '制订', '受潮变形']] as const).map(([ago, lczt, bflb], index) => {
    const detail = [{ ...lineOf(company, places[index * 4], 3, 'detailId'), bflb }] as Row[]
    const scrap = company.bills.add('scrap', { ...made, kdrq: daysAgo(ago), lczt, sqbm, sqbmId, bz: '' }, { detail })
    if (lczt === '生效') scrap.moved = detail.map((line) => leave(company, line))
    return scrap
  }).at(-1)!
}

/** What is moved, counted and written off in the warehouses, in every state */
export function sampleStockWork(company: Company) {
  const { stock } = company
  const places = stock.filter(({ ckbm, pc }) => ckbm === 'CK01' && pc)
  sampleCounts(company, places)
  for (const bill of [sampleTransfers(company, places), sampleScrap(company, places)]) submit(company, bill)
}
