import type { Row } from './bill-store'
import type { Company } from './company'
import { domain } from './file-store'

/** The pictures of the goods on some lines, in the form in which bills get them */
export function picturesOf(company: Company, lines: Row[]) {
  const codes = new Set(lines.map(({ spbm }) => spbm))
  const goods = company.goods.filter(({ spbm }) => codes.has(spbm))
  return {
    imgurl: domain,
    image: goods.map(({ goodsId, url }) => ({ bill_id: goodsId, goodsurl: url })),
    spidbyspbm: Object.fromEntries(goods.map(({ goodsId, spbm }) => [goodsId, spbm])),
  }
}

/** The same as pickers get them */
export function pickedPictures(company: Company, lines: Row[]) {
  const { image, ...pictures } = picturesOf(company, lines)
  return { ...pictures, image: image.map(({ bill_id: billId, goodsurl: url }) => ({ billId, url })) }
}
