/*
 * Checks which of several standard prices wins for a buyer and a line of goods, and how a bill is
 * repriced when its place of delivery changes. Each test builds its own company with
 * `companyWith`, then reads `bzdj` from `pricesFor` or lets `reprice` change a saved bill in
 * place.
 */
import { expect, test } from 'vitest'
import { copyCompany } from '../company-copy'
import type { Row } from '../company/bill-store'
import { pricesFor, reprice } from './prices'
import type { StandardPrice } from '../company/records'

/** A company in which goods 1 have these prices, the first one saved first */
function companyWith(...prices: Partial<StandardPrice>[]) {
  const company = copyCompany('123456')
  const none = { shhkj: '', zxjg: '', fhdd: '', khbm: '', ckjj: '', bzjj: '', jzdj: '', gcdj: '', fxdja: '', khdj: '' } as const
  // `saved` follows the order of the arguments, so of two equally narrow prices the later wins.
  // `price` is spread last so that a case can override any default.
  company.prices = prices.map((price, index) => ({ standardPriceId: index, saved: index, spbm: '1', spdj: '优等品', bzdj: 100, ...none, ...price }) as StandardPrice)
  return company
}

// An agreed price replaces the grade's rate and isn't reduced again: VIP pays 80 through 家装公司, but
// 100 * 0.92 = 92 through 零售, which has no price of its own.
test.each<[string, Partial<StandardPrice>[], Row, Row, number | '']>([
  ['the narrowest price holds', [{ bzdj: 90, fhdd: '厂家直发' }, {}], { fhdd: '厂家直发' }, {}, 90],
  ['among equals the one saved last holds', [{ bzdj: 90 }, { bzdj: 95 }], {}, {}, 95],
  ['a branch has its own', [{ bzdj: 90, zxjg: '红旗路店' }, {}], { xsbm: '红旗路店' }, {}, 90],
  ['others do not have it', [{}, { bzdj: 90, zxjg: '红旗路店' }], { xsbm: '建材城店' }, {}, 100],
  ['that of the whole company is no narrower than one for all', [{ bzdj: 90, zxjg: '云锦建材有限公司' }, {}], { xsbm: '红旗路店' }, {}, 100],
  ['a batch has its own', [{ bzdj: 60, shhkj: 'A' }, {}], {}, { pc: 'A' }, 60],
  ['one for the customer goes first', [{ khbm: 'K', khdj: 88 }, { bzdj: 90, fhdd: '厂家直发' }], { khbm: 'K', fhdd: '厂家直发' }, {}, 88],
  ['one for another customer goes last, without what they have agreed', [{ bzdj: 110 }, { khbm: 'K', khdj: 88 }], { khbm: 'L' }, {}, 110],
  ['a channel has its own', [{ jzdj: 80 }], { khbm: 'K', xsqd: '家装公司', khdj: 'VIP' }, {}, 80],
  ['else the grade of the customer counts', [{ jzdj: 80 }], { khbm: 'K', xsqd: '零售', khdj: 'VIP' }, {}, 92],
  ['another grade of the goods has no price', [{}], {}, { spdj: '合格品' }, ''],
])('%s', (_, prices, buyer, line, paid) => {
  expect(pricesFor(companyWith(...prices), buyer).of({ spbm: '1', spdj: '优等品', ...line }).bzdj).toBe(paid)
})

test('an effective promotion counts where it is cheaper', () => {
  const company = companyWith({ khbm: 'K', khdj: 88 }, {})
  company.bills.add('promotion', { lczt: '生效', cxrqc: '2020-01-01', cxrqd: '2999-12-31', cxyj: '部门渠道', cxbm: '门店', cxqd: '零售' },
    { detail: [{ spbm: '1', spdj: '优等品', pc: '', cxdj: 90 }] })
  const paidBy = (buyer: Row) => pricesFor(company, { xsqd: '零售', xsbm: '红旗路店', ...buyer }).of({ spbm: '1', spdj: '优等品' }).bzdj
  // K keeps 88, as 90 would be dearer. 工程 isn't among the promotion's channels and `gcdj` is
  // empty, so the standard 100 stays.
  expect([paidBy({ khbm: 'L' }), paidBy({ khbm: 'K' }), paidBy({ khbm: 'L', xsqd: '工程' })]).toEqual([90, 88, 100])
})

test('another place of delivery changes what the goods cost there, and leaves the discount', () => {
  const company = companyWith({}, { bzdj: 98, fhdd: '厂家直发' })
  const line = { spbm: '1', spdj: '优等品', bzdj: 100, jhdj: 85, sl: 2, jhje: 170 }
  const bill = company.bills.add('dinhuo', {}, { detail: [line, { ...line, spbm: '2' }] })
  reprice(company, bill, '厂家直发')
  // 85 * 98 / 100 = 83.3, twice that is 166.6. Goods 2 have no price here, so their line stays as
  // it was but still counts in `zje`: 166.6 + 170 = 336.6.
  expect([bill.blocks.detail!.map(({ bzdj, jhdj, jhje }) => [bzdj, jhdj, jhje]), bill.header.zje]).toEqual([[[98, 83.3, 166.6], [100, 85, 170]], 336.6])
  // The price for 厂家直发 no longer applies, so 83.3 * 100 / 98 leads back to 85.
  reprice(company, bill, '总仓发货')
  expect(bill.blocks.detail![0]).toMatchObject(line)
})
