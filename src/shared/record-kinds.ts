import type { LineKind } from './kinds/kind'
import type { Requirements } from './requirements'

/** The constants of one kind of master record. */
export interface RecordKind extends Requirements {
  name: string
  /** The address of its editor */
  editor: `/pages/${string}/${string}`
  /** The block of the editor that holds its id */
  header: string
  id: string
  /** The number that the server gives it; some have none, or one that the user types */
  code?: string
  /** The field of its name */
  named?: string
  /** Its endpoints begin with this word */
  endpoint: string
  /** The endpoint that lists it, where it isn't named like the others */
  list?: string
  /** Where a loaded record lies in the reply */
  record: string
  /** By what name a load asks for the record, where it isn't that of its id field */
  askedBy?: string
  /** What the server calls a delete, where it has a shorter word for it */
  delete?: 'del'
  /** A delete names the records by this key, not by `ids` */
  removedBy?: string
  /** A save sends the fields themselves, as texts; the others send them as they are, in `master`. */
  flat?: true
  /** New records and known ones are saved at endpoints of their own. */
  twoSaves?: true
  /** The server refuses texts with certain words. */
  screened?: true
  /** The resource of its permission codes */
  rights: string
  /** The action whose right allows a save; without it, a new record needs the right to create, a known one that to edit. */
  saves?: string
  /** The action whose right enables and disables records, where it isn't `index:able` */
  enables?: string
  /** Its records can't be disabled. */
  alwaysEnabled?: true
  /** 附件: the kind of its attachments */
  billType?: number
  /** The goods lines that some have */
  lines?: LineKind
}

/** All kinds of master records by the directory of their pages; the app and the sample back end both read it. */
const kinds = {
  staffrecord: {
    name: '员工档案', editor: '/pages/staffrecord/add_staff', header: 'order', id: 'employId', code: 'gh', named: 'xm',
    endpoint: 'employee', list: 'employee_staff', record: 'employee', flat: true, screened: true, rights: 'employ', enables: 'index:edit', billType: 140,
    required: 'xm 姓名, rzjg 任职机构, rzbm 任职部门, drzw 担任职务',
  },
  supplierrecord: {
    name: '供应商档案', editor: '/pages/supplierrecord/add_supplierrecord', header: 'supplier', id: 'providerId', code: 'gysbm', named: 'gysmc',
    endpoint: 'supplier', record: 'supplier', removedBy: 'providerId', flat: true, twoSaves: true, screened: true,
    rights: 'provider', saves: 'save', billType: 220,
    required: 'gysmc 供应商, wlxz 往来性质',
    numbers: 'qcyf 期初预付, qcyfk 期初应付',
  },
  regionrecord: {
    name: '小区档案', editor: '/pages/regionrecord/add_region', header: 'order', id: 'archiveId', code: 'xqbh', named: 'xqmc',
    endpoint: 'regional', record: 'archive', flat: true, rights: 'archive', saves: 'create:save',
    required: 'xqmc 小区名称',
  },
  othertraderrecord: {
    name: '其他往来单位', editor: '/pages/othertraderrecord/add_othertrader', header: 'order', id: 'traderId', code: 'wlbm', named: 'wldw',
    endpoint: 'other_trader', record: 'upmsOtherTrader', askedBy: 'id', rights: 'otherTrader', saves: 'save',
    required: 'wldw 往来单位',
    numbers: 'qcye 期初余额',
  },
  brandrecord: {
    name: '品牌档案', editor: '/pages/brandrecord/add_brand', header: 'order', id: 'brandId', code: 'ppbh', named: 'ppmc',
    endpoint: 'brandrecord', list: 'brandrecord_listBrand', record: 'brand', askedBy: 'id', rights: 'goodsBrand', saves: 'save',
    required: 'ppmc 品牌名称',
  },
  clientrecord: {
    name: '客户档案', editor: '/pages/clientrecord/add_clientrecord', header: 'client', id: 'customerId', code: 'khbm', named: 'khmc',
    endpoint: 'clientrecord', record: 'client', screened: true, rights: 'customer', saves: 'create:save', billType: 240,
    required: 'khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址, xsbm 销售部门',
    numbers: 'qcyf 期初预收, qcyfk 期初应收, yjed 预警额度, xyed 信用额度',
  },
  account: {
    name: '结算账户', editor: '/pages/account/add_account', header: 'order', id: 'accountId', code: 'zhbm', named: 'zhmc',
    endpoint: 'account', record: 'account', askedBy: 'id', rights: 'settleAccounts', saves: 'save',
    required: 'zhmc 账户名称',
    numbers: 'sxffl 手续费费率, fdsxf 封顶手续费, qcye 期初余额',
  },
  entrepot: {
    name: '仓库档案', editor: '/pages/entrepot/add_entrepot', header: 'order', id: 'warehouseId', code: 'ckbm', named: 'ckmc',
    endpoint: 'warehouse', record: 'upmsWarehouse', askedBy: 'id', rights: 'warehouse', saves: 'create:save',
    required: 'ckmc 仓库名称',
  },
  goodsrecord: {
    name: '商品档案', editor: '/pages/goodsrecord/add_goodsrecord', header: 'goodsrecord', id: 'goodsId', named: 'spmc',
    endpoint: 'goosrecord', record: 'goods', delete: 'del', screened: true, rights: 'goods', saves: 'create:save', billType: 120,
    required: 'spbm 商品编码, spmc 商品名称, ppmc 品牌名称, dw 单位, spsx 商品属性',
    numbers: 'dz 单重kg, fzgg 辅助规格, bzgg 包装规格, zxkc 最小库存, zdkc 最大库存, pckc 小色号预警, dzts 呆滞天数, bzts 保质天数, zdqdl 最低起订量',
    // What a kit is made of
    lines: { type: 11, amount: false, attribute: '常规商品', stock: 'none' },
  },
  standardprice: {
    name: '标准价格', editor: '/pages/standardprice/add_standardprice', header: 'standardprice', id: 'standardPriceId',
    endpoint: 'standardprice', record: 'standardprice', askedBy: 'standardpriceId', flat: true, rights: 'standardprice', saves: 'create:save', alwaysEnabled: true,
    required: 'spbm 商品编码, spdj 商品等级, bzdj 标准单价',
    numbers: 'ckjj 采购参考进价, bzdj 销售标准单价, zdxj 销售最低限价, jzdj 家装单价, gcdj 工程单价, fxdja 分销单价A, fxdjb 分销单价B, fxdjc 分销单价C, fxdjd 分销单价D, '
      + 'fxdje 分销单价E, khdj 客户单价, khedj 考核单价, dhdj 调货单价, azdj 安装单价',
  },
} as const satisfies Record<string, RecordKind>

