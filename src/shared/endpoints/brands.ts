/** 品牌 */
export interface Brand {
  /** 品牌名称 */
  ppmc: string
  /** 品牌类别 */
  pplb: string
  /** The path of its logo; not every brand has one. */
  url?: string | null
}

/** 品牌档案 */
export interface BrandRecord extends Brand {
  brandId: number
  /** 品牌编号 */
  ppbh: string
  /** 供应商 */
  gysbm: string
  gysmc: string
  /** 启用 */
  qy: boolean
  /** 分销商可查 */
  fxkc: boolean
  /** 同盟仓可查 */
  tmkc: boolean
  bz: string
}

/** Brands under their initials */
export interface BrandIndex {
  data: { letter: string, data: Brand[] }[]
  /** The address before the logos */
  imgurl: string
  /** The letters that have brands */
  initalindex: string[]
}

declare module './index' {
  interface Endpoints {
    brandrecord_list: BrandIndex
    brandrecord_listBrand: BrandRecord[]
    /** The brands for a filter */
    goosband_list: Pick<BrandRecord, 'brandId' | 'ppmc'>[]
  }
}
