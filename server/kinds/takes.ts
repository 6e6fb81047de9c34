import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { upToWholeBox } from '../../src/shared/lines'
import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import { apportioning, followers, offspring, takings, type Taking } from '../../src/shared/takes'
import { Refusal } from '../calls/reply'
import { groupBy, pick } from '../calls/select'
import { idOf, isEffective, linesOf, nameOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { effectiveLines, type Sourced } from '../company/lines'

const all: Taking[] = Object.values(takings)

/** The id of the line that a line takes from; 0 for none */
const sourceOf = ({ link, passedOn }: Taking, line: Row): number => passedOn && Number(line[passedOn]) ? 0 : Number(line[link]) || 0

/** How much a line takes. What was cancelled of it again is free. */
const quantityOf = ({ quantity = 'sl' }: Taking, line: Row) => clean(numberOf(line[quantity]) - numberOf(line.qxsl))

export const isReserved = ({ header }: Pick<Bill, 'header'>) => header.zhzt === '已占货'
const holds = ({ drafts }: Taking, bill: Bill) => drafts || isEffective(bill) || isReserved(bill)

/** How much of a line is taken: by effective bills, and by all that hold some of it */
interface Taken { done: number, held: number }
const nothing: Taken = { done: 0, held: 0 }

/** What is taken of each line, but for what a bill that is being looked at takes itself; `by` are the kinds that count. */
export function takenBy({ bills }: Company, taking: Taking, { except, by = taking.by }: { except?: Bill, by?: readonly BillDirectory[] } = {}): (line: Row) => Taken {
  const sums = new Map<number, Taken>()
  for (const bill of bills.of(...by)) {
    if (bill === except || !holds(taking, bill)) continue
    const isDone = isEffective(bill)
    for (const line of linesOf(bill)) {
      const source = sourceOf(taking, line)
      if (!source) continue
      const { done, held } = sums.get(source) ?? nothing
      const quantity = quantityOf(taking, line)
      sums.set(source, { done: isDone ? clean(done + quantity) : done, held: clean(held + quantity) })
    }
  }
  return (line) => sums.get(idOf(line)) ?? nothing
}

/** What some of a line leaves of it; what was cancelled is gone as well. */
export const leftOf = (line: Row, taken: number) => Math.max(0, clean(numberOf(line.sl) - numberOf(line.qxsl) - taken))

/** What can still be taken of a line: by any bill, or by one that holds some of it itself */
export function openFor(company: Company, taking: Taking, except?: Bill): (line: Row) => number {
  const taken = takenBy(company, taking, { except })
  const gone = taking.less && takenBy(company, taking.less)
  return (line) => leftOf(line, taken(line).held + (gone ? gone(line).done : 0))
}

const holderOf = ({ bills }: Company, taking: Taking, id: number, except?: Bill) =>
  bills.of(...taking.by).find((bill) => bill !== except && holds(taking, bill) && linesOf(bill).some((line) => sourceOf(taking, line) === id))

/** What a line says of the one that it takes from */
export function traceTo({ link, told = {}, keeps = [] }: Taking, { bill, line }: Sourced): Row {
  const facts = Object.entries(told).map(([field, fact]) => [field, fact === 'id' ? bill.id : bill.header[fact]])
  return { ...Object.fromEntries(facts), ...pick(line, keeps), [link]: idOf(line) }
}

/** Refuses lines that take from what was taken back, from a stranger's bill, or more than is left. Lines with the same source count together. */
function check(taking: Taking, { header, blocks }: Content, company: Company, known?: Bill) {
  const rows = linesOf({ blocks }).filter((line) => sourceOf(taking, line))
  if (!rows.length) return
  const { of, partner, open, boxes } = taking
  const [sources, left] = [effectiveLines(company, ...of), openFor(company, taking, known)]
  for (const lines of groupBy(rows, (line) => sourceOf(taking, line))) {
    const [first] = lines
    const { spmc, dw = '' } = first
    const source = sources.get(sourceOf(taking, first))
    const isForeign = source && partner && source.bill.header[partner] !== header[partner]
    if (!source || isForeign || lines.some(({ spbm }) => spbm !== source.line.spbm)) {
      const whose = partner ? `或不属于此${partner === 'khbm' ? '客户' : '供应商'}` : ''
      throw new Refusal(`${spmc}的${billKinds[of[0]].name}已回退${whose}，请重新选择！`)
    }
    if (!lines.every((line) => quantityOf(taking, line) > 0)) throw new Refusal(`${spmc}的数量必须大于0！`)
    const rest = left(source.line)
    if (sumOf(lines, (line) => quantityOf(taking, line)) > (boxes ? upToWholeBox(source.line, rest) : rest)) {
      const holder = holderOf(company, taking, idOf(source.line), known)
      const held = holder ? `，${nameOf(holder)}已有此明细` : ''
      throw new Refusal(rest ? `${spmc}的数量超过${open}${rest}${dw}${held}！` : `${spmc}没有剩余数量${held}，请移除后再试！`)
    }
    for (const line of lines) Object.assign(line, traceTo(taking, source))
  }
}

/** Refuses to save what takes more than is left: two people may have chosen the same lines. `known` is the bill as it was saved. */
export function checkTakes(kind: BillDirectory, content: Content, company: Company, known?: Bill) {
  for (const taking of all) if (taking.by.includes(kind)) check(taking, content, company, known)
}

/** Refuses a bill that is about to take effect, or to have its goods set aside, when others were faster. Whoever else has a draft doesn't count now. */
export function mustStillTake(bill: Bill, company: Company) {
  for (const taking of all) if (taking.by.includes(bill.kind)) check({ ...taking, drafts: false }, bill, company, bill)
}

const rowsOf = ({ header, blocks }: Bill): Row[] => [header, ...Object.values(blocks).flat()]

/** By which fields bills of each kind may name one of this kind */
function namesFor(kind: BillDirectory, isDeleted: boolean): [by: BillDirectory, fields: readonly string[]][] {
  const names = [followers[kind] ?? {}, apportioning, isDeleted ? offspring[kind] ?? {} : {}]
  return [
    ...all.filter(({ of }) => of.includes(kind)).flatMap(({ by, link }) => by.map((one): [BillDirectory, string[]] => [one, [link]])),
    ...names.flatMap((one) => Object.entries(one) as [BillDirectory, string[]][]),
  ]
}

/** A saved bill that was made from this one */
function followerOf({ bills }: Company, bill: Bill, isDeleted: boolean): Bill | undefined {
  const ids = Object.values(bill.blocks).flat().flatMap((line) => [line.mxid, line.detailId, line.detailsId, line.settDetid])
  const own = new Set([bill.id, bill.header.xtdh, ...ids].filter(Boolean).map(String))
  for (const [kind, fields] of namesFor(bill.kind, isDeleted)) {
    const follower = bills.of(kind).find((other) => other !== bill && rowsOf(other).some((row) => fields.some((field) => own.has(String(row[field] ?? '')))))
    if (follower) return follower
  }
}

/** Refuses to take a bill back, or to delete it, while another saved one is made from it. */
export function mustBeFree(company: Company, bill: Bill, action: '回退' | '删除') {
  const follower = followerOf(company, bill, action === '删除')
  if (follower) throw new Refusal(`${billKinds[bill.kind].name}已被${nameOf(follower)}使用，不能${action}！`)
}
