/*
 * Keeps the warehouses and the places inside them, and offers both for choosing. Stock and bill
 * rows refer to a warehouse by ckbm and to a place by its name, not by an id. That is why a new
 * name has to go through renamePlaces, and why nothing that is still referred to may be removed.
 * Places are changed through warehouse_position alone; saving a warehouse carries them over
 * untouched.
 */
import type { StorageLocation } from '../../src/shared/endpoints/warehouses'
import { goodsReaders, readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Company } from '../company/company'
import type { Warehouse } from '../company/records'
import { namedWarehouse, renamePlaces } from '../goods/places'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { found, isTrue, pageInside, pick } from '../calls/select'

function warehouseWith({ warehouses }: Company, holds: (warehouse: Warehouse) => boolean): Warehouse {
  const warehouse = warehouses.find(holds)
  if (!warehouse) throw new Refusal('仓库或仓位不存在！')
  return warehouse
}

function saveLocation({ body, company, trace }: Call) {
  // If master brings no detailsId, the one noted in `trace` is used. A save that finds one there
  // changes that place instead of adding a second one.
  const { warehouseId, cwmc, sm, detailsId = trace.detailsId } = body.master as StorageLocation
  const { ckbm, places } = warehouseWith(company, (warehouse) => warehouse.warehouseId === warehouseId)
  // Stays undefined for a new place. An id that matches no place of this warehouse is refused
  // below rather than taken for a new one.
  const known = places.find((place) => place.detailsId === detailsId)
  if (!cwmc) throw new Refusal('请输入仓位名称！')
  if (detailsId && !known) throw new Refusal('仓位不存在！')
  // Stock is found by the names of its places.
  if (places.some((place) => place !== known && place.cwmc === cwmc)) throw new Refusal(`${cwmc}已经存在！`)
  if (known) {
    // Must run before the assignment below, while `known` still has the old name that the stock is
    // found by.
    renamePlaces(company, { ckbm, cwmc: known.cwmc }, { cwmc })
    trace.detailsId = detailsId
    return Object.assign(known, { cwmc, sm })
  }
  // One above the highest number in use, so gaps aren't filled: after 1 and 3 comes 4. In
  // warehouse CK0012 that place gets the cwbm 1204, made of the number without its leading zeros
  // and a rowno of at least two digits.
  const rowno = Math.max(0, ...places.map((place) => place.rowno)) + 1
  const added = { detailsId: company.newId(), warehouseId, rowno, cwbm: `${Number(ckbm.slice(2))}${String(rowno).padStart(2, '0')}`, cwmc, sm }
  places.push(added)
  trace.detailsId = added.detailsId
  return added
}

function removeLocation(id: number, company: Company) {
  const { ckbm, places } = warehouseWith(company, (warehouse) => warehouse.places.some(({ detailsId }) => detailsId === id))
  // The warehouse was found by this very id, so the position is never -1.
  const position = places.findIndex(({ detailsId }) => detailsId === id)
  const { cwmc } = places[position]
  // Both warehouse and name are compared, as another warehouse may have a place of the same name.
  // Bill rows count as well as stock, so a place that is empty now can still be in use.
  if ([...company.stock, ...company.bills.rows].some((row) => row.ckbm === ckbm && row.cwmc === cwmc)) throw new Refusal(`${cwmc}已被使用，不能删除。`)
  places.splice(position, 1)
}

/** The warehouses that can be chosen */
const choices = ({ body, company, session }: Call) => company.warehouses.filter((row) => (!isTrue(body.qy) || row.qy)
  && (!session.user.distributor || row.fxkc) && found(row, body.search, ['ckbm', 'ckmc']))

export default {
  ...recordModule('entrepot', {
    rows: ({ warehouses }) => warehouses, prefix: 'CK', unique: true, search: ['ckbm', 'ckmc', 'bz'],
    guarded: { 'index:bjkc': { fxkc: true, tmkc: false } },
    shown: ({ places: _places, ...warehouse }) => warehouse,
    // The places are taken out of the row itself and sent next to it under the name of a detail
    // block.
    beside: ({ places }) => ({ upmsWarehouseDetail: places }),
    saving(next, { company }, known) {
      // Places always come from the stored warehouse, whatever the caller sent; a new warehouse
      // starts with none.
      next.places = known?.places ?? []
      next.szjg = known?.szjg ?? company.name
      // What the alliance has been shown stays visible.
      next.tmkc ||= known?.tmkc ?? false
      // There is at most one default warehouse, so choosing this one clears the mark on all that
      // are stored.
      if (next.mrck) for (const other of company.warehouses) other.mrck = false
      if (known) renamePlaces(company, { ckbm: known.ckbm }, { ckmc: next.ckmc })
    },
    isUsed: ({ ckbm }, { company }) => company.stock.some((place) => place.ckbm === ckbm) || company.bills.names(ckbm),
  }),
  warehouse_position: {
    right: 'upms:warehouse:create:save',
    // One call does both: with a master it saves a place, without one it removes the place with
    // the given id.
    run: (call) => call.body.master ? saveLocation(call) : removeLocation(Number(call.body.id), call.company),
  },
  ckbm_list: {
    right: goodsReaders,
    run(call) {
      const rows = choices(call)
      // All rows fit on one page unless the caller gives a limit, which then wins because the body
      // is spread last.
      return pageInside(rows, { limit: rows.length, ...call.body })
    },
  },
  ckbm_default: {
    right: readersOf('purchase', 'purchasereturn', 'yixiang'),
    run({ company }) {
      const warehouse = namedWarehouse(company)
      return warehouse && pick(warehouse, ['warehouseId', 'ckbm', 'ckmc'])
    },
  },
  cwmc_list: {
    right: goodsReaders,
    run({ body, company }) {
      // An unknown warehouse code gives an empty list, not a refusal.
      const places = company.warehouses.find(({ ckbm }) => ckbm === body.warehouseCode)?.places ?? []
      return pageInside(places.filter((row) => found(row, body.search, ['cwbm', 'cwmc'])), { limit: 50, ...body })
    },
  },
} satisfies Module
