import { getNowDay } from '../src/shared/dates'
import type { Company } from './company/company'
import { belongings } from './company/per-company'
import { newCompany } from './data/company'

/** Copies each value when it is first asked for: a test looks at few of the company's bills. */
class CopiedMap<K, V> extends Map<K, V> {
  private original: Map<K, V>
  private copy: (value: V) => V

  constructor(original: Map<K, V>, copy: (value: V) => V) {
    super(original)
    this.original = original
    this.copy = copy
  }

  get(key: K): V | undefined {
    const value = super.get(key)
    if (typeof value === 'object' && value === this.original.get(key)) this.set(key, this.copy(value))
    return super.get(key)
  }

  *entries(): MapIterator<[K, V]> { for (const key of this.keys()) yield [key, this.get(key)!] }
  *values(): MapIterator<V> { for (const key of this.keys()) yield this.get(key)! }
  [Symbol.iterator]() { return this.entries() }
}

const isShared = (value: object) => ArrayBuffer.isView(value) || value instanceof Blob

/** Copies what hangs together, each object once. Functions and files are shared; `copies` holds what stands for others. */
function copier(copies: Map<unknown, unknown>) {
  const copy = <T>(value: T): T =>
    (copies.get(value) ?? (value && typeof value === 'object' && !isShared(value) ? copyNew(value) : value)) as T

  function copyNew(value: object): object {
    if (value instanceof Set) return new Set([...value].map(copy))
    if (value instanceof Map) return keep(value, new CopiedMap(value, copy))
    const twin = keep(value, Array.isArray(value) ? [...value] : { __proto__: Object.getPrototypeOf(value), ...value }) as Record<string, unknown>
    for (const key in twin) if (twin[key] instanceof Object) twin[key] = copy(twin[key])
    return twin
  }

  function keep(value: object, twin: object): object {
    copies.set(value, twin)
    return twin
  }

  return copy
}

const counter = (last: number) => () => ++last

let sample: { day: string, password: string, company: Company, lastIds: number[] } | undefined

/** A sample company of its own for each test, and its neighbours. It is worked out once, since that takes longer than most tests. */
export function copyCompany(password: string): Company {
  const day = getNowDay()
  if (sample?.day !== day || sample.password !== password) {
    const company = newCompany(password)
    sample = { day, password, company, lastIds: company.network.companies.map(({ newId }) => newId() - 1) }
  }
  const { company, lastIds } = sample
  const { companies } = company.network
  const copy = copier(new Map(companies.map(({ newId }, index) => [newId, counter(lastIds[index])])))
  for (const one of companies) belongings.set(copy(one), copy(belongings.get(one) ?? new Map()))
  return copy(company)
}
