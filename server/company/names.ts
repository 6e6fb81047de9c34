import { pairs } from '../../src/shared/field-maps'
import type { Row } from './bill-store'
import type { Company } from './company'

/** The fields by which rows name people, firms and accounts, each with the one that says what these are called. Both may list several. */
const naming = pairs(`khbm=khmc gysbm=gysmc ysbm=ysgs bybm=bygs qtbm=qtdw qtbm=qtgs wlbm=wlmc dwbm=jgdw zhbh=zhmc dcbh=dczh drbh=drzh
  gh=xm ywygh=ywy ywygh=ftywy ywygh=bbywy dgygh=dgy dgygh=ftdgy dgygh=bbdgy clygh=cly azsfgh=azsf jsrId=jsr rwcyId=rwcy sqrId=sqr`)

/** Reports and filters know many only by their names: bills follow a new one, or the same person would count as two. `known` is the number and the id. */
export function rename({ bills, brands, customers }: Company, known: unknown[], to: string) {
  const ids = new Set(known.map(String))
  const rows: Row[] = [...bills.rows, ...brands, ...customers, ...customers.flatMap(({ addresses }) => addresses)]
  for (const row of rows) for (const [id, name] of naming) {
    const listed = String(row[id] ?? '').split(',')
    if (!row[name] || !listed.some((one) => ids.has(one))) continue
    const names = listed.length > 1 ? String(row[name]).split(',') : [row[name]]
    row[name] = names.map((one, place) => ids.has(listed[place]) ? to : one).join()
  }
}
