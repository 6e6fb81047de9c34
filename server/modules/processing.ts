/*
 * Maintains the processing categories as a sheet with two prices, and gives the bills a shorter,
 * searchable list of the same categories.
 */
import { numberOf } from '../../src/shared/numbers'
import { sheetKinds } from '../../src/shared/sheet-kinds'
import { readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { Refusal } from '../calls/reply'
import { found, pageInside } from '../calls/select'
import { sheetModule } from '../kinds/sheet-module'
import { processingCategoriesOf } from '../data/processing'

export default {
  ...sheetModule(sheetKinds.process, {
    rows: processingCategoriesOf, prefix: 'JG', search: ['jgmc', 'bz'],
    saving(next) {
      for (const price of ['skdj', 'jgdj'] as const) {
        next[price] = numberOf(next[price])
        // The test runs on the converted value, which is also the one that is saved. Zero is
        // allowed, and being negated it refuses NaN as well.
        if (!(next[price] >= 0)) throw new Refusal('单价不能小于0！')
      }
    },
  }),
  /** What the work costs the company is not for the bills. */
  process_type: {
    right: readersOf('销售单据', '仓库单据'),
    run({ body, company }) {
      const rows = processingCategoriesOf(company)
        .filter((row) => found(row, body.search, ['bh', 'jgmc']))
        .map(({ typeId, bh, jgmc, jjdw, skdj }) => ({ typeId, bh, jgmc, jjdw, skdj }))
      // Fields are cut down before paging, so `jgdj` isn't in any row that leaves here.
      return pageInside(rows, body)
    },
  },
} satisfies Module