export type RecordDirectory = keyof typeof kinds
export type RecordKinds = typeof kinds

export const recordKinds: Record<RecordDirectory, RecordKind> = kinds

type RecordOperation = 'list' | 'infobyid' | 'create' | 'update' | 'using' | 'delete'
type EndpointOf<Kind> = Kind extends { endpoint: infer Word extends string }
  ? (Kind extends { list: infer Name extends string } ? Name : `${Word}_list`)
  | `${Word}_${'infobyid' | (Kind extends { twoSaves: true } ? 'create' | 'update' : 'save') | (Kind extends { delete: 'del' } ? 'del' : 'delete')}`
  | (Kind extends { alwaysEnabled: true } ? never : `${Word}_using`) : never
/** The endpoints of the operations that every kind has */
export type RecordEndpoint<Kind extends RecordDirectory = RecordDirectory> = EndpointOf<RecordKinds[Kind]>

/** The endpoint of a kind for one of the operations that all kinds have. */
export function recordEndpoint(kind: RecordKind, operation: RecordOperation): RecordEndpoint {
  if (operation === 'list' && kind.list) return kind.list as RecordEndpoint
  if (operation === 'delete' && kind.delete) return `${kind.endpoint}_${kind.delete}` as RecordEndpoint
  const isSave = operation === 'create' || operation === 'update'
  return `${kind.endpoint}_${isSave && !kind.twoSaves ? 'save' : operation}` as RecordEndpoint
}

/** The permission code of an action on a kind of record. */
export const recordRight = (kind: RecordKind, action: string) => `upms:${kind.rights}:${action}`

/** The permission code that enabling and disabling needs. */
export const enableRight = (kind: RecordKind) => recordRight(kind, kind.enables ?? 'index:able')

/** The permission code that a save needs. */
export const saveRight = (kind: RecordKind, isNew: boolean) => recordRight(kind, kind.saves ?? (isNew ? 'index:create' : 'index:edit'))
