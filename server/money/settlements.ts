import type { UnsettledWork } from '../../src/shared/endpoints/processing'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { effectiveLines } from '../company/lines'
import { pick } from '../calls/select'
import { servedCustomer } from '../company/customers'

/** The ids of all work that is on a settlement; `own` is one that is being saved. */
const settledWork = ({ bills }: Company, own?: Bill) =>
  new Set(bills.of('processing').filter((one) => one !== own).flatMap(linesOf).map(({ dbjgmxid }) => Number(dbjgmxid)))

/** The work on transferred goods that isn't on any settlement yet, with what the customer pays for it */
export function unsettled(company: Company, own?: Bill): UnsettledWork[] {
  const { bills } = company
  const settled = settledWork(company, own)
  const ordered = effectiveLines(company, 'dinhuo', 'costdinhuo')
  return bills.effective('allotment').flatMap(({ id, header, blocks }) => (blocks.machining ?? []).filter(({ mxid }) => !settled.has(mxid)).map((entry) => {
    const order = ordered.get(Number(entry.yjgmxid))?.bill ?? bills.numbered(header.gldh)
    const { jgdj: skdj = 0, jgje: skje = 0 } = order?.blocks.machining
      ?.find(({ detailId, jglbId }) => Number(detailId) === Number(entry.yjgmxid) && Number(jglbId) === Number(entry.jglbId)) ?? {}
    return { ...entry, skdj, skje, ...pick(order?.header ?? {}, servedCustomer), ...pick(header, ['xtdh', 'kdrq', 'gldh', 'dwbm', 'jgdw']), allotId: id } as UnsettledWork
  }))
}

/** 结算状态 of a transfer: how much of the work on its goods is on settlements; nothing where there is none */
export function settlementState(company: Company): (transfer: Bill) => string {
  const settled = settledWork(company)
  return ({ blocks: { machining = [] } }) => {
    const open = machining.filter(({ mxid }) => !settled.has(mxid)).length
    if (!machining.length) return ''
    return open ? open < machining.length ? '部分结算' : '未结算' : '全部结算'
  }
}

/** A settlement of work that one workshop has done */
export function settlementOf({ newId }: Company, work: Row[]): Content {
  const detail = work.map((entry, index): Row => {
    const { mxid: dbjgmxid, xtdh: dbdh, allotId: dbdhId, gldh: dhdh, dwbm: _, jgdw: __, ...line } = entry
    return { ...line, mxid: newId(), rowno: index + 1, dbjgmxid, dbdh, dbdhId, dhdh, qtje: 0, yfje: numberOf(line.jgje), sm: '' }
  })
  return { header: { ...pick(work[0], ['dwbm', 'jgdw']), yfzje: rounded(sumOf(detail, ({ yfje }) => yfje), 2) }, blocks: { detail } }
}
