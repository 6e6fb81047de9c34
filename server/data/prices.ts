/*
 * Works with standard prices in both directions. One function reads the price of each article from
 * the company's price lookup, and the other turns goods that already carry their prices into price
 * records. Those records begin with a general one for each article, followed by others narrowed by
 * grade, place of delivery, branch or customer.
 */
import { rounded } from '../../src/shared/numbers'
import type { Company } from '../company/company'
import { pricesFor } from '../money/prices'
import type { StandardPrice } from '../company/records'
import type { PricedGoods } from './goods'

/** The goods with what they cost anybody: lines of bills begin with it. */
export function pricedGoods(company: Company): PricedGoods[] {
  const { of } = pricesFor(company)
  return company.goods.map((item) => {
    const { ybzdj, bzjj } = of({ spbm: item.spbm, spdj: '优等品' })
    // Number turns an empty price into 0, so that callers can calculate with both fields.
    return { ...item, bzdj: Number(ybzdj), bzjj: Number(bzjj) }
  })
}

/** 标准价格: one for all goods, and others for what is left over, comes from the factory, or was agreed upon */
export function samplePrices({ customers, departments, newId, stock }: Pick<Company, 'customers' | 'departments' | 'newId' | 'stock'>, goods: PricedGoods[]): StandardPrice[] {
  const clerk = { cjr: '周建国', cjr_id: '', cjsj: `${new Date().getFullYear()}-01-02 09:00:00` }
  // The third shop under 门店 is the one with opening prices, so there must be at least three.
  const [{ organizationId }, branch] = [departments, departments.children.find(({ name }) => name === '门店')!.children[2]]

  /** A price at a share of the usual one */
  function price({ spbm, bzdj, bzjj }: PricedGoods, share = 1, narrowed: Partial<StandardPrice> = {}): StandardPrice {
    // Rounds once, after both factors: a price of 100 at a share of 0.85 and a rate of 0.7 gives
    // 59.5.
    const at = (rate: number) => rounded(bzdj * share * rate, 2)
    const id = newId()
    // What narrows the price is spread last and so replaces the defaults above it. The cost in
    // ckjj isn't scaled by the share.
    return {
      standardPriceId: id, saved: id, spbm, spdj: '优等品', shhkj: '', ckjj: bzjj, bzjj: '', bzdj: at(1), zdxj: at(0.7), zxjg: departments.name, zxjgId: organizationId,
      cglb: '正常进货', xslb: '正常销售', fhdd: '', bz: '', jzdj: at(0.88), gcdj: at(0.8), fxdja: at(0.75), fxdjb: at(0.77), fxdjc: '', fxdjd: '', fxdje: '',
      khbm: '', khmc: '', khdj: '', khedj: at(0.85), dhdj: '', azdj: '', ...clerk, xgr: clerk.cjr, xgr_id: '', xgsj: clerk.cjsj, ...narrowed,
    }
  }

  // Stock must be filled before this runs, or no article gets a price for the second grade.
  const leftOver = new Set(stock.filter(({ spdj }) => spdj === '一等品').map(({ spbm }) => spbm))
  const { khbm, khmc } = customers[4]
  const laid = goods.filter(({ bzgg }) => bzgg)
  return [
    ...goods.map((item) => price(item)),
    ...goods.filter(({ spbm }) => leftOver.has(spbm)).map((item) => price(item, 0.85, { spdj: '一等品' })),
    ...laid.map((item) => price(item, 0.98, { fhdd: '厂家直发', bz: '整车起发，不含卸货' })),
    ...goods.filter(({ ppmc }) => ppmc === '泉居卫浴').map((item) => price(item, 0.95, { zxjg: branch.name, zxjgId: branch.organizationId, bz: '开业价' })),
    ...laid.slice(0, 3).map((item) => price(item, 1, { khbm, khmc, khdj: rounded(item.bzdj * 0.82, 2), bz: '协议价' })),
  ]
}
