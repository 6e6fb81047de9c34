import { billKinds, type BillDirectory, type BillKinds } from './kinds'
import type { BillKind, Block } from './kinds/kind'
import { orders } from './sales'

export { billKinds, type BillDirectory } from './kinds'
export type { BillKind } from './kinds/kind'

/** Between two reviews a bill is still open, but only in part. */
export const underReview = '财务审核'

/** The steps of a bill that is reviewed by the warehouse first, then by those who pay for it */
const reviewSteps = {
  wlsh: { label: '物流审核', from: '制订', to: underReview },
  cwsh: { label: '财务审核', from: underReview, to: '生效' },
  wlht: { label: '物流回退', from: underReview, to: '制订', takesBack: true },
  cwht: { label: '财务回退', from: '生效', to: underReview, takesBack: true },
}
type ReviewOperation = keyof typeof reviewSteps

export interface ReviewStep {
  operation: ReviewOperation
  label: string
  from: string
  to: string
  takesBack?: boolean
  /** The permission code that allows it */
  right: string
}

/** The state in which a bill can be changed */
export const draftOf = ({ draft = '制订' }: BillKind) => draft

export type BillOperation = 'list' | 'infobyid' | 'save' | 'commit' | 'rollback' | 'del'
export type Word<Kind> = Kind extends { endpoint: infer Known extends string } ? Known : never
export type ListEndpoint<Kind> = Kind extends { list: infer Name extends string } ? Name : `${Word<Kind>}_list`
export type SaveEndpoint<Kind> = Kind extends { save: infer Name extends string } ? Name : `${Word<Kind>}_save`
type Step<Kind> = (Kind extends { del: 'delete' } ? 'delete' : 'del') | (Kind extends { reviews: unknown } ? ReviewOperation : 'commit' | 'rollback')
/** The endpoints of the operations that every kind has */
export type BillEndpoint<Kind extends BillDirectory = BillDirectory> = { [One in Kind]:
  ListEndpoint<BillKinds[One]> | SaveEndpoint<BillKinds[One]> | `${Word<BillKinds[One]>}_${'infobyid' | Step<BillKinds[One]>}` }[Kind]

/** The endpoint of a kind for one of the operations that all kinds have. */
export function billEndpoint(kind: BillKind, operation: BillOperation | ReviewOperation): BillEndpoint {
  if (operation === 'list' && kind.list) return kind.list
  if (operation === 'save' && kind.save) return kind.save
  return `${kind.endpoint}_${operation === 'del' ? kind.del ?? 'del' : operation}` as BillEndpoint
}

/** The list that holds the lines themselves, with the key under which a save sends it and its name in a load */
export function lineBlock({ blocks = {} }: BillKind): Block & { saved: string, reply: string } {
  const [saved, block] = Object.entries(blocks).find(([, { as }]) => !as)!
  return { saved, reply: 'detail', ...block }
}

/** The permission code of an action on a kind of bill. */
export const billRight = (kind: BillKind, action: string) => `upms:${kind.rights}:${action}`
export const askRight = (kind: BillKind) => billRight(kind, kind.asks ?? 'create:sendapprove')
export const saveRight = (kind: BillKind) => billRight(kind, kind.saves ?? 'create:save')
export const moveRight = (kind: BillKind, operation: 'commit' | 'rollback') => billRight(kind, [kind.moves ?? 'index', operation].filter(Boolean).join(':'))
export const editRight = (kind: BillKind, action: 'edit' | 'delete') => billRight(kind, kind.edits ?? `index:${action}`)
export const decideRight = (kind: BillKind) => billRight(kind, kind.decides ?? 'update:approveAction')

/** A kind and its twin: the right to deal with one of them holds for the other. */
export const withTwin = (kind: BillKind): BillKind[] => kind.twin ? [kind, billKinds[kind.twin as BillDirectory]] : [kind]

/** What is paid with an order, and what is cancelled of it, is told under names of its own. */
export const depositOf = ({ name }: BillKind) => `${name}预收`
export const cancellationOf = ({ name }: BillKind) => name.replace(/单$/, '取消单')

const named = new Map<unknown, BillDirectory>([
  ...(Object.keys(billKinds) as BillDirectory[]).map((directory) => [billKinds[directory].name, directory] as const),
  ...orders.flatMap((directory) => [depositOf, cancellationOf].map((nameOf) => [nameOf(billKinds[directory]), directory] as const)),
])

/** The kind of a bill of which only a name is told. What was open before the company began to use the system has none. */
export const kindNamed = (name: unknown): BillDirectory | undefined => named.get(name)

/** Whether a name stands for a bill of one of these kinds, or of its twin */
export const isOfKind = (name: unknown, ...directories: BillDirectory[]): boolean => {
  const kind = kindNamed(name)
  return Boolean(kind) && directories.some((directory) => directory === kind || billKinds[directory].twin === kind)
}

/** The reviews of a kind, those that lead on first */
export const reviewsOf = (kind: BillKind): ReviewStep[] => (Object.keys(reviewSteps) as ReviewOperation[])
  .filter((operation) => kind.reviews?.[operation])
  .map((operation) => ({ operation, ...reviewSteps[operation], right: billRight(kind, kind.reviews![operation]!) }))

/** 提交 and 回退 name the bill by `ids` or by its own id field. */
export const billReference = (kind: BillKind, id: string | number) => ({ [kind.sendsOwnId ? kind.id : 'ids']: id })
