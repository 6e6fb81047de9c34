import { goodsReaders } from '../core/access'
import type { Module } from '../core/backend'
import { categories } from '../data/goods'

let lastId = 0
const categoryTree = Object.entries(categories).map(([name, groups]) => ({
  id: ++lastId, name, children: Object.entries(groups).map(([group, kinds]) => ({
    id: ++lastId, name: group, children: kinds.map((kind) => ({ id: ++lastId, name: kind, children: [] })),
  })),
}))

export default {
  goodstype_list: { right: goodsReaders, run: () => categoryTree },
} satisfies Module
