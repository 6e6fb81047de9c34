/** A province, a city and a district, as records keep them */
export interface Region {
  province: string
  provinceId: string
  city: string
  cityId: string
  district: string
  districtId: string
}
