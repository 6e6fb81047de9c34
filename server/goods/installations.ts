import { takings } from '../../src/shared/takes'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { openFor, takenBy } from '../kinds/takes'

/** How much of a delivered line is installed: on effective bills (`azsl`), on any saved one (`azglsl`), and what is left (`azwglsl`) */
export function installedOf(company: Company): (line: Row) => { azsl: number, azglsl: number, azwglsl: number } {
  const [installed, open] = [takenBy(company, takings.installing), openFor(company, takings.installing)]
  return (line) => ({ azsl: installed(line).done, azglsl: installed(line).held, azwglsl: open(line) })
}

/** The lines of a delivery, each with how much of it is installed */
export function withInstalled(company: Company, { blocks: { detail = [] } }: Bill): Row[] {
  const installed = installedOf(company)
  return detail.map((line) => ({ ...line, ...installed(line) }))
}
