import type { DeliveryAddress } from '@/components/customer/types'
import type { Id } from '@/shared/id'

/** A delivery address in the record of its customer */
export interface CustomerAddress extends DeliveryAddress {
  addressId: Id
  customerId: Id
  rowno: number | ''
  provinceId: Id
  cityId: Id
  districtId: Id
  szdq: string
  ssxqId: Id
  /** 所属小区 */
  ssxq: string
  /** 客户生日 */
  khsr: string
  /** 介绍人, 设计师 and 项目经理, with their codes */
  jsr: string
  jsrbm: string
  sjs: string
  sjsbm: string
  xmjl: string
  xmjlbm: string
  sm: string
  /** 完工状态: 0 or 2 */
  wgzt: string | number
}

export const newAddress = (): CustomerAddress => ({
  addressId: '', customerId: '', rowno: '', lxr: '', lxdh: '', provinceId: '', cityId: '', districtId: '', szdq: '', ssxqId: '', ssxq: '', shdz: '',
  khsr: '', jsrbm: '', jsr: '', sjsbm: '', sjs: '', xmjlbm: '', xmjl: '', sm: '', wgzt: 0,
})
