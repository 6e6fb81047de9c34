import { sheetKinds } from '../../src/core/sheet-kinds'
import { everyone } from '../core/access'
import type { Module } from '../core/backend'
import { Refusal } from '../core/reply'
import { treeModule } from '../core/sheet-module'
import { treeOf } from '../core/trees'

/** 商品类别. Goods know theirs by its name: it is unique, and they follow a new one. */
const categories = treeModule(sheetKinds.goodstype, {
  rows: (company) => company.categories,
  saving(next, { company }, known) {
    if (company.categories.some((row) => row !== known && row.mc === next.mc)) throw new Refusal(`${next.mc}已经存在！`)
    for (const item of company.goods) if (item.splb === known?.mc) item.splb = next.mc
  },
  removing(chosen, { company }) {
    const used = chosen.find(({ mc }) => company.goods.some(({ splb }) => splb === mc))
    if (used) throw new Refusal(`${used.mc}中还有商品，不能删除。`)
  },
})

export default {
  ...categories,
  goodstype_list: everyone(({ body, company }) => treeOf(company.categories, body.search)),
} satisfies Module
