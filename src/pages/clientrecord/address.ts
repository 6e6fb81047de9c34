import type { CustomerAddress } from '@/shared/endpoints/customers'
import type { Entered } from '@/shared/header'

/** A delivery address as the sheet over the record has it */
export type EnteredAddress = Entered<CustomerAddress>

export const newAddress = (): EnteredAddress => ({
  addressId: '', customerId: '', rowno: '', lxr: '', lxdh: '', provinceId: '', cityId: '', districtId: '', szdq: '', ssxqId: '', ssxq: '', shdz: '',
  khsr: '', jsrbm: '', jsr: '', sjsbm: '', sjs: '', xmjlbm: '', xmjl: '', sm: '', wgzt: 0,
})
