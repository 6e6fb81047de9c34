import type { Handler } from './header'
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

/** What the record of a customer says of them, whatever the address */
export const recorded = ['khmc', 'lxr', 'lxdh', 'ssxq', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy'] as const satisfies (keyof CustomerFacts)[]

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

/** The records behind a customer's names: 客户档案, and 小区档案 of 所属小区 */
export interface CustomerIds {
  khId: Id
  ssxqId: Id
}

/** Who else has to do with a customer's home: 介绍人, 设计师 and 项目经理, with their codes */
export interface HomeParties {
  jsr: string
  jsrbm: string
  sjs: string
  sjsbm: string
  xmjl: string
  xmjlbm: string
}

export const newServedCustomer = (): ServedCustomer & CustomerIds => ({
  khId: '', khbm: unchosen, khmc: '', lxr: '', lxdh: '', ssxq: unchosen, ssxqId: '', shdz: unchosen, xsqd: '', khdj: '',
  xsbm: unchosen, xsbmId: '', ywy: unchosen, ywyId: '', ywygh: '', dgy: unchosen, dgyId: '', dgygh: '',
})

/** Who goods come from */
export interface SupplierFacts {
  /** 供应商编码 */
  gysbm: string
  /** 供应商名称 */
  gysmc: string
}

/** 供应商 of most purchasing bills: somebody handles them as well. */
export interface SupplierBlock extends SupplierFacts, Handler {}

/** Who is paid for bringing goods. What the last name is called depends on the kind of the bill. */
export interface Carriers {
  /** 运输编码 and 运输公司 */
  ysbm: string
  ysgs: string
  /** 搬运编码 and 搬运公司 */
  bybm: string
  bygs: string
  /** 其他编码 */
  qtbm: string
}

/** A distributor as a customer of the dealer, as the server tells it */
export interface DistributorBlock extends ServedCustomer {
  /** 小区档案 of 所属小区 */
  sxxqId: Id
  /** 发货地点: some prices hold for one only */
  fhdd: string
}
