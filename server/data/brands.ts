import type { BrandRecord } from '../../src/shared/endpoints/brands'
import { perCompany } from '../company/per-company'
import { pathOf } from '../kinds/trees'
import { pictureOf } from './pictures'

/** Brands of which the sample company has no goods yet, or no longer */
const others: [ppmc: string, pplb: string][] = [['白石岩板', '瓷砖'], ['云杉整木', '门窗'], ['澜庭淋浴房', '卫浴'], ['安居五金', '门窗'], ['晨光涂料', '辅材']]

/** 品牌档案; the brands of tiles and floors have one of their patterns as logo. */
export const brandsOf = perCompany(({ categories, files, goods, newId, suppliers }): BrandRecord[] => {
  const categoryOf = (name: string) => {
    const kind = categories.find(({ mc }) => mc === name)
    return kind ? pathOf(categories, kind).at(-1)!.mc : ''
  }
  const sold = goods.filter(({ ppmc }, index) => goods.findIndex((item) => item.ppmc === ppmc) === index)
    .map((item) => ({ ppmc: item.ppmc, pplb: categoryOf(item.splb), url: item.bzgg ? files.add(pictureOf(item)) : '' }))
  return [...sold, ...others.map(([ppmc, pplb]) => ({ ppmc, pplb, url: '' }))].map((brand, index) => {
    const { gysbm = '', gysmc = '' } = suppliers.find((supplier) => supplier.gysmc.startsWith(brand.ppmc.slice(0, 2))) ?? {}
    return {
      ...brand, brandId: newId(), ppbh: `PP${String(index + 1).padStart(3, '0')}`, gysbm, gysmc,
      qy: brand.ppmc !== '晨光涂料', fxkc: true, tmkc: index === 1, bz: '',
    }
  })
})
