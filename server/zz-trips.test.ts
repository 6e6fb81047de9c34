/*
 * Prints figures for a person to read: how many milliseconds each of five sample companies takes
 * to build, then the dispatch bills of one more company and the first order offered for types 1, 2
 * and 3. There are no expectations, so only a thrown error fails it.
 */
import { test } from 'vitest'
import { newCompany } from './data/company'
import { handlers } from './core/backend'
test('x', () => {
  for (let i = 0; i < 5; i++) { const t = performance.now(); newCompany(); console.log('ms', performance.now() - t) }
  const company = newCompany()
  const trips = company.bills.of('dispatch')
  console.log(trips.length, trips.slice(0, 14).map(({ header, blocks }) => [header.kdrq, header.lczt, header.pcyj, header.sfyf, blocks.detail!.length].join()))
  console.log(JSON.stringify(trips[6], null, 1).slice(0, 2500))
  for (const type of [1, 2, 3]) {
    const r = handlers.dispatch_chooseOrder!.run({ company, body: { type }, session: { owns: () => true } } as never) as { total: number, data: unknown[] }
    console.log(type, r.total, r.data[0])
  }
})
