import type { Module } from '../core/backend'
import { found, page } from '../core/select'
import { categories } from '../data/goods'

let lastId = 0
const categoryTree = Object.entries(categories).map(([name, groups]) => ({
  id: ++lastId, name, children: Object.entries(groups).map(([group, kinds]) => ({
    id: ++lastId, name: group, children: kinds.map((kind) => ({ id: ++lastId, name: kind, children: [] })),
  })),
}))

export default {
  goodstype_list: () => categoryTree,
  /** 品牌 */
  goosband_list({ body, company }) {
    const brands = [...new Set(company.goods.map(({ ppmc }) => ppmc))].map((ppmc, index) => ({ brandId: index + 1, ppmc }))
    return page(brands.filter((row) => found(row, body.search, ['ppmc'])), body)
  },
  ckbm_list({ body, company }) {
    const rows = company.warehouses.filter((row) => found(row, body.search, ['ckbm', 'ckmc']))
    const { data, total } = page(rows, { limit: rows.length, ...body })
    return { rows: data, total }
  },
  cwmc_list({ body, company }) {
    const places = company.warehouses.find(({ ckbm }) => ckbm === body.warehouseCode)?.places ?? []
    const { data, total } = page(places.filter((row) => found(row, body.search, ['cwbm', 'cwmc'])), { limit: 50, ...body })
    return { rows: data, total }
  },
} satisfies Module
