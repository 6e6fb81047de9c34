import type { Company } from '../data/company'

/** Sample data that one module alone needs: made when it is first asked for, and kept with the company. */
export function perCompany<T>(make: (company: Company) => T): (company: Company) => T {
  const kept = new WeakMap<Company, T>()
  return (company) => {
    if (!kept.has(company)) kept.set(company, make(company))
    return kept.get(company)!
  }
}
