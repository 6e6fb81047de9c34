import type { HomeParties, ServedCustomer } from '../parties'

/** 客户档案 */
export interface CustomerRecord extends ServedCustomer {
  customerId: number
  /** 小区档案 of 所属小区 */
  ssxqId: number | ''
  /** 成交日期 */
  cjrq: string
  /** 余额日期, 期初预收 and 期初应收 */
  yerq: string
  qcyf: number | ''
  qcyfk: number | ''
  /** 预警额度 and 信用额度 */
  yjed: number | ''
  xyed: number | ''
  /** 全款订货 */
  qkdh: boolean
  /** 启用 */
  qy: boolean
  bz: string
  /** The server's time stamp of the record */
  sjc: string
}

/** The record in a list */
export interface ListedCustomer extends ServedCustomer, Pick<CustomerRecord, 'customerId' | 'ssxqId' | 'cjrq' | 'qy'> {
  /** 下单日期: the day of the last order */
  xdrq: string
}

/** 送货地址 in the record of its customer */
export interface CustomerAddress extends HomeParties {
  addressId: number
  customerId: number
  rowno: number | ''
  /** 联系人 and 联系电话 */
  lxr: string
  lxdh: string
  /** 所在地区, and its parts, where somebody has chosen it */
  szdq?: string
  provinceId?: number | ''
  cityId?: number | ''
  districtId?: number | ''
  /** 所属小区 */
  ssxq: string
  ssxqId: number | ''
  shdz: string
  /** 客户生日; firms have none */
  khsr: string
  /** 说明 */
  sm: string
  /** 完工状态: 2 once the home is finished */
  wgzt: number | string
}

declare module './index' {
  interface Endpoints {
    clientrecord_infobyid: { client: CustomerRecord, address: CustomerAddress[] }
    /** Each customer once, with one of their addresses */
    clientrecord_list: Counted<ListedCustomer>
    /** What a service bill for the customer begins with */
    cilentrecord_generateAftersale: ServedCustomer
    /** Makes a visit to the customer. */
    cilentrecord_generateInterview: { interviewId: number }
    /** 交接: others look after the customers from now on */
    clientrecord_handover: null
    /** Whether the customers may be shared with the alliance */
    clientrecord_share: null
  }
}
