import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { azzfinfo } from '../../src/shared/config/options'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { relatedBills, typesInto, type TakingKind } from '../../src/shared/related-bills'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { settledKinds } from './funds'
import { payables } from './payables'
import { checkSettled, settledWord, type Used } from './receivables'
import { Refusal } from '../calls/reply'
import { groupBy, newestFirst, pick } from '../calls/select'
import { takenOver } from './sources'

/** How much is taken of an amount, whichever bills have done so: the fees of stock-ins are paid by payments and offsets as well. */
export function usedAmounts(company: Company, except?: Bill): (fylb: unknown, ydid: unknown) => Used {
  const taken = takenOver(company, except)
  const fees = new Map(payables(company, except).flatMap(({ ybid, parts }) => parts.map((part): [string, Used] => [`${part.fylb}/${ybid}`, part])))
  return (fylb, ydid) => fees.get(`${fylb}/${ydid}`) ?? taken(fylb, ydid)
}

/** Effective bills, or the rows of one of their blocks, each with the facts of its bill */
const headers = ({ bills }: Company, ...kinds: BillDirectory[]): Row[] => bills.effective(...kinds).map(({ kind, header }) => ({ ...header, djlx: billKinds[kind].name }))
const rows = ({ bills }: Company, kind: BillDirectory, facts: string[], block = 'detail'): Row[] => bills.effective(kind).flatMap(({ header, blocks }) =>
  (blocks[block] ?? []).map((row) => ({ ...row, ...pick(header, ['xtdh', 'zbdh', 'kdrq', ...facts]), djlx: billKinds[kind].name })))

const stockIns = (company: Company) => headers(company, 'entrybank', 'amountentrybank')
const stops = (company: Company) => rows(company, 'dispatch', ['ysbm', 'ysgs', 'bybm', 'bygs', 'qtbm', 'qtgs']).map((stop) => ({ ...stop, details_id: stop.detailsId }))
const constructions = (company: Company) => headers(company, 'construction')

/** What can be taken over, by the type of related bills */
const sources: Record<string, (company: Company) => Row[]> = {
  // What is due first comes first.
  1: (company) => rows(company, 'prepaid', ['fybh', 'fymc']).filter(({ zfzt }) => zfzt !== '全部支付')
    .map((row): Row => ({ ...row, ftbm_id: row.ftbmId, ftywy_id: row.ftywyId, ftdgy_id: row.ftdgyId })).toSorted((a, b) => a.dtrq.localeCompare(b.dtrq)),
  2: (company) => settledKinds.flatMap((kind) => rows(company, kind, ['zy'], 'settlement')).map(({ settDetid: mxid, zy: sm, ...row }): Row => ({ ...row, mxid, sm }))
    .toSorted(newestFirst),
  3: (company) => headers(company, 'reimburse'),
  4: (company) => rows(company, 'processing', ['dwbm', 'jgdw']),
  5: (company) => rows(company, 'income', ['zy']),
  6: stockIns, 7: stockIns, 8: stockIns,
  9: stops, 10: stops, 11: stops,
  12: (company) => headers(company, 'cost').map((request): Row => (
    { ...request, cost_id: request.costId, fyzje: request.sqje, xm: request.sqr, gh: company.staff.find(({ xm }) => xm === request.sqr)?.gh ?? '' })),
  13: ({ payrolls }) => payrolls,
  14: (company) => headers(company, 'installation'),
  15: (company) => headers(company, 'maintenance'),
  16: (company) => rows(company, 'expend', ['zy']).toSorted((a, b) => b.ftrq.localeCompare(a.ftrq)),
  17: stops, 18: stops, 19: stops,
  20: constructions, 21: constructions, 22: constructions, 23: constructions,
  24: (company) => rows(company, 'expense', ['khbm', 'khmc', 'lxr', 'lxdh', 'shdz', 'xsbm', 'xsbmId', 'ywy', 'ywygh', 'dgy', 'dgygh'], 'cope')
    .map((row) => ({ ...row, wldw: row.wlbm })),
}

const fieldsOf = (type: string) => {
  const { fylb, amounts: [[whole], [paid], [open]], map } = relatedBills[type] as typeof relatedBills[string] & { amounts: [[string], [string], [string]] }
  return { fylb, whole, paid, open, id: map.find(([, field]) => field === 'ydid')![0] }
}

/** The amounts of a type, with what is paid of each and what no saved bill but `except` holds */
export function relatedAmounts(company: Company, type: string, except?: Bill): (Row & { xtdh: string })[] {
  const { fylb, whole, paid, open, id } = fieldsOf(type)
  const used = usedAmounts(company, except)
  return sources[type](company).filter((row) => numberOf(row[whole])).map((row) => {
    const { linked, settled, holder } = used(fylb, row[id])
    // 关联 means whatever is held, anything else what is paid.
    return { ...row, xtdh: row.xtdh, holder, [paid]: rounded(paid.startsWith('gl') ? linked : settled, 2), [open]: rounded(numberOf(row[whole]) - linked, 2) }
  })
}

/** Refuses rows that take over what this kind of bill can't, what was taken back meanwhile, or more than is open. */
export function checkTaken(kind: TakingKind, detail: Row[], company: Company, except?: Bill) {
  for (const ofOne of groupBy(detail.filter(({ ydid }) => ydid), ({ fylb }) => fylb)) {
    const type = typesInto(kind).find((one) => relatedBills[one].fylb === ofOne[0].fylb)
    if (!type) throw new Refusal('关联单据有误，请重新选择！')
    const { id, open } = fieldsOf(type)
    checkSettled(ofOne, relatedAmounts(company, type, except), { names: ['ydid', id], open: [open, '未付金额'], amount: ({ je, txje }) => numberOf(je ?? txje) })
  }
}

/** 支付状态 of bills or rows: how much of what they owe expenses have paid. `owedOf` tells their amounts by the ids of these. */
export const paymentState = <Owing>(fylb: string, owedOf: (owing: Owing) => [ydid: unknown, amount: unknown][]) => (company: Company): (owing: Owing) => string => {
  const taken = takenOver(company)
  return (owing) => settledWord(sumOf(owedOf(owing), ([, amount]) => amount), sumOf(owedOf(owing), ([ydid]) => taken(fylb, ydid).settled), azzfinfo)
}
