import type { BrandRecord } from '../../src/shared/endpoints/brands'
import type { Company } from '../company/company'
import { pathOf } from '../kinds/trees'
import { pictureOf } from './pictures'

/** Who makes the brands; each firm has some more in its name. */
const makers: Record<string, string> = {
  东麓陶瓷: '东麓陶瓷股份', 远山砖业: '远山砖业集团', 青禾陶艺: '青禾陶艺', 林语地板: '林语木业', 木栖: '木栖地板', 木门世家: '木门世家', 泉居卫浴: '泉居卫浴', 固美: '固美新材',
}

/** Brands of which the sample company has no goods yet, or no longer */
const others: [ppmc: string, pplb: string][] = [['白石岩板', '瓷砖'], ['云杉整木', '门窗'], ['澜庭淋浴房', '卫浴'], ['安居五金', '门窗'], ['晨光涂料', '辅材']]

/** 品牌档案; the brands of tiles and floors have one of their patterns as logo. */
export function sampleBrands(company: Company) {
  const { categories, files, goods, newId, suppliers } = company
  const categoryOf = (name: string) => {
    const kind = categories.find(({ mc }) => mc === name)
    return kind ? pathOf(categories, kind).at(-1)!.mc : ''
  }
  const sold = goods.filter(({ ppmc }, index) => goods.findIndex((item) => item.ppmc === ppmc) === index)
    .map((item) => ({ ppmc: item.ppmc, pplb: categoryOf(item.splb), url: item.bzgg ? files.add(pictureOf(item)) : '' }))
  company.brands = [...sold, ...others.map(([ppmc, pplb]) => ({ ppmc, pplb, url: '' }))].map((brand, index) => {
    const { gysbm = '', gysmc = '' } = suppliers.find((supplier) => supplier.gysmc === makers[brand.ppmc]) ?? {}
    return {
      ...brand, brandId: newId(), ppbh: `PP${String(index + 1).padStart(3, '0')}`, gysbm, gysmc,
      qy: brand.ppmc !== '晨光涂料', fxkc: true, tmkc: index === 1, bz: '',
    }
  })
}

/** Who supplies goods, as the record of their brand says */
export function makerOf({ brands }: Company, ppmc: string): Pick<BrandRecord, 'gysbm' | 'gysmc'> {
  const { gysbm, gysmc } = brands.find((brand) => brand.ppmc === ppmc)!
  return { gysbm, gysmc }
}
