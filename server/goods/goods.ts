import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'

/** All that knows goods by their code; processing calls the goods that it begins with by another name. */
const fields = ['spbm', 'jczbm'] as const
const rowsOf = (company: Company): Row[] => [...company.stock, ...[...company.kits.values()].flat(), ...company.bills.rows]

/** Whether stock, bills or kits name goods */
export const isNamed = (company: Company, code: string) => rowsOf(company).some((row) => fields.some((field) => row[field] === code))

/** Everything follows when goods get another code. */
export function renameGoods(company: Company, code: string, to: string) {
  for (const row of [...rowsOf(company), ...company.prices] as Row[]) for (const field of fields) if (row[field] === code) row[field] = to
}

/** Refuses lines that sell goods which are disabled; a bill that has them already keeps them. */
export function checkOffered({ goods }: Company, lines: Row[] = [], known?: Bill) {
  const disabled = new Set(goods.filter(({ qy }) => !qy).map(({ spbm }) => spbm))
  const kept = new Set(known?.blocks.detail?.map(({ spbm }) => spbm))
  const line = lines.find(({ spbm }) => disabled.has(spbm) && !kept.has(spbm))
  if (line) throw new Refusal(`${line.spmc}已停用，不能再使用！`)
}
