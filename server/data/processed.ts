/*
 * Marks tile lines of open orders as needing work, adds the work to those orders and sends some of
 * the tiles to a workshop. Each order offers at most its first line counted in 片, and every fourth
 * of these is taken, up to twelve. The machining entries have to be written first, since the
 * transfers copy them. Orders and their lines are changed in place.
 */
import { clean, rounded } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { facts } from '../goods/purchasing'
import { pick } from '../calls/select'
import { processingCategoriesOf } from './processing'

/**
 * Wishes and categories are picked by the same remainder, so each wish goes with the category at
 * its position: the first three categories have to stay edge grinding, mitring and polishing, in
 * this order.
 */
const wishes = ['磨边后做窗台石', '阳角对拼', '窗台见光边抛光']

/** Some tiles that customers wait for are worked on first. Those of three orders have been brought to the workshop, and half of another one. */
export function sampleProcessed(company: Company, open: Bill[]) {
  const { bills, newId, suppliers, warehouses } = company
  const categories = processingCategoriesOf(company)
  const tiles = open.flatMap((order) => linesOf(order).filter(({ dw }) => dw === '片').slice(0, 1).map((line) => ({ order, line })))
  const ordered = tiles.filter((_, index) => index % 4 === 0).slice(0, 12)
  for (const [index, { order, line }] of ordered.entries()) {
    const { jgmc, typeId, jjdw, skdj } = categories[index % wishes.length]
    // A line of 30 pieces needs 24 units of work, which at a charge of 8 come to 192.
    const jjsl = clean(line.sl * 0.8)
    Object.assign(line, { jg: true, sm: '基础砖' })
    order.blocks.machining = [{
      mxid: newId(), detailId: line.mxid, rowno: 1, sywz: '', jczbm: line.spbm, jczgg: line.spgg, jgqsl: line.sl, jghsl: line.sl, jgxq: wishes[index % wishes.length],
      jglb: jgmc, jglbId: typeId, jjdw, jjsl, jgdj: skdj, jgje: rounded(jjsl * skdj, 2),
    }]
  }
  // The first tile line stays untransferred. The next one has index 0 here and is sent by half,
  // the three after it in full.
  for (const [index, { order, line }] of ordered.slice(1, 5).entries()) bringToWorkshop(order, line, index ? 1 : 0.5)

  function bringToWorkshop({ header, blocks }: Bill, line: Row, share: number) {
    const { gysbm: dwbm, gysmc: jgdw } = suppliers.find(({ wlxz }) => wlxz === '加工')!
    // The transferred line gets an id of its own and keeps that of the order line in dhid, from
    // where workOn takes it.
    const transferred = { ...pick(line, [...facts, 'sl', 'xs', 'ps', 'pf', 'dzxj']), mxid: newId(), dhid: line.mxid, dhdh: header.xtdh, sl: Math.floor(line.sl * share) }
    const from = warehouses.find(({ ckbm }) => ckbm === line.ckbm)!
    const to = warehouses.find((one) => one !== from && one.ckmc.endsWith('店'))!
    bills.add('allotment', {
      kdrq: header.kdrq, lczt: '生效', dbyj: '订货单号', gldh: header.xtdh, dwbm, jgdw, jsr: header.jsr, jsrId: header.jsrId, cjr: header.cjr, bz: '',
      dcbmId: from.warehouseId, dcbm: from.ckbm, dcck: from.ckmc, drbmId: to.warehouseId, drbm: to.ckbm, drck: to.ckmc,
    }, { detail: [transferred], machining: blocks.machining.map((entry) => workOn(transferred, entry, share)) })
  }

  /** What the workshop gets for its work is less than what the customer pays. */
  function workOn({ mxid: detailId, dhid: yjgmxid, sl }: Row, entry: Row, share: number): Row {
    // The workshop's price replaces the customer's: 24 units at half share are 12, and at a cost
    // of 9 instead of the charged 15 they come to 108.
    const { jgdj } = categories.find(({ typeId }) => typeId === entry.jglbId)!
    const jjsl = clean(entry.jjsl * share)
    return { ...entry, mxid: newId(), detailId, yjgmxid, jgqsl: sl, jghsl: sl, jjsl, jgdj, jgje: rounded(jjsl * jgdj, 2) }
  }
}
