import type { Id } from './id'
import { unchosen } from './input'

/** What bills and reports say of a customer */
export interface CustomerFacts {
  /** 客户编码 */
  khbm: string
  /** 客户名称 */
  khmc: string
  /** 联系人 */
  lxr: string
  /** 联系电话 */
  lxdh: string
  /** 所属小区 */
  ssxq: string
  /** 送货地址 */
  shdz: string
  /** 销售渠道 */
  xsqd: string
  /** 客户等级 */
  khdj: string
  /** 销售部门 */
  xsbm: string
  /** 业务员 */
  ywy: string
  /** 导购员 */
  dgy: string
}

/** A customer and who serves them, as pages, choosers and the server name them */
export interface ServedCustomer extends CustomerFacts {
  xsbmId: Id
  ywyId: Id
  /** 业务员工号 */
  ywygh: string
  dgyId: Id
  /** 导购员工号 */
  dgygh: string
}

/** 客户 of most bills: somebody handles them as well. */
export interface CustomerBlock extends ServedCustomer {
  /** 经手人 */
  jsr: string
  jsrId: Id
}

export const newServedCustomer = (): ServedCustomer => ({
  khbm: unchosen, khmc: '', lxr: '', lxdh: '', ssxq: unchosen, shdz: unchosen, xsqd: '', khdj: '',
  xsbm: unchosen, xsbmId: '', ywy: unchosen, ywyId: '', ywygh: '', dgy: unchosen, dgyId: '', dgygh: '',
})

/** 供应商 of a purchasing bill */
export interface SupplierBlock {
  /** 供应商编码 */
  gysbm: string
  /** 供应商名称 */
  gysmc: string
  /** 经手人 */
  jsr: string
  jsrId: Id
}

/** A distributor as a customer of the dealer, as the server tells it */
export interface DistributorBlock extends CustomerBlock {
  /** 发货地点 */
  fhdd?: string
}
