/*
 * Makes a map with one entry: the first goods whose spsx is 套件商品 gets a row for each goods named
 * in parts, numbered in goods order.
 */
import type { Row } from '../company/bill-store'
import type { Goods } from '../company/records'

const parts = ['面盆龙头', '美缝剂 亮白']

/** 套件商品: what the washstand comes with */
export function sampleKits(newId: () => number, goods: Goods[]): Map<number, Row[]> {
  const { goodsId } = goods.find(({ spsx }) => spsx === '套件商品')!
  return new Map([[goodsId, goods.filter(({ spmc }) => parts.includes(spmc)).map(({ spbm }, index) =>
    ({ bomId: newId(), rowno: index + 1, spbm, spdj: '优等品', pc: '', shhkg: '', sl: 1, goods_num: 1, sm: '' }))]])
}
