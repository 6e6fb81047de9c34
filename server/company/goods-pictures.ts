import type { Row } from './bill-store'
import type { Company } from './company'

/** The pictures of the goods on some lines, in the form in which bills and pickers get them */
export function picturesOf(company: Company, lines: Row[]) {
  const codes = new Set(lines.map(({ spbm }) => spbm))
  const goods = company.goods.filter(({ spbm }) => codes.has(spbm))
  return {
    imgurl: '/api/files/',
    image: goods.map(({ goodsId, url }) => ({ bill_id: goodsId, goodsurl: url })),
    spidbyspbm: Object.fromEntries(goods.map(({ goodsId, spbm }) => [goodsId, spbm])),
  }
}
