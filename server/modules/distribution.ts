import { sumOf } from '../../src/shared/numbers'
import { selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { valuesOf } from '../company/parameters'
import { pricesFor } from '../money/prices'
import { Refusal } from '../calls/reply'
import { goodsFacts, matches, page, pick, within } from '../calls/select'
import { balanceOf, ledgerOf } from '../money/customer-ledger'
import { goodsOf } from '../goods/asked'
import { distributorBlock } from '../company/customers'
import { domain } from '../company/file-store'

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
    khxx: { ...distributorBlock(distributor), fhdd: valuesOf(company, '发货地点')[0] ?? '' },
  }
}

/** What all distributors have in common */
const anyDistributor = { xsqd: '分销', khdj: '分销商' }

/** What each grade of the goods costs a distributor, and what it costs from a place of delivery with prices of its own */
function prices({ body, company, session }: Call) {
  const pricings = ['', ...valuesOf(company, '发货地点')].map((fhdd) => ({ fhdd, ...pricesFor(company, { ...session.user.distributor ?? anyDistributor, fhdd }) }))
  const rows = [...goodsOf({ company, session, body, typed: ['spbm'] }).values()].filter(({ qy }) => qy).flatMap((item) => pricings.flatMap(({ fhdd, of, kinds }) => {
    return kinds(item.spbm).map((kind) => {
      const { ybzdj: bzdj, ...price } = of({ spbm: item.spbm, ...kind })
      return { ...pick(item, [...goodsFacts, 'zjm']), ...kind, bzdj, ...pick(price, ['fxdj', 'cxdj', 'fhdd']) }
    }).filter((row) => row.fhdd === fhdd)
  })).filter((row) => matches(row, pick(body, ['spdj', 'pc', 'fhdd'])))
  const { data } = page(rows, body)
  return { rows: data, imgurl: domain }
}

export default {
  fenxiao: selfChecked(figures),
  fenxiao_price: { right: 'upms:FenxiaoCJG:read', run: prices },
} satisfies Module
