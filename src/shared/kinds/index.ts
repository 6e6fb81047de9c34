import type { BillKind, LineKind } from './kind'

/** All kinds of bills by the directory of their pages. Every file of this folder adds one. */
export interface BillKinds {}

export type BillDirectory = keyof BillKinds & string

/** What the header of each kind says, with the labels of its fields */
export interface Headers {}
export type HeaderOf<Kind> = Kind extends keyof Headers ? Headers[Kind] : unknown

/** What pages know of the rows of each kind, by the keys of its `blocks` */
export interface Rows {}

/** What else a load tells of a kind, beside its header and its rows */
export interface Extras {}
export type ExtrasOf<Kind> = Kind extends keyof Extras ? Extras[Kind] : unknown

/** The name that a kind gives to something, or the usual one */
export type NameIn<Kind, Constant extends string, Usual = never> = Kind extends { [Key in Constant]: infer Name extends string } ? Name : Usual

/** What is known of a kind: whether it has lines is known to the compiler, so that no bill with goods can do without. */
type Known<Kind> = BillKind & (Kind extends { lines: unknown } ? { lines: LineKind } : unknown) & (Kind extends { parts: unknown } ? { parts: LineKind } : unknown)
  & (Kind extends { blocks: infer Blocks } ? { blocks: Blocks } : unknown)

const files = import.meta.glob<BillKind>(['./*.ts', '!./index.ts', '!./kind.ts'], { eager: true, import: 'default' })
const found = Object.entries(files).map(([path, kind]) => [path.slice(2, -3), kind] as const)

/** Where two kinds are alike, the one that is usually meant stands first. */
export const billKinds = Object.fromEntries([false, true].flatMap((isSecond) => found.filter(([, kind]) => Boolean(kind.isSecond) === isSecond))) as { [Directory in BillDirectory]: Known<BillKinds[Directory]> }
