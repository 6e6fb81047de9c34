import type { Brand, BrandIndex } from '../../src/core/endpoints/suppliers'
import type { Module } from '../core/backend'
import { found, isTrue, page } from '../core/select'
import { recordModule } from '../core/record-module'
import type { Company } from '../data/company'
import { categories } from '../data/goods'
import { tradersOf } from '../data/traders'
import people from './people'

const inPinyin = new Intl.Collator('zh-u-co-pinyin')
/** The first character of each initial, in the order of pinyin */
const firstOf = Object.entries({
  A: '阿', B: '八', C: '嚓', D: '哒', E: '妸', F: '发', G: '旮', H: '哈', J: '讥', K: '咔', L: '垃', M: '痳', N: '拏', O: '噢', P: '妑', Q: '七', R: '呥',
  S: '仨', T: '他', W: '穵', X: '夕', Y: '丫', Z: '帀',
})
const initialOf = (name: string) => firstOf.findLast(([, first]) => inPinyin.compare(first, name) <= 0)?.[0] ?? name.charAt(0).toUpperCase()

const categoryOf = (kind: string) => Object.keys(categories).find((name) => Object.entries(categories[name]!).some((path) => path.flat().includes(kind))) ?? ''

/** The brands of the goods; those of tiles and floors have one of their patterns as logo. */
function brandsOf({ goods }: Company): Brand[] {
  const first = new Map(goods.toReversed().map((item) => [item.ppmc, item]))
  return [...first.values()].map(({ ppmc, splb, bzgg, url }) => ({ ppmc, pplb: categoryOf(splb), url: bzgg ? url : '' }))
}

function brandIndex(brands: Brand[]): BrandIndex {
  const sorted = brands.toSorted((one, other) => inPinyin.compare(one.ppmc, other.ppmc))
  const letters = [...new Set(sorted.map(({ ppmc }) => initialOf(ppmc)))]
  const data = letters.map((letter) => ({ letter, data: sorted.filter(({ ppmc }) => initialOf(ppmc) === letter) }))
  return { data, imgurl: '/api/files/', initalindex: letters }
}

/** The bills that name a supplier */
const bought = ['purchase', 'purchasereturn', 'entrybank', 'amountentrybank', 'payment', 'prepayment'] as const

export default {
  ...recordModule('supplierrecord', {
    rows: ({ suppliers }) => suppliers, prefix: 'GYS', name: 'gysmc', unique: true, search: ['gysbm', 'gysmc'], open: true,
    filters: ['wlxz', 'gysbm', 'gysmc', 'lxr', 'lxdh', 'lxdz', 'khyh', 'yhhm', 'yhzh', 'bz'],
    isUsed: ({ gysbm }, { company }) => bought.some((kind) => company.bills.of(kind).some(({ header }) => header.gysbm === gysbm)),
  }),
  othertrade_list({ body, company }) {
    return page(tradersOf(company).filter((row) => (!isTrue(body.qy) || row.qy) && found(row, body.search, ['wlbm', 'wldw'])), body)
  },
  clientrecord_list: { right: 'upms:customer:read', run: people.choiceclientMulti_list },
  brandrecord_list: ({ body, company }) => brandIndex(brandsOf(company).filter((row) => found(row, body.search, ['ppmc', 'pplb']))),
} satisfies Module
