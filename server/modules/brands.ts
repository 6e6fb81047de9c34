import type { Brand, BrandIndex, BrandRecord } from '../../src/shared/endpoints/brands'
import { goodsReaders, readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { recordModule } from '../kinds/record-module'
import { found, isTrue, page } from '../calls/select'
import { domain } from '../company/file-store'

const inPinyin = new Intl.Collator('zh-u-co-pinyin')
/** The first character of each initial, in the order of pinyin */
const firstOf = Object.entries({
  A: '阿', B: '八', C: '嚓', D: '哒', E: '妸', F: '发', G: '旮', H: '哈', J: '讥', K: '咔', L: '垃', M: '痳', N: '拏', O: '噢', P: '妑', Q: '七', R: '呥',
  S: '仨', T: '他', W: '穵', X: '夕', Y: '丫', Z: '帀',
})
const initialOf = (name: string) => firstOf.findLast(([, first]) => inPinyin.compare(first, name) <= 0)?.[0] ?? name.charAt(0).toUpperCase()

function brandIndex(brands: Brand[]): BrandIndex {
  const sorted = brands.toSorted((one, other) => inPinyin.compare(one.ppmc, other.ppmc))
  const letters = [...new Set(sorted.map(({ ppmc }) => initialOf(ppmc)))]
  const data = letters.map((letter) => ({ letter, data: sorted.filter(({ ppmc }) => initialOf(ppmc) === letter) }))
  return { data, imgurl: domain, initalindex: letters }
}

/** The brands that can be chosen. Goods and bills know a brand by its name, so each name stands there once. */
function choices({ body, company, session }: Call, search: string[]): BrandRecord[] {
  const offered = company.brands.filter((row) => (!isTrue(body.qy) || row.qy) && (!session.user.distributor || row.fxkc) && found(row, body.search, search))
  return [...new Map(offered.map((row) => [row.ppmc, row])).values()]
}

/** The goods of a brand. They know it by its name: of two brands with the same one, neither has them for itself. */
const goodsOf = (company: Company, { brandId, ppmc }: Row) =>
  company.brands.some((other) => other.ppmc === ppmc && other.brandId !== brandId) ? [] : company.goods.filter((item) => item.ppmc === ppmc)

const right = [...goodsReaders, ...readersOf('付款')]

export default {
  ...recordModule('brandrecord', {
    rows: ({ brands }) => brands, prefix: 'PP', search: ['ppmc', 'pplb', 'gysbm', 'gysmc', 'bz'], choosers: ['royalty', '付款'],
    guarded: { 'index:bjkc': { fxkc: true, tmkc: false } },
    saving(next, { company }, known) {
      // What the alliance has been shown stays visible.
      next.tmkc ||= Boolean(known?.tmkc)
      for (const item of known ? goodsOf(company, known) : []) item.ppmc = next.ppmc
    },
    isUsed: (row, { company }) => goodsOf(company, row).length > 0,
  }),
  brandrecord_list: { right, run: (call) => brandIndex(choices(call, ['ppmc', 'pplb'])) },
  goosband_list: { right, run: (call) => page(choices(call, ['ppbh', 'ppmc']).map(({ brandId, ppmc }) => ({ brandId, ppmc })), call.body) },
} satisfies Module
