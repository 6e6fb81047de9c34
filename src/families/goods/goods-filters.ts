import { brand, category, choice, text, toggle } from '@/components/filters/declare'
import { goodsnature } from '@/shared/config/options'
import { session } from '@/core/session'

/** The tabs over every list of goods */
export const goodsTabs = () => [category(), brand(), choice('属性', 'spsx', goodsnature)]

/** 启用 as a filter that can be switched; lists for bills offer enabled goods only. */
export const enabledOnly = () => toggle('启用', 'qy', { values: [0, 1] })

/** What the drawer of every list of goods offers */
export const goodsDrawer = () => [
  text('商品编码', 'spbm'), text('助记码', 'zjm'), text('商品名称', 'spmc'), text('商品规格', 'spgg'), text('单位', 'dw'), text('备注', 'bz'),
  toggle('虚拟商品', 'xnsp', { values: [0, 1] }),
]

/** What a list of goods asks for: a filter that nobody touched is empty, and a distributor says so. */
export const goodsQuery = (filters: Record<string, unknown>) => ({
  ...Object.fromEntries(Object.entries(filters).map(([key, value]) => [key, value ?? ''])),
  ...session()?.distributor && { isfenxiao: true },
})

/** Rows of goods lie within the reply, with the address before their pictures beside them. */
export function readGoods<Row extends object>(data: unknown): { rows: (Row & { imgurl?: string })[], total: number } {
  const { data: rows, total, imgurl } = data as { data: Row[], total: number, imgurl?: string }
  return { rows: rows.map((row) => ({ imgurl, ...row })), total }
}
