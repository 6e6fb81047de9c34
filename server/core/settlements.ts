import type { Bill, Row } from './bill-store'
import type { Company } from './company'
import { pick } from './select'

const customer = ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'xsbmId', 'ywy', 'ywygh', 'dgy', 'dgygh']

/** 结算明细 of a processing settlement */
export const settledLines = ({ blocks }: Pick<Bill, 'blocks'>): Row[] => blocks.details ?? []

/** The work on transferred goods that isn't on any settlement yet; `own` is the one that is being saved. */
export function unsettled({ bills }: Company, own?: Bill): Row[] {
  const settled = new Set(bills.of('processing').filter((one) => one !== own).flatMap(settledLines).map(({ dbjgmxid }) => Number(dbjgmxid)))
  return bills.effective('allotment').flatMap(({ id, header, blocks }) => {
    const order = bills.numbered(header.gldh)
    const charged = new Map(order?.blocks.machining?.map((entry) => [entry.mxid, entry]))
    return (blocks.machining ?? []).filter(({ mxid }) => !settled.has(mxid)).map((entry): Row => {
      const { jgdj: skdj = 0, jgje: skje = 0 } = charged.get(entry.yjgmxid) ?? {}
      return { ...entry, skdj, skje, ...pick(order?.header ?? {}, customer), ...pick(header, ['xtdh', 'kdrq', 'gldh', 'dwbm']), allotId: id }
    })
  })
}
