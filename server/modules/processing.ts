import { numberOf } from '../../src/core/numbers'
import { sheetKinds } from '../../src/core/sheet-kinds'
import { readersOf } from '../core/access'
import type { Module } from '../core/backend'
import { Refusal } from '../core/reply'
import { found, pageInside } from '../core/select'
import { sheetModule } from '../core/sheet-module'
import { processingCategoriesOf } from '../data/processing'

export default {
  ...sheetModule(sheetKinds.process, {
    rows: processingCategoriesOf, prefix: 'JG', search: ['jgmc', 'bz'],
    saving(next) {
      for (const price of ['skdj', 'jgdj']) {
        next[price] = numberOf(next[price])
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
      return pageInside(rows, body)
    },
  },
} satisfies Module
