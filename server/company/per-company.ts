import type { Company } from './company'

/** What is kept with each company, by the function that made it */
export const belongings = new WeakMap<Company, Map<unknown, unknown>>()

/** What is kept with a company beside its records: made when it is first asked for. */
export function perCompany<T>(make: (company: Company) => T): (company: Company) => T {
  return (company) => {
    const kept = belongings.get(company) ?? new Map<unknown, unknown>()
    belongings.set(company, kept)
    if (!kept.has(make)) kept.set(make, make(company))
    return kept.get(make) as T
  }
}
