import { sumOf } from '../../src/core/numbers'
import { selfChecked } from '../core/access'
import type { Call, Module } from '../core/backend'
import type { Row } from '../core/bill-store'
import { valuesOf } from '../core/parameters'
import { distributorPrices } from '../core/prices'
import { Refusal } from '../core/reply'
import { found, matches, page, pick, within } from '../core/select'
import { mnemonicOf } from '../data/catalogue'
import { balanceOf, ledgerOf } from '../data/customer-ledger'
import { distributorBlock } from '../data/distribution'
import { goodsOf } from './stock'

/** The money of the distributor who asks: what moved in a period, and what they have left today */
function figures({ body, company, session }: Call) {
  const { distributor } = session.user
  if (!distributor) throw new Refusal('只有分销商账号可以查看分销看板！')
  const { startdate, enddate = startdate } = body
  const ledger = ledgerOf(company, distributor.khbm)
  const moved = ledger.filter(({ day }) => within(day, startdate, enddate))
  return {
    rows: [{
      khmc: distributor.khmc, kyye: balanceOf(ledger), fkzje: sumOf(moved, ({ paid }) => paid), dhzje: sumOf(moved, ({ ordered }) => ordered),
      thzje: sumOf(moved, ({ returned }) => returned), cxzje: sumOf(moved, ({ writtenOff }) => writtenOff),
    }],
    khxx: { ...distributorBlock(distributor), fhdd: valuesOf(company, '发货地点')[0] },
  }
}

/** What each grade and batch of the goods costs a distributor, and where it is sent from */
function prices({ body, company, session }: Call) {
  const { search, ...filters } = body
  const goods = goodsOf({ company, body: filters })
  const priceOf = distributorPrices(company, session.user.distributor)
  const batches = new Map(company.stock.map((place) => [`${place.spbm}/${place.spdj}/${place.pc}`, place]))
  const rows = [...batches.values()].filter(({ spbm }) => goods.has(spbm)).map(({ spbm, spdj, pc, ckmc }): Row => {
    const item = goods.get(spbm)!
    const { goodsId, url, spmc, spgg, ppmc, dw, bzdj } = item
    const { fxdj, cxdj } = priceOf(item, { spdj, pc })
    const fhdd = ckmc.endsWith('店') ? '门店发货' : '总仓发货'
    return { goodsId, url, spbm, spmc, spgg, ppmc, dw, spdj, pc, fhdd, bzdj, fxdj, cxdj, zjm: mnemonicOf(item) }
  }).filter((row) => found(row, search, ['spbm', 'zjm', 'spmc', 'ppmc']) && matches(row, pick(filters, ['spdj', 'pc', 'fhdd'])))
  const { data } = page(rows, body)
  return { rows: data, imgurl: '/api/files/' }
}

export default {
  fenxiao: selfChecked(figures),
  fenxiao_price: { right: 'upms:FenxiaoCJG:read', run: prices },
} satisfies Module
