import type { Row } from './bill-store'
import type { Company } from './company'

export interface DeliveryAddress {
  addressId: number
  lxr: string
  lxdh: string
  ssxq: string
  ssxqId: number | ''
  shdz: string
  /** 客户生日; firms have none */
  khsr: string
  /** 介绍人, 设计师 and 项目经理, with their codes */
  jsr: string
  jsrbm: string
  sjs: string
  sjsbm: string
  xmjl: string
  xmjlbm: string
  sm: string
  /** 完工状态: 2 once the home is finished */
  wgzt: string | number
}

export const newAddress = (): DeliveryAddress => ({
  addressId: 0, lxr: '', lxdh: '', ssxq: '', ssxqId: '', shdz: '', khsr: '', jsr: '', jsrbm: '', sjs: '', sjsbm: '', xmjl: '', xmjlbm: '', sm: '', wgzt: 0,
})

/** 客户档案 */
export interface Customer {
  customerId: number
  khbm: string
  khmc: string
  /** 销售渠道 */
  xsqd: string
  /** 客户等级 */
  khdj: string
  xsbm: string
  xsbmId: number
  ywy: string
  ywyId: number
  ywygh: string
  dgy: string
  dgyId: number
  dgygh: string
  addresses: DeliveryAddress[]
  /** 成交日期 */
  cjrq: string
  qy: boolean
  /** The lead that the record was made of */
  leadId?: number
}

/** Whether an address names someone by their code: who has brought the customer, designs the home or leads the work there */
export const isHelper = ({ customers }: Pick<Company, 'customers'>, code: string) => customers.some(({ addresses }) =>
  addresses.some(({ jsrbm, sjsbm, xmjlbm }) => [jsrbm, sjsbm, xmjlbm].includes(code)))

/** How the server names a customer on a bill. */
export function customerOf(customer: Customer, address = customer.addresses[0]!): Row {
  const { customerId: khId, khbm, khmc, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh } = customer
  const { lxr, lxdh, ssxq, ssxqId, shdz } = address
  return { khId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh }
}
