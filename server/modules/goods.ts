/*
 * Keeps the goods records with their categories, kits and prices consistent with each other. Goods
 * point to a category by name and kits and prices point to goods by code, so renaming or deleting
 * has to be carried through to those that refer to it. The generic tree and record modules supply
 * the endpoints, and the hooks here add the checks and follow-up changes. Refusals are thrown
 * before dependent data is touched.
 */
import type { KitPart } from '../../src/shared/endpoints/goods-records'
import { numberOf } from '../../src/shared/numbers'
import { recordKinds } from '../../src/shared/record-kinds'
import { sheetKinds } from '../../src/shared/sheet-kinds'
import { everyone, readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { takeFigures } from '../kinds/checks'
import { isNamed, renameGoods } from '../goods/goods'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { isTrue, matches, page, pick } from '../calls/select'
import { treeModule } from '../kinds/sheet-module'
import { treeOf } from '../kinds/trees'
import { goodsOf } from '../goods/asked'
import { domain } from '../company/file-store'
import { pickedPictures } from '../company/goods-pictures'

/** 商品类别. Goods know theirs by its name: it is unique, and they follow a new one. */
const categories = treeModule(sheetKinds.goodstype, {
  rows: (company) => company.categories,
  saving(next, { company }, known) {
    // The row being edited is skipped, so saving it under its old name passes. This check stands
    // before the loop below, so that a refused name leaves the goods as they were.
    if (company.categories.some((row) => row !== known && row.mc === next.mc)) throw new Refusal(`${next.mc}已经存在！`)
    for (const item of company.goods) if (known && item.splb === known.mc) item.splb = next.mc
  },
  removing(chosen, { company }) {
    // One category still in use refuses the whole selection, and the message names the first such
    // one.
    const used = chosen.find(({ mc }) => company.goods.some(({ splb }) => splb === mc))
    if (used) throw new Refusal(`${used.mc}中还有商品，不能删除。`)
  },
})

/** What a kit is made of, as the goods are called now */
function kitOf({ goodsId }: Row, { company }: Call) {
  const goods = new Map(company.goods.map((item) => [item.spbm, item]))
  // The picked fields come after the stored line, so the current name and unit win over what was
  // saved with the kit. The lookup relies on every code in a kit still belonging to some goods.
  const lines = (company.kits.get(goodsId) ?? []).map((line) =>
    ({ ...line as KitPart, associateId: goodsId, ...pick(goods.get(line.spbm)!, ['goodsId', 'spmc', 'spgg', 'ppmc', 'dw']) }))
  return { goodsbom: lines, ...pickedPictures(company, lines) }
}

/** The whole list comes with every save. */
function saveKit({ goodsId }: Row, { body, company }: Call) {
  // A save without a list counts as an empty one and clears the kit.
  const lines: Row[] = body.slaves?.dets ?? []
  const unknown = lines.find(({ spbm }) => !company.goods.some((item) => item.spbm === spbm))
  if (unknown) throw new Refusal(`商品${unknown.spbm}不存在！`)
  // Lines that were saved before keep their bomId, and new ones get a fresh id.
  company.kits.set(goodsId, lines.map((line) => ({ ...line, bomId: line.bomId || company.newId(), sl: numberOf(line.sl) })))
}

function save(next: Row, call: Call, known?: Row) {
  const { company } = call
  takeFigures(next, recordKinds.goodsrecord)
  // What has been counted and paid for was so in this unit.
  const isOther = known && (known.dw !== next.dw || isTrue(known.xnsp) !== isTrue(next.xnsp))
  // The old code is looked up, since other data still names the goods by it at this point.
  if (isOther && isNamed(company, known.spbm)) throw new Refusal(`${known.spmc}已被使用，不能修改单位或虚拟商品，请新增商品！`)
  if (next.splb && !company.categories.some(({ mc }) => mc === next.splb)) throw new Refusal(`商品类别${next.splb}不存在！`)
  saveKit(next, call)
  // The url is carried over from the known record, so a value sent with the save has no effect,
  // and new goods start without one.
  Object.assign(next, { xnsp: Number(next.xnsp) || 0, url: known?.url ?? '' })
  // Comes last, after every check that can refuse, so that no reference is renamed for a save that
  // fails.
  if (known && known.spbm !== next.spbm) renameGoods(company, known.spbm, next.spbm)
}

const records = recordModule('goodsrecord', {
  rows: ({ goods }) => goods, name: 'spbm', unique: true, showsFiles: true, search: [],
  guarded: { 'index:bjkc': { fxkc: false, tmkc: false } },
  beside: kitOf, saving: save, saveReply: ({ goodsId }) => ({ goodsId }),
  isUsed: ({ spbm }, { company }) => isNamed(company, spbm),
})

/** 启用 as lists ask for it: 0 or 1; all others mean both */
const states: Record<string, boolean> = { 0: false, 1: true }

function list(call: Call) {
  const { body } = call
  // For any qy other than 0 or 1 the lookup gives undefined and the item is compared with itself,
  // which lets it through.
  const rows = [...goodsOf({ ...call, typed: ['spbm'] }).values()].filter((item) => matches(item, pick(body, ['zjm', 'spsx', 'dw', 'bz']))
    && (!isTrue(body.xnsp) || item.xnsp) && item.qy === (states[body.qy] ?? item.qy))
  const { data, total } = page(rows.map((item) => ({ ...item, goods_id: item.goodsId })), body)
  return { data, total, imgurl: domain }
}

export default {
  ...categories,
  goodstype_list: everyone(({ body, company }) => treeOf(company.categories, body.search)),
  ...records,
  goosrecord_list: { right: readersOf('goodsrecord', 'standardprice'), run: list },
  /** Goods go with their prices. */
  goosrecord_del: {
    right: records.goosrecord_del.right,
    run(call) {
      // The goods must go first, because the prices to keep are found by the goods that remain. If
      // this throws, the prices stay untouched.
      records.goosrecord_del.run(call)
      const { company } = call
      company.prices = company.prices.filter(({ spbm }) => company.goods.some((item) => item.spbm === spbm))
    },
  },
} satisfies Module
