import type { BillDirectory, BillEndpoint, ListEndpoint } from '../bill-kinds'
import type { BillKinds, HeaderOf } from '../kinds'

/** What a user has to do with a bill that awaits approval */
export interface ApproverRecord {
  ccUserId?: number
  /** 发起: asked for it; 审批: decides; 抄送: is told */
  czlx: '' | '发起' | '审批' | '抄送'
}

/** A bill as a load tells it. Its header, its lists of lines and what else it says have names that its kind gives them. */
export interface LoadedBill extends Record<string, unknown> {
  approver: ApproverRecord[]
}

type Lists = { [Kind in BillDirectory as ListEndpoint<BillKinds[Kind]>]: HeaderOf<Kind>[] }
type Ending<Word extends string> = Extract<BillEndpoint, `${string}_${Word}`>

declare module './index' {
  /** The operations that every kind of bill has. A save answers with the header, or with what of it the editor needs. */
  interface Endpoints extends Lists, Record<Ending<'infobyid'>, LoadedBill>, Record<Ending<'save'>, Record<string, unknown>>,
    Record<Exclude<BillEndpoint, keyof Lists | Ending<'infobyid' | 'save'>>, null> {}
}
