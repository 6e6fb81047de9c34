/** 送货地址 of a customer */
export interface DeliveryAddress {
  lxr: string
  lxdh: string
  shdz: string
  /** 介绍人 */
  jsr?: string
  /** 设计师 */
  sjs?: string
  /** 项目经理 */
  xmjl?: string
  sm?: string
}
