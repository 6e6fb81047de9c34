/** A province, a city and a district, as records keep them */
export interface Region {
  province: string
  provinceId: string
  city: string
  cityId: string
  district: string
  districtId: string
  /** The place in words, where a record doesn't know its parts */
  ssdq?: string
}

/** The whole place in one text */
export const regionText = ({ province, city, district, ssdq = '' }: Region): string => province + city + district || ssdq
