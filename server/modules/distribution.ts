import { rounded, sumOf } from '../../src/core/numbers'
import type { Call, Module } from '../core/backend'
import type { Row } from '../core/bill-store'
import { perCompany } from '../core/per-company'
import { Refusal } from '../core/reply'
import { found, matches, page, within } from '../core/select'
import { mnemonicOf } from '../data/catalogue'
import { balanceOf, ledgerOf } from '../data/customer-ledger'
import { distributorBlock } from '../data/distribution'
import { distributorPrice } from './catalogue'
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
    khxx: { ...distributorBlock(distributor), fhdd: company.parameters.发货地点![0] },
  }
}

/** Every grade and batch of the goods, and where it is sent from; some are on offer. */
const priceList = perCompany(({ goods, stock }) => {
  const batches = new Map(stock.map((place) => [`${place.spbm}/${place.spdj}/${place.pc}`, place]))
  return [...batches.values()].map(({ spbm, spdj, pc, ckmc }, index): Row => {
    const item = goods.find((one) => one.spbm === spbm)!
    const { goodsId, url, spmc, spgg, ppmc, dw, bzdj } = item
    return {
      goodsId, spbm, spmc, spgg, ppmc, dw, spdj, pc, bzdj, url, zjm: mnemonicOf(item), fhdd: ckmc.endsWith('店') ? '门店发货' : '总仓发货',
      fxdj: distributorPrice(item), cxdj: index % 5 ? undefined : rounded(bzdj * 0.7, 2),
    }
  })
})

function prices({ body, company }: Call) {
  const { search, spdj, pc, fhdd } = body
  const goods = goodsOf({ company, body: { ...body, search: '' } })
  const rows = priceList(company).filter((row) => goods.has(row.spbm) && found(row, search, ['spbm', 'zjm', 'spmc', 'ppmc']) && matches(row, { spdj, pc, fhdd }))
  const { data } = page(rows, body)
  return { rows: data, imgurl: '/api/files/' }
}

export default {
  fenxiao: figures,
  fenxiao_price: { right: 'upms:FenxiaoCJG:read', run: prices },
} satisfies Module
