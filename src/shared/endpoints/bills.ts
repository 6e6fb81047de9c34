import type { BillDirectory, BillEndpoint, ListEndpoint, SaveEndpoint, Word } from '../bill-kinds'
import type { PictureReply } from '../goods-pictures'
import type { BillKinds, ExtrasOf, HeaderOf, NameIn, Rows } from '../kinds'

/** What a user has to do with a bill that awaits approval */
export interface ApproverRecord {
  ccUserId?: number
  /** 发起: asked for it; 审批: decides; 抄送: is told */
  czlx: '' | '发起' | '审批' | '抄送'
}

/** The fields that a type names; lines may hold others as well. */
type Declared<Row> = { [Field in keyof Row as string extends Field ? never : Field]: Row[Field] }
/** A row with the names that the server has for its fields */
type Renamed<Row, Names> = Omit<Row, Names[keyof Names] & string> & { [Name in keyof Names as Names[Name] extends keyof Row ? Name : never]: Row[Names[Name] & keyof Row] }
type RowOf<Row, Block> = Renamed<Declared<Row>, Block extends { names: infer Names } ? Names : { sl: 'goods_num' }>

type Blocks<Kind extends BillDirectory> = BillKinds[Kind] extends { blocks: infer Table } ? Table : unknown
type RowsOf<Kind> = Kind extends keyof Rows ? Rows[Kind] : unknown
type LoadedName<Block> = NameIn<Block, 'reply', NameIn<Block, 'as', 'detail'>>
/** The lists of rows that a load tells */
type Lines<Kind extends BillDirectory> = { [Key in keyof RowsOf<Kind> & keyof Blocks<Kind> as LoadedName<Blocks<Kind>[Key]>]: RowOf<RowsOf<Kind>[Key], Blocks<Kind>[Key]>[] }

/** A loaded bill: its header, its lists of rows and what else there is to tell. Goods come with their pictures. */
export type LoadedBill<Kind extends BillDirectory> = { [Name in NameIn<BillKinds[Kind], 'record', 'bills'>]: HeaderOf<Kind> }
  & Lines<Kind> & ExtrasOf<Kind> & (BillKinds[Kind] extends { lines: unknown } ? PictureReply : unknown) & { approver: ApproverRecord[] }

type WithId<Kind extends BillDirectory> = Pick<HeaderOf<Kind>, NameIn<BillKinds[Kind], 'id'> & keyof HeaderOf<Kind>>
/** What a save has to answer: the id of the bill, in its header */
export type SavedBill<Kind extends BillDirectory> =
  BillKinds[Kind] extends { saved: infer Name extends string } ? { [Key in Name]: WithId<Kind> } : WithId<Kind>

type Lists = { [Kind in BillDirectory as ListEndpoint<BillKinds[Kind]>]: HeaderOf<Kind>[] }
type Loads = { [Kind in BillDirectory as `${Word<BillKinds[Kind]>}_infobyid`]: LoadedBill<Kind> }
type Saves = { [Kind in BillDirectory as SaveEndpoint<BillKinds[Kind]>]: SavedBill<Kind> }

declare module './index' {
  /** The operations that every kind of bill has */
  interface Endpoints extends Lists, Loads, Saves, Record<Exclude<BillEndpoint, keyof (Lists & Loads & Saves)>, null> {}
}
