import type { Id } from './id'

/** Who has made and last changed a record, and when */
export interface OperationRecord {
  /** 创建人 and 创建时间 */
  cjr: string
  cjsj: string
  /** 修改人 and 修改时间 */
  xgr: string
  xgsj: string
}

/** What every bill has in its header */
export interface BillHeader extends OperationRecord {
  /** 系统单号 */
  xtdh: string
  /** 自编单号 */
  zbdh: string
  /** 开单日期 */
  kdrq: string
  /** 流程 */
  lczt: string
  /** 备注 */
  bz: string
}

/** 经手人 of a bill */
export interface Handler {
  jsr: string
  jsrId: Id
}

/** Of a bill with goods that can be cancelled again: 取消数量 and 取消金额 */
export interface Cancelled {
  qxsl?: number
  qxje?: number
}

/** Some fields of a header, as an editor holds them in a block: `order = blockOf<Scrap>()({ scrapId: '', … })` */
export const blockOf = <Header>() => <Field extends keyof Header>(fields: Pick<Header, Field>): Pick<Header, Field> => fields

/** A record as an editor holds it: its figures may be texts as typed, and an id is empty until the server gives one. */
export type Entered<Record> = { [Field in keyof Record]-?: number extends Record[Field] ? Record[Field] | string : Record[Field] }
